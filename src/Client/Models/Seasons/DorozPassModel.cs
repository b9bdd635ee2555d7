namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Rules;

/// <inheritdoc cref="IDorozPassModel"/>
public sealed class DorozPassModel : ModelBase, IDorozPassModel
{
    private const int MaxTier = DorozPassUtility.MaxDorozPassTier;

    private readonly SeasonScheduleModel seasonScheduleModel;
    private readonly TableFacade tableFacade;
    private readonly ReactiveProperty<int> limitTier = new();
    private readonly ReactiveProperty<bool> isTimeLock = new();

    public DorozPassModel(SeasonScheduleModel seasonScheduleModel, TableFacade tableFacade, ServerResponseMap responseMap)
    {
        (this.seasonScheduleModel, this.tableFacade) = (seasonScheduleModel, tableFacade);
        var (soul, state) = (seasonScheduleModel.Soul, seasonScheduleModel.PassState);
        UnLockedTier = Derive(
            soul.CombineLatest(state, static (soul, state) => Math.Min(soul / DorozPassUtility.MaxSoulPerTier, GetLastTier(state)))
        );
        LimitOrUnlockedTier = Derive(UnLockedTier.CombineLatest(limitTier, Math.Min));
        CurSoul = Derive(state.CombineLatest(LimitOrUnlockedTier, soul, GetCurSoul));
        seasonScheduleModel
            .DayOfSeason.CombineLatest(UnLockedTier, state, static (day, tier, state) => (day, tier, state))
            .Subscribe(now => UpdateTimeLock(now.day, now.tier, now.state))
            .AddToModel(this);
        ObjectiveTier = Derive(
            UnLockedTier.CombineLatest(
                limitTier,
                state,
                static (tier, limit, state) => Math.Min(Math.Min(tier, limit) + 1, GetLastTier(state))
            )
        );

        var rewards = FreeReceivedTier.CombineLatest(
            PassReceivedTier,
            LimitOrUnlockedTier,
            state,
            static (free, pass, tier, state) => new Rewards(free, pass, tier, state)
        );
        ExistRewardCount = Derive(rewards.Select(static now => now.Count()));
        IsExistReward = Derive(rewards.Select(static now => now.Count() > 0));
        CanReceiveSlotInfo = Derive(rewards.Select(static now => now.FindNext()));
        responseMap
            .OnInitComplete.Where(static isComplete => isComplete)
            .Take(1)
            .SelectMany(_ => seasonScheduleModel.Pass)
            .Subscribe(static hasPass => Analytics.SetUserProperty("dorozPass", hasPass.ToString()))
            .AddToModel(this);
    }

    public int MaxSoulPerTier => DorozPassUtility.MaxSoulPerTier;

    public ReadOnlyReactiveProperty<int> UnLockedTier { get; }

    public ReadOnlyReactiveProperty<int> LimitTier => limitTier;

    public ReadOnlyReactiveProperty<int> LimitOrUnlockedTier { get; }

    public ReadOnlyReactiveProperty<int> ObjectiveTier { get; }

    public ReadOnlyReactiveProperty<bool> IsTimeLock => isTimeLock;

    public int LockedTierStartTime { get; private set; }

    public ReadOnlyReactiveProperty<int> CurSoul { get; }

    public ReadOnlyReactiveProperty<bool> IsExistReward { get; }

    public ReadOnlyReactiveProperty<int> ExistRewardCount { get; }

    public ReadOnlyReactiveProperty<int> PassReceivedTier => seasonScheduleModel.TierPass;

    public ReadOnlyReactiveProperty<int> FreeReceivedTier => seasonScheduleModel.TierFree;

    public ReadOnlyReactiveProperty<DorozPassRewardSlotInfo> CanReceiveSlotInfo { get; }

    public async Task<List<ItemInfo>?> RequestReceive(int tier, bool pass)
    {
        var request = new RequestSoulReward(tier, pass);
        var obtained = await request.RequestObtained();
        if (request.IsError)
            Log.Error("-76125|RequestSoulReward Failed..");
        return obtained;
    }

    public async Task<bool> RequestSoulUnlock(int tier)
    {
        var isDone = await new RequestSoulUnlock(seasonScheduleModel.SeasonId.CurrentValue, tier).RequestDone();
        if (!isDone)
            Log.Error("-76126|RequestSoulUnlock Failed..");
        return isDone;
    }

    public ItemInfo GetRewardItemInfo(int tier, bool isPass)
    {
        if (tableFacade.GetTable<TableSoulReward>().GetValueOrDefault(seasonScheduleModel.SeasonId.CurrentValue, tier) is not { } row)
            return ItemInfo.Empty;

        return isPass ? new ItemInfo(row.pass_id_item, row.pass_cnt) : new ItemInfo(row.free_id_item, row.free_cnt);
    }

    private static int GetLastTier(EPassState state) => state == EPassState.PassPlus ? DorozPassUtility.MaxDorozPassPlusTier : MaxTier;

    /// <summary>At the last tier all of it stays to be seen.</summary>
    private static int GetCurSoul(EPassState state, int tier, int soul)
    {
        const int perTier = DorozPassUtility.MaxSoulPerTier;
        var left = Math.Min(soul, DorozPassUtility.MaxDorozPassPlusTier * perTier) - tier * perTier;
        return tier == GetLastTier(state) ? left + perTier : left;
    }

    private ReadOnlyReactiveProperty<T> Derive<T>(Observable<T> values)
        where T : struct => values.ToReadOnlyReactiveProperty().AddToModel(this);

    private void UpdateTimeLock(int day, int tier, EPassState state)
    {
        if (state != EPassState.None)
        {
            isTimeLock.Value = false;
            limitTier.Value = GetLastTier(state);
            LockedTierStartTime = 0;
            return;
        }

        var limit = SeasonPass.GetLimitTier(day);
        var isLocked = tier < MaxTier ? tier >= limit : tier > limit;

        // Whoever hears of the lock asks for its end.
        LockedTierStartTime = isLocked ? seasonScheduleModel.GetStartTimeOfDay(day + 1) : 0;
        isTimeLock.Value = isLocked;
        limitTier.Value = limit;
    }

    /// <summary>The last tiers taken on both tracks, and what the player has.</summary>
    private readonly record struct Rewards(int Free, int Pass, int Tier, EPassState State)
    {
        public int Count() => (State != EPassState.None ? Math.Max(0, Tier - Pass) : 0) + Math.Max(0, Math.Min(Tier, MaxTier) - Free);

        /// <summary>The lowest tier first, and its reward for those with the pass before the other.</summary>
        public DorozPassRewardSlotInfo FindNext()
        {
            var (free, pass) = (Free + 1, Pass + 1);
            var hasPass = pass <= Tier && (pass <= MaxTier ? State != EPassState.None : State == EPassState.PassPlus);
            var hasFree = free <= Math.Min(Tier, MaxTier);
            if (hasPass && (!hasFree || pass <= free))
                return new DorozPassRewardSlotInfo(pass, true);

            return hasFree ? new DorozPassRewardSlotInfo(free, false) : DorozPassRewardSlotInfo.InvalidValue;
        }
    }
}
