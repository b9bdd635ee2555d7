#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotShortTermRaceRankLinePresenter : Presenter<IRankLine>
{
    [Part]
    private readonly Image? rankImage;

    [Part]
    private readonly TextSetter? rankTitle;

    [Part]
    private readonly SceneObject? rewardRoot;

    [Part]
    private readonly Image? rewardIconImage;

    [Part]
    private readonly Label? rewardText;

    protected override void OnSetup(IRankLine rankLine) => throw new NotImplementedException();
}
