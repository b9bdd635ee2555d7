namespace Vorn.Tiel.Platform.Text;

using SkiaSharp;

/// <content>Where the player writes. Indices count the characters of a plain text.</content>
public sealed partial class TextBlock
{
    /// <summary>The line, without width, before this character, measured from where the block is drawn.</summary>
    public SKRect Caret(int index)
    {
        var i = lines.Count - 1;
        while (i > 0 && lines[i].Start > index)
            i--;
        var line = lines[i];
        while (index > line.Start && float.IsNaN(edges[index]))
            index--;
        var x = line.Left + (edges[index] - edges[line.Start]) * Scale;
        var spare = line.Size * (TextStyle.Leading - 1) / 2;
        return new SKRect(x, line.Top + spare, x, line.Top + spare + line.Size);
    }

    /// <summary>The place between characters that lies nearest to a point, measured from where the block is drawn.</summary>
    public int IndexAt(float x, float y)
    {
        var i = lines.Count - 1;
        while (i > 0 && lines[i].Top > y)
            i--;
        var line = lines[i];
        var wanted = (x - line.Left) / Scale + edges[line.Start];
        var best = line.Start;
        for (var index = line.Start + 1; index <= line.End; index++)
            if (!float.IsNaN(edges[index]) && System.MathF.Abs(edges[index] - wanted) < System.MathF.Abs(edges[best] - wanted))
                best = index;
        return best;
    }
}
