namespace Vorn.Tiel.Host.ConstTable;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Host.Exception;

/// <summary>One wave of a wave set: its length and what appears when.</summary>
public sealed class ConstWave
{
    private static readonly ConstCache<int, ConstWave> CacheTable = new();

    public required int IdWaveSet { get; init; }
    public required int Wave { get; init; }
    public required bool Boss { get; init; }

    /// <summary>Ticks of the whole wave.</summary>
    public required int TimeTotal { get; init; }

    /// <summary>Ticks in which its mobs appear.</summary>
    public required int TimeSpawn { get; init; }

    /// <summary>Each mob with its tick from the wave's start, in the order of their ticks.</summary>
    public required IReadOnlyList<(int Tick, int IdMob)> Mobs { get; init; }

    public static int ToKey(int idWaveSet, int wave) => (idWaveSet << 16) + wave;

    /// <exception cref="GameTableException">No row serves the wave.</exception>
    public static ConstWave GetData(int idWaveSet, int wave, int wavePerRound)
    {
        var key = ToKey(idWaveSet, wave);
        return CacheTable.TryGetValue(key, out var cached) ? cached : CacheTable.GetOrAdd(key, Create(idWaveSet, wave, wavePerRound));
    }

    private static ConstWave Create(int idWaveSet, int wave, int wavePerRound)
    {
        var row =
            FindRow(idWaveSet, wave, wavePerRound)
            ?? throw new GameTableException($"tc_wave_set 정보를 찾을 수 없음 (id_wave_set: {idWaveSet}, wave: {wave})", -75051);

        var timeSpawn = row.time_spawn * 1000;
        return new()
        {
            IdWaveSet = idWaveSet,
            Wave = wave,
            Boss = row.boss != 0,
            TimeTotal = row.time_total * 1000,
            TimeSpawn = timeSpawn,
            Mobs = ListMobs(row, timeSpawn),
        };
    }

    /// <summary>The wave's own row, or the nearest a whole number of rounds before it if that one repeats for ever.</summary>
    private static tc_wave_set? FindRow(int idWaveSet, int wave, int wavePerRound)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(wavePerRound, 1);
        for (var served = wave; served >= 1; served -= wavePerRound)
        {
            if (Tables.WaveSet.GetValue(idWaveSet, served, false) is { } row)
                return served == wave || row.infinity == 1 ? row : null;
        }

        return null;
    }

    /// <summary>Mobs of one tick keep the order of their groups: host and clients must agree on it.</summary>
    private static (int, int)[] ListMobs(tc_wave_set row, int timeSpawn)
    {
        List<(int Tick, int IdMob)> mobs = [];
        foreach (var (idMob, count, delay) in row.MobEnumerable())
        {
            if (idMob == 0 || count == 0)
                continue;

            var step = (timeSpawn - delay) / count;
            for (var i = 0; i < count; i++)
                mobs.Add((delay + i * step, idMob));
        }

        return [.. mobs.OrderBy(mob => mob.Tick)];
    }
}
