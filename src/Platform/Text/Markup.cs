namespace Vorn.Tiel.Platform.Text;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <summary>A stretch of text that looks the same throughout, or a single sign that stands in the text.</summary>
internal readonly record struct Passage(string Text, Face Face, float Size, SKColor? Colour = null, Icon? Sign = null);

/// <summary>
/// A text of the game's own in which tags count: <c>&lt;color=#RRGGBB&gt;</c> or a colour's name, <c>&lt;b&gt;</c>,
/// <c>&lt;size=40&gt;</c> or <c>&lt;size=80%&gt;</c>, <c>&lt;sprite name=Gold&gt;</c>. A backslash before n starts a line, before
/// any other sign it takes away its meaning. What isn't a known tag is text. All other texts show as they stand.
/// </summary>
public readonly record struct Markup(string Text)
{
    private static readonly char[] Special = ['<', '\\'];

    /// <summary>Tags around what is plain, whoever wrote it: <c>Markup.Of($"&lt;color=red&gt;{name}&lt;/color&gt;")</c>.</summary>
    public static Markup Of(FormattableString text) => Format(text.Format, text.GetArguments());

    /// <summary>Fills in <c>{0}</c>, <c>{1}</c> ... What comes there is plain, unless it is given as markup.</summary>
    /// <exception cref="FormatException">There is a brace without its pair, or nothing to fill in.</exception>
    public static Markup Format(string text, object?[] arguments) =>
        new(string.Format(CultureInfo.InvariantCulture, text, Array.ConvertAll(arguments, Fill)));

    /// <summary>The text so that it shows as it stands inside of one with tags.</summary>
    public static string Escape(string text) => !HasTags(text) ? text : text.Replace("\\", "\\\\").Replace("<", "\\<");

    public override string ToString() => Text;

    internal static bool HasTags(string text) => text.AsSpan().IndexOfAny(Special) >= 0;

    internal static List<Passage> Read(string text, TextStyle style, bool hasTags)
    {
        if (!hasTags || !HasTags(text))
            return [new Passage(text, style.Face, style.Size)];

        return new Reader(text, style).Read();
    }

    private static object Fill(object? argument) =>
        argument is Markup ? argument : Escape(Convert.ToString(argument, CultureInfo.InvariantCulture) ?? "");

    private sealed class Reader(string text, TextStyle style)
    {
        private readonly List<Passage> passages = [];
        private readonly StringBuilder letters = new();
        private readonly Stack<SKColor> colours = new();
        private readonly Stack<float> sizes = new();
        private int bold;

        private float Size => sizes.TryPeek(out var size) ? size : style.Size;

        private SKColor? Colour => colours.TryPeek(out var colour) ? colour : null;

        public List<Passage> Read()
        {
            for (var i = 0; i < text.Length; i++)
            {
                var c = text[i];
                if (c == '\\' && i + 1 < text.Length && text[i + 1] is 'n' or '\\' or '<')
                    letters.Append(text[++i] == 'n' ? '\n' : text[i]);
                else if (c == '<' && text.IndexOf('>', i) is var end and > 0 && Apply(text[(i + 1)..end]))
                    i = end;
                else
                    letters.Append(c);
            }

            Close();
            return passages;
        }

        /// <summary>Ends the passage so far; the next one may look different.</summary>
        private void Close()
        {
            if (letters.Length == 0)
                return;

            passages.Add(new Passage(letters.ToString(), bold > 0 && style.Face == Face.Text ? Face.Loud : style.Face, Size, Colour));
            letters.Clear();
        }

        private bool Apply(string tag)
        {
            var name = tag.Split(' ', '=')[0];
            var value = tag.Length > name.Length ? tag[(name.Length + 1)..].Trim('"', ' ') : "";
            switch (name)
            {
                case "color" when Colours.Parse(value) is { } colour:
                    Close();
                    colours.Push(colour);
                    return true;
                case "/color":
                    Close();
                    colours.TryPop(out _);
                    return true;
                case "b":
                    Close();
                    bold++;
                    return true;
                case "/b":
                    Close();
                    bold = Math.Max(0, bold - 1);
                    return true;
                case "size" when Measure(value) is { } size:
                    Close();
                    sizes.Push(size);
                    return true;
                case "/size":
                    Close();
                    sizes.TryPop(out _);
                    return true;
                case "sprite":
                    return AddSign(value);
                case "br":
                    letters.Append('\n');
                    return true;
                default:
                    return false;
            }
        }

        private float? Measure(string value)
        {
            var isShare = value.EndsWith('%');
            if (!float.TryParse(value.TrimEnd('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out var size) || size <= 0)
                return null;

            return isShare ? Size * size / 100 : size;
        }

        /// <summary>Either only the sign's name, or settings: <c>name="Gold" color=#FFFFFF</c>.</summary>
        private bool AddSign(string value)
        {
            var name = value;
            var colour = Colour;
            if (value.Contains('='))
                foreach (var setting in value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                    if (setting.Split('=') is [var key, var given])
                        if (key == "name")
                            name = given.Trim('"');
                        else if (key == "color")
                            colour = Colours.Parse(given.Trim('"')) ?? colour;

            if (Icons.Find(name) is not { } sign)
                return false;

            Close();
            passages.Add(new Passage("\uFFFC", style.Face, Size, colour, sign));
            return true;
        }
    }
}
