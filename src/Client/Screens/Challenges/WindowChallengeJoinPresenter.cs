namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>What a challenge is about and what it brings, before the player joins it. Whoever opens it hears whether they did.</summary>
[ResourceKey("Window_Challenge_Join")]
public sealed class WindowChallengeJoinPresenter : Presenter<ChallengeInfo, IObserver<WindowChallengeJoinPresenter.EResult>>
{
    private static readonly RewardErrors Errors = RewardErrors.Of(nameof(WindowChallengeJoinPresenter));

    private readonly ReactiveProperty<int> selectRewardIndex = new();

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly Image iconImage = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly Button infoButton = null!;

    [Part]
    private readonly TextSetter descText = null!;

    [Part]
    private readonly TextSetter winsText = null!;

    /// <summary>The chosen reward, as large as life.</summary>
    [Part]
    private readonly RewardItemView selectReward = null!;

    [Part]
    private readonly SceneObject receivedRewardRoot = null!;

    /// <summary>One for each number of victories.</summary>
    [Part]
    private readonly SlotRewardIconChallenge[] rewardSlots = null!;

    [Part]
    private readonly SlotChallengeJoinButtonsPresenter joinButtonsPresenter = null!;

    [Part]
    private readonly SceneObject leftTimeRoot = null!;

    [Part]
    private readonly TextSetterForTime leftTimeText = null!;

    public enum EResult
    {
        Cancel = 0,

        /// <summary>The player has joined.</summary>
        Select = 1,
    }

    protected override void OnSetup(ChallengeInfo info, IObserver<EResult> observer)
    {
        var answer = new OwedAnswer<EResult>(observer).DisposeOnHide(this);
        iconImage.SetSprite(spriteAssetContainer, info.IconRid);
        titleText.SetText(info.TcChallenge.sid_name);
        descText.SetText(info.TcChallenge.sid_info);
        infoButton
            .BindToOnClick(async () =>
                (await rootCanvasPresenterFactory.Open<WindowChallengeInfoPresenter>(w => w.Show(info)))?.HideOnHide(this)
            )
            .DisposeOnHide(this);
        ShowRewards(info);

        info.LeftTime.Subscribe(leftTimeText.SetText).DisposeOnHide(this);
        info.ScheduleState.CombineLatest(info.JoinState, static (schedule, join) => (schedule, join))
            .Subscribe(now =>
            {
                leftTimeRoot.SetActive(now.schedule == ChallengeInfo.EScheduleState.Scheduled);
                if (now is (ChallengeInfo.EScheduleState.InProgress, not ChallengeInfo.EJoinState.Complete))
                    joinButtonsPresenter.HideOnHide(this).Show(info, Finish);
                else
                    joinButtonsPresenter.Hide();
            })
            .DisposeOnHide(this);

        void Finish(EPurchaseConfirmResult result)
        {
            if (result == EPurchaseConfirmResult.Cancel)
                return;

            if (result == EPurchaseConfirmResult.Purchase)
                answer.OnNext(EResult.Select);
            Hide();
        }
    }

    private void ShowRewards(ChallengeInfo info)
    {
        var received = info.RmChallengeInfo.CurrentValue?.WinsReward.CurrentValue ?? 0;
        foreach (var (i, slot) in rewardSlots.Index())
            if (info.Rewards.FirstOrDefault(row => row.win == i + 1) is { } reward)
                slot.HideOnHide(this).Show(i, reward.id_item, received > i, selectRewardIndex, index => selectRewardIndex.Value = index);
            else
                slot.Hide();

        // the greatest one is what players come for
        selectRewardIndex.Value =
            info.JoinState.CurrentValue == ChallengeInfo.EJoinState.JoinedAndFailed
                ? Math.Min(received, rewardSlots.Length - 1)
                : info.Rewards.Select(static row => row.win).DefaultIfEmpty(1).Max() - 1;
        selectRewardIndex.Subscribe(index => ShowReward(info, index + 1, received)).DisposeOnHide(this);
    }

    private void ShowReward(ChallengeInfo info, int wins, int received)
    {
        winsText.SetTextFormat("challenge_popup_win_reward", wins);
        receivedRewardRoot.SetActive(received >= wins);
        var reward = info.Rewards.FirstOrDefault(row => row.win == wins);
        selectReward.SetActive(reward is not null);
        if (reward is not null)
            selectReward.Show(reward.id_item, reward.cnt, Errors);
    }
}
