namespace Vorn.Tiel.Host.SyncData;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Makes the state that a battle starts from. The same seed and players always give the same state.</summary>
public static partial class Factory
{
    public static GameSyncData CreatePvpGameData(PlayerSyncData player1, PlayerSyncData player2, GameDataParam param, int randomSeed) =>
        CreateGameData(RuleType.Pvp, player1, player2, param, randomSeed);

    public static GameSyncData CreateCoopGameData(PlayerSyncData player1, PlayerSyncData player2, GameDataParam param, int randomSeed) =>
        CreateGameData(RuleType.Coop, player1, player2, param, randomSeed);

    public static GameSyncData CreateRacetrackGameData(
        PlayerSyncData player1,
        PlayerSyncData player2,
        GameDataParam param,
        int randomSeed
    ) => CreateGameData(RuleType.Racetrack, player1, player2, param, randomSeed);

    public static GameSyncData CreatePushGameData(PlayerSyncData player1, PlayerSyncData player2, GameDataParam param, int randomSeed) =>
        CreateGameData(RuleType.Push, player1, player2, param, randomSeed);

    public static GameSyncData CreateRaidGameData(PlayerSyncData player1, PlayerSyncData player2, GameDataParam param, int randomSeed) =>
        CreateGameData(RuleType.Raid, player1, player2, param, randomSeed);

    public static GameSyncData CreatePvpChallengeManaGameData(
        PlayerSyncData player1,
        PlayerSyncData player2,
        GameDataParam param,
        int randomSeed
    ) => CreateGameData(RuleType.PvpChallengeMana, player1, player2, param, randomSeed);

    public static GameSyncData CreateTestSingleGameData(PlayerSyncData player, GameDataParam param, int randomSeed) =>
        CreateGameData(RuleType.Single, player, null, param, randomSeed);

    /// <summary>The state of a battle by the rules of any family. It has copies of the players' records.</summary>
    public static GameSyncData CreateGameData(
        RuleType ruleType,
        PlayerSyncData player1,
        PlayerSyncData? player2,
        GameDataParam param,
        int randomSeed
    )
    {
        var sharesRoad = ruleType is RuleType.Racetrack or RuleType.Push;
        return new GameSyncData
        {
            RuleType = (int)ruleType,
            GameMode = (int)param.GameMode,
            IdWaveSet =
                ruleType is RuleType.Pvp or RuleType.Push && param.IdWaveSet == 0
                    ? SelectWaveSet(param.FixedIdBand, Math.Max(player1.Trophy, player2?.Trophy ?? 0))
                    : param.IdWaveSet,
            RoadDistance = GetRoadDistance(ruleType),
            RandomSeed = randomSeed,
            RuleParam01 = sharesRoad ? 0 : param.RuleParam01,
            MobKillManaRate = ruleType == RuleType.Push ? 0 : param.MobKillManaRate,
            StarDownOverTime = param.GameMode.GetAttr_Int(GameModeAttr.star_down_timer),
            DeathOverTime = param.GameMode.GetAttr_Int(GameModeAttr.bomb_timer),
            DeathOverTimeBombPerWave = param.GameMode.GetAttr_Int(GameModeAttr.bomb_per_wave),
            RoadOwnerPlayerId = sharesRoad ? player1.IdUser : 0,
            Player01 = player1.Clone(),
            Player02 = player2?.Clone(),
        };
    }

    private static int SelectWaveSet(int fixedIdBand, int trophy) =>
        (fixedIdBand != 0 ? fixedIdBand : GameRuleHelper.GetIdBand(trophy)) switch
        {
            <= 4 => ConstCommon.pvp_wave_set_band_0_4,
            <= 6 => ConstCommon.pvp_wave_set_band_5_6,
            _ => ConstCommon.pvp_wave_set_band_7_22,
        };

    private static int GetRoadDistance(RuleType ruleType) =>
        ruleType switch
        {
            RuleType.Single => ConstCommon.road_distance_single_mode,
            RuleType.Pvp or RuleType.PvpChallengeMana => ConstCommon.road_distance_pvp_mode,
            RuleType.Coop => ConstCommon.road_distance_coop_mode,
            RuleType.Raid => ConstCommon.road_distance_raid_mode,
            RuleType.Racetrack => ConstCommon.road_distance_racetrack_mode,
            RuleType.Push => ConstCommon.road_distance_push_mode,
            _ => throw new ArgumentOutOfRangeException(nameof(ruleType), ruleType, null),
        };
}
