#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotRaceTrackRewardPresenter : Presenter<RaceTrackRewardTierInfo, IRaceTrackSequenceController>
{
    [Part]
    private readonly TextSetter? scoreText;

    [Part]
    private readonly SlotRewardPresenter? slotRewardPresenter;

    [Part]
    private readonly SceneObject receivedRoot = null!;

    [Part]
    private readonly SceneObject receivableRoot = null!;

    [Part]
    private readonly GrayScaleController? grayScaleController;

    [Part]
    private readonly Button rewardButton = null!;

    [Part]
    private readonly TooltipTrigger? rewardTooltipTrigger;

    protected override void OnSetup(
        RaceTrackRewardTierInfo raceTrackRewardTierInfo,
        IRaceTrackSequenceController raceTrackSequenceController
    ) => throw new NotImplementedException();
}
