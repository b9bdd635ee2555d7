namespace Vorn.Tiel.Platform.Text;

using SkiaSharp;

/// <content>Where the player writes. Indices count the characters of a plain text.</content>
public sealed partial class TextBlock
{
    /// <summary>The line, without width, before this character, measured from where the block is drawn.</summary>
    public SKRect Caret(int index)
    {
        int i = lines.Count - 1;
        while (i > 0 && lines[i].Start > index)
            i--;
        var line = lines[i];
        while (index > line.Start && float.IsNaN(edges[index]))
            index--;
        float x = line.Left + (edges[index] - edges[line.Start]) * Scale;
        float spare = line.Size * (TextStyle.Leading - 1) / 2;
        return new SKRect(x, line.Top + spare, x, line.Top + spare + line.Size);
    }

    /// <summary>The place between characters that lies nearest to a point, measured from where the block is drawn.</summary>
    public int IndexAt(float x, float y)
    {
        int i = lines.Count - 1;
        while (i > 0 && lines[i].Top > y)
            i--;
        var line = lines[i];
        float wanted = (x - line.Left) / Scale + edges[line.Start];
        int best = line.Start;
        for (int index = line.Start + 1; index <= line.End; index++)
            if (!float.IsNaN(edges[index]) && System.MathF.Abs(edges[index] - wanted) < System.MathF.Abs(edges[best] - wanted))
                best = index;
        return best;
    }
}
