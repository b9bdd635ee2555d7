namespace Vorn.Tiel.HostRender.System;

using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Utils;

/// <summary>Rounds, waves and bosses as the windows show them.</summary>
public sealed partial class HRMain
{
    private readonly ReactiveProperty<int> bossId = new();
    private readonly ReactiveProperty<bool> bossWaveCleared = new();
    private readonly ReactiveProperty<int> round = new();
    private readonly ReactiveProperty<int> wave = new();

    /// <summary>When the round's boss comes; -1 when none does.</summary>
    private int bossAppearTick;
    private bool bossSpawnInWave = true;
    private bool isBoss;

    /// <summary>Whether a boss comes before the end of the round, as in a boss rush: then the sign shows who walks the road.</summary>
    private bool isEarlyBoss;

    /// <summary>Before, a clear road means nothing.</summary>
    private bool hasBossCome;
    private bool isSuddenDeath;

    public void BossCleared() => bossWaveCleared.Value = true;

    public bool HasAliveMob()
    {
        foreach (var player in players)
            if (player.WorldEntity?.RoadEntity.HasAliveMob() == true)
                return true;

        return false;
    }

    private void UpdateWave()
    {
        var data = game.GameData!;
        var wavePerRound = GameRuleHelper.GetWavePerRound(game.GameMode);
        var newWave = GameRuleHelper.GetRefinedWave(game.RuleType, data.Wave, wavePerRound);
        if (newWave != wave.Value && tick >= data.WaveStartTick)
        {
            if (!isSuddenDeath)
            {
                var (newRound, waveInRound) = GameRuleHelper.CountRounds(game.RuleType, newWave, wavePerRound);
                if (bossSpawnInWave)
                    isBoss = waveInRound == wavePerRound;
                if (newRound != round.Value)
                    BeginRound(newRound);
                ForeseeBoss(newRound, newWave, wavePerRound);
            }

            isEarlyBoss = !isSuddenDeath && bossSpawnInWave && !isBoss && HasBoss(newWave, wavePerRound);
            hasBossCome = false;
            wave.Value = newWave;
        }

        if (isEarlyBoss)
            FollowEarlyBoss(wavePerRound);
        if (!isBoss)
            return;

        hasBossCome = hasBossCome || FindMob(MobType.Boss) != null;
        bossWaveCleared.Value = hasBossCome && !HasAliveMob();
    }

    /// <summary>The sign shows who is there, and as soon as all have fallen who comes next.</summary>
    private void FollowEarlyBoss(int wavePerRound)
    {
        if (mobSystem.FindLivingBoss()?.Data is { } boss)
        {
            (bossId.Value, hasBossCome) = (boss.IdMob, true);
        }
        else if (hasBossCome)
        {
            (bossId.Value, hasBossCome) = (game.GameData!.NextIdBoss, false);
            ForeseeBoss(round.Value, wave.Value, wavePerRound, true);
        }
    }

    private bool HasBoss(int ofWave, int wavePerRound) => ConstWave.GetData(game.GameData!.IdWaveSet, ofWave, wavePerRound).Boss;

    private void BeginRound(int newRound)
    {
        isSuddenDeath = game.RuleType != RuleType.Coop && GameRuleHelper.GetMaxRound(game.RuleType) < newRound;
        round.Value = newRound;
        bossWaveCleared.Value = false;
        bossId.Value = isSuddenDeath ? 0 : game.GameData!.GetBossId(newRound);
    }

    /// <summary>Anew with each wave, for some begin as soon as the road is clear.</summary>
    /// <param name="hasFallen">The wave's own boss is no longer to be awaited.</param>
    private void ForeseeBoss(int newRound, int newWave, int wavePerRound, bool hasFallen = false)
    {
        bossAppearTick = -1;
        if (isSuddenDeath || !bossSpawnInWave)
            return;

        var data = game.GameData!;
        bossAppearTick = data.WaveStartTick;
        for (var next = newWave; next < wavePerRound * newRound && (hasFallen && next == newWave || !HasBoss(next, wavePerRound)); next++)
            bossAppearTick += GameRuleHelper.GetWaveDurationTick(game.RuleType, data.IdWaveSet, next, wavePerRound);
    }
}
