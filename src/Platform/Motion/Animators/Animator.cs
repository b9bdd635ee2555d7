namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using R3;
using Vorn.Tiel.Platform.Layouts;

/// <summary>
/// Plays the clips of a set, one at a time, and moves what their channels name. It says when and how far; what has no path
/// is read by whoever draws the object. Switched off with its object, it begins anew.
/// </summary>
[JoinsParts]
public sealed partial class Animator : Component, IAnimationStep
{
    private List<int> triggers = [];
    private List<int> pulled = [];
    private readonly Dictionary<int, float> parameters = [];
    private readonly Subject<Clip> entered = new();
    private readonly Subject<Clip> left = new();
    private readonly Subject<ClipEvent> reached = new();
    private ClipSet? set;
    private Clip? clip;
    private double time;
    private double told;
    private bool isNew;

    /// <summary>The clips it plays, by the name of their file.</summary>
    public string Motion
    {
        get;
        set
        {
            field = value;
            Use(ClipSet.Load(value));
        }
    } = "";

    /// <summary>Multiplies the speed of every clip; 0 stands still.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Whether it keeps its speed when the game runs slower or stands still.</summary>
    public bool InRealTime { get; set; }

    /// <summary>What plays now; nothing before the object was active.</summary>
    public AnimatorState Current => new(clip, (float)time);

    /// <summary>Each clip as it begins.</summary>
    public Observable<Clip> OnStateEnter => entered;

    /// <summary>Each clip as another one takes its place.</summary>
    public Observable<Clip> OnStateExit => left;

    /// <summary>What clips tell at their moments, once a pass.</summary>
    public Observable<ClipEvent> OnEvent => reached;

    /// <summary>The number by which triggers and parameters are known; the same in every run, never 0.</summary>
    public static int Hash(string name)
    {
        var hash = 2166136261;
        foreach (var letter in name)
            hash = (hash ^ letter) * 16777619;
        return hash == 0 ? 1 : (int)hash;
    }

    /// <summary>Gives it clips that were made in code.</summary>
    public void Use(ClipSet clips)
    {
        RestorePose();
        (set, clip, channels) = (clips, null, null);
        if (Object is { IsActive: true } && Enabled)
            Enter(clips.Default, 0);
    }

    /// <summary>
    /// Plays the clip of that name from its beginning, before this frame is drawn; also when it plays already. Without such a
    /// clip "Idle" takes its place, and without that nothing happens.
    /// </summary>
    public void SetTrigger(int name) => triggers.Add(name);

    public void SetTrigger(string name) => SetTrigger(Hash(name));

    /// <summary>Takes back a trigger that hasn't taken effect yet.</summary>
    public void ResetTrigger(int name)
    {
        while (triggers.Remove(name)) { }
    }

    public void SetBool(int name, bool value) => parameters[name] = value ? 1 : 0;

    public bool GetBool(int name) => GetFloat(name) != 0;

    public void SetInt(int name, int value) => parameters[name] = value;

    public int GetInt(int name) => (int)GetFloat(name);

    public void SetFloat(int name, float value) => parameters[name] = value;

    public float GetFloat(int name) => parameters.GetValueOrDefault(name);

    /// <summary>Plays a clip at once, from a part of its length. One that isn't there is over as soon as it begins.</summary>
    /// <param name="layer">There is only one layer; callers that know of several may say any.</param>
    public void Play(string state, int layer = -1, float normalisedTime = 0) =>
        Enter(set?.Find(state) ?? new Clip(state, 0), normalisedTime);

    /// <summary>Goes back to the first clip and pose, as if it had just been made.</summary>
    public void Rebind()
    {
        triggers.Clear();
        parameters.Clear();
        clip = null;
        RestorePose();
        if (IsActiveAndEnabled && set != null)
            Enter(set.Default, 0);
    }

    void IAnimationStep.OnAnimate()
    {
        if (clip is null)
            return;

        if (!isNew)
            Advance(clip);
        Pull();
        if (clip != null && Follow(clip) is var other && other != clip)
            Enter(other, 0);
        if (clip != null)
            Tell(clip);
        isNew = false;
        ShowPose();
    }

    protected override void OnEnable()
    {
        if (clip is null && set != null)
            Enter(set.Default, 0);
        Pull();
        ShowPose();
    }

    protected override void OnDisable()
    {
        if (!Object.IsActive)
            Rebind();
    }

    protected override void OnDestroy()
    {
        entered.OnCompleted();
        left.OnCompleted();
        reached.OnCompleted();
    }

    /// <summary>A clip that has reached its end shows it for one frame, so that those who wait for it can see it.</summary>
    private void Advance(Clip playing)
    {
        if (!playing.IsLoop && time >= 1)
        {
            if (playing.Next.Length > 0)
                Enter(Follow(set!.Find(playing.Next)!), 0);
            return;
        }

        var delta = (InRealTime ? Stage.Time.UnscaledDelta : Stage.Time.Delta) * Speed;
        blended += delta;
        if (playing.SpeedHash != 0)
            delta *= GetFloat(playing.SpeedHash);
        time += playing.Seconds > 0 ? delta / playing.Seconds : 1;
        if (!playing.IsLoop)
            time = Math.Min(time, 1);
        Tell(playing);
    }

    /// <summary>Several triggers of one frame take effect in their order, so that each clip is entered and left.</summary>
    private void Pull()
    {
        if (triggers.Count == 0)
            return;

        (triggers, pulled) = (pulled, triggers);
        foreach (var name in pulled)
            if ((set?.Find(name) ?? set?.Find("Idle")) is { } next && !IsToWait(next))
                Enter(Follow(next), 0);
        pulled.Clear();
    }

    private bool IsToWait(Clip next) => clip is { IsWhole: true } && time < 1 && next.Name == clip.Next;

    /// <summary>Where the open ways lead from a clip, or the clip itself.</summary>
    private Clip Follow(Clip from)
    {
        for (var i = 0; i < from.Exits.Count; i++)
            if (GetFloat(from.Exits[i].ParameterHash) == from.Exits[i].Value)
                return set!.Find(from.Exits[i].To)!;

        return from;
    }

    private void Enter(Clip next, double start)
    {
        var before = clip;
        KeepPose();
        (clip, time, isNew) = (next, start, true);
        told = start - 1e-6;
        blended = before is null ? next.Blend : 0;
        ShowPose();
        if (before != null)
            left.OnNext(before);
        if (clip == next)
            entered.OnNext(next);
    }

    private void Tell(Clip playing)
    {
        if (playing.Events.Count == 0 || told >= time)
            return;

        (var from, told) = (told, time);
        for (var pass = Math.Max(0, (int)from); pass <= (playing.IsLoop ? (int)time : 0); pass++)
        for (var i = 0; i < playing.Events.Count; i++)
            if (pass + playing.Events[i].Time is var moment && moment > from && moment <= time && clip == playing)
                reached.OnNext(playing.Events[i]);
    }
}
