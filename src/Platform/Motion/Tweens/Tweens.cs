namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;

/// <summary>Runs all tweens of a stage, once a frame after the animators.</summary>
public sealed class Tweens
{
    private readonly List<TweenNode> running = [];
    private readonly Stack<TweenNode> idle = new();

    /// <summary>The number of tweens that run.</summary>
    public int Count => running.Count;

    internal TweenNode Start()
    {
        var node = idle.TryPop(out var used) ? used : new TweenNode(this);
        node.State = TweenNode.Stages.Running;
        running.Add(node);
        return node;
    }

    /// <summary>Puts a tween into a row of its own, which takes its place.</summary>
    internal TweenNode Wrap(TweenNode first)
    {
        var row = Start();
        (row.IsReal, row.IsPaused) = (first.IsReal, first.IsPaused);
        row.Add(first, false);
        return row;
    }

    /// <summary>The first frame of a tween shows its beginning, however long the frame before it took.</summary>
    internal void Run(GameTime time)
    {
        for (var i = 0; i < running.Count; i++)
        {
            var node = running[i];
            if (node.State != TweenNode.Stages.Running || node.IsPaused)
                continue;

            if (node.HasLostOwner)
            {
                End(node, false);
                continue;
            }

            try
            {
                var isFirst = node.Time < 0;
                var now = isFirst ? 0 : Math.Min(node.Time + (node.IsReal ? time.UnscaledDelta : time.Delta), node.Length);
                if (isFirst || now < node.Length)
                    node.Show(now);
                else
                    End(node, true);
            }
            catch (Exception e)
            {
                Log.Exception(e);
                End(node, false);
            }
        }

        Tidy();
    }

    internal void End(TweenNode node, bool complete)
    {
        if (node.State != TweenNode.Stages.Running)
            return;

        if (complete)
        {
            var life = node.Life;
            try
            {
                node.StopRepeating();
                node.Show(node.Length);
                node.Completed?.Invoke();
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }

            if (node.Life != life)
                return;
        }

        node.State = TweenNode.Stages.Over;
        node.Life++;
        TellEnd(node);
    }

    private static void TellEnd(TweenNode node)
    {
        foreach (var part in node.Parts)
            TellEnd(part);
        try
        {
            node.Killed?.Invoke();
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }

    private void Tidy()
    {
        var kept = 0;
        for (var i = 0; i < running.Count; i++)
        {
            var node = running[i];
            if (node.State == TweenNode.Stages.Running)
                running[kept++] = node;
            else if (node.State == TweenNode.Stages.Over)
                Recycle(node);
        }

        running.RemoveRange(kept, running.Count - kept);
    }

    private void Recycle(TweenNode node)
    {
        foreach (var part in node.Parts)
            Recycle(part);
        node.Clear();
        idle.Push(node);
    }
}
