namespace Vorn.Tiel.Platform;

/// <summary>How wide or high an area wants to be: as its content, a number of units, or a share of the free room.</summary>
public readonly record struct Extent
{
    private Extent(Kinds kind, float value) => (Kind, Value) = (kind, value);

    internal enum Kinds : byte
    {
        Content,
        Units,
        Share,
    }

    /// <summary>As large as what is in it.</summary>
    public static Extent Content => default;

    /// <summary>All room that is left; several share it by weight.</summary>
    public static Extent Fill(float weight = 1) => new(Kinds.Share, weight);

    public static Extent Of(float units) => new(Kinds.Units, units);

    internal Kinds Kind { get; }

    internal float Value { get; }

    public static implicit operator Extent(float units) => Of(units);

    public override string ToString() =>
        Kind switch
        {
            Kinds.Content => "content",
            Kinds.Units => $"{Value}",
            _ => $"fill {Value}",
        };
}

/// <summary>Room at the four sides of an area.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float all)
        : this(all, all, all, all) { }

    public Edges(float across, float down)
        : this(across, down, across, down) { }

    public float Across => Left + Right;

    public float Down => Top + Bottom;
}

/// <summary>How an area places the areas in it.</summary>
public enum Arrangement
{
    /// <summary>Each for itself, by its own alignment; they may overlap.</summary>
    Free,

    /// <summary>Side by side.</summary>
    Row,

    /// <summary>One below the other.</summary>
    Column,

    /// <summary>In columns of equal width.</summary>
    Grid,

    /// <summary>Side by side, in as many rows as it takes.</summary>
    Flow,
}

/// <summary>A component with a size of its own: text, a picture.</summary>
public interface IMeasured
{
    /// <summary>The size it wants when no more than this width is there.</summary>
    global::System.Numerics.Vector2 Measure(float width);
}

/// <summary>A component that places the areas in its own one, in the place of an <see cref="Arrangement"/>.</summary>
internal interface IArranger
{
    /// <param name="corner">The upper left corner of the room inside of the padding.</param>
    void Arrange(global::System.Numerics.Vector2 corner, global::System.Numerics.Vector2 room);
}
