namespace Vorn.Tiel.Platform;

/// <summary>What the mouse looks like: it says what a press would do.</summary>
public enum PointerShape
{
    Arrow,

    /// <summary>Above what acts.</summary>
    Hand,

    /// <summary>While something is carried.</summary>
    Fist,

    /// <summary>Above what can be written in.</summary>
    Beam,
}
