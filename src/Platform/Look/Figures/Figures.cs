namespace Vorn.Tiel.Platform.Look;

using System;
using System.Collections.Generic;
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
/// for a while. A figure stands on a point; its unit is half a cell, so most are about two units high.
/// </summary>
public static class Figures
{
    internal const float UsualYaw = 0.2f;
    private const long Room = 160 << 20;
    private const float YawStep = 0.2f;
    private const float FrostSteps = 8;
    private static readonly Lock Door = new();
    private static readonly Kept<Key, Picture> Known = new(Room);

    public static int GradeOf(int id) => Looks.Find(id).Grade;

    public static int RoleOf(int id) => Looks.Find(id).Role;

    /// <summary>Draws a figure standing on (x, foot).</summary>
    /// <param name="unit">Half a cell in logical units.</param>
    /// <param name="time">How far the clip is, 0 to 1.</param>
    /// <param name="yaw">0 looks at the viewer, positive to the right.</param>
    /// <param name="cut">Width of the white border.</param>
    /// <param name="frost">How frozen it is, 0 to 1.</param>
    /// <param name="hasSign">Off where the figure only shows a feeling.</param>
    public static void Figure(
        this Pen pen,
        int id,
        float x,
        float foot,
        float unit,
        string clip = "Idle",
        float time = 0,
        float yaw = UsualYaw,
        float cut = 0,
        float frost = 0,
        bool hasSign = true
    ) => pen.Figure(id, x, foot, unit, clip, time, Poses.Of(id).At(clip, time), yaw, cut, frost, hasSign);

    /// <summary>Draws a figure as its animator moves it.</summary>
    public static void Figure(
        this Pen pen,
        int id,
        float x,
        float foot,
        float unit,
        Animator animator,
        float yaw = UsualYaw,
        float cut = 0,
        float frost = 0
    )
    {
        var playing = animator.Current;
        pen.Figure(id, x, foot, unit, playing.Clip?.Name ?? "", playing.NormalisedTime, Poses.Of(animator), yaw, cut, frost, true);
    }

    private static void Figure(
        this Pen pen,
        int id,
        float x,
        float foot,
        float unit,
        string clip,
        float time,
        Pose pose,
        float yaw,
        float cut,
        float frost,
        bool hasSign
    )
    {
        var surface = pen.Surface;
        float scale = PartCache.ScaleFor(surface, pen.IsMaking);
        if (scale <= 0 || unit <= 0)
            return;

        var key = Key.Of(id, clip, time, yaw, unit, cut, frost, hasSign, scale);
        var whole = pose.Whole;
        surface.Save();
        surface.Translate(x, foot);
        if (!whole.IsIdentity)
            surface.Concat(new SKMatrix(whole.M11, -whole.M21, whole.M31 * unit, -whole.M12, whole.M22, -whole.M32 * unit, 0, 0, 1));

        lock (Door)
            Find(key).Draw(surface, 0, 0, scale, pen.Multiply, pen.IsGrey, !whole.IsIdentity);
        surface.Restore();
    }

    /// <summary>Where a point of the figure is, from the point it stands on, in its units; y points up.</summary>
    public static Vector2 Point(int id, FigurePoint point, string clip = "Idle", float time = 0, float yaw = UsualYaw)
    {
        var body = Looks.Body(id);
        var pose = Poses.Of(id).At(clip, time);
        var (joint, at) = point switch
        {
            FigurePoint.Head => body.Head,
            FigurePoint.Hit => body.Hit,
            FigurePoint.Shoot => body.Muzzle,
            _ => body.Centre,
        };
        if (joint != null)
            at = Vector2.Transform(at, new View(pose, yaw).Place(joint));
        return Vector2.Transform(at, pose.Whole);
    }

    /// <summary>Makes the pictures of many clips at once, on all cores, before a battle or a page shows them.</summary>
    public static Task Prepare(IEnumerable<FigureClip> clips, CancellationToken cancellation = default)
    {
        float scale = PartCache.PixelScale;
        var wanted = new HashSet<Key>();
        foreach (var clip in clips)
        {
            var poses = Poses.Of(clip.Id);
            for (int frame = 0; frame < poses.Frames(clip.Clip); frame++)
                wanted.Add(Key.Of(clip.Id, clip.Clip, poses.TimeOf(clip.Clip, frame), clip.Yaw, clip.Unit, clip.Cut, 0, true, scale));
        }

        lock (Door)
            wanted.RemoveWhere(static k => Known.TryGet(k, out _));
        return Task.Run(
            () =>
                Parallel.ForEach(
                    wanted,
                    new ParallelOptions { CancellationToken = cancellation },
                    static key =>
                    {
                        var picture = key.Make();
                        lock (Door)
                            Keep(key, picture);
                    }
                ),
            cancellation
        );
    }

    private static Picture Find(Key key)
    {
        if (Known.TryGet(key, out var picture))
            return picture;

        picture = key.Make();
        Keep(key, picture);
        return picture;
    }

    private static void Keep(Key key, Picture picture)
    {
        if (Known.TryGet(key, out _))
            picture.Dispose();
        else
            Known.Add(key, picture, picture.Size);
    }

    /// <summary>All that decides how a figure's picture looks, in whole steps so that few are needed.</summary>
    private readonly record struct Key(int Id, string Clip, int Frame, int Yaw, int Unit, float Line, float Cut, int Frost, bool HasSign)
    {
        public static Key Of(int id, string clip, float time, float yaw, float unit, float cut, float frost, bool hasSign, float scale) =>
            new(
                id,
                clip,
                Poses.Of(id).FrameAt(clip, time),
                (int)MathF.Round(yaw / YawStep),
                Math.Max(1, (int)MathF.Round(unit * scale)),
                Math.Clamp(unit * 0.036f, 3.4f, 10) * scale,
                cut * scale,
                (int)MathF.Round(frost * FrostSteps),
                hasSign
            );

        public Picture Make()
        {
            var poses = Poses.Of(Id);
            var pose = poses.At(Clip, poses.TimeOf(Clip, Frame));
            return FigureRaster.Draw(Looks.Body(Id).Layers(pose, Yaw * YawStep, Frost / FrostSteps, HasSign), Unit, Line, Cut);
        }
    }
}
