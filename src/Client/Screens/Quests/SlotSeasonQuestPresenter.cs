#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Slot_Season_Quest")]
public sealed class SlotSeasonQuestPresenter : Presenter<SeasonQuestTierInfo, ISeasonQuestSequenceController>
{
    [Part]
    private readonly Animator fxAnimator = null!;

    [Part]
    private readonly GrayScaleController[] grayScaleControllers = [];

    [Part]
    private readonly Button passRewardButton = null!;

    [Part]
    private readonly Button freeRewardButton = null!;

    [Part]
    private readonly SceneObject passBalloonRoot = null!;

    [Part]
    private readonly SceneObject freeBalloonRoot = null!;

    [Part]
    private readonly SceneObject passLockRoot = null!;

    [Part]
    private readonly SceneObject passReceivedRoot = null!;

    [Part]
    private readonly SceneObject freeReceivedRoot = null!;

    [Part]
    private readonly SlotRewardPresenter passRewardPresenter = null!;

    [Part]
    private readonly SlotRewardPresenter freeRewardPresenter = null!;

    [Part]
    private readonly TooltipTrigger? passRewardTooltipTrigger;

    [Part]
    private readonly TooltipTrigger? freeRewardTooltipTrigger;

    [Part]
    private readonly Label tierText = null!;

    [Part]
    private readonly SceneObject tierLockRoot = null!;

    [Part]
    private readonly Button refreshButton = null!;

    [Part]
    private readonly SceneObject descTextRoot = null!;

    [Part]
    private readonly TextSetter descText = null!;

    [Part]
    private readonly SceneObject lockTextRoot = null!;

    [Part]
    private readonly SceneObject gaugeRoot = null!;

    [Part]
    private readonly BarImageScaler gauge = null!;

    [Part]
    private readonly SceneObject fullGaugeRoot = null!;

    [Part]
    private readonly Label gaugeText = null!;

    [Part]
    private readonly SceneObject timeRoot = null!;

    [Part]
    private readonly TextSetter timeText = null!;

    [Part]
    private readonly Button completeButton = null!;

    protected override void OnSetup(
        SeasonQuestTierInfo seasonQuestTierInfo,
        ISeasonQuestSequenceController seasonQuestSequenceController
    ) => throw new NotImplementedException();
}
