namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.Numerics;

/// <summary>The state of one tween: a change of a value, or a row of other tweens. Used again and again.</summary>
internal sealed class TweenNode(Tweens runner)
{
    private readonly List<TweenNode> parts = [];
    private float startsAt;
    private double shown;
    private int pass;

    public enum Stages
    {
        Running,

        /// <summary>Part of another, which moves it.</summary>
        Joined,
        Over,
    }

    public Tweens Runner => runner;

    /// <summary>Counts up whenever those who started it lose it.</summary>
    public int Life { get; set; }

    public Stages State { get; set; }

    public object Target { get; set; } = "";

    public object? Owner { get; set; }

    public Func<object, Vector4>? Read { get; set; }

    public Action<object, Vector4>? Write { get; set; }

    public Vector4? From { get; set; }

    public Vector4 To { get; set; }

    public Ease Ease { get; set; }

    public float Seconds { get; set; }

    public float Delay { get; set; }

    public int Times { get; set; } = 1;

    public bool Swings { get; set; }

    public bool IsReal { get; set; }

    public bool IsPaused { get; set; }

    public Action? Completed { get; set; }

    public Action? Killed { get; set; }

    /// <summary>Time since it was started, with its delay; below zero until its first moment.</summary>
    public double Time { get; private set; } = -1;

    public IReadOnlyList<TweenNode> Parts => parts;

    private bool IsBackwards => Swings && pass % 2 == 1;

    /// <summary>Whether more tweens can be put in a row with those in it.</summary>
    public bool IsPlainRow => parts.Count > 0 && this is { Times: 1, Delay: 0, Ease: Ease.Linear, Completed: null, Killed: null };

    public double Length => Times == int.MaxValue ? double.PositiveInfinity : Delay + (double)Seconds * Times;

    /// <summary>Whether something that it still has to change is gone.</summary>
    public bool HasLostOwner
    {
        get
        {
            if (Owner is SceneObject { IsDestroyed: true } or Component { IsDestroyed: true } or Transform { Object.IsDestroyed: true })
                return true;

            foreach (var part in parts)
                if (part.Time < part.Length && part.HasLostOwner)
                    return true;

            return false;
        }
    }

    public void Add(TweenNode part, bool together)
    {
        if (double.IsInfinity(part.Length))
            throw new InvalidOperationException("A tween without end can't be part of another.");

        part.startsAt =
            !together ? Seconds
            : parts.Count > 0 ? parts[^1].startsAt
            : 0;
        part.State = Stages.Joined;
        part.Life++;
        parts.Add(part);
        Seconds = Math.Max(Seconds, part.startsAt + (float)part.Length);
    }

    /// <summary>Makes the pass that runs now the last one.</summary>
    public void StopRepeating()
    {
        if (Times == int.MaxValue)
            Times = pass + 1;
    }

    /// <summary>Brings all that it changes to a moment, forwards or back.</summary>
    public void Show(double time)
    {
        Time = time;
        var inside = Math.Max(0, time - Delay);
        if (time < Delay && shown == 0 && pass == 0)
            return;

        var now = Seconds > 0 ? (int)Math.Min(inside / Seconds, Times - 1) : 0;
        for (; pass < now && parts.Count > 0; pass++)
        {
            Change(IsBackwards ? 0 : Seconds);
            if (!Swings)
                RewindParts();
        }

        pass = now;
        var into = Math.Min(inside - (double)now * Seconds, Seconds);
        Change(IsBackwards ? Seconds - into : into);
    }

    /// <summary>Makes it as new, for another use.</summary>
    public void Clear()
    {
        parts.Clear();
        (Target, Owner, Read, Write, From, Completed, Killed) = ("", null, null, null, null, null, null);
        (Ease, Seconds, Delay, Times, Swings, IsReal, IsPaused) = (Ease.Linear, 0, 0, 1, false, false, false);
        (Time, shown, pass, startsAt) = (-1, 0, 0, 0);
    }

    private void Change(double into)
    {
        var share = Seconds > 0 ? (float)(into / Seconds) : 1;
        if (parts.Count > 0)
        {
            var to = Ease == Ease.Linear ? into : Math.Clamp(Ease.At(share), 0, 1) * Seconds;
            MoveParts(to);
            shown = to;
            return;
        }

        shown = into;
        if (Write is null)
            return;

        From ??= Read!(Target);
        Write(Target, Vector4.Lerp(From.Value, To, Ease.At(share)));
    }

    private void MoveParts(double to)
    {
        if (to >= shown)
        {
            foreach (var part in parts)
                if (to >= part.startsAt)
                    part.Follow(Math.Min(to - part.startsAt, part.Length));
            return;
        }

        for (var i = parts.Count - 1; i >= 0; i--)
            if (to < parts[i].startsAt)
                parts[i].Rewind();
            else
                parts[i].Follow(Math.Min(to - parts[i].startsAt, parts[i].Length));
    }

    private void Follow(double time)
    {
        if (time == Time)
            return;

        var ends = Time < Length && time >= Length;
        Show(time);
        if (ends)
            Completed?.Invoke();
    }

    /// <summary>The last one first, so that each value ends where the first of its tweens found it.</summary>
    private void RewindParts()
    {
        for (var i = parts.Count - 1; i >= 0; i--)
            parts[i].Rewind();
        shown = 0;
    }

    private void Rewind()
    {
        if (Time < 0)
            return;

        RewindParts();
        if (From is { } start)
            Write?.Invoke(Target, start);
        (Time, pass) = (-1, 0);
    }
}
