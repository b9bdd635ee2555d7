namespace Vorn.Tiel.Platform.Layouts;

using System.Collections.Generic;

/// <summary>One line of a layout file: a part, the field it fills, its text and its settings.</summary>
/// <param name="Kind">In lower case a built-in part, with a capital another layout file.</param>
/// <param name="Name">The field that the part fills, or empty.</param>
/// <param name="Components">The component classes that the part carries besides its own.</param>
/// <param name="TextId">The id of its text in the string tables, or empty.</param>
/// <param name="Sample">Text to show where none has been set.</param>
public sealed record LayoutNode(
    int Line,
    string Kind,
    string Name,
    IReadOnlyList<string> Components,
    string TextId,
    string? Sample,
    IReadOnlyDictionary<string, string> Settings
)
{
    /// <summary>A line that says nothing.</summary>
    internal static readonly LayoutNode Empty = new(0, "rest", "", [], "", null, new Dictionary<string, string>());

    public List<LayoutNode> Children { get; init; } = [];

    public bool IsOtherLayout => char.IsUpper(Kind[0]);
}

/// <summary>Says where a layout is wrong and what was expected there.</summary>
public sealed class LayoutException(string file, int line, string expected) : global::System.Exception($"{file}:{line}: {expected}");
