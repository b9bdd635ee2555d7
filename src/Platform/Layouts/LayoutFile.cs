namespace Vorn.Tiel.Platform.Layouts;

using System;
using System.Collections.Generic;
using System.IO;
using System.Text;

/// <summary>
/// A window, slot or panel as text: one part a line, what is in it indented by four spaces.
/// <c>kind fieldName:ComponentClass @text_id "sample" key=value key="two words" switch</c>; a line that starts with # is a remark.
/// </summary>
public sealed class LayoutFile
{
    private LayoutFile(string name, LayoutNode root) => (Name, Root) = (name, root);

    /// <summary>The file's name without folder, for messages.</summary>
    public string Name { get; }

    public LayoutNode Root { get; }

    public static LayoutFile Read(string path) => Parse(Path.GetFileName(path), File.ReadAllLines(path));

    public static LayoutFile Parse(string name, IReadOnlyList<string> lines)
    {
        var open = new List<LayoutNode>();
        for (int i = 0; i < lines.Count; i++)
        {
            string line = lines[i].TrimEnd();
            string text = line.TrimStart(' ');
            if (text.Length == 0 || text[0] == '#')
                continue;

            int indent = line.Length - text.Length;
            int depth = indent / 4;
            if (indent % 4 != 0 || depth > open.Count || (depth == 0 && open.Count > 0))
            {
                string expected = open.Count == 0 ? "the first part without indent" : $"4 to {open.Count * 4} spaces in steps of four";
                throw new LayoutException(name, i + 1, $"expected {expected}, found {indent} spaces");
            }

            var node = new LineReader(name, i + 1, text).Read(depth == 0);
            open.RemoveRange(depth, open.Count - depth);
            if (depth > 0)
                open[depth - 1].Children.Add(node);
            open.Add(node);
        }

        return open.Count > 0 ? new LayoutFile(name, open[0]) : throw new LayoutException(name, 1, "expected a part, found none");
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
                else
                {
                    string word = Word();
                    int equals = word.IndexOf('=');
                    if (equals == word.Length - 1 && !rest.IsEmpty && rest[0] == '"')
                        Set(settings, word[..equals], Quoted());
                    else if (equals > 0)
                        Set(settings, word[..equals], word[(equals + 1)..]);
                    else if (name.Length == 0 && settings.Count == 0 && sample is null && textId.Length == 0)
                        name = word;
                    else
                        Set(settings, word, "true");
                }

                rest = rest.TrimStart(' ');
            }

            if (isRoot)
                return new LayoutNode(number, kind, "", name, textId, sample, settings);

            // The class follows the field's name, or the part where no field is filled.
            var (part, ofPart) = Split(kind);
            var (field, ofField) = Split(name);
            return new LayoutNode(number, part, field, ofPart + ofField, textId, sample, settings);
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
            int end = 0;
            while (end < rest.Length && rest[end] != ' ' && rest[end] != '"')
                end++;
            string word = rest[..end].ToString();
            rest = rest[end..];
            if (!word.EndsWith('='))
                rest = rest.TrimStart(' ');
            return word;
        }

        private string Quoted()
        {
            var text = new StringBuilder();
            for (int i = 1; i < rest.Length; i++)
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
