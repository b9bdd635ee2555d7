namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.UI.Control;

/// <summary>Lets the sign of the page of challenges be that of the latest one.</summary>
public sealed class SlotChallengeNavigationIconPresenter : Presenter
{
    [Inject]
    private readonly IChallengeModel challengeModel = null!;

    [Inject]
    private readonly IChallengeContentOpen challengeContentOpen = null!;

    protected override void OnSetup()
    {
        if (Object.GetComponent<NavigationTab>() is not { } icon)
            return;

        challengeModel
            .OnChangedInfos.Prepend(Unit.Default)
            .CombineLatest(challengeContentOpen.Opened, static (_, isOpened) => isOpened)
            .Select(isOpened => isOpened ? FollowIcon([.. challengeModel.ChallengeInfos]) : Observable.Return(""))
            .Switch()
            .DistinctUntilChanged()
            .Subscribe(icon, static (name, tab) => tab.Sign = Icons.Find(name))
            .DisposeOnHide(this);
    }

    private static Observable<string> FollowIcon(IReadOnlyList<ChallengeInfo> infos) =>
        infos.Count == 0
            ? Observable.Return("")
            : Observable.CombineLatest(infos.Select(static info => info.ScheduleState)).Select(_ => ChooseIcon(infos));

    /// <summary>The one that has begun last; of several the one that ends first.</summary>
    private static string ChooseIcon(IReadOnlyList<ChallengeInfo> infos) =>
        infos
            .Where(static info => info.ScheduleState.CurrentValue == ChallengeInfo.EScheduleState.InProgress && info.IconRid.Length > 0)
            .OrderByDescending(static info => info.StartTimestamp.CurrentValue)
            .ThenBy(static info => info.EndTimestamp.CurrentValue)
            .ThenBy(static info => info.Id)
            .FirstOrDefault()
            ?.IconRid
        ?? "";
}

/// <summary>A bubble over the page of challenges, until a player who may play them has been there.</summary>
public sealed class SlotChallengeBubbleNotiPresenter : Presenter
{
    [Inject]
    private readonly IChallengeContentNoti challengeContentNoti = null!;

    [Part]
    private readonly SceneObject challengeContentOpenBubbleRoot = null!;

    protected override void OnSetup()
    {
        challengeContentOpenBubbleRoot.SetActive(false);
        challengeContentNoti.Noti.SubscribeToGameObjectActive(challengeContentOpenBubbleRoot).DisposeOnHide(this);
    }
}
