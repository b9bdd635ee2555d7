namespace Vorn.Tiel.Platform;

using System;
using System.Runtime.InteropServices;

/// <summary>Ctrl+C in the terminal and the end of the session close the game as its window's button does. Asked again, it ends at once.</summary>
internal sealed class EndSignals : IDisposable
{
    private readonly PosixSignalRegistration[] registrations;
    private volatile bool wereRaised;

    public EndSignals() => registrations = [Watch(PosixSignal.SIGINT), Watch(PosixSignal.SIGTERM), Watch(PosixSignal.SIGHUP)];

    public bool WereRaised => wereRaised;

    public void Dispose()
    {
        foreach (var registration in registrations)
            registration.Dispose();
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
