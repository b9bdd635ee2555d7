namespace Vorn.Tiel;

using System;
using System.Runtime.CompilerServices;
using System.Threading;

/// <summary>
/// Waits for what other threads do, wherever a test has to. On a busy machine that takes its time, and so do the looks: what hasn't come
/// after so many won't. Nothing follows from what has not happened yet.
/// </summary>
internal static class Patience
{
    private const int Looks = 10_000;
    private const int Milliseconds = 20_000;

    /// <param name="isSo">Whether it has come.</param>
    /// <param name="step">What to do between two looks, if not to sleep.</param>
    /// <param name="complaint">What to say if it never comes.</param>
    /// <param name="awaited">What is said otherwise: the condition itself.</param>
    public static void WaitUntil(
        Func<bool> isSo,
        Action? step = null,
        Func<string>? complaint = null,
        [CallerArgumentExpression(nameof(isSo))] string awaited = ""
    )
    {
        var sleep = new SpinWait();
        step ??= () => sleep.SpinOnce();
        var end = Environment.TickCount64 + Milliseconds;
        for (var looks = 0; !isSo(); step())
            if (++looks > Looks && Environment.TickCount64 > end)
                Assert.Fail(complaint?.Invoke() ?? $"This never came: {awaited}");
    }
}
