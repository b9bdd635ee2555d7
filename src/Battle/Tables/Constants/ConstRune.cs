namespace Vorn.Tiel.Host.ConstTable;

using System;
using System.Collections.Frozen;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Utils;

/// <summary>What a rune does for its card, and how much of it at each of its levels.</summary>
public static class ConstRune
{
    private static readonly FrozenDictionary<string, RuneBuffKey> buffKeys = Enum.GetValues<RuneBuffKey>()
        .ToFrozenDictionary(key => key.ToString(), StringComparer.OrdinalIgnoreCase);

    public static tc_rune? Get(int idRune) => Tables.Rune.GetValue(idRune, false);

    /// <summary>A faulty rune is logged and does nothing: no battle fails for it.</summary>
    public static (int IdCard, RuneBuffKey BuffKey, int Value) Get(int idRune, int lv)
    {
        if (Get(idRune) is not { } rune)
        {
            HostLogger.LogError(LogLevel.Error, -75015, $"invalid rune. (id_rune: {idRune})");
            return default;
        }

        if (!buffKeys.TryGetValue(rune.buff_key ?? "", out var buffKey))
        {
            HostLogger.LogError(LogLevel.Error, -75021, $"invalid rune. (id_rune: {idRune}, buff_key: {rune.buff_key})");
            return default;
        }

        return (rune.id_card, buffKey, ModifyBasisValue(rune, lv));
    }

    /// <summary>The rune's value at a level; 0 below level 1.</summary>
    public static int ModifyBasisValue(tc_rune rune, int lv)
    {
        if (lv < 1)
            return 0;

        var steps = lv - 1;
        var rate = rune.lv_amt / 10000d;
        return rune.lv_type switch
        {
            1 => (int)(rune.basis * (1 + rate * steps)),
            2 => (int)(rune.basis * Math.Pow(1 + rate, steps)),
            3 => rune.basis + steps * rune.lv_amt,
            4 => rune.basis - steps * rune.lv_amt,
            5 => (int)(rune.basis / (1 + (double)steps * rune.lv_amt / 10000)),
            _ => rune.basis,
        };
    }
}
