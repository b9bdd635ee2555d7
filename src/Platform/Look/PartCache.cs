namespace Vorn.Tiel.Platform.Look;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using SkiaSharp;

/// <summary>
/// Keeps the pictures of standing parts: each is drawn once for its size, state and pixel scale, and then costs one copy.
/// What hasn't been shown for a while is dropped.
/// </summary>
public static class PartCache
{
    /// <summary>Bytes at one pixel per logical unit; larger windows have more. A box that opens over the shop shows half of it at once.</summary>
    private const long Room = 100 << 20;
    private const int MostSizes = 4000;

    /// <summary>A second: bars that fill slowly stand still for a few frames at a time.</summary>
    private const int UsesWhileGrowing = 60;
    private const int UsesWhileTurning = 6;

    /// <summary>In bytes: a quarter of a small window. To paint or to turn more takes longer than a frame has.</summary>
    private const long MostMadeAtOnce = 512 << 10;
    private static readonly Lock Door = new();
    private static readonly Kept<(PartKey, float), Picture> Known = new(Room);
    private static readonly Kept<(PartKey, float), Uses> Sizes = new(MostSizes);
    private static readonly Kept<(PartKey, Finish), Uses> Finishes = new(MostSizes);
    private static readonly Kept<(PartKey, Finish), Picture> Finished = new(Room / 2);
    private static readonly HashSet<(PartKey, float)> BeingMade = [];
    private static readonly HashSet<(PartKey, Finish)> BeingFinished = [];

    [ThreadStatic]
    private static float pixelScale;

    /// <summary>What this thread would draw and has no picture of, while it only looks ahead.</summary>
    [ThreadStatic]
    private static Missing? missing;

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

    /// <summary>How long this thread has made pictures that it had to show at once, in processor time.</summary>
    [field: ThreadStatic]
    public static TimeSpan MakingTime { get; private set; }

    /// <summary>To be called before each picture of the window.</summary>
    internal static void BeginFrame(float pixelScale)
    {
        PixelScale = pixelScale;
        PictureMaker.TakeIn();
        Figures.BeginFrame(pixelScale);
        lock (Door)
            Finished.Frame = ++Known.Frame;
    }

    /// <summary>Whether this thread draws nothing, and only finds out which parts it will need.</summary>
    internal static bool IsLookingAhead => missing != null;

    /// <summary>Figures among them.</summary>
    internal static HashSet<FigureKey>? MissingFigures => missing?.Figures;

    /// <summary>Makes all pictures beside this thread with which something will be drawn, so that its first frame doesn't wait for them.</summary>
    /// <returns>How many were missing.</returns>
    internal static async Task<int> Prepare(Action draw)
    {
        PictureMaker.TakeIn();
        var wanted = missing = new Missing([], []);
        try
        {
            draw();
        }
        finally
        {
            missing = null;
        }

        var shown = PixelScale;
        await Task.WhenAll([.. wanted.Figures.Select(Figures.Add), .. wanted.Parts.Select(made => Add(made.Part, made.Scale, shown))])
            .ConfigureAwait(false);
        return wanted.Figures.Count + wanted.Parts.Count;
    }

    public static void Draw(SKCanvas surface, in PartKey part, float x, float y, SKColor multiply, bool isGrey, bool isMoving = false)
    {
        if (Workshop.IsHere)
        {
            // a sign in a text that is part of a picture; the kept ones belong to who draws
            new Pen(surface)
            {
                IsMaking = true,
                Multiply = multiply,
                IsGrey = isGrey,
            }.Draw(part, x, y);
            return;
        }

        var scale = ScaleFor(surface);
        if (scale <= 0 || multiply.Alpha == 0)
            return;

        if (missing != null)
        {
            var first = part.IsStretching ? part.Least : part;
            lock (Door)
                if (!Known.TryGet((first, scale), out _))
                    missing.Parts.Add((first, scale));
            return;
        }

        lock (Door)
        {
            if (part.IsStretching && !(IsSteady(part, scale) && IsReady(part, scale)))
            {
                var least = part.Least;
                var wider = MathF.Round((part.Width - least.Width) * scale);
                var higher = MathF.Round((part.Height - least.Height) * scale);
                Find(least, scale).Draw(surface, x, y, scale, multiply, isGrey, isMoving, wider, higher);
            }
            else
            {
                var picture = Find(part, scale);
                var finish = Finish.Of(surface.TotalMatrix, multiply, isGrey);
                if (
                    !isMoving
                    && !HasDriver
                    && !finish.IsPlain(scale)
                    && IsSteady(part, finish)
                    && FindFinished(part, finish, picture, scale) is { } finished
                )
                    finished.DrawFinished(surface, x, y, multiply.Alpha);
                else
                    picture.Draw(surface, x, y, scale, multiply, isGrey, isMoving);
            }
        }
    }

    /// <summary>Whether a part stays turned or dyed like this: then a picture that is finished so is copied many times as fast.</summary>
    private static bool IsSteady(in PartKey part, in Finish finish)
    {
        if (!Finishes.TryGet((part, finish), out var uses))
            Finishes.Add((part, finish), uses = new Uses(), 1);
        return ++uses.Count > UsesWhileTurning;
    }

    /// <returns>None while it is being finished beside the frames, because it is large.</returns>
    private static Picture? FindFinished(in PartKey part, in Finish finish, Picture plain, float scale)
    {
        if (Finished.TryGet((part, finish), out var picture))
            return picture;

        if (Figures.InBackground && plain.Size > MostMadeAtOnce)
        {
            if (BeingFinished.Add((part, finish)))
                FinishLater(part, finish, scale, PixelScale);
            return null;
        }

        picture = MakeNow((plain, finish, scale), static made => made.plain.Finish(made.finish, made.scale));
        Finished.Add((part, finish), picture, Weigh(picture, PixelScale));
        return picture;
    }

    /// <summary>Whether a part that keeps its size has a picture of its own, or may have it made now. A large one is made beside the frames.</summary>
    private static bool IsReady(in PartKey part, float scale)
    {
        if (!Figures.InBackground || part.Width * part.Height * scale * scale * 4 < MostMadeAtOnce || Known.TryGet((part, scale), out _))
            return true;

        if (BeingMade.Add((part, scale)))
            Add(part, scale, PixelScale);
        return false;
    }

    /// <summary>Makes a picture beside the frames.</summary>
    private static Task Add(PartKey part, float scale, float shown) =>
        PictureMaker.Run(() =>
        {
            var picture = Picture.Make(part, scale);
            return () =>
            {
                lock (Door)
                {
                    BeingMade.Remove((part, scale));
                    if (Known.TryGet((part, scale), out _))
                        picture.Dispose();
                    else
                        Known.Add((part, scale), picture, Weigh(picture, shown));
                }
            };
        });

    private static void FinishLater(PartKey part, Finish finish, float scale, float shown) =>
        PictureMaker.Run(() =>
        {
            using var plain = Picture.Make(part, scale); // the one that is shown may be dropped meanwhile
            var picture = plain.Finish(finish, scale);
            return () =>
            {
                lock (Door)
                {
                    BeingFinished.Remove((part, finish));
                    Finished.Add((part, finish), picture, Weigh(picture, shown));
                }
            };
        });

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
        var scale = MathF.Sqrt(view.ScaleX * view.ScaleX + view.SkewY * view.SkewY);
        if (scale < 0.001f || isExact)
            return scale < 0.001f ? 0 : scale;

        var ratio = scale / PixelScale;
        return ratio is > 0.7f and < 1.42f ? PixelScale : PixelScale * MathF.Pow(2, MathF.Round(MathF.Log2(ratio)));
    }

    private static Picture Find(in PartKey part, float scale)
    {
        if (Known.TryGet((part, scale), out var picture))
            return picture;

        picture = MakeNow((part, scale), static made => Picture.Make(made.part, made.scale));
        Known.Add((part, scale), picture, Weigh(picture, PixelScale));
        return picture;
    }

    /// <summary>Makes a picture while a frame waits for it. Parts of which it consists may do the same.</summary>
    internal static Picture MakeNow<T>(T what, Func<T, Picture> make)
    {
        var (begin, before) = (ThreadTime.Now, MakingTime);
        var picture = make(what);
        MakingTime = before + (ThreadTime.Now - begin);
        return picture;
    }

    private static long Weigh(Picture picture, float pixelScale) => (long)(picture.Size / (pixelScale * pixelScale));

    private sealed record Missing(HashSet<FigureKey> Figures, HashSet<(PartKey Part, float Scale)> Parts);

    private sealed class Uses
    {
        public int Count;
    }
}
