namespace Vorn.Tiel.Model;

using R3;

/// <summary>A countdown that all its observers share.</summary>
internal static class SharedCountdown
{
    /// <param name="running">Is given what ends the countdown.</param>
    /// <returns>The seconds that are left. It completes when there are none.</returns>
    public static Observable<float> Start(int seconds, SerialDisposable running)
    {
        var timer = Timer.TimerUntil(seconds).Publish();
        running.Disposable = timer.Connect();
        return timer;
    }
}
