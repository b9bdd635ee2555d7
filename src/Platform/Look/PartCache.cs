namespace Vorn.Tiel.Platform.Look;

using System;
using System.Threading;
using SkiaSharp;

/// <summary>
/// Keeps the pictures of standing parts: each is drawn once for its size, state and pixel scale, and then costs one copy.
/// What hasn't been shown for a while is dropped.
/// </summary>
public static class PartCache
{
    private const long Room = 64 << 20;
    private const int MostSizes = 4000;
    private const int UsesWhileGrowing = 6;
    private static readonly Lock Door = new();
    private static readonly Kept<(PartKey, float), Picture> Known = new(Room);
    private static readonly Kept<(PartKey, float), Uses> Sizes = new(MostSizes);
    private static readonly Kept<(PartKey, Turn), Uses> Turns = new(MostSizes);
    private static readonly Kept<(PartKey, Turn), Picture> Turned = new(Room / 2);

    [ThreadStatic]
    private static float pixelScale;

    /// <summary>
    /// Pixels per logical unit on what this thread draws to. Pictures are made at this scale, and stay sharp and unchanged
    /// while they grow, shrink or turn for a moment.
    /// </summary>
    public static float PixelScale
    {
        get => pixelScale > 0 ? pixelScale : 1;
        set => pixelScale = value;
    }

    /// <summary>Whether this thread draws through a graphics driver, which turns and stretches pictures as fast as it copies them.</summary>
    [field: ThreadStatic]
    public static bool HasDriver { get; internal set; }

    public static void Draw(SKCanvas surface, in PartKey part, float x, float y, SKColor multiply, bool isGrey, bool isMoving = false)
    {
        float scale = ScaleFor(surface);
        if (scale <= 0 || multiply.Alpha == 0)
            return;

        lock (Door)
        {
            if (part.IsStretching && !IsSteady(part, scale))
            {
                var least = part.Least;
                float wider = MathF.Round((part.Width - least.Width) * scale);
                float higher = MathF.Round((part.Height - least.Height) * scale);
                Find(least, scale).Draw(surface, x, y, scale, multiply, isGrey, isMoving, wider, higher);
            }
            else
            {
                var picture = Find(part, scale);
                if (!isMoving && !HasDriver && Turn.Of(surface.TotalMatrix) is var turn && !turn.Is(scale) && IsSteady(part, turn))
                    FindTurned(part, turn, picture, scale).DrawTurned(surface, x, y, multiply, isGrey);
                else
                    picture.Draw(surface, x, y, scale, multiply, isGrey, isMoving);
            }
        }
    }

    /// <summary>Whether a part stands in this position, not only passes it: then a picture of its own is copied many times as fast.</summary>
    private static bool IsSteady(in PartKey part, in Turn turn)
    {
        if (!Turns.TryGet((part, turn), out var uses))
            Turns.Add((part, turn), uses = new Uses(), 1);
        return ++uses.Count > UsesWhileGrowing;
    }

    private static Picture FindTurned(in PartKey part, in Turn turn, Picture straight, float scale)
    {
        if (Turned.TryGet((part, turn), out var picture))
            return picture;

        picture = straight.Turned(turn.Matrix, scale);
        Turned.Add((part, turn), picture, picture.Size);
        return picture;
    }

    /// <summary>
    /// Whether a part keeps its size. While it grows or fills, one picture is stretched for all sizes; once it rests, a picture
    /// of its own is copied faster.
    /// </summary>
    private static bool IsSteady(in PartKey part, float scale)
    {
        if (!Sizes.TryGet((part, scale), out var uses))
            Sizes.Add((part, scale), uses = new Uses(), 1);
        return ++uses.Count > UsesWhileGrowing;
    }

    /// <summary>
    /// The scale at which to make a picture for this surface: that of the window as long as it is shown at about its size,
    /// else the next half or double of it; 0 if it is too small to be seen.
    /// </summary>
    /// <param name="isExact">Whether it will be part of another picture.</param>
    internal static float ScaleFor(SKCanvas surface, bool isExact = false)
    {
        var view = surface.TotalMatrix;
        float scale = MathF.Sqrt(view.ScaleX * view.ScaleX + view.SkewY * view.SkewY);
        if (scale < 0.001f || isExact)
            return scale < 0.001f ? 0 : scale;

        float ratio = scale / PixelScale;
        return ratio is > 0.7f and < 1.42f ? PixelScale : PixelScale * MathF.Pow(2, MathF.Round(MathF.Log2(ratio)));
    }

    private static Picture Find(in PartKey part, float scale)
    {
        if (Known.TryGet((part, scale), out var picture))
            return picture;

        picture = Picture.Make(part, scale);
        Known.Add((part, scale), picture, picture.Size);
        return picture;
    }

    /// <summary>How a surface turns and stretches what is drawn, wherever it lies.</summary>
    private readonly record struct Turn(float ScaleX, float SkewX, float SkewY, float ScaleY)
    {
        public SKMatrix Matrix => new(ScaleX, SkewX, 0, SkewY, ScaleY, 0, 0, 0, 1);

        /// <summary>Whether pictures of this scale can be copied as they are.</summary>
        public bool Is(float scale) => SkewX == 0 && SkewY == 0 && MathF.Abs(ScaleX - scale) < 0.0005f * scale;

        public static Turn Of(in SKMatrix view) => new(view.ScaleX, view.SkewX, view.SkewY, view.ScaleY);
    }

    private sealed class Uses
    {
        public int Count;
    }
}
