namespace Vorn.Tiel.Platform.Text;

using System;
using System.IO;
using System.Threading;
using HarfBuzzSharp;
using SkiaSharp;

/// <summary>One shipped font. It is opened when the first character needs it, so that nobody waits for letters that aren't shown.</summary>
internal sealed class FontFile(string name, params (int First, int Last)[] covers)
{
    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "content", "fonts");

    private readonly Lazy<OpenFont?> open = new(
        () => Open(Path.Combine(Folder, name + ".ttf")),
        LazyThreadSafetyMode.ExecutionAndPublication
    );

    /// <summary>The font if it has this character.</summary>
    public OpenFont? For(int character)
    {
        foreach (var (first, last) in covers)
            if (character >= first && character <= last)
                return open.Value is { } font && font.Has(character) ? font : null;

        return null;
    }

    private static OpenFont? Open(string path)
    {
        if (SKTypeface.FromFile(path) is { } type)
            return new OpenFont(type, path);

        Log.Error($"The font {path} is missing or damaged; its letters are taken from the next one.");
        return null;
    }
}

/// <summary>A font ready to place and to draw glyphs.</summary>
internal sealed class OpenFont
{
    private readonly Font shaper;

    public OpenFont(SKTypeface type, string path)
    {
        Type = type;
        var content = SKData.Create(path); // on Windows, the shaper itself finds no file whose path has letters of other countries
        using var blob = new Blob(content.Data, (int)content.Size, MemoryMode.ReadOnly, content.Dispose);
        using var face = new HarfBuzzSharp.Face(blob, 0);
        shaper = new Font(face);
        shaper.SetFunctionsOpenType();
        shaper.SetScale(type.UnitsPerEm, type.UnitsPerEm);
    }

    public SKTypeface Type { get; }

    public bool Has(int character) => shaper.TryGetNominalGlyph((uint)character, out _);

    public void Shape(HarfBuzzSharp.Buffer buffer) => shaper.Shape(buffer);
}
