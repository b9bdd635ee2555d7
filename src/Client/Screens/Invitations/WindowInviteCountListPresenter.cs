namespace Vorn.Tiel.UI;

using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Rewards for how many players came. The first one turns into some gold every day, once it was taken.</summary>
public sealed class WindowInviteCountListPresenter : Presenter
{
    [Inject]
    private readonly IInviteEntryModel inviteEntryModel = null!;

    [Inject]
    private readonly IInviteAdProcessor inviteAdProcessor = null!;

    [Inject]
    private readonly InviteRewardClaim inviteRewardClaim = null!;

    [Part]
    private readonly SlotInviteCountPresenter[] slotInviteCountPresenters = [];

    [Part]
    private readonly SceneObject dailyRewardRoot = null!;

    [Part]
    private readonly SlotRewardEmphasisPresenter dailyRewardSlot = null!;

    [Part]
    private readonly SceneObject dailyRewardLeftTimeRoot = null!;

    [Part]
    private readonly TextSetterForTime dailyRewardLeftTimeText = null!;

    protected override void OnSetup()
    {
        var daily = inviteEntryModel.InviteDailyRewardInfo;
        PresenterUtility.ShowWithModels(
            slotInviteCountPresenters,
            inviteEntryModel.InviteCountRewardInfos,
            (slot, reward) => slot.HideOnHide(this).Show(reward)
        );
        daily.Activated.Subscribe(ShowDaily).DisposeOnHide(this);
        daily.Receivable.Subscribe(dailyRewardLeftTimeRoot, static (isReady, root) => root.SetActive(!isReady)).DisposeOnHide(this);
        daily.LeftTime.Subscribe(dailyRewardLeftTimeText, static (seconds, text) => text.SetText(seconds)).DisposeOnHide(this);
        dailyRewardSlot.BindToOnClick(() => OnClickDailyReward(daily)).DisposeOnHide(this);
    }

    /// <summary>It takes the place of the reward for which nobody has to come, if there is one.</summary>
    private void ShowDaily(bool isActivated)
    {
        dailyRewardRoot.SetActive(isActivated);
        if (inviteEntryModel.InviteCountRewardInfos.FirstOrDefault() is { TcInvHostReward.entry_cnt: 0 })
            slotInviteCountPresenters[0].SetActive(!isActivated);
        if (isActivated)
        {
            var daily = inviteEntryModel.InviteDailyRewardInfo;
            dailyRewardSlot.HideOnHide(this).Show(daily.RewardItemInfo, daily.Receivable, null);
        }
    }

    private async Task OnClickDailyReward(InviteDailyRewardInfo daily)
    {
        var isReceivable = daily.Receivable.CurrentValue;
        await inviteRewardClaim.Take(dailyRewardSlot, daily.RewardItemInfo, isReceivable, inviteEntryModel.RequestDailyInviteReward);
        if (isReceivable)
            inviteAdProcessor.ShowInviteAd(false).FireAndForget();
    }
}
