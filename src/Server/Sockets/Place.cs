namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Threading;

/// <summary>A player at the other end of a line.</summary>
/// <param name="HasPlayed">Whether there is a battle behind them.</param>
internal readonly record struct Caller(int IdUser, bool HasPlayed);

/// <summary>The place of one line, to be disposed of with it. Whoever loses theirs loses the line.</summary>
internal sealed class Place : IDisposable
{
    private readonly Places all;
    private readonly Action close;
    private readonly ITimer end;

    public Place(Places all, object port, TimeProvider time, Action close)
    {
        (this.all, Port, this.close, Node) = (all, port, close, new LinkedListNode<Place>(this));
        end = time.CreateTimer(static place => ((Place)place!).End(), this, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
    }

    public object Port { get; }

    /// <summary>Its place among others. This and what follows belongs to <see cref="Places"/>.</summary>
    public LinkedListNode<Place> Node { get; }

    /// <summary>0 as long as nobody has proved who they are.</summary>
    public int IdUser { get; set; }

    public bool HasEnded { get; set; }

    /// <summary>Somebody has proved who they are.</summary>
    public void GiveTo(Caller caller) => all.Put(this, caller.HasPlayed ? Places.Rank.Player : Places.Rank.Newcomer, caller.IdUser);

    /// <summary>Whoever asks too often waits for the refusal where that is in nobody's way.</summary>
    public void StepAside() => all.Put(this, Places.Rank.Pest, 0);

    /// <summary>How long nothing may happen from now on; for ever if that isn't said.</summary>
    public void Expect(TimeSpan? patience = null) => end.Change(patience ?? Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);

    public void End()
    {
        if (all.Leave(this))
            close();
        end.Dispose();
    }

    public void Dispose()
    {
        all.Leave(this);
        end.Dispose();
    }
}
