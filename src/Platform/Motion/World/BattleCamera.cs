namespace Vorn.Tiel.Platform;

using System;
using System.Numerics;

/// <summary>
/// Shows the battle's world from above at one fixed tilt, without perspective: x goes right, height and distance both go up.
/// Its object is the rig: the place that it looks at, and a scale that magnifies. Screen points have y downwards.
/// </summary>
public sealed class BattleCamera : Component
{
    /// <summary>How far up the screen a metre away from the player goes, and a metre of height.</summary>
    private const float Away = 0.86f;
    private const float Height = 0.51029f;

    /// <summary>Size of the picture; the place that the camera looks at lies in its middle.</summary>
    public Vector2 ViewSize { get; set; } = new(1080, 1920);

    /// <summary>Length of a metre in a picture that is large enough.</summary>
    public float Metre { get; set; } = 150;

    /// <summary>Metres to the right and up that must fit into the picture. Where they don't, everything is shown smaller.</summary>
    public Vector2 Field { get; set; } = new(0.01f);

    /// <summary>Length of a metre in the picture while the rig doesn't magnify.</summary>
    public float RestScale => Math.Min(Metre, Math.Min(ViewSize.X / Field.X, ViewSize.Y / Field.Y));

    /// <summary>Length of a metre in the picture now.</summary>
    public float Scale => RestScale * Transform.LossyScale.X;

    /// <summary>The upright step that looks like one of so many metres right and up in the picture.</summary>
    public static Vector3 Raise(Vector2 step) => new(step.X, step.Y / Height, 0);

    /// <summary>Where a place lies in the flat world that every camera shows a part of: metres to the right and down.</summary>
    public static Vector2 Flatten(Vector3 world) => new(world.X, -(world.Z * Away + world.Y * Height));

    public Vector2 ToScreen(Vector3 world) => ViewSize / 2 + Flatten(world - Transform.Position) * Scale;

    /// <summary>The point at this height that a screen point shows; the ground has height 0.</summary>
    public Vector3 ToGround(Vector2 screen, float height = 0)
    {
        var from = FromMiddle(screen);
        var eye = Transform.Position;
        return new Vector3(eye.X + from.X, height, eye.Z + (from.Y - (height - eye.Y) * Height) / Away);
    }

    /// <summary>The point of the world that lies behind a screen point, at a depth as <see cref="DepthOf"/> gives it.</summary>
    public Vector3 ToWorld(Vector2 screen, float depth)
    {
        var from = FromMiddle(screen);
        return Transform.Position + new Vector3(from.X, from.Y * Height - depth * Away, from.Y * Away + depth * Height);
    }

    /// <summary>Distance into the picture, from the plane through the place that the camera looks at. What is deeper is drawn first.</summary>
    public float DepthOf(Vector3 world)
    {
        var from = world - Transform.Position;
        return from.Z * Height - from.Y * Away;
    }

    /// <summary>Metres right and up in the picture, from its middle.</summary>
    private Vector2 FromMiddle(Vector2 screen) => (screen - ViewSize / 2) / Scale * new Vector2(1, -1);
}
