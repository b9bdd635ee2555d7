namespace Vorn.Tiel.Host.ConstTable;

using System;
using Vorn.Table;
using Vorn.Tiel.Host.Exception;

/// <summary>The battle's only way to its tables.</summary>
public static partial class Tables
{
    private static TableMap? tableMap;

    /// <summary>The main hash that the tables had when the battle took them. Another login may change them in their place.</summary>
    private static string? hash;

    public static TableBand Band => Map.band;
    public static TableCard Card => Map.card;
    public static TableCardAttr CardAttr => Map.card_attr;
    public static TableCommonHost CommonHost => Map.common_host;
    public static TableMastery Mastery => Map.mastery;
    public static TableMob Mob => Map.mob;
    public static TableMobVital MobVital => Map.mob_vital;
    public static TableProj Proj => Map.proj;
    public static TableWaveSet WaveSet => Map.wave_set;
    public static TableUsable Usable => Map.usable;
    public static TableRaid Raid => Map.raid;
    public static TableRune Rune => Map.rune;

    private static TableMap Map => tableMap ?? throw new InvalidOperationException("The battle has no tables yet.");

    public static bool IsInitialized() => tableMap is not null;

    /// <summary>Whether the battle reads these tables now, or others of the same content.</summary>
    public static bool IsInUse(TableMap tableMap) =>
        hash == tableMap.Hash && (Tables.tableMap == tableMap || IsInitialized() && !string.IsNullOrEmpty(hash));

    /// <summary>Gives the battle its tables. Works once; later tables come through <see cref="Replace"/>.</summary>
    public static void SetTableMap(TableMap tableMap)
    {
        if (Tables.tableMap is not null)
            throw new HostException("TableMap 중복 셋팅", -75047);

        (Tables.tableMap, hash) = (tableMap, tableMap.Hash);
    }

    /// <summary>
    /// Goes over to other tables: empties every cache built from the old ones and reads the global constants again.
    /// Never while a battle runs.
    /// </summary>
    public static void Replace(TableMap tableMap)
    {
        (Tables.tableMap, hash) = (tableMap, tableMap.Hash);
        try
        {
            ResetConstants();
        }
        catch
        {
            // Half of the constants would be the old ones.
            Tables.tableMap = null;
            throw;
        }
    }

    /// <summary>Written beside the constants: empties their caches and runs <c>ConstCommon.Init</c>.</summary>
    static partial void ResetConstants();
}
