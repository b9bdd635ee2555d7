namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Vorn.Tiel.Platform;

/// <summary>A player's finger: finds parts of what is shown and taps on them, one movement a frame.</summary>
internal sealed class Hand(Stage stage)
{
    private const int DragFrames = 8;

    private readonly Queue<(Action<Vector2> Do, Vector2 At)> movements = new();
    private readonly List<Graphic> parts = [];

    /// <summary>The frame in which they were looked for.</summary>
    private long lookedAt = -1;

    public bool IsBusy => movements.Count > 0;

    /// <summary>To be called once a frame.</summary>
    public void Move()
    {
        if (!movements.TryDequeue(out var next))
            return;

        next.Do(next.At);
        lookedAt = -1;
    }

    public void Tap(Vector2 at) => Drag(at, at, 0);

    public void Drag(Vector2 from, Vector2 to, int frames = DragFrames)
    {
        movements.Enqueue((stage.Pointer.Down, from));
        for (var i = 1; i <= frames; i++)
            movements.Enqueue((stage.Pointer.Move, Vector2.Lerp(from, to, (float)i / frames)));
        movements.Enqueue((stage.Pointer.Up, to));
    }

    /// <returns>Whether a finger can reach it.</returns>
    public bool TryTap(Func<Graphic, bool> isWanted)
    {
        if (!CanReach(isWanted, out var at))
            return false;

        Tap(at);
        return true;
    }

    /// <summary>All that is shown, in no order that a player would see. It stays the same until the next movement or frame.</summary>
    public IReadOnlyList<Graphic> Parts
    {
        get
        {
            var frame = stage.FrameProvider.GetFrameCount();
            if (frame == lookedAt)
                return parts;

            parts.Clear();
            foreach (var root in stage.Scenes.Open.Append(stage.Scenes.Kept).SelectMany(static scene => scene.Roots))
                root.GetComponentsInChildren(parts);
            parts.RemoveAll(static part => !part.IsActiveAndEnabled);
            lookedAt = frame;
            return parts;
        }
    }

    /// <summary>A part that is to be seen by its name or its words.</summary>
    public Graphic? Find(string name) =>
        Parts.FirstOrDefault(part => part.Object.Name == name || (part is Label label && label.Text == name));

    /// <summary>Taps where a part is to be seen by its name or its words, whatever takes the tap there.</summary>
    public bool TryTapOn(string name)
    {
        if (Find(name) is not { } found)
            return false;

        var box = found.Area.CanvasRect;
        Tap(new Vector2(box.MidX, box.MidY));
        return true;
    }

    /// <summary>Whether such a part is there and nothing lies over its middle.</summary>
    public bool CanReach(Func<Graphic, bool> isWanted, out Vector2 at)
    {
        foreach (var part in Parts)
            if (isWanted(part) && IsOnTop(part, out at))
                return true;

        at = default;
        return false;
    }

    public bool IsOnTop(Graphic part, out Vector2 at)
    {
        var box = part.Area.CanvasRect;
        at = new Vector2(box.MidX, box.MidY);
        for (var hit = stage.Canvases.Pick(at)?.Transform; hit != null; hit = hit.Parent)
            if (hit == part.Transform)
                return true;
        return false;
    }
}
