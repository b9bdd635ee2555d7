namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;

/// <inheritdoc cref="IClanRequestModel"/>
public sealed class ClanRequestModel : ModelBase, IClanRequestModel
{
    private readonly TableFacade tableFacade;
    private readonly ITimeModel timeModel;
    private readonly IClanMessageModel clanMessageModel;
    private readonly RMClanRequestList requests;
    private readonly ReactiveProperty<int> maxDonateCardDailyPoint = new();
    private readonly ReactiveProperty<int> canDonateAfterClanJoinTimestamp = new();
    private readonly Dictionary<ECardGrade, ReactiveProperty<int>> maxDonateCounts = new()
    {
        [ECardGrade.Common] = new(),
        [ECardGrade.Rare] = new(),
        [ECardGrade.Epic] = new(),
    };
    private readonly ReactiveProperty<int> canCardRequestByCoolTime = new();
    private readonly ReactiveProperty<bool> canCardRequestByUserLevel = new();
    private readonly SerialDisposable nextTry = new();

    public ClanRequestModel(
        ServerResponseMap responseMap,
        TableFacade tableFacade,
        IUserClanModel userClanModel,
        IClanMessageModel clanMessageModel,
        ISeasonModel seasonModel,
        ITimeModel timeModel,
        IUserInfo userInfo
    )
    {
        (this.tableFacade, this.timeModel, this.clanMessageModel) = (tableFacade, timeModel, clanMessageModel);
        requests = responseMap.Get<RMClanRequestList>();
        var (user, times) = (responseMap.Get<RMUser>(), responseMap.Get<RMLastTimestamp>());
        CurDonateCardDailyPoint = responseMap.Get<RMLocalDailyCounter>().CardDonatePoint;
        ResetPointTimestamp = timeModel.NextUserDayStartTimestamp;
        LastCardRequestTime = times.ClanCardRequestTimeU;
        IsBonusRequestCardDay = timeModel
            .UserDayStartTimestamp.CombineLatest(
                ClanRequestUtility.BonusCardRequestDayOfWeek,
                (_, bonusDay) => timeModel.GetUserDayOfWeek() == (int)bonusDay
            )
            .ToReadOnlyReactiveProperty()
            .AddToModel(this);
        IsEpicRequestedToday = times
            .ClanCardRequestEpicTimeU.CombineLatest(timeModel.UserDayStartTimestamp, static (last, today) => last >= today)
            .ToReadOnlyReactiveProperty()
            .AddToModel(this);

        nextTry.AddToModel(this);
        clanMessageModel.OnClanMessageLoaded.Now().Subscribe(_ => Refresh().FireAndForget()).AddToModel(this);
        tableFacade
            .GetTable<TableArena>()
            .OnInitComplete()
            .SelectMany(arenas => seasonModel.Arena.Select(arena => arenas.GetValue(arena, false)))
            .Subscribe(SetArena)
            .AddToModel(this);
        user.OnInitComplete.Subscribe(_ => WatchMembership(userClanModel.UserClanMemberInfo, user.UserId)).AddToModel(this);
        tableFacade
            .GetTable<TableCommon>()
            .OnInitComplete()
            .Take(1)
            .Subscribe(common => WatchRules(common, timeModel, userInfo))
            .AddToModel(this);
    }

    public Subject<Unit> OnRefreshExpired { get; } = new();

    public ReadOnlyReactiveProperty<int> CurDonateCardDailyPoint { get; }

    public ReadOnlyReactiveProperty<int> MaxDonateCardDailyPoint => maxDonateCardDailyPoint;

    public ReadOnlyReactiveProperty<int> ResetPointTimestamp { get; }

    public ReadOnlyReactiveProperty<int> CanDonateAfterClanJoinTimestamp => canDonateAfterClanJoinTimestamp;

    public ReadOnlyReactiveProperty<int> LastCardRequestTime { get; }

    public ReadOnlyReactiveProperty<int> CanCardRequestByCoolTime => canCardRequestByCoolTime;

    public ReadOnlyReactiveProperty<bool> CanCardRequestByUserLevel => canCardRequestByUserLevel;

    public ReadOnlyReactiveProperty<bool> IsBonusRequestCardDay { get; }

    public ReadOnlyReactiveProperty<bool> IsEpicRequestedToday { get; }

    public ClanRequest? GetClanRequestInfo(int requestId) => requests.Container.TryGetValue(requestId, out var request) ? request : null;

    public ReadOnlyReactiveProperty<int>? GetMaxDonateCountPerOnRequest(ECardGrade grade) => maxDonateCounts.GetValueOrDefault(grade);

    public Observable<DonationObstacles> ObserveObstacles(ClanRequest request, CardInfo card) =>
        Observable
            .CombineLatest(
                ObserveWait(request.CardId),
                request.ResponseCount,
                request.MyResponseCount.CombineLatest(
                    GetMaxDonateCountPerOnRequest(tableFacade.GetCardGrade(request.CardId)) ?? Observable.Return(0),
                    static (given, limit) => given >= limit
                ),
                request.ExpireTime.CombineLatest(timeModel.CurServerTimeStampObservable, static (end, now) => end < now),
                card.Level.CombineLatest(
                    card.Count,
                    (level, count) => !ClanRequestUtility.HasSpare(tableFacade, request.CardId, level, count)
                ),
                (wait, given, isOver, isExpired, isMissing) =>
                    new DonationObstacles(wait.Seconds, wait.IsNew, given >= request.RequestCount, isOver, isExpired, isMissing)
            )
            .DistinctUntilChanged();

    public Task<bool> RequestDonate(int requestId) => new RequestClanCardDonate(requestId).RequestDone();

    public Task<bool> RequestRewardPassGoldGift(int requestId) => new RequestClanRewardPassGoldGift(requestId).RequestDone();

    public Task<bool> RequestCardRequest(int cardId) => new RequestClanCardRequest(cardId).RequestDone();

    private static int GetRequestId(ClanMessage message) => message.ClanChatRequestMetaInfo?.RequestId ?? 0;

    /// <summary>Seconds for which the player may give nothing: new members wait a little, the others have a limit for each day.</summary>
    private Observable<(int Seconds, bool IsNew)> ObserveWait(int cardId)
    {
        var points = ClanRequestUtility.GetCardDonatePoint(tableFacade, cardId);
        var isLimited = tableFacade.GetCardGrade(cardId) != ECardGrade.Epic;
        return Observable.CombineLatest(
            CurDonateCardDailyPoint,
            MaxDonateCardDailyPoint,
            CanDonateAfterClanJoinTimestamp,
            ResetPointTimestamp,
            timeModel.CurServerTimeStampObservable,
            (today, limit, joined, reset, now) =>
                isLimited && today + points > limit ? (Math.Max(0, reset - now), false) : (Math.Max(0, joined - now), joined > now)
        );
    }

    /// <summary>Fetches what the messages ask for. Messages whose request is gone go, too.</summary>
    private async Task Refresh()
    {
        ClanMessage[] asked =
        [
            .. clanMessageModel.ClanMessages.Values.Where(static message => ClanUtility.IsRequestType(message.MessageType)),
        ];
        int[] ids = [.. asked.Select(GetRequestId).Where(static id => id > 0).Distinct()];
        if (ids.Length == 0 || !this.MayAsk())
            return;

        var isTold = await new RequestClanRequestInfo(ids).InBackground().RequestDone();
        if (isDisposed)
            return;

        nextTry.Disposable = isTold ? null : Observable.Timer(ClanChatModel.PauseAfterFailure).Subscribe(_ => Refresh().FireAndForget());
        if (!isTold)
        {
            Log.Error("-76142|RMClanRequestList is invalid.");
            return;
        }

        ClanMessage[] gone = [.. asked.Where(message => !message.Invisible && GetClanRequestInfo(GetRequestId(message)) is null)];
        foreach (var message in gone)
            message.Invisible = true;
        if (gone.Length > 0)
            OnRefreshExpired.OnNext(Unit.Default);
    }

    private void SetArena(tc_arena? arena)
    {
        if (arena is null)
            return;

        maxDonateCardDailyPoint.Value = arena.daily_donate_point;
        maxDonateCounts[ECardGrade.Common].Value = arena.card_donate_1;
        maxDonateCounts[ECardGrade.Rare].Value = arena.card_donate_2;
        maxDonateCounts[ECardGrade.Epic].Value = arena.card_donate_3;
    }

    private void WatchMembership(IReadOnlyReactiveDictionary<int, ClanMemberInfo> members, int userId)
    {
        if (members.TryGetValue(userId, out var known))
            Join(known);
        members.OnAdd.Where(member => member.Key == userId).Subscribe(member => Join(member.Value)).AddToModel(this);
        members
            .OnRemove.Where(member => member.Key == userId)
            .AsUnitObservable()
            .Merge(members.OnReset)
            .Subscribe(_ => canDonateAfterClanJoinTimestamp.Value = 0)
            .AddToModel(this);

        void Join(ClanMemberInfo member) =>
            canDonateAfterClanJoinTimestamp.Value = member.ClanRegisterTime.Value + ClanRequestUtility.ClanDonateCoolTimeAfterJoin;
    }

    private void WatchRules(TableCommon common, ITimeModel timeModel, IUserInfo userInfo)
    {
        var coolTime = common.GetIntValueOrDefault("card_request_cooltime", 0);
        var level = common.GetIntValueOrDefault("card_donate_level", 0);
        LastCardRequestTime
            .CombineLatest(timeModel.CurServerTimeStampObservable, (last, now) => last + coolTime - now)
            .Subscribe(left => canCardRequestByCoolTime.Value = left)
            .AddToModel(this);
        userInfo.Level.Subscribe(own => canCardRequestByUserLevel.Value = own >= level).AddToModel(this);
    }
}
