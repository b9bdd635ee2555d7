namespace Vorn.Tiel.Platform.Look;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using SkiaSharp;

/// <summary>A point of a figure that others aim at or start from.</summary>
public enum FigurePoint
{
    /// <summary>Above the head: bars and bubbles.</summary>
    Head,

    /// <summary>The middle.</summary>
    Body,

    /// <summary>Where shots arrive.</summary>
    Hit,

    /// <summary>Where its own shots leave: the tip of what it carries, or the sign on its belly.</summary>
    Shoot,
}

/// <summary>A clip that will be shown soon, at a size in logical units.</summary>
public readonly record struct FigureClip(int Id, float Unit, string Clip = "Idle", float Yaw = Figures.UsualYaw, float Cut = 0);

/// <summary>
/// The characters: cards, mobs and towers. Each picture is made once for its size and pose, and dropped when it isn't shown
/// for a while. A figure stands on a point; its unit is half a cell, so most are about one and a half units high.
/// <para>
/// A graphics driver turns and stretches the body as a whole, so that pictures differ by their limbs only. Without one, copying is fifty times
/// as fast as turning and six times as fast as stretching: there each moment of a clip is a picture of its own, and only what grows is
/// stretched. Small figures are many, and have pictures for that, too.
/// </para>
/// </summary>
public static class Figures
{
    internal const float UsualYaw = 0.2f;

    /// <summary>Bytes at one pixel per logical unit and more: three large figures that move. Half as large a window has half of it.</summary>
    private const long Room = 128 << 20;
    private static readonly Lock Door = new();
    private static readonly Kept<FigureKey, Picture> Known = new(Room);

    // figures whose next picture is being made, and the last one that each has shown
    private const int MostShown = 500;
    private static readonly HashSet<FigureKey> Coming = [];
    private static readonly Kept<FigureKey, FigureKey> Shown = new(MostShown);

    /// <summary>
    /// Whether pictures are made while frames go on, and before they are needed: figures hold their pose for a frame or two until the next
    /// one is there. Off where every run has to go the same way, and where nobody looks.
    /// </summary>
    public static bool InBackground { get; set; }

    public static int GradeOf(int id) => Looks.Find(id).Grade;

    public static int RoleOf(int id) => Looks.Find(id).Role;

    /// <summary>From the ground to its highest tip, in its units.</summary>
    public static float HeightOf(int id) => Looks.Body(id).Height;

    /// <summary>Draws a figure standing on (x, foot).</summary>
    /// <param name="unit">Half a cell in logical units.</param>
    /// <param name="pose">At rest if there is none.</param>
    /// <param name="yaw">0 looks at the viewer, positive to the right; in radians.</param>
    /// <param name="cut">Width of the white border.</param>
    /// <param name="frost">How frozen it is, 0 to 1.</param>
    /// <param name="hasSign">Off where the figure only shows a feeling.</param>
    /// <param name="glow">The colour that the pose's tint brings; white if there is none.</param>
    public static void Figure(
        this Pen pen,
        int id,
        float x,
        float foot,
        float unit,
        Pose? pose = null,
        float yaw = UsualYaw,
        float cut = 0,
        float frost = 0,
        bool hasSign = true,
        SKColor? glow = null
    )
    {
        var surface = pen.Surface;
        var scale = PartCache.ScaleFor(surface, pen.IsMaking);
        var held = pose ?? Pose.Rest;
        if (scale <= 0 || unit <= 0 || held.Size <= 0 || held.Squash <= 0)
            return;

        var light = (glow ?? SKColors.White).Faded(held.Tint);
        var isCopied = !PartCache.HasDriver && surface.TotalMatrix is { SkewX: 0, SkewY: 0 };
        if (isCopied && unit * scale < FigureKey.SmallestLarge)
        {
            var small = FigureKey.Of(id, held, yaw, unit * held.Size, cut, frost, hasSign, scale).With(held);
            Draw(pen, small, x + held.Slide * unit, foot - held.Lift * unit, scale, false, light);
            return;
        }

        var key = FigureKey.Of(id, held, yaw, unit, cut, frost, hasSign, scale);
        if (isCopied)
            (key, held) = (key.With(held), held with { Squash = 1, Lean = 0 });
        var whole = held.Whole;
        surface.Save();
        surface.Translate(x, foot);
        if (!whole.IsIdentity)
            surface.Concat(new SKMatrix(whole.M11, -whole.M21, whole.M31 * unit, -whole.M12, whole.M22, -whole.M32 * unit, 0, 0, 1));
        Draw(pen, key, 0, 0, scale, !isCopied && !whole.IsIdentity, light);
        surface.Restore();
    }

    /// <summary>Where a point of the figure is, from the point it stands on, in its units; y points up.</summary>
    public static Vector2 Point(int id, FigurePoint point, Pose? pose = null, float yaw = UsualYaw)
    {
        var body = Looks.Body(id);
        var held = pose ?? Pose.Rest;
        var (joint, at) = point switch
        {
            FigurePoint.Head => body.Head,
            FigurePoint.Hit => body.Hit,
            FigurePoint.Shoot => body.Muzzle,
            _ => body.Centre,
        };
        if (joint != null)
            at = Vector2.Transform(at, new View(held, yaw).Place(joint));
        return Vector2.Transform(at, held.Whole);
    }

    /// <summary>Makes the pictures of many clips at once before a battle shows them. See <see cref="Pose.Drawn(int, Animator)"/>.</summary>
    public static Task Prepare(IEnumerable<FigureClip> clips)
    {
        PictureMaker.TakeIn();
        var scale = PartCache.PixelScale;
        var wanted = new HashSet<FigureKey>();
        foreach (var clip in clips)
        {
            var count = Poses.Of(clip.Id).CountOf(clip.Clip);
            for (var i = 0; i < count; i++)
            {
                var pose = Pose.At(clip.Id, clip.Clip, (float)i / count);
                var key = FigureKey.Of(clip.Id, pose, clip.Yaw, clip.Unit, clip.Cut, 0, true, scale);
                wanted.Add(PartCache.HasDriver ? key : key.With(pose));
            }
        }

        lock (Door)
            wanted.RemoveWhere(static k => Known.TryGet(k, out _));
        return Task.WhenAll(wanted.Select(Add));
    }

    /// <summary>To be called before each picture of the window.</summary>
    internal static void BeginFrame(float pixelScale)
    {
        lock (Door)
        {
            Known.Room = (long)(Room * MathF.Min(pixelScale, 1));
            Known.Frame++;
        }
    }

    /// <summary>Whether this thread only looks ahead. Then a picture that is missing is noted.</summary>
    private static bool IsForLater(in FigureKey key)
    {
        if (PartCache.MissingFigures is not { } missing)
            return false;

        lock (Door)
            if (!Known.TryGet(key, out _))
                missing.Add(key);
        return true;
    }

    /// <summary>Makes a picture beside the frames.</summary>
    internal static Task Add(FigureKey key) =>
        PictureMaker.Run(() =>
        {
            var picture = key.Make();
            return () =>
            {
                lock (Door)
                {
                    Coming.Remove(key);
                    if (Known.TryGet(key, out _))
                        picture.Dispose();
                    else
                        Known.Add(key, picture, picture.Size);
                }
            };
        });

    private static void Draw(Pen pen, in FigureKey key, float x, float y, float scale, bool isMoving, SKColor light)
    {
        if (pen.IsMaking)
        {
            using var part = key.Make(); // of a picture that is kept itself
            part.Draw(pen.Surface, x, y, scale, pen.Multiply, pen.IsGrey, isMoving, glow: light);
        }
        else if (!IsForLater(key))
        {
            lock (Door)
                Find(key).Draw(pen.Surface, x, y, scale, pen.Multiply, pen.IsGrey, isMoving, glow: light);
        }
    }

    private static Picture Find(in FigureKey key)
    {
        if (!InBackground)
            return Make(key);

        if (!Known.TryGet(key, out var picture))
        {
            if (Shown.TryGet(key.Still, out var before) && Known.TryGet(before, out var last))
            {
                if (Coming.Add(key))
                    Add(key);
                return last;
            }

            picture = Make(key);
        }

        Shown.Add(key.Still, key, 1);
        return picture;
    }

    private static Picture Make(in FigureKey key)
    {
        if (Known.TryGet(key, out var picture))
            return picture;

        picture = PartCache.MakeNow(key, static made => made.Make());
        Known.Add(key, picture, picture.Size);
        return picture;
    }
}
