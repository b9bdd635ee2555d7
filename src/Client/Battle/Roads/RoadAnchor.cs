namespace Vorn.Tiel.HostRender.Entity;

using global::System.Collections.Generic;
using global::System.Numerics;
using Vorn.Tiel.Platform;

/// <summary>Places along a road at which a raid boss aims.</summary>
public sealed class RoadAnchor : Component
{
    public List<Transform> Anchors { get; init; } = [];

    public bool GetAnchorPos(int index, out Vector3 position)
    {
        var isThere = index >= 0 && index < Anchors.Count;
        position = isThere ? Anchors[index].Position : Vector3.Zero;
        return isThere;
    }
}
