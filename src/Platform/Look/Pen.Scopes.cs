namespace Vorn.Tiel.Platform.Look;

using System;
using SkiaSharp;

/// <content>Places, cuts and layers; each lasts until its scope is disposed.</content>
public sealed partial class Pen
{
    /// <summary>Moves the origin, then turns (degrees) and scales about it.</summary>
    public Scope At(float x, float y, float scale = 1, float turn = 0)
    {
        var scope = Open();
        Surface.Translate(x, y);
        if (turn != 0)
            Surface.RotateDegrees(turn);
        if (scale != 1)
            Surface.Scale(scale);
        return scope;
    }

    public Scope Clip(SKPath shape)
    {
        var scope = Open();
        Surface.ClipPath(shape, antialias: true);
        return scope;
    }

    /// <summary>Of all that is drawn, only the outline shows, filled with one colour.</summary>
    public Scope Silhouette(SKColor colour)
    {
        using var filter = SKColorFilter.CreateBlendMode(colour, SKBlendMode.SrcIn);
        using var paint = new SKPaint { ColorFilter = filter };
        return new Scope(Surface, Surface.SaveLayer(paint));
    }

    private Scope Open() => new(Surface, Surface.Save());

    public readonly ref struct Scope(SKCanvas surface, int depth) : IDisposable
    {
        public void Dispose() => surface?.RestoreToCount(depth);
    }
}
