namespace Vorn.Tiel.UI;

using System;
using R3;

/// <summary>News that come by themselves at the upper edge, one after the other.</summary>
public interface INotiMessage
{
    /// <summary>
    /// Takes a place in the row. When its turn comes, the stream gives the toast, which the receiver shows, and ends; it ends
    /// without one that can't be made.
    /// </summary>
    Observable<T> Show<T>()
        where T : PresenterBase;

    /// <summary>Lets all news wait while something has the player's whole attention, and those that are shown go.</summary>
    /// <returns>Lets them come again.</returns>
    IDisposable Hold();
}
