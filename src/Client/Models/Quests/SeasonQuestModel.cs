namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Table;

/// <inheritdoc cref="ISeasonQuestModel"/>
public sealed class SeasonQuestModel : ModelBase, ISeasonQuestModel, ISeasonQuestConst
{
    private const int TierCount = 21;

    private static readonly TimeSpan QuestionBreak = TimeSpan.FromSeconds(3);

    private readonly TableFacade tableFacade;
    private readonly ITimeModel timeModel;
    private readonly IUserStateModel? userStateModel;
    private readonly RMSeasonQuest record;
    private readonly RMLocalDailyCounter counter;
    private readonly ReactiveProperty<bool> opened = new();
    private readonly ReactiveProperty<bool> active = new();
    private readonly ReactiveProperty<DurationTimestamp> durationTime = new();
    private readonly ReactiveProperty<ReceivableInfo> receivableInfoValue = new(ReceivableInfo.Empty);
    private readonly ReactiveProperty<int> progressTier = new();
    private readonly ReactiveProperty<bool> isEnableChangeFree = new();
    private readonly ReactiveProperty<bool> isEnableChange = new();
    private readonly SerialDisposable seasonQuestEndTimer = new();
    private CancellationTokenSource refreshInfoCancellation = new();
    private Task<bool>? infoRequest;

    public SeasonQuestModel(
        TableFacade tableFacade,
        ServerResponseMap responseMap,
        IUserInfo userInfo,
        ITimeModel timeModel,
        ISeasonModel seasonModel,
        IUserStateModel? userStateModel = null
    )
    {
        (this.tableFacade, this.timeModel, this.userStateModel) = (tableFacade, timeModel, userStateModel);
        (record, counter) = (responseMap.Get<RMSeasonQuest>(), responseMap.Get<RMLocalDailyCounter>());
        seasonQuestEndTimer.AddToModel(this);
        SeasonQuestTierInfos =
        [
            .. Enumerable.Range(0, TierCount).Select(tier => new SeasonQuestTierInfo(tier, record, tableFacade).AddToModel(this)),
        ];

        tableFacade.OnLoadComplete().Subscribe(_ => ReadConstants(seasonModel)).AddToModel(this);
        userInfo.Level.Subscribe(level => opened.Value = SeasonQuestTiers.AreOpen(level)).AddToModel(this);
        counter.SeasonQuestChangeCount.Subscribe(count => isEnableChangeFree.Value = count < 1).AddToModel(this);
        record.OnSyncComplete.Subscribe(_ => Update()).AddToModel(this);
        durationTime.Subscribe(WatchEnd).AddToModel(this);
        responseMap
            .OnInitComplete.CombineLatest(active, opened, static (isKnown, isActive, isOpened) => isKnown && isActive && isOpened)
            .Where(static isWanted => isWanted)
            .Subscribe(_ => RequestSeasonQuestInfo().FireAndForget())
            .AddToModel(this);
    }

    public int ConstSeasonQuestCompleteGemPrice { get; private set; }

    public int ConstSeasonQuestCompleteGoldPrice { get; private set; }

    public int ConstSeasonQuestChangeAdCount { get; private set; }

    public ReadOnlyReactiveProperty<int> Season => record.Season;

    public ReadOnlyReactiveProperty<bool> Opened => opened;

    public ReadOnlyReactiveProperty<bool> Active => active;

    public ReadOnlyReactiveProperty<DurationTimestamp> DurationTime => durationTime;

    public ReadOnlyReactiveProperty<bool> Pass => record.Pass;

    public IReadOnlyList<SeasonQuestTierInfo> SeasonQuestTierInfos { get; }

    public ReadOnlyReactiveProperty<ReceivableInfo> ReceivableInfoValue => receivableInfoValue;

    public ReadOnlyReactiveProperty<int> ProgressTier => progressTier;

    public ReadOnlyReactiveProperty<int> QuestTime => record.UpdateTime;

    public ReadOnlyReactiveProperty<bool> IsEnableChangeFree => isEnableChangeFree;

    public ReadOnlyReactiveProperty<bool> IsEnableChange => isEnableChange;

    public ReadOnlyReactiveProperty<int> ChangeCount => counter.SeasonQuestChangeCount;

    public bool IsInForceComplete { get; private set; }

    public async Task<List<ItemInfo>?> RequestReceiveReward(int tier, bool pass)
    {
        var request = new RequestSeasonQuestReward(tier, pass);
        var obtained = await request.RequestObtained();
        if (!request.IsError)
            return obtained ?? [];

        Log.Error("-76415|RequestSeasonQuestReward Failed..");
        return null;
    }

    public async Task<bool> RequestForceComplete(int questTime, bool useGem)
    {
        IsInForceComplete = true;
        try
        {
            return await new RequestSeasonQuestForceComplete(questTime, useGem).RequestDone();
        }
        finally
        {
            IsInForceComplete = false;
        }
    }

    public Task<bool> RequestChange(int questTime, string adUnitId) => new RequestSeasonQuestChange(questTime, adUnitId).RequestDone();

    protected override void OnDispose()
    {
        refreshInfoCancellation.Cancel();
        refreshInfoCancellation.Dispose();
    }

    private void ReadConstants(ISeasonModel seasonModel)
    {
        var lastSeason = tableFacade.GetIntValueOrDefault("season_quest_active_period", 0);
        ConstSeasonQuestCompleteGemPrice = tableFacade.GetIntValueOrDefault("season_quest_complete_gem_cost", 100);
        ConstSeasonQuestCompleteGoldPrice = tableFacade.GetIntValueOrDefault("season_quest_complete_gold_cost", 100);
        ConstSeasonQuestChangeAdCount = tableFacade.GetIntValueOrDefault("season_quest_change_ad_cnt", 3);
        counter
            .SeasonQuestChangeCount.Subscribe(count => isEnableChange.Value = count < ConstSeasonQuestChangeAdCount + 1)
            .AddToModel(this);
        seasonModel.SeasonId.Subscribe(season => active.Value = season <= lastSeason).AddToModel(this);
    }

    private void Update()
    {
        foreach (var tier in SeasonQuestTierInfos)
            tier.Update();

        durationTime.Value = new DurationTimestamp(record.StartTime.Value, record.EndTime.Value);
        receivableInfoValue.Value = FindReceivable();
        progressTier.Value = record.GetProgressTier();
    }

    /// <summary>What was earned and not taken comes first, then the tier whose quest is done.</summary>
    private ReceivableInfo FindReceivable()
    {
        var (hasPass, passTier, freeTier) = (record.Pass.Value, record.PassTier.Value, record.FreeTier.Value);
        var next = Math.Max(passTier, freeTier) + 1;
        for (var tier = 0; tier < Math.Min(next, TierCount); tier++)
        {
            if (hasPass && passTier < tier)
                return new ReceivableInfo(tier, true);
            if (freeTier < tier)
                return new ReceivableInfo(tier, false);
        }

        return next < TierCount && (next == 0 || IsQuestDone()) ? new ReceivableInfo(next, hasPass) : ReceivableInfo.Empty;
    }

    private bool IsQuestDone() =>
        tableFacade.GetTable<TableSeasonQuest>().GetValueOrDefault(record.Season.Value, record.QuestGroup.Value, record.QuestIndex.Value)
            is { } quest
        && record.CondVal.Value >= quest.cond_goal;

    private void WatchEnd(DurationTimestamp duration)
    {
        refreshInfoCancellation.Cancel();
        refreshInfoCancellation.Dispose();
        refreshInfoCancellation = new CancellationTokenSource();
        seasonQuestEndTimer.Disposable = null;
        if (duration.IsEmpty)
            return;

        Log.Info($"[SeasonQuestModel] 시즌 퀘스트 종료 시간 타이머 설치. 남은시간:{duration.EndTime - timeModel.GetServerUnixTimestamp()}");
        var token = refreshInfoCancellation.Token;
        seasonQuestEndTimer.Disposable = timeModel
            .At(duration.EndTime)
            .Subscribe(_ =>
            {
                Log.Info(
                    $"[SeasonQuestModel] 시즌 퀘스트 종료 Current:{timeModel.GetServerUnixTimestamp()}, NextDateLine:{duration.EndTime}"
                );
                RefreshInfo(duration.StartTime, token).FireAndForget();
            });
    }

    /// <summary>Asks until there are new quests. Doesn't disturb a battle.</summary>
    private async Task RefreshInfo(int startTime, CancellationToken token)
    {
        Log.Info($"[SeasonQuestModel] 시즌 퀘스트 정보 갱신 시도 - 현재 시즌 퀘스트 시작 시간:{startTime}");
        while (!token.IsCancellationRequested && this.MayAsk())
        {
            if (userStateModel?.UserState.CurrentValue is not (UserReportedState.Matching or UserReportedState.InGame))
            {
                if (!active.Value)
                    return;

                if (!await RequestSeasonQuestInfo())
                {
                    Log.Error("-76413|[SeasonQuestModel] RequestSeasonQuestInfo Failed..");
                }
                else if (record.StartTime.Value != startTime)
                {
                    Log.Info($"[SeasonQuestModel] 시즌 퀘스트 시작 시간 변경 감지 - {startTime} -> {record.StartTime.Value}");
                    return;
                }
                else
                {
                    Log.Info("[SeasonQuestModel] 시즌 퀘스트 시작 시간 변경 안됨. 3초 후 재시도");
                }
            }

            await Task.Delay(QuestionBreak, Stage.Current.TimeProvider, token);
        }
    }

    /// <summary>Several things ask for it at the login; one request answers them all.</summary>
    private Task<bool> RequestSeasonQuestInfo() =>
        !active.Value ? Task.FromResult(true)
        : infoRequest is { IsCompleted: false } running ? running
        : infoRequest = Send();

    private async Task<bool> Send()
    {
        var request = new RequestSeasonQuestInfo().InBackground();
        if (!await request.RequestDone())
            return false;

        if (request.ExtraData?.GetValue("season_quest_end") is { IsInt: true } end && end.GetInt() > 0 && !isDisposed)
            active.Value = false;
        return true;
    }
}
