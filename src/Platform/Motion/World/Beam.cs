namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.Numerics;

/// <summary>A line through things that move: a ray, a chain of lightning. It knows where it runs, not how it looks.</summary>
public sealed class Beam : Component
{
    private Transform[] through = [];
    private Vector3[] points = [];

    /// <summary>Where it runs now, in the world. A thing that is gone or switched off leaves its point where it was.</summary>
    public ReadOnlySpan<Vector3> Points
    {
        get
        {
            for (var i = 0; i < points.Length; i++)
                if (through[i] is { Object: { IsDestroyed: false, IsActive: true } } thing)
                    points[i] = thing.Position;
            return points;
        }
    }

    /// <summary>Runs through these things from now on. The list is copied: its owner may use it again.</summary>
    public void Follow(IReadOnlyList<Transform> things)
    {
        if (points.Length != things.Count)
            (through, points) = (new Transform[things.Count], new Vector3[things.Count]);
        for (var i = 0; i < points.Length; i++)
            points[i] = (through[i] = things[i]).Position;
    }
}
