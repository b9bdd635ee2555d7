namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Threading;

/// <summary>Connections that haven't said yet what they want, or who they are. Only so many may be there, and not for long.</summary>
internal sealed class Strangers(TimeProvider time)
{
    private readonly TimeProvider time = time;
    private readonly Lock gate = new();
    private readonly LinkedList<Stranger> waiting = [];

    /// <param name="close">Closes the connection.</param>
    /// <param name="patience">How long it may stay; <see cref="Limits.StrangersPatience"/> unless it is said.</param>
    /// <returns>To be disposed of when it is no stranger any more, or gone.</returns>
    public IDisposable Add(Action close, TimeSpan? patience = null)
    {
        Stranger added;
        Stranger? first = null;
        lock (gate)
        {
            added = new Stranger(this, close, patience ?? Limits.StrangersPatience);
            if (waiting.Count > Limits.Strangers)
            {
                first = waiting.First!.Value;
                first.Dispose();
            }
        }

        first?.Close();
        return added;
    }

    private sealed class Stranger : IDisposable
    {
        private readonly Strangers all;
        private readonly LinkedListNode<Stranger> place;
        private readonly ITimer end;

        public Stranger(Strangers all, Action close, TimeSpan patience)
        {
            (this.all, Close, place) = (all, close, all.waiting.AddLast(this));
            end = all.time.CreateTimer(static one => ((Stranger)one!).LosePatience(), this, patience, Timeout.InfiniteTimeSpan);
        }

        public Action Close { get; }

        public void Dispose() => Leave();

        private void LosePatience()
        {
            if (Leave())
                Close();
        }

        private bool Leave()
        {
            lock (all.gate)
            {
                if (place.List is null)
                    return false;

                all.waiting.Remove(place);
                end.Dispose();
                return true;
            }
        }
    }
}
