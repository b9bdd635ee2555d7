namespace Vorn.Tiel.Platform.Layouts;

using System;
using System.Collections.Generic;
using System.IO;
using System.Text;

/// <summary>
/// A window, slot or panel as text: one part a line, what is in it indented by four spaces.
/// <c>kind fieldName:ComponentClass @text_id "sample" key=value key="two words" +switch +ComponentClass</c>; a line that starts
/// with # is a remark.
/// </summary>
public sealed class LayoutFile
{
    private LayoutFile(string name, LayoutNode root) => (Name, Root) = (name, root);

    /// <summary>The file's name without folder, for messages.</summary>
    public string Name { get; }

    public LayoutNode Root { get; }

    /// <summary>A layout without a class of its own is a stencil: it takes names and settings from the line that uses it.</summary>
    public bool IsStencil => Root.Components.Count == 0;

    /// <param name="mistakes">Takes all mistakes; without it the first one is thrown.</param>
    public static LayoutFile Read(string path, List<LayoutException>? mistakes = null) =>
        Parse(Path.GetFileName(path), File.ReadAllLines(path), mistakes);

    public static LayoutFile Parse(string name, IReadOnlyList<string> lines, List<LayoutException>? mistakes = null)
    {
        var open = new List<LayoutNode>();
        for (var i = 0; i < lines.Count; i++)
        {
            var line = lines[i].TrimEnd();
            var text = line.TrimStart(' ');
            if (text.Length == 0 || text[0] == '#')
                continue;

            try
            {
                var depth = FindDepth(name, i + 1, line.Length - text.Length, open.Count);
                var node = new LineReader(name, i + 1, text).Read(depth == 0);
                open.RemoveRange(depth, open.Count - depth);
                if (depth > 0)
                    open[depth - 1].Children.Add(node);
                open.Add(node);
            }
            catch (LayoutException e) when (mistakes != null)
            {
                mistakes.Add(e);
            }
        }

        return open.Count > 0 ? new LayoutFile(name, open[0]) : throw new LayoutException(name, 1, "expected a part, found none");
    }

    private static int FindDepth(string name, int line, int indent, int open)
    {
        var depth = indent / 4;
        if (indent % 4 == 0 && depth <= open && (depth > 0 || open == 0))
            return depth;

        var expected = open == 0 ? "the first part without indent" : $"4 to {open * 4} spaces in steps of four";
        throw new LayoutException(name, line, $"expected {expected}, found {indent} spaces");
    }

    private ref struct LineReader(string file, int number, ReadOnlySpan<char> line)
    {
        private ReadOnlySpan<char> rest = line;

        public LayoutNode Read(bool isRoot)
        {
            string kind = Word(),
                name = "",
                textId = "";
            string? sample = null;
            var components = new List<string>();
            var settings = new Dictionary<string, string>();
            while (!rest.IsEmpty)
            {
                if (rest[0] == '"')
                {
                    sample = Quoted();
                }
                else if (rest[0] == '@')
                {
                    textId = Word()[1..];
                }
                else if (rest[0] == '+')
                {
                    var word = Word()[1..];
                    if (word.Length > 0 && char.IsUpper(word[0]))
                        components.Add(word);
                    else
                        Set(settings, word, "true");
                }
                else
                {
                    var word = Word();
                    var equals = word.IndexOf('=');
                    if (equals == word.Length - 1 && !rest.IsEmpty && rest[0] == '"')
                        Set(settings, word[..equals], Quoted());
                    else if (equals > 0)
                        Set(settings, word[..equals], word[(equals + 1)..]);
                    else if (name.Length == 0)
                        name = word;
                    else
                        throw new LayoutException(
                            file,
                            number,
                            $"expected one name, found \"{name}\" and \"{word}\"; a switch reads +{word}"
                        );
                }

                rest = rest.TrimStart(' ');
            }

            // The class follows the field's name, or the part where no field is filled. The first line has no field, unless a
            // stencil gives it the one of its user.
            var (part, ofPart) = Split(kind);
            var (field, ofField) = isRoot && !name.StartsWith('$') ? ("", name) : Split(name);
            if (ofPart.Length + ofField.Length > 0)
                components.Insert(0, ofPart + ofField);
            return new LayoutNode(number, part, field, components, textId, sample, settings);
        }

        private static (string Before, string After) Split(string word) =>
            word.IndexOf(':') is var colon and >= 0 ? (word[..colon], word[(colon + 1)..]) : (word, "");

        private readonly void Set(Dictionary<string, string> settings, string key, string value)
        {
            if (!settings.TryAdd(key, value))
                throw new LayoutException(file, number, $"expected \"{key}\" once");
        }

        /// <summary>Up to the next blank; a word that ends in = stops before its quoted value.</summary>
        private string Word()
        {
            var end = 0;
            while (end < rest.Length && rest[end] != ' ' && rest[end] != '"')
                end++;
            var word = rest[..end].ToString();
            rest = rest[end..];
            if (!word.EndsWith('='))
                rest = rest.TrimStart(' ');
            return word;
        }

        private string Quoted()
        {
            var text = new StringBuilder();
            for (var i = 1; i < rest.Length; i++)
            {
                if (rest[i] == '"')
                {
                    rest = rest[(i + 1)..];
                    return text.ToString();
                }

                if (rest[i] == '\\' && i + 1 < rest.Length)
                    text.Append(rest[++i] == 'n' ? '\n' : rest[i]);
                else
                    text.Append(rest[i]);
            }

            throw new LayoutException(file, number, "expected a closing quotation mark");
        }
    }
}
