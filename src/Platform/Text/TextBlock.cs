namespace Vorn.Tiel.Platform.Text;

using System.Collections.Generic;
using System.Linq;
using System.Threading;

/// <summary>
/// A text, shaped and laid out within its limits, ready to be drawn any number of times. Make a new one when the text
/// changes; while it stays the same, drawing costs next to nothing.
/// </summary>
public sealed partial class TextBlock
{
    private const int MostKept = 2000;
    private static readonly Lock Door = new();
    private static readonly Kept<(string, TextStyle, TextLimits, string), TextBlock> Known = new(MostKept);

    private readonly TextStyle style;
    private readonly TextLimits limits;
    private readonly Passage[] passages;
    private readonly ShapedText?[] shapes;
    private readonly int[] starts;
    private readonly string letters;
    private readonly float[] edges;
    private readonly List<Line> lines;

    public TextBlock(string text, TextStyle style, TextLimits limits = default)
    {
        this.style = style;
        this.limits = limits;
        Text = text;
        passages = [.. Markup.Read(text, style, limits.HasTags)];
        shapes = new ShapedText?[passages.Length];
        starts = new int[passages.Length];
        letters = passages is [{ Sign: null } only] ? only.Text : string.Concat(passages.Select(p => p.Text));
        edges = new float[letters.Length + 1];
        Measure();
        lines = Fit();
        (pieces, signs) = Compose(letters.Length);
    }

    public string Text { get; }

    /// <summary>The widest line.</summary>
    public float Width { get; private set; }

    /// <summary>All lines, each with its leading.</summary>
    public float Height { get; private set; }

    /// <summary>Characters without tags; a sign counts as one.</summary>
    public int Length => letters.Length;

    public int LineCount => lines.Count;

    /// <summary>How much the letters were made smaller to fit.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Whether part of the text had no room.</summary>
    public bool IsCut { get; private set; }

    /// <summary>The block for a text that is asked for anew every frame; it is kept while it is in use.</summary>
    public static TextBlock Of(string text, TextStyle style, TextLimits limits = default)
    {
        var key = (text, style, limits, Fonts.Language);
        lock (Door)
        {
            if (Known.TryGet(key, out var block))
                return block;

            block = new TextBlock(text, style, limits);
            Known.Add(key, block, 1);
            return block;
        }
    }

    /// <summary>Where each character starts if all stood on one line, in pixels before scaling.</summary>
    private void Measure()
    {
        float x = 0;
        var at = 0;
        for (var i = 0; i < passages.Length; i++)
        {
            var passage = passages[i];
            starts[i] = at;
            edges[at] = x;
            if (passage.Sign != null)
            {
                x += passage.Size * SignAdvance;
                at++;
                continue;
            }

            var shape = shapes[i] = ShapedText.Of(passage.Text, passage.Face);
            for (var c = 0; c < passage.Text.Length; c++)
                edges[at + c] = x + shape.Edges[c] * passage.Size;
            x += shape.Edges[^1] * passage.Size;
            at += passage.Text.Length;
        }

        edges[letters.Length] = x;
    }

    /// <summary>One line: which characters it shows, and where. The tail is added where a word or the text was cut.</summary>
    private readonly record struct Line(int Start, int End, float Left, float Top, float Width, float Size, string Tail = "");
}
