namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The main screen's page of challenges, closed until the player is experienced enough.</summary>
[ResourceKey("Contents_OutGame_Challenge")]
public sealed class ContentsOutGameChallengePresenter : Presenter
{
    [Inject]
    private readonly IChallengeContentOpen challengeContentOpen = null!;

    [Part]
    private readonly ContentsChallengeLockPresenter lockStatePresenter = null!;

    [Part]
    private readonly ContentsChallengeUnlockPresenter unlockStatePresenter = null!;

    protected override void OnSetup() =>
        challengeContentOpen
            .Opened.Subscribe(isOpened =>
            {
                var (shown, hidden) = isOpened
                    ? ((Presenter)unlockStatePresenter, (Presenter)lockStatePresenter)
                    : (lockStatePresenter, unlockStatePresenter);
                hidden.Hide();
                shown.HideOnHide(this).Show();
            })
            .DisposeOnHide(this);
}

/// <summary>Names the level at which challenges begin, and shows how far the player is on the way there.</summary>
public sealed class ContentsChallengeLockPresenter : Presenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IUserInfo userInfo = null!;

    [Part]
    private readonly TextSetter reqLevelText = null!;

    [Part]
    private readonly BarImageScaler levelGauge = null!;

    protected override void OnSetup()
    {
        var needed = ChallengeUtility.GetUnlockLevel(tableFacade);
        reqLevelText.SetTextFormat("challenge_lock_user_level", needed);
        userInfo.Level.Subscribe(level => levelGauge.Rate = (float)level / Math.Max(1, needed)).DisposeOnHide(this);
    }
}

/// <summary>The list of challenges, or the one that the player is in. After a battle of a challenge it opens there and tells how it went.</summary>
public sealed class ContentsChallengeUnlockPresenter : Presenter, IOnClickChallengeSlotListener, IOnExitFromDetailPresenter
{
    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly OutGameSceneParameter? outGameSceneParameter; // none unless a battle has just ended

    [Inject]
    private readonly IChallengeModel challengeModel = null!;

    [Part]
    private readonly ContentsChallengeListPresenter listPresenter = null!;

    [Part]
    private readonly ContentsChallengeDetailPresenter detailPresenter = null!;

    public void OnClickSlot(ChallengeInfo info, SlotChallengePresenter slot) => Open(info).FireAndForget();

    public void OnExit(ChallengeInfo fromInfo) =>
        ShowList(fromInfo.JoinState.CurrentValue == ChallengeInfo.EJoinState.Complete ? fromInfo : null);

    protected override void OnSetup()
    {
        var played = outGameSceneParameter?.LastBattleResult is { } result && result.Mode.HasTag_Challenge() ? result : null;
        if (
            played is not null
            && challengeModel.ChallengeInfos.FirstOrDefault(info => info.Id == played.ChallengeId) is { } info
            && info.ScheduleState.CurrentValue == ChallengeInfo.EScheduleState.InProgress
        )
            ShowDetail(
                info,
                played.IsWin ? ContentsChallengeDetailPresenter.ESequenceType.Win : ContentsChallengeDetailPresenter.ESequenceType.Lose
            );
        else
            ShowList(null);
    }

    /// <param name="lastCompleteInfo">A challenge that has only just been completed.</param>
    private void ShowList(ChallengeInfo? lastCompleteInfo)
    {
        detailPresenter.Hide();
        listPresenter.HideOnHide(this).Show(this, lastCompleteInfo);
    }

    private void ShowDetail(ChallengeInfo info, ContentsChallengeDetailPresenter.ESequenceType type)
    {
        listPresenter.Hide();
        detailPresenter.HideOnHide(this).Show(info, this, type);
    }

    private async Task Open(ChallengeInfo info)
    {
        Log.Info($"{info}");
        if (info.JoinState.CurrentValue is ChallengeInfo.EJoinState.Joined or ChallengeInfo.EJoinState.JoinedAndFailed)
        {
            ShowDetail(
                info,
                info.ExistReceivableReward.CurrentValue
                    ? ContentsChallengeDetailPresenter.ESequenceType.Reward
                    : ContentsChallengeDetailPresenter.ESequenceType.None
            );
            return;
        }

        var showing = Showing;
        var answer = new Answer<WindowChallengeJoinPresenter.EResult>();
        if (
            await rootCanvasPresenterFactory.Open<WindowChallengeJoinPresenter>(w => w.Show(info, answer)) is not null
            && await answer.First.While(showing) == WindowChallengeJoinPresenter.EResult.Select
        )
            ShowDetail(info, ContentsChallengeDetailPresenter.ESequenceType.None);
    }
}
