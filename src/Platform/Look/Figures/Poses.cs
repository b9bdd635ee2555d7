namespace Vorn.Tiel.Platform.Look;

using System;
using System.Linq;

/// <summary>How figures of one kind hold themselves in their clips, read from the kind's motion file.</summary>
internal sealed class Poses
{
    private const int UsualFrames = 12;

    /// <summary>The values of a pose in the order of its members. The limbs come last: they are drawn, the others only move the picture.</summary>
    private static readonly string[] Values = ["Lift", "Squash", "Lean", "Size", "Slide", "Head", "Arms", "Tool", "Back", "Wave"];
    private static readonly string[] Limbs = Values[5..];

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

    /// <param name="time">Parts of the clip's length; a loop goes on beyond 1.</param>
    public Pose At(string clip, float time)
    {
        var found = Find(clip);
        float moment = found.IsLoop ? time - MathF.Floor(time) : Math.Clamp(time, 0, 1);
        Span<float> pose = stackalloc float[Values.Length];
        for (int i = 0; i < pose.Length; i++)
            pose[i] = channels[i] < 0 ? AtRest(i) : clips.ValueAt(found, channels[i], moment);
        return Make(pose);
    }

    /// <summary>The pose that an animator shows, also while one clip takes over from another.</summary>
    public static Pose Of(Animator animator)
    {
        Span<float> pose = stackalloc float[Values.Length];
        for (int i = 0; i < pose.Length; i++)
            pose[i] = animator.Read(Values[i], AtRest(i));
        return Make(pose);
    }

    /// <summary>
    /// How many pictures of its limbs a clip has. The body as a whole moves smoothly in between, so few are enough.
    /// </summary>
    public int Frames(string clip)
    {
        var found = Find(clip);
        if (!found.Tracks.Any(static t => Limbs.Contains(t.Channel)))
            return 1;

        return clip switch
        {
            "Idle" or "Move" or "Move_02" => 8,
            "Hello" => 16,
            _ => UsualFrames,
        };
    }

    /// <summary>The picture that is nearest to a time. The last one of a loop leads to the first.</summary>
    public int FrameAt(string clip, float time)
    {
        int frames = Frames(clip);
        return Find(clip).IsLoop
            ? (int)MathF.Round((time - MathF.Floor(time)) * frames) % frames
            : (int)MathF.Round(Math.Clamp(time, 0, 1) * (frames - 1));
    }

    public float TimeOf(string clip, int frame)
    {
        int frames = Frames(clip);
        return Find(clip).IsLoop ? (float)frame / frames : (float)frame / Math.Max(1, frames - 1);
    }

    private static float AtRest(int value) => Values[value] is "Squash" or "Size" ? 1 : 0;

    private static Pose Make(ReadOnlySpan<float> v) => new(v[0], v[1], v[2], v[3], v[4], v[5], v[6], v[7], v[8], v[9]);

    private Clip Find(string clip) => clips.Find(clip) ?? clips.Default;
}
