namespace Vorn.Tiel;

using System;
using System.Threading;

/// <summary>
/// Waits for what other threads do. On a busy machine that takes its time, but what hasn't come after minutes won't. Nothing follows from
/// what has not happened yet.
/// </summary>
internal static class Patience
{
    private const int Milliseconds = 300_000;

    /// <param name="isSo">Whether it has come.</param>
    /// <param name="step">What to do between two looks, if not to sleep.</param>
    /// <param name="complaint">What to say if it never comes.</param>
    public static void WaitUntil(Func<bool> isSo, Action? step = null, Func<string>? complaint = null)
    {
        step ??= static () => Thread.Sleep(1);
        for (long end = Environment.TickCount64 + Milliseconds; !isSo(); step())
            if (Environment.TickCount64 > end)
                Assert.Fail(complaint?.Invoke() ?? "It never came.");
    }
}
