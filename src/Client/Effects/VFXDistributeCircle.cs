namespace Vorn.Tiel.Effects;

using System;
using System.Collections.Generic;
using System.Numerics;
using Vorn.Tiel.Platform;

/// <summary>Spreads marks evenly around its object: so many, of which some are awake.</summary>
public sealed class VFXDistributeCircle : Component
{
    public List<SceneObject> Markers { get; init; } = [];

    /// <summary>Stand in the places of the first ones.</summary>
    public List<SceneObject> AwakeningMarkers { get; init; } = [];

    /// <summary>From the middle to the marks, in metres.</summary>
    public float Distance { get; init; } = 0.5f;

    public void SetTargetCount(int targetCount, int awakeningTargetCount)
    {
        var count = Math.Clamp(targetCount, 0, Markers.Count);
        var awake = Math.Clamp(awakeningTargetCount, 0, Math.Min(count, AwakeningMarkers.Count));
        for (var i = 0; i < Markers.Count; i++)
            Show(Markers[i], i >= awake && i < count, i, count);
        for (var i = 0; i < AwakeningMarkers.Count; i++)
            Show(AwakeningMarkers[i], i < awake, i, count);
    }

    private void Show(SceneObject marker, bool isShown, int index, int count)
    {
        if (!marker.IsAlive())
            return;

        marker.SetActive(isShown);
        if (isShown)
            marker.Transform.Position =
                Transform.Position
                + Distance * Vector3.Transform(Transform.Forward, Quaternion.CreateFromAxisAngle(Vector3.UnitY, index * MathF.Tau / count));
    }
}
