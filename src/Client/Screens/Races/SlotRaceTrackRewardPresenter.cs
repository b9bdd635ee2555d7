namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A tier of the week's race: the points that it takes, and its reward. A tap takes it, or explains it.</summary>
public sealed class SlotRaceTrackRewardPresenter : Presenter<RaceTrackRewardTierInfo, IRaceTrackSequenceController>
{
    [Inject]
    private readonly RewardTooltipHandler rewardTooltipHandler = null!;

    [Inject]
    private readonly ObtainResourceProcessor obtainResourceProcessor = null!;

    [Inject]
    private readonly IRaceTrackModel raceTrackModel = null!;

    [Part]
    private readonly Label scoreText = null!;

    [Part]
    private readonly SlotRewardPresenter slotRewardPresenter = null!;

    /// <summary>Shows the parts of an <see cref="EReceiveState"/>.</summary>
    [Part]
    private readonly StateActivator stateActivator = null!;

    [Part]
    private readonly Button rewardButton = null!;

    protected override void OnSetup(RaceTrackRewardTierInfo tier, IRaceTrackSequenceController controller)
    {
        scoreText.Text = Numerals.Write(tier.Score);
        slotRewardPresenter.HideOnHide(this).Show(tier.ItemId, tier.ItemCount);
        tier.ReceiveState.Subscribe(ShowState).DisposeOnHide(this);
        rewardButton.BindToOnClick(() => OnClickRewardButton(tier, controller)).DisposeOnHide(this);
    }

    private void ShowState(EReceiveState state)
    {
        stateActivator.SetState($"{state}");
        slotRewardPresenter.SetGrayScale(state == EReceiveState.Received);
    }

    private async Task OnClickRewardButton(RaceTrackRewardTierInfo tier, IRaceTrackSequenceController controller)
    {
        if (controller.SequenceLock.CurrentValue)
            return;

        if (tier.ReceiveState.CurrentValue != EReceiveState.Receivable)
        {
            rewardTooltipHandler.Show(slotRewardPresenter.Transform, EAnchorEdge.Top, tier.ItemId, tier.ItemCount).FireAndForget();
            return;
        }

        using var held = controller.RequestSequenceLock();
        await obtainResourceProcessor.Process(
            this,
            tier.ItemId,
            tier.ItemCount,
            raceTrackModel.RequestReceive(tier),
            slotRewardPresenter.Transform,
            false
        );
        await controller.ScrollToDefaultTier(false);
    }
}
