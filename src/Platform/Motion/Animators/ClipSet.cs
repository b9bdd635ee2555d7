namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using System.Linq;

/// <summary>All clips that one kind of animator knows: a unit's, a window's. Many animators share one set.</summary>
public sealed class ClipSet
{
    private static readonly ConcurrentDictionary<string, ClipSet> Loaded = new();

    private readonly Dictionary<int, Clip> clips = [];
    private readonly Dictionary<Clip, Func<float, float>?[]> courses = [];
    private readonly Dictionary<string, int> channels = [];

    /// <param name="rest">Values of channels that a clip says nothing about, where they aren't 0 or as found.</param>
    public ClipSet(IReadOnlyList<Clip> clips, IReadOnlyDictionary<string, float>? rest = null)
    {
        Default = clips[0];
        foreach (var channel in clips.SelectMany(static c => c.Tracks).Select(static t => t.Channel).Concat(rest?.Keys ?? []).Distinct())
            channels.Add(channel, channels.Count);

        Channels = [.. channels.Keys];
        Rest = [.. Channels.Select(c => rest is not null && rest.TryGetValue(c, out var value) ? value : (float?)null)];
        foreach (var clip in clips)
        {
            this.clips.Add(clip.Hash, clip);
            var course = courses[clip] = new Func<float, float>?[Channels.Count];
            foreach (var track in clip.Tracks)
                course[channels[track.Channel]] = track.At;
        }

        foreach (var clip in clips)
        foreach (var other in clip.Exits.Select(static e => e.To).Append(clip.Next))
            if (other.Length > 0 && Find(other) is null)
                throw new ArgumentException($"clip \"{clip.Name}\" leads to \"{other}\", which is missing");
    }

    /// <summary>The first clip: animators begin with it.</summary>
    public Clip Default { get; }

    public IReadOnlyList<string> Channels { get; }

    internal IReadOnlyList<float?> Rest { get; }

    /// <summary>The set that lies in the game's motion folder under this name. It is read once.</summary>
    public static ClipSet Load(string name) =>
        Loaded.GetOrAdd(name, static n => ClipFile.Read(Path.Combine(AppContext.BaseDirectory, "content", "motion", n + ".motion")));

    public Clip? Find(string name) => Find(Animator.Hash(name));

    public Clip? Find(int hash) => clips.GetValueOrDefault(hash);

    /// <summary>What a clip makes of a channel at a part of its length.</summary>
    internal float ValueAt(Clip clip, int channel, float time) => CoursesOf(clip)[channel]?.Invoke(time) ?? Rest[channel] ?? 0;

    internal int IndexOf(string channel) => channels.GetValueOrDefault(channel, -1);

    /// <summary>The clip's courses by the number of their channels; none where it has nothing to say.</summary>
    internal ReadOnlySpan<Func<float, float>?> CoursesOf(Clip clip) => courses.GetValueOrDefault(clip);
}
