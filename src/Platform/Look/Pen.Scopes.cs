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

    /// <summary>Fades all that is drawn as if it were one picture.</summary>
    public Scope Faded(float alpha)
    {
        using var paint = new SKPaint { Color = SKColors.White.Faded(alpha) };
        return new Scope(Surface, Surface.SaveLayer(paint));
    }

    /// <summary>Of all that is drawn, only the outline shows, filled with one colour.</summary>
    public Scope Silhouette(SKColor colour)
    {
        using var filter = SKColorFilter.CreateBlendMode(colour, SKBlendMode.SrcIn);
        using var paint = new SKPaint { ColorFilter = filter };
        return new Scope(Surface, Surface.SaveLayer(paint));
    }

    /// <summary>Draws a piece as it stands at a moment; (x, y) is the point it stands on or turns about.</summary>
    public Scope Play(Moment moment, float x, float y)
    {
        var scope = moment.Alpha < 1 ? Faded(moment.Alpha) : Open();
        Surface.Translate(x, y - moment.Up);
        Surface.RotateDegrees(moment.Turn);
        Surface.Scale(moment.Size * moment.Wide, moment.Size / moment.Wide);
        return scope;
    }

    private Scope Open() => new(Surface, Surface.Save());

    public readonly ref struct Scope(SKCanvas surface, int depth) : IDisposable
    {
        public void Dispose() => surface?.RestoreToCount(depth);
    }
}
