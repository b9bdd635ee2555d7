namespace Vorn.Tiel.Platform.Look;

using System;
using System.Linq;

/// <summary>How figures of one kind hold themselves in their clips, read from the kind's motion file.</summary>
internal sealed class Poses
{
    /// <summary>The values of a pose in the order of its members.</summary>
    private static readonly string[] Values =
    [
        "Lift",
        "Squash",
        "Lean",
        "Size",
        "Slide",
        "Head",
        "Arms",
        "Tool",
        "Back",
        "Wave",
        "Tint",
        "Blink",
        "Glance",
        "Speak",
    ];

    private const float DrawnPerSecond = 20;

    private static readonly Poses Units = new("unit");
    private static readonly Poses Towers = new("tower");
    private static readonly Poses Mobs = new("mob");

    private readonly ClipSet clips;
    private readonly int[] channels;

    private Poses(string file)
    {
        clips = ClipSet.Load(file);
        channels = [.. Values.Select(clips.IndexOf)];
    }

    public static Poses Of(int id) =>
        id switch
        {
            < 10_000 => Mobs,
            >= 20_000 and < 30_000 => Towers,
            _ => Units,
        };

    public Pose At(string clip, float time) => At(clips.Find(clip) ?? clips.Default, time);

    /// <summary>How many pictures a drawn animation of a clip has.</summary>
    public int CountOf(string clip) => CountOf(clips.Find(clip) ?? clips.Default);

    public Pose Drawn(string clip, float time, float seconds)
    {
        var found = clips.Find(clip) ?? clips.Default;
        return Drawn(found, time, Math.Max(1, (int)(seconds * DrawnPerSecond)), At(found, time));
    }

    public Pose Drawn(Animator animator)
    {
        var smooth = Of(animator);
        if (animator.Playing is not { } clip || clips.Find(clip.Hash) != clip)
            return smooth;

        return Drawn(clip, animator.Progress, CountOf(clip), smooth);
    }

    private static int CountOf(Clip clip) => Math.Max(1, (int)(clip.Seconds * DrawnPerSecond));

    private Pose Drawn(Clip clip, float time, int count, in Pose smooth) =>
        At(clip, MathF.Floor(time * count) / count) with
        {
            Lift = smooth.Lift,
            Size = smooth.Size,
            Slide = smooth.Slide,
            Tint = smooth.Tint,
        };

    private Pose At(Clip found, float time)
    {
        var moment = found.IsLoop ? time - MathF.Floor(time) : Math.Clamp(time, 0, 1);
        Span<float> pose = stackalloc float[Values.Length];
        for (var i = 0; i < pose.Length; i++)
            pose[i] = channels[i] < 0 ? AtRest(i) : clips.ValueAt(found, channels[i], moment);
        return Make(pose);
    }

    public static Pose Of(Animator animator)
    {
        Span<float> pose = stackalloc float[Values.Length];
        for (var i = 0; i < pose.Length; i++)
            pose[i] = animator.Read(Values[i], AtRest(i));
        return Make(pose);
    }

    private static float AtRest(int value) => Values[value] is "Squash" or "Size" ? 1 : 0;

    private static Pose Make(ReadOnlySpan<float> v) =>
        new(v[0], v[1], v[2], v[3], v[4], v[5], v[6], v[7], v[8], v[9], v[10], v[11], v[12], v[13]);
}
