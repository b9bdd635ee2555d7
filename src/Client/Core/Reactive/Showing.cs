namespace Vorn.Tiel;

using System;
using System.Threading;
using Vorn.Tiel.Platform;

/// <summary>
/// The time from one show of a presenter to its hide or its next show. What was started meanwhile and comes late asks the
/// token, so that it doesn't change what is shown now.
/// </summary>
public sealed class Showing : IDisposable
{
    private CancellationTokenSource? source;

    /// <summary>Cancelled when this showing ends; already cancelled while there is none.</summary>
    public CancellationToken Token => source?.Token ?? new CancellationToken(true);

    /// <summary>Ends the showing before and begins another.</summary>
    public CancellationToken Begin()
    {
        End();
        source = new CancellationTokenSource();
        return source.Token;
    }

    public void End()
    {
        var ending = source;
        source = null;
        try
        {
            ending?.Cancel();
        }
        catch (AggregateException e)
        {
            foreach (var failure in e.InnerExceptions)
                Log.Exception(failure);
        }

        ending?.Dispose();
    }

    public void Dispose() => End();
}
