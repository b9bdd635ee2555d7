namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

/// <content>The other racers, and what the last race has brought.</content>
public sealed partial class ShortTermRaceModel
{
    private const int MostGroupRequests = 3;
    private const int MostRewardRequests = 5;

    /// <summary>The player was in no race.</summary>
    private const int NoRaceCode = -65908;
    private const int AlreadyRewardedCode = -65907;
    private static readonly TimeSpan TryBreak = TimeSpan.FromSeconds(2);

    private List<RaceUserModel> groupUsers = [];
    private RaceUserModel? myModel;

    public IEnumerable<IShortTermRaceUserModel> GroupUsers => groupUsers;

    public IShortTermRaceUserModel? MyData => myModel;

    public int MissionVal => myModel?.CondVal.CurrentValue ?? 0;

    public async Task<bool> RequestGroupInfo()
    {
        var isKnown = groupUsers.Count > 0 && groupUsers[0].KeyTimestamp == currRaceStartTimeStamp;
        Func<GameRequest> create = isKnown ? static () => new RequestShortTermRaceInfo() : static () => new RequestShortTermRaceFullInfo();
        if (await this.Insist(MostGroupRequests, TryBreak, create) is null)
            return false;

        UpdateGroupRank();
        return true;
    }

    public async Task<ShortTermRaceResult> TryGetPrevRaceReward()
    {
        if (!existPrevRaceReward.Value || state.Value != EShortTermRaceState.Started)
            return default;

        var (missionId, rank, condVal, rewards) = await RequestPrevRaceResult();
        return tableFacade.GetTable<TableShortTermRaceMission>().GetValue(missionId, false) is { } mission
            ? new ShortTermRaceResult(mission.sid_name, mission.rid_icon, rank, condVal, rewards)
            : default;
    }

    private void FollowGroup(RMShortTermRace racers)
    {
        racers.Container.OnReset.Subscribe(_ => groupUsers.Clear()).AddToModel(this);
        racers
            .Container.OnAdd.Subscribe(added =>
            {
                var racer = new RaceUserModel(added.Value, seasonModel.SeasonId.CurrentValue, userInfo.UserId);
                groupUsers.Add(racer);
                if (racer.MyUser)
                    myModel = racer;
            })
            .AddToModel(this);
    }

    /// <summary>Whoever has done nothing yet keeps the rank that they had. Equals share theirs.</summary>
    private void UpdateGroupRank()
    {
        var rank = 1;
        var places = groupUsers
            .Where(static racer => racer.CondVal.CurrentValue > 0)
            .GroupBy(static racer => racer.CondVal.CurrentValue)
            .OrderByDescending(static racers => racers.Key);
        foreach (var racers in places)
        {
            foreach (var racer in racers)
            {
                racer.Rank = rank;
                if (racer.MyUser)
                    myRank.Value = rank;
            }

            rank += racers.Count();
        }

        groupUsers = [.. groupUsers.OrderBy(static racer => racer.Rank > 0 ? racer.Rank : int.MaxValue)];
    }

    /// <returns>Nothing but zeros when there is nothing to take.</returns>
    private async Task<(int MissionId, int Rank, int CondVal, List<ItemInfo>? Rewards)> RequestPrevRaceResult()
    {
        var request = await this.Insist(
            MostRewardRequests,
            TryBreak,
            static () => new RequestShortTermRaceReward(),
            static r => r is { IsError: false, ExtraData: not null } or { Code: NoRaceCode or AlreadyRewardedCode }
        );
        if (request is null)
            return default;

        existPrevRaceReward.Value = false;
        if (request.IsError)
        {
            Log.Error($"{(request.Code == NoRaceCode ? -76476 : -76477)}|{request.Code}");
            return default;
        }

        var (missionId, rank, condVal) = (0, 0, 0);
        request.ExtraData?.GetValue("prev_short_term_race_id_mission", ref missionId);
        request.ExtraData?.GetValue("prev_short_term_race_rank", ref rank);
        request.ExtraData?.GetValue("prev_short_term_race_cond_val", ref condVal);
        return (missionId, rank, condVal, request.GetObtained());
    }

    /// <summary>One of those who race each other, as they were when the server told of them first.</summary>
    private sealed class RaceUserModel(RMShortTermRace.Data racer, int season, int userId) : IShortTermRaceUserModel
    {
        public int UserId { get; } = racer.UserId;

        public int KeyTimestamp { get; } = racer.KeyTimestamp;

        public string Nick { get; } = racer.Nick ?? "";

        public int CardId { get; } = racer.CardId;

        public int ClanMark { get; } = racer.ClanMark;

        public string ClanName { get; } = racer.ClanName ?? "";

        /// <summary>Follows the server's word.</summary>
        public ReadOnlyReactiveProperty<int> CondVal { get; } = racer.CondVal;

        public int Rank { get; set; }

        public bool Pass { get; } = racer.PassSeason == season;

        public bool MyUser { get; } = racer.UserId == userId;
    }
}
