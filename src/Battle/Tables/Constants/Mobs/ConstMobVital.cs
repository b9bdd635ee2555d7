namespace Vorn.Tiel.Host.ConstTable;

using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.Utils;

/// <summary>Hit points of a mob, and the mana for killing it, in one game mode, wave and band.</summary>
public sealed class ConstMobVital
{
    private static readonly ConstCache<long, ConstMobVital> CacheTable = new();

    public required int IdMob { get; init; }
    public required int Wave { get; init; }
    public required GameMode GameMode { get; init; }
    public required int IdBand { get; init; }
    public required long Hp { get; init; }
    public required int Mana { get; init; }

    public static long ToKey(int idMob, int wave, int idBand, GameMode gameMode) => ConstMob.ToKey(idMob, wave, idBand, gameMode);

    /// <exception cref="GameTableException">No row serves the wave.</exception>
    public static ConstMobVital GetData(GameMode gameMode, int idMob, int wave, int idBand)
    {
        var key = ToKey(idMob, wave, idBand, gameMode);
        return CacheTable.TryGetValue(key, out var cached) ? cached : CacheTable.GetOrAdd(key, Create(gameMode, idMob, wave, idBand));
    }

    private static ConstMobVital Create(GameMode gameMode, int idMob, int wave, int idBand)
    {
        var (row, waves) = FindRow(idMob, wave, GameRuleHelper.GetWavePerRound(gameMode));
        var pvpHp = row.hp_basis_pvp + (long)row.hp_wave_amt_pvp * waves;
        var coopHp = row.hp_basis_coop + (long)row.hp_wave_amt_coop * waves;
        var hardHp = row.hp_basis_inf_hard + (long)row.hp_wave_amt_inf_hard * waves;

        var (hp, mana) = gameMode.ToRuleType() switch
        {
            RuleType.Pvp or RuleType.Push => (pvpHp * Tables.Band[idBand].mob_hp_multiple_pvp / 10000, row.mana_basis_pvp),
            RuleType.Coop or RuleType.Raid when gameMode.HasTag(GameModeTag.inf_hard) => (hardHp, row.mana_basis_inf_hard),
            RuleType.Coop or RuleType.Raid => (coopHp, row.mana_basis_coop),
            RuleType.Racetrack => (coopHp * ConstCommon.mob_hp_multiple_racetrack / 10000, row.mana_basis_coop),
            _ => (pvpHp, row.mana_basis_pvp),
        };
        return new()
        {
            IdMob = idMob,
            Wave = wave,
            GameMode = gameMode,
            IdBand = idBand,
            Hp = hp,
            Mana = mana + row.mana_wave_amt * waves,
        };
    }

    /// <summary>
    /// The row of the wave's round or of the nearest round before it, with the waves by which the mob has grown since that
    /// round began. The first round serves no other.
    /// </summary>
    private static (tc_mob_vital Row, int Waves) FindRow(int idMob, int wave, int wavePerRound)
    {
        var round = (wave - 1) / wavePerRound + 1;
        var row = Tables.MobVital.GetValue(idMob, round, false);
        while (row is null && round > 2)
            row = Tables.MobVital.GetValue(idMob, --round, false);

        return row is null
            ? throw new GameTableException($"tc_mob_vital 정보를 찾을 수 없음 (id_mob: {idMob})", -75067)
            : (row, wave - 1 - wavePerRound * (round - 1));
    }
}
