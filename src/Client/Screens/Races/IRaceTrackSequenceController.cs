namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;

/// <summary>The window of the race track, as the rows of its rewards see it.</summary>
public interface IRaceTrackSequenceController
{
    /// <summary>A row holds the window still.</summary>
    ReadOnlyReactiveProperty<bool> SequenceLock { get; }

    Task ScrollToDefaultTier(bool immediately);

    /// <summary>Until the result is disposed.</summary>
    IDisposable RequestSequenceLock();
}
