namespace Vorn.Tiel.Platform.Layouts;

using System.Collections.Generic;
using System.Linq;

/// <summary>
/// What a line that uses a stencil gives it. In the stencil <c>$icon</c> stands for the setting icon of that line,
/// <c>$icon|Star</c> for the same or a star, <c>$name</c>, <c>$id</c> and <c>$sample</c> for the field, text and sample. A setting
/// whose value isn't given falls away.
/// </summary>
internal sealed class Stencil(LayoutNode user)
{
    private readonly HashSet<string> used = [];

    /// <summary>What takes the lines below the user's line: the stencil's part "here", or its first.</summary>
    public SceneObject? Content { get; set; }

    /// <summary>Whether a part of the stencil fills the user's field.</summary>
    public bool TakesName => used.Contains("name");

    /// <summary>Whether the user's line has a text that the stencil doesn't show.</summary>
    public bool LosesText => (user.TextId.Length > 0 && !used.Contains("id")) || (user.Sample != null && !used.Contains("sample"));

    /// <summary>The settings that the stencil didn't ask for; they go to its first part.</summary>
    public IEnumerable<KeyValuePair<string, string>> Unused => user.Settings.Where(s => !used.Contains(s.Key));

    public LayoutNode Fill(LayoutNode line)
    {
        if (!HasMarks(line))
            return line;

        var settings = new Dictionary<string, string>();
        foreach (var (key, value) in line.Settings)
            if (Fill(value) is { } given)
                settings.Add(key, given);
        return line with
        {
            Name = Fill(line.Name) ?? "",
            TextId = Fill(line.TextId) ?? "",
            Sample = line.Sample is null ? null : Fill(line.Sample),
            Settings = settings,
        };
    }

    private static bool HasMarks(LayoutNode line) =>
        IsMark(line.Name) || IsMark(line.TextId) || IsMark(line.Sample) || line.Settings.Values.Any(IsMark);

    private static bool IsMark(string? text) => text is ['$', >= 'a' and <= 'z', ..];

    private string? Fill(string text)
    {
        if (!IsMark(text))
            return text;

        var bar = text.IndexOf('|');
        var key = bar < 0 ? text[1..] : text[1..bar];
        var otherwise = bar < 0 ? null : text[(bar + 1)..];
        used.Add(key);
        return key switch
        {
            "name" => user.Name,
            "id" => user.TextId.Length > 0 ? user.TextId : otherwise,
            "sample" => user.Sample ?? otherwise,
            _ => user.Settings.GetValueOrDefault(key) ?? otherwise,
        };
    }
}
