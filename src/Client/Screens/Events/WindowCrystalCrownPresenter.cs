#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Crystal_Crown")]
public sealed class WindowCrystalCrownPresenter : Presenter
{
    [Part]
    private readonly BarImageScaler? gauge;

    [Part]
    private readonly SceneObject? gaugeFullRoot;

    [Part]
    private readonly Label? gaugeText;

    [Part]
    private readonly SlotRewardEmphasisPresenter? rewardSlot;

    [Part]
    private readonly Label? crystalCrownRecordText;

    protected override void OnSetup() => throw new NotImplementedException();
}
