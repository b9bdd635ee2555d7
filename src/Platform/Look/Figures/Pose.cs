namespace Vorn.Tiel.Platform.Look;

using System;
using System.Numerics;

/// <summary>
/// How a figure holds itself at one moment. A few numbers serve every body: lengths in figure units, angles in degrees, Tint
/// the share of the colour that the moment brings, Blink how far the eyes are closed, Glance where they look, -1 to 1, Speak how much
/// wider than at rest the mouth is open. The clips in <c>content/motion</c> have a channel for each.
/// </summary>
public readonly record struct Pose(
    float Lift = 0,
    float Squash = 1,
    float Lean = 0,
    float Size = 1,
    float Slide = 0,
    float Head = 0,
    float Arms = 0,
    float Tool = 0,
    float Back = 0,
    float Wave = 0,
    float Tint = 0,
    float Blink = 0,
    float Glance = 0,
    float Speak = 0
)
{
    public static readonly Pose Rest = new(Squash: 1);

    /// <summary>What moves the figure as a whole, in figure units with y up, about the point it stands on.</summary>
    internal Matrix3x2 Whole =>
        Matrix3x2.CreateScale(1 / MathF.Sqrt(Squash), Squash)
        * Matrix3x2.CreateRotation(-Lean * MathF.PI / 180)
        * Matrix3x2.CreateScale(Size)
        * Matrix3x2.CreateTranslation(Slide, Lift);

    /// <summary>A moment of a clip, as figures with this id play it.</summary>
    /// <param name="time">Parts of the clip's length; a loop goes on beyond 1.</param>
    public static Pose At(int id, string clip, float time) => Poses.Of(id).At(clip, time);

    /// <summary>
    /// The same as a drawn animation has it: the figure as a whole moves smoothly, its limbs from picture to picture, twenty a second.
    /// So a clip needs few pictures, however often and fast it plays.
    /// </summary>
    public static Pose Drawn(int id, Animator animator) => Poses.Of(id).Drawn(animator);

    /// <summary>The same for a clip that plays in a time of its own.</summary>
    /// <param name="time">Parts of the clip's length; a loop goes on beyond 1.</param>
    /// <param name="seconds">How long it takes here.</param>
    public static Pose Drawn(int id, string clip, float time, float seconds) => Poses.Of(id).Drawn(clip, time, seconds);
}
