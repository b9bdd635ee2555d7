namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>What one of the day's first victories in the tug of war brings. A tap takes it, or explains it.</summary>
public sealed class SlotGameModePushRewardPresenter : Presenter<PushGameModeRewardModel>
{
    [Inject]
    private readonly TooltipManager tooltipManager = null!;

    [Inject]
    private readonly ObtainResourceProcessor obtainResourceProcessor = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly SlotRewardPresenter slotRewardPresenter = null!;

    /// <summary>Shows the parts of a <see cref="PushGameModeRewardSlotState"/>.</summary>
    [Part]
    private readonly StateActivator slotState = null!;

    protected override void OnSetup(PushGameModeRewardModel reward)
    {
        titleText.SetText($"push_{reward.Index + 1}_reward");
        slotRewardPresenter.HideOnHide(this).Show(reward.ItemId, 1);
        reward.State.Subscribe(ShowState).DisposeOnHide(this);
        this.BindToOnClick(() => OnClickSlot(reward)).DisposeOnHide(this);
    }

    private void ShowState(PushGameModeRewardSlotState state)
    {
        slotState.SetState($"{state}");
        slotRewardPresenter.SetGrayScale(state == PushGameModeRewardSlotState.Received);
    }

    private async Task OnClickSlot(PushGameModeRewardModel reward)
    {
        switch (reward.State.CurrentValue)
        {
            case PushGameModeRewardSlotState.Lock or PushGameModeRewardSlotState.Unlock:
                tooltipManager
                    .Show<TooltipSingleRewardPresenter>(
                        new TooltipTrigger.Param(Area, EAnchorEdge.Top),
                        tooltip => tooltip.Show(reward.ItemId, 1),
                        this
                    )
                    .FireAndForget();
                break;
            case PushGameModeRewardSlotState.Receivable:
                await obtainResourceProcessor.Process(this, reward.ItemId, 1, reward.RequestGetReward(), Transform, false);
                break;
        }
    }
}
