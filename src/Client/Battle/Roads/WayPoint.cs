namespace Vorn.Tiel.HostRender.Entity;

using global::System.Numerics;

/// <summary>A point on the centre line of a road.</summary>
public sealed class WayPoint
{
    public int index;

    /// <summary>How far along the road it lies, in units of the battle's model.</summary>
    public int distance;

    /// <summary>From the centre line to the road's edges, in metres.</summary>
    public float leftWidth;
    public float rightWidth;

    /// <summary>Where the mobs walk from here.</summary>
    public Vector3 forward = Vector3.UnitZ;
    public Vector3 right = Vector3.UnitX;
    public Vector3 position;
}
