namespace Vorn.Tiel.Host.GameRule;

using System.Collections.Generic;
using System.Numerics;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// Two players against the same endless waves, on roads that join before the towers. The first mob that gets through to either
/// tower ends the battle.
/// </summary>
public sealed class CoopGameRule : PartnerGameRule
{
    private const int ActiveDelay = 500;
    private const int BossDelay = 1000;

    public CoopGameRule(GameData data, ManagedRandom? hostRandom)
        : base(data, hostRandom, -75141, ConstCommon.road_joint_coop_mode, false)
    {
        MobSelector1 = CreateMobSelector(Player1);
        MobSelector2 = CreateMobSelector(Player2);
        MaxWave = ConstCommon.inf_ending_wave;
    }

    public override int RoadSegment => 9;
    public override int WidthRoadToBoard => ConstCommon.pve_width_board_to_road;
    public override int HeightRoadToBoard => ConstCommon.pve_height_board_to_road;

    public override Vector2 RoadIndexToVector2(int roadIndex) => GetPlaceAroundBoard(roadIndex, 0, -75140);

    protected override MobSelector GetCombineActionMobSelector(PlayerData player) => CreateMobSelector(player);

    protected override IReadOnlyList<int> GetListIdBoss(int idBand, int round) => ConstTableHelper.GetListIdBossInf(idBand, round);

    protected override void OnTowerAttacked(PlayerData player, int oldHp, int newHp) => EndGame();

    /// <summary>A wave lasts its time; roads that are clear earlier bring the next one forward.</summary>
    protected override bool IsNextWaveStarted(int tick)
    {
        if (CurrentWave == 0)
            return tick >= GameRuleHelper.GetGameStartDelay(Mode);

        if (CurrentWaveDurationTick >= 1 && tick >= CurrentWaveStartTick + CurrentWaveDurationTick)
        {
            NextWaveTick = 0;
            return true;
        }

        if (!HostMode)
            return CurrentWave < GameData.Wave;

        PlanWaveAfterClear(
            tick,
            CurrentWaveDurationTick != 0 ? ConstCommon.wave_start_delay_coop_mode : ConstCommon.boss_die_delay_coop_mode
        );
        return TakeNextWaveTick(tick);
    }

    /// <summary>In fast mode one clear road is enough, but not before and in a boss wave.</summary>
    protected override bool CheckClearMobs()
    {
        if (GameData.GetSyncData().FastMode == 0 || IsFastModeExcludeWave())
            return base.CheckClearMobs();

        foreach (var player in GameData.GetPlayerEnumerable())
        {
            if (!player.World.Road.HasAliveMob(static mob => mob.CreateType == MobCreateType.CardAction))
                return true;
        }

        return false;
    }

    private MobSelectorCoop CreateMobSelector(PlayerData player) =>
        new(player.World.Road, GetOpPlayer(player.IdUser)!.World.Road, ConstCommon.road_joint_coop_mode);

    private bool IsFastModeExcludeWave()
    {
        var wavePerRound = WavePerRound;
        return GameRuleHelper.WaveToEndlessRound(CurrentWave, wavePerRound).WaveInRound >= wavePerRound - 1;
    }

    /// <summary>Both players get the same mobs at the same ticks.</summary>
    protected override void GenerateWaveMob(int newWave, int waveStartTick, int wavePerRound)
    {
        var wave = ConstWave.GetData(GetCurrentWaveSet(), newWave, wavePerRound);
        var beginTick = waveStartTick + GameRuleHelper.GetWaveMobCreateDelay(Mode, newWave, wavePerRound);
        foreach (var player in GameData.GetPlayerEnumerable())
        {
            if (wave.Boss)
                AddWaveMob(player, GameData.NextIdBoss, newWave, beginTick + BossDelay, MobCreateType.Boss);
            else
            {
                foreach (var (tick, idMob) in wave.Mobs)
                    AddWaveMob(player, idMob, newWave, beginTick + ActiveDelay + tick, MobCreateType.Rule);
            }
        }

        if (!wave.Boss)
            return;

        var (round, _) = GameRuleHelper.WaveToEndlessRound(newWave, wavePerRound);
        GameData.SetNextBossId(round + 1, SelectBoss(IdBand, round + 1));
    }
}
