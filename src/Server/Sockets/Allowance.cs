namespace Vorn.Tiel.Server;

using System;

/// <summary>Lets something happen only so often. What a slow line has held up may come at once, as much as belongs to a second.</summary>
internal sealed class Allowance(int perSecond, TimeProvider time)
{
    private double left = perSecond;
    private long lastTime = time.GetTimestamp();

    /// <returns>Whether it may happen once more now.</returns>
    public bool Take()
    {
        var now = time.GetTimestamp();
        left = Math.Min(perSecond, left + time.GetElapsedTime(lastTime, now).TotalSeconds * perSecond);
        lastTime = now;
        if (left < 1)
            return false;

        left--;
        return true;
    }
}
