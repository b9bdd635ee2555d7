namespace Vorn.Tiel.HostRender.Entity;

using global::System.Numerics;
using Vorn.Tiel.Platform;

/// <summary>Where something stood, to see later whether it has moved.</summary>
public readonly record struct TransformData(Vector3 Position, Quaternion Rotation, Vector3 Scale)
{
    public TransformData(Transform transform)
        : this(transform.Position, transform.Rotation, transform.LossyScale) { }
}
