namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

/// <summary>Gems for members of a clan that has somebody great.</summary>
public interface IClanRewardModel
{
    /// <summary>What can be taken; first what is soon too late.</summary>
    IReadOnlyReactiveList<ClanRewardInfo> ClanRewardInfos { get; }

    /// <summary>Whether all are known.</summary>
    ReadOnlyReactiveProperty<bool> OnSyncRewards { get; }

    /// <param name="userId">Who was among the first.</param>
    /// <returns>The gems; 0 when there were none.</returns>
    Task<int> RequestGetPrevSeasonRankReward(int userId);

    /// <param name="crown">The record.</param>
    /// <returns>The gems; 0 when there were none.</returns>
    Task<int> RequestGetCrownRecordReward(int crown);
}

/// <inheritdoc cref="IClanRewardModel"/>
public sealed class ClanRewardModel : ModelBase, IClanRewardModel
{
    private const int MostRequests = 5;
    private const int RewardedRanks = 3;

    private readonly TableFacade tableFacade;
    private readonly IRankModel rankModel;
    private readonly ISeasonModel seasonModel;
    private readonly IUserClanModel userClanModel;
    private readonly IUserInfo userInfo;
    private readonly RMCrownRecord records;
    private readonly ReactiveList<ClanRewardInfo> clanRewardInfos = [];
    private readonly ReactiveProperty<bool> hasRecords = new();
    private readonly ReactiveProperty<bool> hasRanks = new();

    public ClanRewardModel(
        TableFacade tableFacade,
        ServerResponseMap responseMap,
        IRankModel rankModel,
        ISeasonModel seasonModel,
        IUserClanModel userClanModel,
        IUserInfo userInfo
    )
    {
        (this.tableFacade, this.rankModel, this.seasonModel) = (tableFacade, rankModel, seasonModel);
        (this.userClanModel, this.userInfo, records) = (userClanModel, userInfo, responseMap.Get<RMCrownRecord>());
        OnSyncRewards = hasRecords.And(hasRanks).ToReadOnlyReactiveProperty().AddToModel(this);
        records.Container.ObserveMembership().Subscribe(_ => GatherRecords()).AddToModel(this);
        seasonModel
            .SeasonId.CombineLatest(records.InitComplete, static (_, isKnown) => isKnown)
            .Subscribe(isKnown =>
            {
                if (isKnown)
                    GatherRecords();
                hasRecords.Value = true;
            })
            .AddToModel(this);
        GatherRanks().FireAndForget();
        seasonModel
            .AlreadyGetRewardPrevSeasonRankUserIds.OnAdd.Subscribe(taken =>
                Remove(info => info.RewardType == EClanRewardType.PrevSeasonRank && info.UserId == taken.Value)
            )
            .AddToModel(this);
        seasonModel
            .AlreadyGetRewardCrownRecords.OnAdd.Subscribe(taken =>
                Remove(info => info.RewardType == EClanRewardType.FirstCrownRecord && info.Crown == taken.Value)
            )
            .AddToModel(this);
    }

    public IReadOnlyReactiveList<ClanRewardInfo> ClanRewardInfos => clanRewardInfos;

    public ReadOnlyReactiveProperty<bool> OnSyncRewards { get; }

    private TableCommon Common => tableFacade.GetTable<TableCommon>();

    public async Task<int> RequestGetPrevSeasonRankReward(int userId)
    {
        if (!seasonModel.AlreadyGetRewardPrevSeasonRankUserIds.Contains(userId))
            return await Take(
                () => new RequestClanPrevSeasonRankReward(userId),
                () => seasonModel.AlreadyGetRewardPrevSeasonRankUserIds.Contains(userId)
            );

        Log.Error("-76411|이미 받은 이전시즌랭킹 보상이다.");
        return 0;
    }

    public async Task<int> RequestGetCrownRecordReward(int crown)
    {
        if (!seasonModel.AlreadyGetRewardCrownRecords.Contains(crown))
            return await Take(
                () => new RequestClanCrownRecordReward(crown),
                () => seasonModel.AlreadyGetRewardCrownRecords.Contains(crown)
            );

        Log.Error("-76412|이미 받은 크라운 최초 달성 보상이다.");
        return 0;
    }

    /// <summary>It is taken when the season's record says so.</summary>
    private async Task<int> Take(Func<GameRequest> create, Func<bool> isTaken)
    {
        var request = await this.Insist(MostRequests, TimeSpan.Zero, create, r => !r.IsError && isTaken());
        return request is null ? 0 : ReadGems(request.Data);
    }

    private static int ReadGems(JsonData? data)
    {
        var gems = 0;
        data?.GetValue("diff")?.GetValue("coin")?.GetValue("gem")?.TryGetInt("free", ref gems);
        return gems;
    }

    private void GatherRecords()
    {
        var season = seasonModel.SeasonId.CurrentValue;
        var isOffered = userClanModel.IsInClan.CurrentValue && tableFacade.IsEnableCrownRecordEvent(season);
        var duration = Common.GetIntValueOrDefault("crown_record_expire_sec", 0);
        var end = seasonModel.SeasonEndTime.CurrentValue;
        Offer(
            EClanRewardType.FirstCrownRecord,
            records
                .Where(record =>
                    isOffered
                    && record.ClanId == userClanModel.ClanId.CurrentValue
                    && ApiServerTime.GetServerUnixTimestamp() < record.UpdateTimeU + duration
                    && !seasonModel.AlreadyGetRewardCrownRecords.Contains(record.Crown)
                )
                .Select(record => new ClanRewardInfo(
                    EClanRewardType.FirstCrownRecord,
                    season,
                    record.UserId,
                    record.Nick ?? "",
                    record.Crown,
                    0,
                    record.Pass,
                    record.CardId,
                    Common.GetIntValueOrDefault($"crown_record_reward_{record.Crown}", 0),
                    Math.Min(record.UpdateTimeU + duration, end)
                ))
        );
    }

    private async Task GatherRanks()
    {
        try
        {
            var expireTime = seasonModel.SeasonStartTime.CurrentValue + Common.GetIntValueOrDefault("prev_rank_expire_sec", 0);
            var left = expireTime - ApiServerTime.GetServerUnixTimestamp();
            var season = seasonModel.SeasonId.CurrentValue - 1;
            if (left < 0 || !WasInClan() || !tableFacade.IsEnableCrownRecordEvent(season))
                return;
            if (season < 1 || await rankModel.GetSeasonCrownRankModel(season, true) is not { } ranking || isDisposed)
                return;

            Offer(
                EClanRewardType.PrevSeasonRank,
                ranking
                    .Rank100.Where(player =>
                        player.Rank <= RewardedRanks
                        && player.ClanId == userClanModel.ClanId.CurrentValue
                        && !seasonModel.AlreadyGetRewardPrevSeasonRankUserIds.Contains(player.UserId)
                    )
                    .Select(player => new ClanRewardInfo(
                        EClanRewardType.PrevSeasonRank,
                        season,
                        player.UserId,
                        player.NickName ?? "",
                        player.Crown,
                        player.Rank,
                        player.PassSeason > 0,
                        player.CardId,
                        Common.GetIntValueOrDefault($"prev_rank_reward_{player.Rank}", 0),
                        expireTime
                    ))
            );
            Observable
                .Timer(TimeSpan.FromSeconds(left))
                .Subscribe(_ => Remove(static info => info.RewardType == EClanRewardType.PrevSeasonRank))
                .AddToModel(this);
        }
        finally
        {
            if (!isDisposed)
                hasRanks.Value = true;
        }
    }

    /// <summary>Whoever came after the season has no part in it.</summary>
    private bool WasInClan() =>
        userClanModel.IsInClan.CurrentValue
        && (
            !userClanModel.UserClanMemberInfo.TryGetValue(userInfo.UserId, out var own)
            || own.ClanRegisterTime.Value < seasonModel.SeasonStartTime.CurrentValue
        );

    /// <summary>Puts these in the place of all that there were of their kind.</summary>
    private void Offer(EClanRewardType type, IEnumerable<ClanRewardInfo> infos)
    {
        var others = clanRewardInfos.Where(info => info.RewardType != type);
        ClanRewardInfo[] sorted = [.. others.Concat(infos).OrderBy(static info => info.ExpireTime)];
        if (sorted.SequenceEqual(clanRewardInfos))
            return;

        clanRewardInfos.Clear();
        foreach (var info in sorted)
            clanRewardInfos.Add(info);
    }

    private void Remove(Predicate<ClanRewardInfo> isGone)
    {
        for (var i = clanRewardInfos.Count - 1; i >= 0; i--)
            if (isGone(clanRewardInfos[i]))
                clanRewardInfos.RemoveAt(i);
    }
}
