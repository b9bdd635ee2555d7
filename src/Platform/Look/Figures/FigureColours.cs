namespace Vorn.Tiel.Platform.Look;

using System.Collections;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using SkiaSharp;

/// <summary>The colours of a character, main one first, and the sign of what it does: its shots and their hits wear both.</summary>
public sealed class FigureColours : IReadOnlyList<SKColor>
{
    private static readonly ConcurrentDictionary<int, FigureColours> Known = new();
    private static readonly ConcurrentDictionary<string, Icon> Signs = new();
    private readonly SKColor[] colours;

    private FigureColours(FigureLook look)
    {
        colours = [ToColour(Paint.Vivid(look.Main)), ToColour(Paint.Vivid(look.Second))];
        Sign = SignOf(look.Emblem);
    }

    public Icon Sign { get; }

    public int Count => colours.Length;

    public SKColor this[int index] => colours[index];

    public static FigureColours Of(int id) => Known.GetOrAdd(id, static i => new FigureColours(Looks.Find(i)));

    /// <summary>One of the signs that characters wear, as something that flies by itself; none if there is no such sign.</summary>
    public static Icon? FindSign(string name) => FigureNames.Signs.Contains(name) ? SignOf(name) : null;

    public IEnumerator<SKColor> GetEnumerator() => ((IEnumerable<SKColor>)colours).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private static Icon SignOf(string name) => Signs.GetOrAdd(name, static n => new Icon(n, (pen, _) => Draw(pen, n), false));

    /// <summary>Lined and lit like the figures.</summary>
    private static void Draw(Pen pen, string name)
    {
        const float radius = 42;
        var scale = PartCache.ScaleFor(pen.Surface, true);
        var patch = new Patch(Emblems.Find(name), Emblems.Colour(name), Joint.UsualLine, 1);
        using var picture = FigureRaster.Draw(
            [new Layer(patch, Matrix3x2.Identity, Matrix3x2.Identity)],
            radius * scale,
            Theme.Bold * scale,
            0
        );
        picture.Draw(pen.Surface, 0, 0, scale, SKColors.White, false);
    }

    private static SKColor ToColour(Vector3 c) => new((byte)(c.X * 255), (byte)(c.Y * 255), (byte)(c.Z * 255));
}
