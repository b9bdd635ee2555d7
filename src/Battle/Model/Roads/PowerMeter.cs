namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.Tiel.Host.Utils;

/// <summary>Tells the bots whether a side keeps up with its mobs: hit points that came, and damage dealt, by second.</summary>
public sealed class PowerMeter
{
    public const float MaxBalance = 100;
    public const float MinBalance = 0;
    public const int TimeUnit = 1000;
    public const int DefaultCheckScope = 5;

    private readonly FastSortedList<int, long> incMobHp = new();
    private readonly FastSortedList<int, long> decMobHp = new();
    private long leftMobHp;

    public static int ToTimeIndex(int tick) => tick / TimeUnit;

    public void IncreaseMobHp(long inc, int tick)
    {
        Add(incMobHp, inc, tick);
        leftMobHp += inc;
    }

    public void DecreaseMobHp(long dec, int tick)
    {
        Add(decMobHp, dec, tick);
        leftMobHp -= dec;
    }

    public long GetLeftMobHp(int currentTick) => throw new NotImplementedException();

    /// <summary>100 when everything that came lately is gone.</summary>
    public float GetBalance(int currentTick, int checkScope) => throw new NotImplementedException();

    /// <summary>The balance, worse the nearer the first mob is to the tower.</summary>
    public float GetFusionBalance(float mobProgress, int currentTick, int checkScope) => throw new NotImplementedException();

    private static void Add(FastSortedList<int, long> sums, long value, int tick)
    {
        var second = ToTimeIndex(tick);
        sums[second] = sums.GetValueOrDefault(second) + value;
    }
}
