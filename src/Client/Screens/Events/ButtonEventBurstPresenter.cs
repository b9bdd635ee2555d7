#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class ButtonEventBurstPresenter : Presenter
{
    [Part]
    private readonly TooltipTrigger? tooltipTrigger;

    [Part]
    private readonly TextSetter? leftTimeText;

    [Part]
    private readonly SceneObject? countRoot;

    [Part]
    private readonly Label? countText;

    [Part]
    private readonly BarImageScaler? countGauge;

    [Part]
    private readonly SceneObject? rewardCrownIconRoot;

    [Part]
    private readonly SceneObject? rewardGemIconRoot;

    [Part]
    private readonly SceneObject? rewardGoldIconRoot;

    [Part]
    private readonly SceneObject? rewardSoulIconRoot;

    protected override void OnSetup() => throw new NotImplementedException();
}
