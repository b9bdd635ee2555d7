namespace Vorn.Tiel.Server;

using System;

/// <summary>Lets something happen only so often. What a slow line has held up may come at once, as much as belongs to a period.</summary>
/// <param name="count">How often in a period.</param>
/// <param name="time">The clock.</param>
/// <param name="period">A second, unless it is said.</param>
internal sealed class Allowance(int count, TimeProvider time, TimeSpan? period = null)
{
    private readonly TimeSpan period = period ?? TimeSpan.FromSeconds(1);
    private double left = count;
    private long lastTime = time.GetTimestamp();

    /// <summary>Whether a whole period's worth may happen at once.</summary>
    public bool IsWhole => Refill() >= count;

    /// <returns>Whether it may happen once more now.</returns>
    public bool Take()
    {
        Refill();
        if (left < 1)
            return false;

        left--;
        return true;
    }

    private double Refill()
    {
        var now = time.GetTimestamp();
        left = Math.Min(count, left + time.GetElapsedTime(lastTime, now) / period * count);
        lastTime = now;
        return left;
    }
}
