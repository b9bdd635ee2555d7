namespace Vorn.Tiel;

using System;
using System.Threading;

/// <summary>
/// Waits for what other threads do. On a busy machine that takes its time; if it hasn't come after minutes, it won't. Nothing may be
/// concluded from what has not happened yet.
/// </summary>
internal static class Patience
{
    private const int Milliseconds = 120_000;

    /// <param name="isSo">Whether it has come.</param>
    /// <param name="step">Done between two looks.</param>
    /// <param name="complaint">What to say if it never comes.</param>
    public static void WaitUntil(Func<bool> isSo, Action? step = null, Func<string>? complaint = null)
    {
        for (long end = Environment.TickCount64 + Milliseconds; !isSo(); Thread.Sleep(1))
        {
            if (Environment.TickCount64 > end)
                Assert.Fail(complaint?.Invoke() ?? "It never came.");
            step?.Invoke();
        }
    }
}
