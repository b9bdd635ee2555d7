namespace Vorn.Tiel.Host.Utils;

using System;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Waves are grouped into rounds; after the last round comes sudden death. Rules and views count alike.</summary>
public static partial class GameRuleHelper
{
    public static int GetWavePerRound(GameMode gameMode)
    {
        if (gameMode.HasAttr(GameModeAttr.wave_per_round))
            return gameMode.GetAttr_Int(GameModeAttr.wave_per_round);

        return gameMode.ToRuleType() switch
        {
            RuleType.Single or RuleType.Pvp or RuleType.PvpChallengeMana or RuleType.Racetrack or RuleType.Push =>
                ConstCommon.wave_per_round,
            RuleType.Coop => gameMode.HasTag(GameModeTag.inf_hard) ? ConstCommon.wave_per_round_inf_hard : ConstCommon.wave_per_round,
            RuleType.Raid => ConstCommon.wave_per_round_raid,
            var ruleType => throw new ArgumentOutOfRangeException(nameof(gameMode), ruleType, null),
        };
    }

    /// <summary>Rounds before sudden death.</summary>
    public static int GetMaxRound(RuleType ruleType) => ConstCommon.round_per_pvp;

    /// <summary>Both count from 1. In sudden death the wave goes on counting.</summary>
    public static (int Round, int WaveInRound) WaveToRoundInfo(RuleType ruleType, int wave, int wavePerRound)
    {
        var round = Math.Min((wave - 1) / wavePerRound + 1, GetMaxRound(ruleType) + 1);
        return (round, wave - wavePerRound * (round - 1));
    }

    /// <summary>Waves against endless monsters end with a boss every round, however many there are. Both count from 1.</summary>
    public static (int Round, int WaveInRound) WaveToEndlessRound(int wave, int wavePerRound) =>
        (Math.Max(0, wave - 1) / wavePerRound + 1, Math.Max(0, wave - 1) % wavePerRound + 1);

    /// <summary>The round as players count it: where two hold out together there is no last one, whatever the rules make of it.</summary>
    public static (int Round, int WaveInRound) CountRounds(RuleType ruleType, int wave, int wavePerRound) =>
        ruleType == RuleType.Coop ? WaveToEndlessRound(wave, wavePerRound) : WaveToRoundInfo(ruleType, wave, wavePerRound);

    public static bool IsSuddenDeath(RuleType ruleType, int wave, int wavePerRound) =>
        WaveToRoundInfo(ruleType, wave, wavePerRound).Round > GetMaxRound(ruleType);

    public static int GetGameStartDelay(RuleType ruleType) =>
        ruleType switch
        {
            RuleType.Single => ConstCommon.start_delay_single_mode,
            RuleType.Pvp => ConstCommon.start_delay_pvp_mode,
            RuleType.Coop => ConstCommon.start_delay_coop_mode,
            RuleType.PvpChallengeMana => ConstCommon.start_delay_challenge_mana_mode,
            RuleType.Raid => ConstCommon.start_delay_raid_mode,
            RuleType.Racetrack => ConstCommon.start_delay_racetrack_mode,
            RuleType.Push => ConstCommon.start_delay_push_mode,
            _ => throw new HostException("Invalid RuleType", -75062),
        };

    /// <summary>Ticks from the start of a wave to its first mob.</summary>
    public static int GetWaveMobCreateDelay(RuleType ruleType, int wave, int wavePerRound)
    {
        var (round, waveInRound) = WaveToRoundInfo(ruleType, wave, wavePerRound);
        if (round > GetMaxRound(ruleType))
            return waveInRound == 1 ? ConstCommon.sudden_death_start_delay : 0;
        if (ruleType == RuleType.Racetrack)
            return 0;

        return waveInRound == 1 ? ConstCommon.boss_select_delay
            : waveInRound == wavePerRound ? ConstCommon.boss_appear_delay
            : 0;
    }

    /// <summary>0 for a wave that lasts until the roads are clear.</summary>
    public static int GetWaveDurationTick(RuleType ruleType, int idWaveSet, int wave, int wavePerRound)
    {
        if (wave == 0)
            return GetGameStartDelay(ruleType);

        var total = ConstWave.GetData(idWaveSet, wave, wavePerRound).TimeTotal;
        var (round, waveInRound) = WaveToRoundInfo(ruleType, wave, wavePerRound);
        if (round > GetMaxRound(ruleType))
            return waveInRound == 1 ? total + ConstCommon.sudden_death_start_delay : total;
        if (ruleType is RuleType.Raid or RuleType.Racetrack)
            return total;

        return waveInRound == 1 ? total + ConstCommon.boss_select_delay
            : waveInRound == wavePerRound ? 0
            : total;
    }

    /// <summary>In a long battle of players, rounds are shortened to their last waves; this gives the wave of the tables.</summary>
    public static int GetRefinedWave(RuleType ruleType, int wave, int wavePerRound)
    {
        var fullWaves = wavePerRound * ConstCommon.death_mode_round_pvp;
        var shortened = ConstCommon.wave_per_round_death_mode_pvp;
        if (ruleType != RuleType.Pvp || fullWaves == 0 || shortened < 1 || shortened >= wavePerRound || wave <= fullWaves)
            return wave;

        return wave + (wavePerRound - shortened) * ((wave - fullWaves - 1) / shortened + 1);
    }

    /// <summary>
    /// The record of a new mob; none if a wave's mob does not belong to the band, or if there is no such mob: a battle goes on without it.
    /// The caller adds place and life.
    /// </summary>
    public static (MobSyncData Record, ConstMob ConstMob)? CreateMobSyncData(
        GameMode gameMode,
        int idMob,
        int wave,
        int idBand,
        int tick,
        MobCreateType createType
    )
    {
        ConstMob constMob;
        try
        {
            constMob = ConstLookup.Mob(gameMode, idMob, wave, idBand);
        }
        catch (GameTableException e)
        {
            HostLogger.LogError(LogLevel.Error, e.Code, $"{e.Message} (id_mob: {idMob})");
            return null;
        }

        var inBand = idBand >= constMob.MinIdBand && (constMob.MaxIdBand == 0 || idBand <= constMob.MaxIdBand);
        if (createType == MobCreateType.Rule && !inBand)
            return null;

        var record = new MobSyncData
        {
            IdMob = idMob,
            Wave = wave,
            ActiveTick = tick,
            PredictHp = constMob.Hp,
            Hp = constMob.Hp,
            UpdateTick = tick,
            CreateType = (int)createType,
        };
        return (record, constMob);
    }

    public static int GetIdBand(int crown) => FindBand(crown)?.id_band ?? 0;

    public static int GetArena(int crown) => FindBand(crown)?.arena ?? 0;

    private static Table.tc_band? FindBand(int crown) =>
        Tables.Band.Where(band => band.id_band > 0 && band.crown <= crown).OrderByDescending(band => band.crown).FirstOrDefault();
}
