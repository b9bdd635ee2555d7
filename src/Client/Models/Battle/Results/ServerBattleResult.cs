namespace Vorn.Tiel.Model;

using System;
using System.Linq;
using System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Http;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Table;
using static global::TableExtension;

/// <summary>What a battle on the server has brought. It is made before the server is asked, and compares.</summary>
/// <param name="battleId">Above 0.</param>
public sealed class ServerBattleResult(int battleId, GameMode mode, ServerResponseMap records, TableFacade tableFacade)
{
    private readonly State before = State.Of(records);

    /// <summary>What the server has written down about the battle; none when it hasn't.</summary>
    public RMBattleLog.Data? BattleLog { get; private set; }

    public InGameRewardInfo Reward { get; private set; }

    /// <summary>Fills <see cref="Reward"/> and what the main screen shows of it.</summary>
    /// <exception cref="InvalidOperationException">The server doesn't tell.</exception>
    public async Task Request(OutGameSceneParameter.LastBattleResultInfo lastBattleResult)
    {
        var request = new RequestBattleResult(battleId);
        await request.Request();
        if (request.IsError)
            throw new InvalidOperationException($"The server doesn't tell the result of battle {battleId}: {request.Code}.");

        BattleLog = records.Get<RMBattleLog>().GetValueOrDefault(battleId);
        var gained = BattleResultData.Create(request.Data);
        var now = State.Of(records);
        var userId = records.Get<RMUser>().UserId;
        var isWin = BattleLog?.WinnerId == userId;
        var noReward = request.ExtraData?.GetValue("no_reward") is { IsInt: true } reason ? (ENoReward)reason.GetInt() : ENoReward.None;
        var reward = new InGameRewardInfo
        {
            NoReward = noReward,
            Crown = GetCrownChange(userId),
            Soul = noReward == ENoReward.None ? GetSoul(isWin) : 0,
            Gold = gained.User.Gold.CurrentValue,
            Gem = gained.Coin.gem.Total,
            BoxId = gained.VBox.ItemId,
            BoxSeconds = GetUnlockSeconds(gained.VBox.Slot, now.UnlockBoxTime),
            RaidToken = now.RaidToken - before.RaidToken,
        };
        var (burstType, burstCount) = GetEventBurstRewardFromExtraData(request.ExtraData);
        reward.SetEventBurstReward(burstType, burstCount);
        Reward = reward;

        lastBattleResult.IsWin = isWin;
        lastBattleResult.Mode = mode;
        lastBattleResult.Gold = reward.Gold;
        lastBattleResult.Gem = reward.Gem;
        lastBattleResult.Crown = reward.Crown + reward.EventBurstCrownBonus;
        lastBattleResult.Soul = now.Soul - before.Soul;
        lastBattleResult.RaidToken = reward.RaidToken;
        lastBattleResult.SeasonChanged = now.Season != before.Season;
        lastBattleResult.NewBandId = now.Band != before.Band ? now.Band : 0;
        lastBattleResult.RewardBoxId = reward.BoxId;
        lastBattleResult.RewardBoxSlot = gained.VBox.Slot;
        lastBattleResult.ReceiveBoxUnlockTime = now.UnlockBoxTime > before.UnlockBoxTime;
        lastBattleResult.ReceiveSupportBox = request.ExtraData?.GetValue("daily_support_box") is { IsInt: true } box && box.GetInt() != 0;
        lastBattleResult.InstanceBoxObtainItemList = request.GetExtraData<ExtraDataObtainItemList>("nklist_obtain") is { } obtained
            ? [.. obtained.Select(static item => item.ToItemInfoWithMeta())]
            : null;
    }

    /// <param name="slot">0 for no box.</param>
    /// <param name="fastUntil">Until then boxes unlock faster.</param>
    private int GetUnlockSeconds(int slot, int fastUntil) =>
        slot < 1
            ? 0
            : tableFacade
                .GetTable<TableReward>()
                .GetUnlockSeconds(
                    records.Get<RMVBox>().GetVBoxModel(slot).ArenaRewardId.CurrentValue,
                    fastUntil > ApiServerTime.GetServerUnixTimestamp()
                );

    private int GetCrownChange(int userId) =>
        BattleLog is not { } log || !HrUtility.IsExistReward(mode) ? 0
        : log.PlayerId1 == userId ? log.DiffPlayerCrown1
        : log.PlayerId2 == userId ? log.DiffPlayerCrown2
        : 0;

    private int GetSoul(bool isWin) =>
        BattleLog is not { } log || !HrUtility.IsExistReward(mode) ? 0
        : mode == GameMode.pvp_random
            ? isWin ? HrUtility.GetObtainSoulFromPvPRandom(tableFacade)
                : 0
        : mode.HasTag(GameModeTag.inf) ? log.RewardSoul
        : 0;

    private (EEventBurstRewardType Type, int Count) GetEventBurstRewardFromExtraData(JsonData? extraData)
    {
        var (item, count) = (0, 0);
        if (
            extraData?.GetValue("burst_result") is not { IsObject: true } burst
            || !burst.TryGetInt("id_item", ref item)
            || !burst.TryGetInt("cnt", ref count)
        )
            return default;

        var type = tableFacade.GetRealItemCategory(item) switch
        {
            EItemCategory.gold => EEventBurstRewardType.Gold,
            EItemCategory.gem => EEventBurstRewardType.Gem,
            EItemCategory.soul => EEventBurstRewardType.Soul,
            _ => EEventBurstRewardType.Undefined,
        };
        return (type, count);
    }

    private readonly record struct State(int Season, int Band, int Soul, int RaidToken, int UnlockBoxTime)
    {
        public static State Of(ServerResponseMap records)
        {
            var season = records.Get<RMSeasonSchedule>().Season;
            var standing = records.Get<RMSeason>().GetValueOrDefault(season);
            return new State(
                season,
                standing?.BandId ?? 0,
                standing?.Soul ?? 0,
                records.Get<RMRaid>().Token.CurrentValue,
                records.Get<RMLastTimestamp>().BuffUnlockBoxTimeU.CurrentValue
            );
        }
    }
}
