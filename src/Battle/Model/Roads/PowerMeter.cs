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

    private const float KeepUpBalance = 90;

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

    /// <summary>Hit points alive at a tick; mobs that enter later don't count yet.</summary>
    public long GetLeftMobHp(int currentTick)
    {
        var now = ToTimeIndex(currentTick);
        var left = leftMobHp;
        for (var i = incMobHp.Count - 1; i >= 0 && incMobHp.KeyAt(i) > now; i--)
            left -= incMobHp.ValueAt(i);

        return Math.Max(0, left);
    }

    /// <summary>100 when everything that came lately is gone, 90 when the side removes as much as comes.</summary>
    /// <param name="currentTick">Up to when.</param>
    /// <param name="checkScope">Seconds to look back at least; more, until what came in them is as much as is still alive.</param>
    public float GetBalance(int currentTick, int checkScope)
    {
        var left = GetLeftMobHp(currentTick);
        if (left < 1 || currentTick < TimeUnit)
            return MaxBalance;

        long added = 0;
        long removed = 0;
        var now = ToTimeIndex(currentTick);
        for (var second = now; second >= 1; second--)
        {
            added += incMobHp.GetValueOrDefault(second);
            removed += decMobHp.GetValueOrDefault(second);
            if (now - second > checkScope && added >= left)
                break;
        }

        return added < 1 ? MaxBalance : Math.Min((float)removed / added * KeepUpBalance, MaxBalance);
    }

    /// <summary>The balance, worse the nearer the first mob is to the tower.</summary>
    /// <param name="mobProgress">Share of the road that the first mob has walked.</param>
    /// <inheritdoc cref="GetBalance"/>
    public float GetFusionBalance(float mobProgress, int currentTick, int checkScope) =>
        mobProgress switch
        {
            < 0.25f => MaxBalance,
            < 0.9f => Math.Clamp(GetBalance(currentTick, checkScope) + (0.65f - mobProgress) * 50, MinBalance, MaxBalance),
            _ => MinBalance,
        };

    private static void Add(FastSortedList<int, long> sums, long value, int tick)
    {
        var second = ToTimeIndex(tick);
        sums[second] = sums.GetValueOrDefault(second) + value;
    }
}
