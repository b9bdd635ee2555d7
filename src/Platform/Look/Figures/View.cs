namespace Vorn.Tiel.Platform.Look;

using System;
using System.Numerics;

/// <summary>
/// Places joints in a pose, seen from one side. The parts of the body orbit about its middle, so one set of flat shapes turns.
/// What moves the figure as a whole isn't in it: see <see cref="Pose.Whole"/>.
/// </summary>
internal readonly struct View(Pose pose, float yaw)
{
    private const float Closed = 0.75f;

    private readonly float cosine = MathF.Cos(yaw);
    private readonly float sine = MathF.Sin(yaw);

    public bool IsFromBehind => cosine < -0.1f;

    public float Depth(Joint joint) => -joint.X * sine * 0.6f + joint.Front * cosine;

    /// <summary>From the joint's own shapes to the figure.</summary>
    public Matrix3x2 Place(Joint joint)
    {
        var pivot = new Vector2(joint.X, joint.Y);
        var orbit = joint.X * cosine + joint.Front * sine;
        var flap = joint.Name == "wings" ? 1 + pose.Back / 120 : 1;
        var narrow = joint.IsFeature || joint.Name is "emblem" or "mask" ? 0.55f + 0.45f * MathF.Abs(cosine) : 1;
        return Feel(joint)
            * Matrix3x2.CreateTranslation(-pivot)
            * Matrix3x2.CreateScale(flap, 1)
            * Matrix3x2.CreateRotation(joint.Turn(pose) * MathF.PI / 180)
            * Matrix3x2.CreateScale(narrow, 1)
            * Matrix3x2.CreateTranslation(orbit, joint.Y);
    }

    /// <summary>Eyes are open or closed.</summary>
    public bool Shows(Joint joint) =>
        joint.Name switch
        {
            "eyes" => pose.Blink < Closed,
            "lids" => pose.Blink >= Closed,
            _ => true,
        };

    /// <summary>Eyes look around and close towards their middle; mouths open downwards.</summary>
    private Matrix3x2 Feel(Joint joint)
    {
        if (joint.Name is not ("eyes" or "mouth"))
            return Matrix3x2.Identity;

        var shape = joint.Patches[0].Shape.Bounds;
        return joint.Name == "eyes"
            ? Matrix3x2.CreateScale(1, 1 - pose.Blink, new Vector2(0, (shape.Low + shape.High) / 2))
                * Matrix3x2.CreateTranslation(0.03f * pose.Glance, 0)
            : Matrix3x2.CreateScale(1, 1 + pose.Speak, new Vector2(0, shape.High));
    }
}
