namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>The boss and his mobs, which are dealt out to the players in turn.</summary>
public sealed partial class RaidGameRule
{
    private const int BossActiveTick = 4000;
    private const int BossPos = 1;
    private const int ActiveDelay = 500;

    protected override void HostInitOnFirstUpdate()
    {
        base.HostInitOnFirstUpdate();
        if (CreateMobRecord(constRaid.IdMob, 1, BossActiveTick, MobCreateType.Rule) is var (record, constMob))
        {
            record.Pos = BossPos;
            AddMob(Player1, record, constMob, false, 0).OnSpecialMobEvent += OnSpecialMobEvent;
        }

        foreach (var player in GameData.GetPlayerEnumerable())
            SetStartUsables(player.World);
    }

    protected override int GetCurrentWaveSet() =>
        currentPhase switch
        {
            0 or 1 => constRaid.IdWaveSet1,
            2 => constRaid.IdWaveSet2,
            3 => constRaid.IdWaveSet3,
            _ => throw new HostException($"phase : {currentPhase} is not defined.", -75376),
        };

    /// <summary>Waves go by time alone, and wait while the boss changes his phase.</summary>
    protected override bool IsNextWaveStarted(int tick)
    {
        if (CurrentWave == 0)
            return tick >= GameRuleHelper.GetGameStartDelay(Mode);

        if (tick < phaseTransEndTick)
        {
            if (NextWaveTick == 0)
                NextWaveTick = phaseTransEndTick + WaveDelayAfterPhase;
            return false;
        }

        if (NextWaveTick >= 1)
            return tick > NextWaveTick && TakeNextWaveTick(tick);
        return CurrentWaveDurationTick >= 1 && tick >= CurrentWaveStartTick + CurrentWaveDurationTick || CurrentWave < GameData.Wave;
    }

    protected override bool CheckClearMobs()
    {
        foreach (var player in GameData.GetPlayerEnumerable())
        {
            if (player.World.Road.HasAliveMob(static mob => mob is { CreateType: MobCreateType.CardAction } or { SnMob: SnBoss }))
                return false;
        }

        return true;
    }

    /// <summary>The second player gets the first mob. A player without tower gets none.</summary>
    protected override void GenerateWaveMob(int newWave, int waveStartTick, int wavePerRound)
    {
        var beginTick = waveStartTick + GameRuleHelper.GetWaveMobCreateDelay(Mode, newWave, wavePerRound) + ActiveDelay;
        var target = Player1;
        foreach (var (tick, idMob) in ConstWave.GetData(GetCurrentWaveSet(), newWave, wavePerRound).Mobs)
        {
            target = GetOpPlayer(target.IdUser)!;
            if (CreateMobRecord(idMob, newWave, beginTick + tick, MobCreateType.RaidBossSpawn) is not var (record, constMob))
                continue;

            record.Pos = HostRandom.Next(ConstCommon.raid_mob_spawn_min_pos, ConstCommon.raid_mob_spawn_max_pos);
            AddMob(target.CanAction() ? target : GetOpPlayer(target.IdUser)!, record, constMob, true, 0);
        }
    }

    /// <summary>Fills the world's slots with different items by their weight.</summary>
    private void SetStartUsables(WorldData world)
    {
        for (var i = 0; i < world.MaxUsableCount; i++)
        {
            var total = 0;
            foreach (var row in Tables.Usable)
                total += world.IsUsableContains(row.id_usable) ? 0 : row.weight;
            if (total == 0)
                break;

            var drawn = HostRandom.Next(0, total);
            var sum = 0;
            foreach (var row in Tables.Usable)
            {
                if (world.IsUsableContains(row.id_usable))
                    continue;

                sum += row.weight;
                if (sum < drawn)
                    continue;

                world.SetUsable(CurrentTick, row.id_usable, 1);
                break;
            }
        }

        world.SaveLocalDataToSyncData();
    }

    /// <summary>A new phase pays both players, and mobs that nobody has seen yet stay away.</summary>
    private void OnSpecialMobEvent(MobData mob, ISpecialMob? logic, SpecialMobEvent specialEvent, int eventTick, int phase, int mana)
    {
        if (specialEvent == SpecialMobEvent.None || mana < 1)
            return;

        Reach(Player1);
        Reach(Player2);

        void Reach(PlayerData player)
        {
            GainMana(player, mana);
            player.World.Road.RemoveMobsNotActivated(MobCreateType.RaidBossSpawn);
        }
    }
}
