namespace Vorn.Tiel.Platform;

using System;
using System.Runtime.InteropServices;
using System.Threading;
using Microsoft.Win32;

/// <summary>Ctrl+C in the terminal and the end of the session close the game as its window's button does. Asked again, it ends at once.</summary>
internal sealed class EndSignals : IDisposable
{
    /// <summary>Windows waits no longer for a program.</summary>
    private static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(5);

    private readonly PosixSignalRegistration[] registrations;
    private readonly ManualResetEventSlim isClosed = new();
    private volatile bool wereRaised;

    public EndSignals()
    {
        registrations = [Watch(PosixSignal.SIGINT), Watch(PosixSignal.SIGTERM), Watch(PosixSignal.SIGHUP)];
        if (OperatingSystem.IsWindows())
            SystemEvents.SessionEnded += OnSessionEnded;
    }

    public bool WereRaised => wereRaised;

    public void Dispose()
    {
        isClosed.Set();
        if (OperatingSystem.IsWindows())
            SystemEvents.SessionEnded -= OnSessionEnded;
        foreach (var registration in registrations)
            registration.Dispose();
    }

    /// <summary>Comes on a thread of its own. As soon as it returns, Windows may end the program.</summary>
    private void OnSessionEnded(object sender, SessionEndedEventArgs end)
    {
        wereRaised = true;
        isClosed.Wait(LongestFarewell);
    }

    private PosixSignalRegistration Watch(PosixSignal signal) =>
        PosixSignalRegistration.Create(
            signal,
            context =>
            {
                context.Cancel = !wereRaised;
                wereRaised = true;
            }
        );
}
