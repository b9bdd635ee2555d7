namespace Vorn.Tiel.Effects;

using System;
using System.Collections.Generic;
using Vorn.Tiel.FX;
using Vorn.Tiel.Platform;

/// <summary>
/// An effect: what lies on its object shows it, this keeps its time. Effects are played over and over; those of the effect system go
/// back to it in between, others lie in the models that they belong to.
/// </summary>
public sealed partial class VFXEntity : Component, IVFXEntity, ILateStep
{
    public enum EState
    {
        Idle = 0,
        Playing = 1,
    }

    private readonly List<IVFXController> controllers = [];
    private readonly List<SoundSFX> sounds = [];
    private float speed = 1;
    private float longest;
    private bool isStopWanted;

    /// <summary>In seconds; of an endless effect, one pass.</summary>
    public float Length { get; init; } = 1;

    public bool IsEndless { get; init; }

    /// <summary>Whether others set its time, with <see cref="TickTime"/>.</summary>
    public bool IsUnderTimeControl { get; init; }

    /// <summary>What is shown only while the effect is switched on.</summary>
    public List<SceneObject> SwitchParts { get; init; } = [];

    /// <summary>How many may play at one time; 0 for any number.</summary>
    public int MostRunning { get; init; } = 30;

    /// <summary>How many one player may hold; 0 for any number.</summary>
    public int MostPerPlayer { get; init; } = 16;

    public EState State { get; private set; }

    /// <summary>Seconds since it began.</summary>
    public float Time { get; private set; }

    /// <summary>The part of its length that is over; endless ones begin anew.</summary>
    public float Share =>
        longest <= 0 ? 1
        : IsEndless && !IsTimeSet ? Time / longest % 1
        : Math.Min(1, Time / longest);

    /// <summary>What it plays on.</summary>
    public SceneObject? Target { get; private set; }

    public FXExtraInfo ExtraInfo { get; private set; }

    public void Play(SceneObject target, float speed, FXExtraInfo extraInfo)
    {
        End();
        (Target, this.speed, ExtraInfo, Time, isStopWanted) = (target, speed, extraInfo, 0, false);
        State = EState.Playing;
        Object.SetActive(true);
        foreach (var controller in controllers)
            if (!Guard(controller, 0, static (c, _, effect) => c.OnPlay(effect)))
                return;
        PlaySound(extraInfo);
        if (isStopWanted)
            End();
    }

    /// <summary>Shows the effect as it is at a part of its length, 0 to 1, while it plays and leaves its time to others.</summary>
    public void TickTime(float time)
    {
        if (State == EState.Idle || !IsTimeSet)
            return;

        if (isStopWanted)
        {
            End();
            return;
        }

        Time = time * longest;
        Tick(0);
    }

    public void RecommendStop() => isStopWanted = true;

    /// <summary>Plays the sounds on its object that don't play by themselves.</summary>
    public void PlaySound(FXExtraInfo extraInfo)
    {
        foreach (var sound in sounds)
            if (!sound.AutoPlay)
                sound.Play(extraInfo);
    }

    public void OnLateFrame()
    {
        if (State == EState.Idle || !Obey() || IsTimeSet)
            return;

        var delta = Stage.Time.Delta * speed;
        Time += delta;
        Tick(delta);
        if (isStopWanted || (Time >= longest && (!IsEndless || IsOnItsOwn)))
            End();
    }

    /// <summary>Ends it now.</summary>
    internal void End()
    {
        if (State == EState.Idle)
            return;

        State = EState.Idle;
        foreach (var controller in controllers)
            Guard(controller, 0, static (c, _, effect) => c.OnStop(effect));
        Target = null;
        GoBack();
    }

    protected override void OnWake()
    {
        Object.GetComponentsInChildren(controllers, true);
        Object.GetComponentsInChildren(sounds, true);
        longest = Length;
        foreach (var controller in controllers)
            longest = Math.Max(longest, controller.Time);
    }

    protected override void OnDisable() => End();

    private void Tick(float delta)
    {
        foreach (var controller in controllers)
            if (controller.Tickable && !Guard(controller, delta, static (c, d, effect) => c.OnTick(d, effect.Time, effect)))
                return;
    }

    /// <summary>A controller that fails ends the effect.</summary>
    private bool Guard(IVFXController controller, float delta, Action<IVFXController, float, VFXEntity> call)
    {
        try
        {
            call(controller, delta, this);
            return true;
        }
        catch (Exception e)
        {
            Log.Exception(e);
            End();
            return false;
        }
    }
}
