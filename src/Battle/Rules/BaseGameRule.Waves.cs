namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>When waves begin. A wave lasts its time, or until the roads are clear.</summary>
public abstract partial class BaseGameRule
{
    private const int MinBombDelay = 300;

    /// <summary>Clients that run ahead must hear of a wave before it begins.</summary>
    private const int WaveNoticeTick = 300;

    /// <summary>On the host: since when the roads are clear; 0 while they are not.</summary>
    private int clearWaveTick;

    /// <summary>0 before the first wave.</summary>
    public int CurrentWave { get; private set; }

    /// <summary>0 for a wave that lasts until the roads are clear.</summary>
    public int CurrentWaveDurationTick { get; private set; }
    public int CurrentWaveStartTick { get; private set; }

    /// <summary>The battle ends where the next wave would begin; 0 for no last wave.</summary>
    public int MaxWave { get; protected set; }

    /// <summary>A developer can stop the waves.</summary>
    public bool ProcessWave { get; set; } = true;

    /// <summary>When the next wave begins, once that is known; else 0.</summary>
    protected int NextWaveTick { get; set; }

    protected int WavePerRound => GameRuleHelper.GetWavePerRound(GameMode);

    protected virtual int GetCurrentWaveSet() => GameData.IdWaveSet;

    protected virtual bool IsNextWaveStarted(int tick)
    {
        if (CurrentWave == 0)
            return tick >= GameRuleHelper.GetGameStartDelay(Mode);
        if (CurrentWaveDurationTick > 0)
            return tick >= CurrentWaveStartTick + CurrentWaveDurationTick;
        if (!HostMode)
            return CurrentWave < GameData.Wave || IsAnnouncedWaveStarted(tick);
        if (TakeNextWaveTick(tick))
            return true;

        PlanWaveAfterClear(tick, Math.Max(WaveNoticeTick, ConstCommon.boss_die_delay_pvp_mode));
        if (NextWaveTick >= 1 && tick >= NextWaveTick - WaveNoticeTick)
            GameData.GetSyncData().WaveStartTick = NextWaveTick;
        return false;
    }

    /// <summary>Whether the planned wave begins now, which uses the plan up.</summary>
    protected bool TakeNextWaveTick(int tick)
    {
        if (NextWaveTick < 1 || tick < NextWaveTick)
            return false;

        NextWaveTick = 0;
        return true;
    }

    /// <summary>On the host: once the roads have been clear for a moment, the next wave comes after a delay.</summary>
    protected void PlanWaveAfterClear(int tick, int delay)
    {
        if (NextWaveTick >= 1)
            return;

        if (clearWaveTick == 0)
        {
            if (!CheckClearMobs())
                return;

            clearWaveTick = tick;
        }

        if (tick < clearWaveTick + ConstCommon.wave_clear_delay_tick)
            return;

        clearWaveTick = 0;
        if (CheckClearMobs())
            NextWaveTick = tick + delay;
    }

    /// <summary>Mobs that cards created hold nothing up.</summary>
    protected virtual bool CheckClearMobs()
    {
        foreach (var player in GameData.GetPlayerEnumerable())
        {
            if (player.World.Road.HasAliveMob(static mob => mob.CreateType == MobCreateType.CardAction))
                return false;
        }

        return true;
    }

    protected virtual void DoOnNewWave(int newWave, int newWaveStartTick)
    {
        CheckWaveDurationTick(newWave);
        if (!HostMode || GameData.DeathOverTime < 1)
            return;

        var (round, waveInRound) = GameRuleHelper.WaveToRoundInfo(RuleType, newWave, WavePerRound);
        if (round < 2 || waveInRound != 1)
            return;

        var counts = ConstCommon.array_death_over_time_generate_bomb_count;
        var count = counts.Length == 0 ? 0 : counts[Math.Min(round - 2, counts.Length - 1)];
        HostLogger.Log(LogLevel.Debug, $"generate death of time bomb - cnt:{count}, round:{round}");
        if (count > 0)
            GenerateDeathOverTimeBomb(count);
    }

    protected virtual void DoOnNewRound(int tick, int round) { }

    /// <summary>Some modes hand out units that die after a time.</summary>
    protected virtual void GenerateDeathOverTimeBomb(int bombCount) { }

    /// <param name="player">Whose board.</param>
    /// <param name="bombCount">How many units.</param>
    /// <param name="cells">Scratch room of the caller.</param>
    protected void GenerateDeathOverTimeBomb(PlayerData player, int bombCount, List<int> cells)
    {
        var count = GameRuleHelper.GetTargetUnit(player, TargetSelectType.RandomUnit, bombCount, HostRandom, cells);
        for (var i = 0; i < count; i++)
        {
            var unit =
                player.World.Board.GetCells(cells[i])
                ?? throw new LogicException($"[폭탄 설치] 타겟이 되는 유닛을 찾을 수 없음. unit_id:{cells[i]}", -75045);
            var delay = Math.Max(MinBombDelay, ConstCommon.death_over_time_generate_bomb_delay);
            unit.BeginChange().NextDeathOverTimeTick = CurrentTick + delay;
        }
    }

    /// <summary>On a client: a start that lies ahead of what the host has confirmed is that of the next wave.</summary>
    private bool IsAnnouncedWaveStarted(int tick) =>
        CurrentWave == GameData.Wave && GameData.Tick < GameData.WaveStartTick && GameData.WaveStartTick <= tick;

    private void CheckWaveDurationTick(int wave)
    {
        if (wave >= 1)
            CurrentWaveDurationTick = GameRuleHelper.GetWaveDurationTick(Mode, GetCurrentWaveSet(), wave, WavePerRound);
    }

    private void DoProcessWave(int tick)
    {
        var waveSet = GetCurrentWaveSet();
        if (!IsNextWaveStarted(tick))
            return;

        var state = GameData.GetSyncData();
        var wave = CurrentWave + 1;
        var isOver = MaxWave > 0 && wave > MaxWave;
        if (HostMode && (isOver || waveSet < 1))
            state.Wave = wave;
        if (waveSet < 1)
        {
            CurrentWave = wave;
            return;
        }

        if (isOver)
        {
            EndGame();
            return;
        }

        DoOnNewWave(wave, tick);
        // It may have ended the battle, which then ends with the wave that was played.
        if (IsEnded)
            return;

        if (HostMode)
            (state.Wave, state.WaveStartTick) = (wave, tick);
        CurrentWave = wave;
        CurrentWaveStartTick = !HostMode && wave == GameData.Wave ? GameData.WaveStartTick : tick;
        var (round, waveInRound) = GameRuleHelper.WaveToRoundInfo(RuleType, wave, WavePerRound);
        if (waveInRound == 1)
            DoOnNewRound(tick, round);
    }
}
