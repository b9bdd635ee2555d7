namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>A box for players who had a hard day.</summary>
[ResourceKey("Window_Support_Bag")]
public sealed class WindowSupportBoxPresenter : WindowPresenter<int>
{
    [Inject]
    private readonly RewardSequenceProcessor? rewardSequenceProcessor;

    [Inject]
    private readonly ISupportBoxModel? supportBoxModel;

    [Part]
    private readonly SlotBoxTitlePresenter slotBoxTitlePresenter = null!;

    [Part]
    private readonly SlotSimpleBoxRewardInfoPresenter slotSimpleBoxRewardInfoPresenter = null!;

    [Part]
    private readonly SlotBoxRewardContainsCardInfoPresenter slotBoxRewardContainsCardInfoPresenter = null!;

    [Part]
    private readonly Button getSupportButton = null!;

    protected override void OnSetup(int boxId)
    {
        getSupportButton.BindToOnClick(() => OnClickSupport(boxId)).DisposeOnHide(this);
        slotBoxTitlePresenter.HideOnHide(this).Show(boxId);
        slotSimpleBoxRewardInfoPresenter.HideOnHide(this).Show(boxId);
        slotBoxRewardContainsCardInfoPresenter.HideOnHide(this).Show(boxId);
    }

    private async Task OnClickSupport(int boxId)
    {
        if (supportBoxModel is null || await supportBoxModel.RequestBoxOpen() is not { } items)
            return;

        if (rewardSequenceProcessor is not null)
            await rewardSequenceProcessor.PlayRewardSequence(boxId, items);
        Close();
    }
}
