namespace Vorn.Tiel.HostRender.View;

using global::System.Collections.Generic;
using SkiaSharp;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Platform.Look;

/// <summary>How an effect looks: one line of <c>content/effects</c>.</summary>
/// <param name="Seconds">Its length; of a loop, one pass.</param>
/// <param name="Anchor">The point of a model on which it sits.</param>
/// <param name="IsFollowing">Whether it goes where that point goes.</param>
/// <param name="Sound">An id of the actions' sounds; none for a silent one.</param>
public sealed record EffectRow(
    string Id,
    float Seconds,
    bool IsLoop,
    AnchorType Anchor,
    bool IsFollowing,
    string? Sound,
    IReadOnlyList<ShapeRow> Shapes
)
{
    /// <summary>Seconds until its sound is heard.</summary>
    public float SoundDelay { get; init; }

    /// <summary>The file of <c>content/motion</c> by which it answers triggers; none for one that doesn't.</summary>
    public string? Motion { get; init; }

    /// <summary>How many are seen on one body at a time; a further one takes the place of the oldest.</summary>
    public int Most { get; init; } = 16;

    /// <summary>In metres; nothing else with such a value begins so near to it for a moment.</summary>
    public float Room { get; init; }
}

/// <summary>One of the shapes that an effect consists of. What an option means depends on the shape; each has a value for those that aren't given.</summary>
/// <param name="Width">In metres.</param>
/// <param name="Depth">In metres, away from the player; as wide unless it is given.</param>
public sealed record ShapeRow(string Kind, ShapeColour Colour, float Width, float Depth)
{
    /// <summary>Seconds from the effect's beginning to the shape's.</summary>
    public float From { get; init; }

    /// <summary>Its own length in seconds; 0 for the rest of the effect's.</summary>
    public float For { get; init; }

    /// <summary>Metres above the effect's place.</summary>
    public float Up { get; init; }

    public int Count { get; init; }

    /// <summary>Whether things fly apart instead of rising.</summary>
    public bool IsApart { get; init; }

    /// <summary>Whether a ring runs inwards: something is about to happen there.</summary>
    public bool IsClosing { get; init; }

    /// <summary>
    /// Whether a mark has no edge: what a cell is, not what is to be done with it. A flat beam lies on the ground, below all bodies.
    /// </summary>
    public bool IsFlat { get; init; }

    /// <summary>Whether it is there only while the effect is complete.</summary>
    public bool IsCrowning { get; init; }

    /// <summary>None when it shows no sign.</summary>
    public Icon? Sign { get; init; }

    /// <summary>For loot: where it flies to.</summary>
    public LootGoal Goal { get; init; }

    /// <summary>Whether it shows the sign of whoever plays the effect.</summary>
    public bool HasOwnSign { get; init; }
}

/// <summary>A colour of its own, or one that it takes from who plays the effect.</summary>
/// <param name="Place">Its place among the owner's colours; -1 for none of them.</param>
/// <param name="IsSide">Whether it is the colour of the owner's side.</param>
public readonly record struct ShapeColour(SKColor Colour, int Place = -1, bool IsSide = false);
