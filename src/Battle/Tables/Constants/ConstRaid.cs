namespace Vorn.Tiel.Host.ConstTable;

using Vorn.Table;

/// <summary>A raid's boss and the wave sets of its phases.</summary>
public sealed class ConstRaid
{
    private static readonly ConstCache<int, ConstRaid> CacheTable = new();

    public required int IdRaid { get; init; }
    public required int IdMob { get; init; }
    public required int IdWaveSet1 { get; init; }
    public required int IdWaveSet2 { get; init; }
    public required int IdWaveSet3 { get; init; }

    /// <exception cref="NotFoundTableDataException">There is no such raid.</exception>
    public static ConstRaid GetData(int idRaid) => CacheTable.GetOrAdd(idRaid, static id => Create(Tables.Raid[id]));

    private static ConstRaid Create(tc_raid row) =>
        new()
        {
            IdRaid = row.id_raid,
            IdMob = row.id_mob,
            IdWaveSet1 = row.id_wave_set_1,
            IdWaveSet2 = row.id_wave_set_2,
            IdWaveSet3 = row.id_wave_set_3,
        };
}
