namespace Vorn.Tiel.HostRender.System;

using global::System;

/// <summary>How far the battle that was shown lagged behind its host.</summary>
public sealed class LatencyData
{
    /// <summary>Seconds with a delay that the player notices.</summary>
    public float DelayMarkTime { get; private set; }

    /// <summary>The average delay in ticks, each frame with its length.</summary>
    public float Latency { get; private set; }

    /// <summary>Seconds for which it was measured.</summary>
    public float TotalTime { get; private set; }

    public void Add(int latency, float deltaTime, bool isMarked)
    {
        Latency += TotalTime == 0 ? latency : (latency - Latency) * Math.Clamp(deltaTime / TotalTime, 0, 1);
        TotalTime += deltaTime;
        if (isMarked)
            DelayMarkTime += deltaTime;
    }
}
