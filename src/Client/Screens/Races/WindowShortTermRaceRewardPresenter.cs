#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_Short_Term_Race_Reward")]
public sealed class WindowShortTermRaceRewardPresenter : Presenter<int>
{
    [Part]
    private readonly SceneObject slotNode = null!;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
