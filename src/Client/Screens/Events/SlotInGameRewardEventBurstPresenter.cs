#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using static TableExtension;

public sealed class SlotInGameRewardEventBurstPresenter : Presenter<EEventBurstRewardType, int>
{
    [Part]
    private readonly SceneObject? rewardCrownIconRoot;

    [Part]
    private readonly SceneObject? rewardGemIconRoot;

    [Part]
    private readonly SceneObject? rewardGoldIconRoot;

    [Part]
    private readonly SceneObject? rewardSoulIconRoot;

    [Part]
    private readonly Label? countText;

    protected override void OnSetup(EEventBurstRewardType eventBurstRewardType, int value) => throw new NotImplementedException();
}
