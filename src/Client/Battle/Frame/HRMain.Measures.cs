namespace Vorn.Tiel.HostRender.System;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

/// <summary>Measures how smoothly battles are shown, and reports it at the end of each.</summary>
public sealed partial class HRMain
{
    /// <summary>Shorter measurements say nothing.</summary>
    private const float LeastMeasuredSeconds = 30;

    private readonly LatencyData latencyData = new();
    private readonly AverageDeltaTimeData averageDeltaTimeData = new();

    [Inject]
    private IGameEventLogger? gameEventLogger; // none where nobody is logged in

    private void UpdateLatency()
    {
        var latency = game.LatencyToHost();
        if (latency >= 1)
            latencyData.Add(latency, Stage.Time.Delta, latency >= ConstCommon.packet_delay_marking_tick);
    }

    private void ReportLatency()
    {
        if (latencyData.TotalTime > LeastMeasuredSeconds)
        {
            var latency = StringUtility.FloatToRangeString(latencyData.Latency, 100, 200, 2);
            var markTime = StringUtility.FloatToRangeString(latencyData.DelayMarkTime, 1, 5, 4);
            gameEventLogger?.LogEvent(EGameEventKey.INGAME_LATENCY_AVERAGE, [new("time", latency)]);
            gameEventLogger?.LogEvent(EGameEventKey.INGAME_DELAY_MARK_TIME, [new("time", markTime)]);
        }

        if (averageDeltaTimeData.TotalFrameCount > 0)
        {
            var fps = StringUtility.FloatToRangeString(averageDeltaTimeData.AverageFPS, 0, 5, 12);
            gameEventLogger?.LogEvent(EGameEventKey.INGAME_AVERAGE_FPS, [new("fps", fps), new("gameMode", $"{game.GameMode}")]);
        }
    }
}
