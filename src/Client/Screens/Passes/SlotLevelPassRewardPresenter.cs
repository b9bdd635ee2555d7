#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotLevelPassRewardPresenter : Presenter<Func<int, Task>>
{
    [Part]
    private readonly float level;

    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly SlotRewardEmphasisPresenter slotRewardEmphasisPresenter = null!;

    [Part]
    private readonly SceneObject lockRoot = null!;

    [Part]
    private readonly SlotNotiSetter notiSetter = null!;

    protected override void OnSetup(Func<int, Task> task) => throw new NotImplementedException();
}
