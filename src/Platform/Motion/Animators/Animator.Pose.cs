namespace Vorn.Tiel.Platform;

/// <content>The values of the channels, and what they move.</content>
public sealed partial class Animator
{
    private float[] pose = [];
    private float[] poseBefore = [];
    private AnimatedValue?[]? channels;
    private float blended;
    private bool isStill;

    /// <summary>What plays now.</summary>
    public Clip? Playing => clip;

    /// <summary>How much of it is over, 0 to 1; a loop begins anew.</summary>
    public float Progress => (float)(clip is { IsLoop: true } ? time % 1 : time);

    /// <summary>The value of a channel without path, for those who draw the object.</summary>
    public float Read(string channel, float otherwise = 0) =>
        set?.IndexOf(channel) is { } i and >= 0 && i < pose.Length ? pose[i] : otherwise;

    /// <summary>Remembers the pose for the next clip to take over from.</summary>
    private void KeepPose()
    {
        isStill = false;
        if (set != null && pose.Length != set.Channels.Count)
            (pose, poseBefore) = (new float[set.Channels.Count], new float[set.Channels.Count]);
        pose.CopyTo(poseBefore, 0);
    }

    private void ShowPose()
    {
        if (set is null || clip is null || isStill)
            return;

        if (channels is null && Object is { IsActive: true })
            Bind(set);
        var isBlending = blended < clip.Blend;
        isStill = !clip.IsLoop && time >= 1 && !isBlending;
        var moment = (float)(clip.IsLoop ? time % 1 : time);
        var share = isBlending ? Ease.OutQuad.At(blended / clip.Blend) : 1;
        var courses = set.CoursesOf(clip);
        for (var i = 0; i < pose.Length; i++)
        {
            var value = (courses.IsEmpty ? null : courses[i])?.Invoke(moment) ?? RestOf(i);
            pose[i] = poseBefore[i] + (value - poseBefore[i]) * share;
            channels?[i]?.Write(pose[i]);
        }
    }

    private void RestorePose()
    {
        isStill = false;
        for (var i = 0; i < pose.Length; i++)
        {
            pose[i] = RestOf(i);
            channels?[i]?.Write(pose[i]);
        }
    }

    private float RestOf(int channel) => set!.Rest[channel] ?? channels?[channel]?.AtRest ?? 0;

    private void Bind(ClipSet clips)
    {
        channels = new AnimatedValue?[clips.Channels.Count];
        for (var i = 0; i < channels.Length; i++)
            channels[i] = AnimatedValue.Find(Transform, clips.Channels[i]);
    }
}
