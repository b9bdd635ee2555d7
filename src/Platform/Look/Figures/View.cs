namespace Vorn.Tiel.Platform.Look;

using System;
using System.Numerics;

/// <summary>
/// Places joints in a pose, seen from one side. The parts of the body orbit about its middle, so one set of flat shapes turns.
/// What moves the figure as a whole isn't in it: see <see cref="Pose.Whole"/>.
/// </summary>
internal readonly struct View(Pose pose, float yaw)
{
    private readonly float cosine = MathF.Cos(yaw);
    private readonly float sine = MathF.Sin(yaw);

    public bool IsFromBehind => cosine < -0.1f;

    public float Depth(Joint joint) => -joint.X * sine * 0.6f + joint.Front * cosine;

    /// <summary>From the joint's own shapes to the figure.</summary>
    public Matrix3x2 Place(Joint joint)
    {
        var pivot = new Vector2(joint.X, joint.Y);
        float orbit = joint.X * cosine + joint.Front * sine;
        float flap = joint.Name == "wings" ? 1 + pose.Back / 120 : 1;
        float narrow = joint.Name is "face" or "emblem" or "mask" ? 0.55f + 0.45f * MathF.Abs(cosine) : 1;
        return Matrix3x2.CreateTranslation(-pivot)
            * Matrix3x2.CreateScale(flap, 1)
            * Matrix3x2.CreateRotation(joint.Turn(pose) * MathF.PI / 180)
            * Matrix3x2.CreateScale(narrow, 1)
            * Matrix3x2.CreateTranslation(orbit, joint.Y);
    }
}
