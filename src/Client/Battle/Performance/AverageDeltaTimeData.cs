namespace Vorn.Tiel.HostRender.System;

/// <summary>How long frames took on average.</summary>
public sealed class AverageDeltaTimeData
{
    public int TotalFrameCount { get; private set; }

    /// <summary>In seconds.</summary>
    public float TotalTime { get; private set; }

    /// <summary>Not a number before the first frame.</summary>
    public float AverageDeltaTime => TotalTime / TotalFrameCount;

    public float AverageFPS => 1 / AverageDeltaTime;

    public void UpdateFrame(float deltaTime)
    {
        TotalFrameCount++;
        TotalTime += deltaTime;
    }
}
