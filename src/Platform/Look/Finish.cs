namespace Vorn.Tiel.Platform.Look;

using System;
using SkiaSharp;

/// <summary>What a surface does to a kept picture wherever it lies: turns, stretches and dyes it.</summary>
internal readonly record struct Finish(float ScaleX, float SkewX, float SkewY, float ScaleY, SKColor Tint, bool IsGrey)
{
    public SKMatrix Matrix => new(ScaleX, SkewX, 0, SkewY, ScaleY, 0, 0, 0, 1);

    public static Finish Of(in SKMatrix view, SKColor multiply, bool isGrey) =>
        new(view.ScaleX, view.SkewX, view.SkewY, view.ScaleY, multiply.WithAlpha(255), isGrey);

    /// <summary>Whether pictures of this scale are copied as they are.</summary>
    public bool IsPlain(float scale) => IsStraight(scale) && Tint == SKColors.White && !IsGrey;

    public bool IsStraight(float scale) => SkewX == 0 && SkewY == 0 && MathF.Abs(ScaleX - scale) < 0.0005f * scale;
}
