namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Numerics;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// Two players defend their towers against the same waves. After the last regular round any hit on a tower decides.
/// </summary>
public partial class PvpGameRule(GameData data, ManagedRandom? hostRandom) : MultiGameRule(data, hostRandom, -75060)
{
    private const int ActiveDelay = 500;
    private const int MinScheduleDelay = 300;
    private const int DistanceToOpponent = 425000;

    public override int RoadSegment => 13;
    public override int WidthRoadToBoard => ConstCommon.pvp_width_board_to_road;
    public override int HeightRoadToBoard => ConstCommon.pvp_height_board_to_road;

    public override Vector2 RoadIndexToVector2(int roadIndex) => GetPlaceAroundBoard(roadIndex, 0, -75069);

    public override Vector2 ToOpponentPos(Vector2 pos) => new(pos.X, -DistanceToOpponent - pos.Y);

    public override int CellCountToOpBoard() => DistanceToOpponent / (RoadDistance / RoadSegment);

    protected override void DoOnNewWave(int newWave, int newWaveStartTick)
    {
        var wave = GameRuleHelper.GetRefinedWave(RuleType.Pvp, newWave, WavePerRound);
        base.DoOnNewWave(wave, newWaveStartTick);
        if (GameRuleHelper.IsSuddenDeath(Mode, wave, WavePerRound) && Player1.World.Tower.Hp != Player2.World.Tower.Hp)
            EndGame();
        if (IsEnded)
            return;

        GenerateWaveMob(wave, newWaveStartTick);
        if (!HostMode)
            return;

        foreach (var player in GameData.GetPlayerEnumerable())
            player.World.Road.OnChangeMobsSyncData();
    }

    /// <summary>From some round on, all units hit ever weaker.</summary>
    protected override void DoOnNewRound(int roundStartTick, int round)
    {
        var decisiveRounds = round - ConstCommon.decisive_round_start + 1;
        if (!HostMode || decisiveRounds < 1)
            return;

        var debuff = Math.Min(decisiveRounds * ConstCommon.decisive_round_debuff_dmg_down, ConstCommon.decisive_round_debuff_dmg_down_max);
        foreach (var player in GameData.GetPlayerEnumerable())
            GameData.PushSchedule(
                roundStartTick + Math.Max(MinScheduleDelay, ConstCommon.decisive_round_ui_delay),
                player.World.Board.Usn,
                ScheduleType.Board,
                new ScheduleDecisiveDebuff { Value = debuff }
            );
    }

    protected override void OnTowerAttacked(PlayerData player, int oldHp, int newHp)
    {
        if (newHp <= 0 || GameRuleHelper.IsSuddenDeath(Mode, GameData.Wave, WavePerRound))
            EndGame();
    }

    /// <summary>The tower that has more left wins; of equal ones that of the smaller id.</summary>
    protected override int GetWinnerIdUser() => Player1.World.Tower.Hp < Player2.World.Tower.Hp ? IdUser2 : IdUser1;

    /// <summary>The opponent's rune makes a player's mobs tougher.</summary>
    protected override long GetMobHpFromRune(PlayerData player, long hp)
    {
        var opponent = GetOpPlayer(player.IdUser)!;
        return opponent.CardRunes.GetRuneValue(null, opponent.World.Tower.IdTower, RuneBuffKey.rune_mob_hp_up, out var bp)
            ? hp * (10000 + bp) / 10000
            : hp;
    }

    protected override void OnMobDie(int idUser, MobData mob, bool critical, TeamType attackerTeam, int wavePerRound, int atkUsn)
    {
        base.OnMobDie(idUser, mob, critical, attackerTeam, wavePerRound, atkUsn);
        if (mob.Wave == CurrentWave && mob.ConstMob.Transfer && IsTransferOpen(wavePerRound))
            TransferMob(GetOpPlayer(idUser)!, mob);
    }

    protected override void AttackAim(PlayerData player, WorldData world, UnitData unit, int target, AttackTimeInfo info)
    {
        if (target != 0)
            FreezeOpBoardWispOnAttackAim(player, unit, info);
        base.AttackAim(player, world, unit, target, info);
    }

    /// <summary>Nothing is sent on into a boss wave.</summary>
    private bool IsTransferOpen(int wavePerRound)
    {
        var (_, waveInRound) = GameRuleHelper.WaveToRoundInfo(Mode, CurrentWave, WavePerRound);
        return waveInRound != wavePerRound
            && (
                waveInRound != wavePerRound - 1
                || CurrentTick < CurrentWaveStartTick + CurrentWaveDurationTick - ConstCommon.pvp_mob_transfer_lock_duration
            );
    }

    /// <summary>A killed mob rises again on the other player's road.</summary>
    private void TransferMob(PlayerData target, MobData mob)
    {
        var pos = HostRandom.Next(ConstCommon.pvp_mob_transfer_min_pos, ConstCommon.pvp_mob_transfer_max_pos);
        var activeTick = CurrentTick + ConstCommon.pvp_mob_transfer_delay + MinScheduleDelay;
        if (CreateMobRecord(mob.IdMob, CurrentWave, activeTick, MobCreateType.Die) is not var (record, constMob))
            return;

        record.Pos = pos;
        AddMob(target, record, constMob, true, 0);
    }

    private void GenerateWaveMob(int newWave, int waveStartTick)
    {
        var wave = ConstWave.GetData(GetCurrentWaveSet(), newWave, WavePerRound);
        var beginTick = waveStartTick + GameRuleHelper.GetWaveMobCreateDelay(Mode, newWave, WavePerRound) + ActiveDelay;
        foreach (var player in GameData.GetPlayerEnumerable())
        {
            if (wave.Boss)
            {
                var leftHp = ConsumeMobs(player, newWave, waveStartTick);
                if (HostMode)
                    AddWaveMob(
                        player,
                        GameData.NextIdBoss,
                        newWave,
                        beginTick,
                        MobCreateType.Boss,
                        leftHp * ConstCommon.boss_consume_hp_bp / 10000
                    );
            }
            else if (HostMode)
            {
                foreach (var (tick, idMob) in wave.Mobs)
                    AddWaveMob(player, idMob, newWave, beginTick + tick, MobCreateType.Rule);
            }
        }

        if (!wave.Boss || !HostMode)
            return;

        var (round, _) = GameRuleHelper.WaveToRoundInfo(Mode, newWave, WavePerRound);
        GameData.SetNextBossId(round + 1, SelectBoss(IdBand, round + 1));
    }
}
