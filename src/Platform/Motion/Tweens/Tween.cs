namespace Vorn.Tiel.Platform;

using System;
using System.Numerics;

/// <summary>
/// A change over time: of a place, a size, a colour, a number. It runs by itself until its end, or until what it changes is
/// destroyed. A copy kept beyond that does nothing any more.
/// </summary>
public readonly struct Tween
{
    private readonly TweenNode? node;
    private readonly int life;

    internal Tween(TweenNode node) => (this.node, life) = (node, node.Life);

    /// <summary>Whether it goes on by itself: neither paused nor over.</summary>
    public bool IsPlaying => Living is { IsPaused: false };

    private TweenNode? Living => node?.Life == life ? node : null;

    /// <summary>Gives a function the numbers on the way from one to the other.</summary>
    public static Tween Number(float from, float to, float seconds, Action<float> write) =>
        Start(write, null, static (target, value) => ((Action<float>)target)(value.X), new Vector4(to), seconds, new Vector4(from));

    /// <summary>Counts whole numbers of any size, each at most once.</summary>
    public static Tween Count(long from, long to, float seconds, Action<long> write)
    {
        long? last = null;
        return Number(0, 1, seconds, Show).Eased(Ease.Settle);

        void Show(float share)
        {
            var now = share >= 1 ? to : from + (long)((to - from) * (double)share);
            if (now != last)
                write(now);
            last = now;
        }
    }

    /// <summary>Lets time pass, between other tweens or before a call.</summary>
    public static Tween Wait(float seconds)
    {
        var made = Stage.Current.Tweens.Start();
        made.Seconds = seconds;
        return new Tween(made);
    }

    public Tween Eased(Ease ease)
    {
        if (Living is { } tween)
            tween.Ease = ease;
        return this;
    }

    /// <summary>Begins later.</summary>
    public Tween Delayed(float seconds)
    {
        if (Living is { } tween)
            tween.Delay = seconds;
        return this;
    }

    /// <summary>Runs several times, or without end. One that swings runs every second time backwards.</summary>
    public Tween Repeated(int times = int.MaxValue, bool swings = false)
    {
        if (Living is { } tween)
            (tween.Times, tween.Swings) = (Math.Max(1, times), swings);
        return this;
    }

    /// <summary>Keeps its speed when the game runs slower or stands still.</summary>
    public Tween InRealTime()
    {
        if (Living is { } tween)
            tween.IsReal = true;
        return this;
    }

    /// <summary>Ends with an object or component that it doesn't change itself.</summary>
    public Tween EndingWith(object owner)
    {
        if (Living is { } tween)
            tween.Owner = owner;
        return this;
    }

    /// <summary>Called when it has run to its end or was made to. There is one such call.</summary>
    public Tween OnComplete(Action? completed)
    {
        if (Living is { } tween)
            tween.Completed = completed;
        return this;
    }

    /// <summary>Called when it is over, for whatever reason. There is one such call: a new one replaces the one before.</summary>
    public Tween OnKill(Action? killed)
    {
        if (Living is { } tween)
            tween.Killed = killed;
        return this;
    }

    /// <summary>Runs another tween after this one. The answer is both as one, and they no longer answer for themselves.</summary>
    public Tween Then(Tween next) => Joined(next, false);

    public Tween Then(Action call) => Then(Wait(0).OnComplete(call));

    /// <summary>Runs another tween together with this one, in a row with the one added last.</summary>
    public Tween With(Tween other) => Joined(other, true);

    public void Pause() => SetPaused(true);

    public void Resume() => SetPaused(false);

    /// <summary>Ends it where it is, or at its end.</summary>
    public void Kill(bool complete = false)
    {
        if (Living is { } tween)
            tween.Runner.End(tween, complete);
    }

    /// <summary>Jumps to the end and ends there.</summary>
    public void Complete() => Kill(true);

    /// <param name="read">Finds out where it begins when it begins; not needed with a known start.</param>
    internal static Tween Start(
        object target,
        Func<object, Vector4>? read,
        Action<object, Vector4> write,
        Vector4 to,
        float seconds,
        Vector4? from = null
    )
    {
        var made = Stage.Current.Tweens.Start();
        (made.Target, made.Owner, made.Read, made.Write) = (target, target, read, write);
        (made.From, made.To, made.Seconds, made.Ease) = (from, to, seconds, Ease.OutQuad);
        return new Tween(made);
    }

    private Tween Joined(Tween other, bool together)
    {
        if (other.Living is not { } added)
            return this;
        if (Living is not { } first)
            return other;

        var row = first.IsPlainRow ? first : first.Runner.Wrap(first);
        row.Add(added, together);
        return new Tween(row);
    }

    private void SetPaused(bool paused)
    {
        if (Living is { } tween)
            tween.IsPaused = paused;
    }
}
