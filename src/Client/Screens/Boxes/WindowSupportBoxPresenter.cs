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
    private readonly RewardSequenceProcessor rewardSequenceProcessor = null!;

    [Inject]
    private readonly ISupportBoxModel supportBoxModel = null!;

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
        if (await supportBoxModel.RequestBoxOpen() is not { } items)
            return;

        await rewardSequenceProcessor.PlayRewardSequence(boxId, items, showLevelUp: false);
        Close();
    }
}
