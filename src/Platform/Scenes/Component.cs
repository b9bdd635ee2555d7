namespace Vorn.Tiel.Platform;

using System.Diagnostics.CodeAnalysis;

/// <summary>
/// Behaviour or looks of a scene object. Its life: fields are set, services injected, <see cref="OnWake"/> once,
/// <see cref="OnEnable"/> and <see cref="OnDisable"/> as the object is switched on and off, <see cref="OnDestroy"/> once.
/// What runs every frame is said by the interfaces <see cref="IFrameStep"/>, <see cref="ILateStep"/> and <see cref="IFixedStep"/>.
/// </summary>
public abstract class Component
{
    private bool enabled = true;
    private bool woken;

    /// <summary>The object that carries this component; set before any callback.</summary>
    public SceneObject Object { get; private set; } = null!;

    public Transform Transform => Object.Transform;

    /// <summary>The part of a canvas that this object covers. Only for objects that lie on a canvas.</summary>
    public Area Area => (Area)Object.Transform;

    public Stage Stage => Stage.Current;

    public bool IsDestroyed { get; private set; }

    /// <summary>Whether the component takes part. Its object may be switched off all the same.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;

            enabled = value;
            if (woken && !IsDestroyed && Object.IsActive)
                Switch(value);
        }
    }

    public bool IsActiveAndEnabled => enabled && !IsDestroyed && Object is { IsActive: true };

    internal bool IsSwitchedOn { get; private set; }

    internal bool WasStarted { get; set; }

    /// <summary>Once, when the object first becomes active. Services are injected, fields of the template filled.</summary>
    protected virtual void OnWake() { }

    protected virtual void OnEnable() { }

    /// <summary>Once, before the first frame step.</summary>
    protected virtual void OnStart() { }

    protected virtual void OnDisable() { }

    /// <summary>Once, also when the component never woke.</summary>
    protected virtual void OnDestroy() { }

    internal void Attach(SceneObject owner) => Object = owner;

    internal void Wake()
    {
        if (woken || IsDestroyed)
            return;

        woken = true;
        if (this is IWakesFirst)
            WakeNow();
        else
            Stage.Guard(this, static c => c.WakeNow());
    }

    internal void Switch(bool on)
    {
        if (IsSwitchedOn == on || (on && IsDestroyed))
            return;

        IsSwitchedOn = on;
        if (on)
        {
            Stage.Add(this);
            Stage.Guard(this, static c => c.OnEnable());
        }
        else
        {
            Stage.Remove(this);
            Stage.Guard(this, static c => c.OnDisable());
        }
    }

    private void WakeNow()
    {
        Stage.Contexts.Inject(this);
        OnWake();
    }

    internal void Start() => Stage.Guard(this, static c => c.OnStart());

    internal void Destroy()
    {
        if (IsDestroyed)
            return;

        Switch(false);
        IsDestroyed = true;
        Stage.Guard(this, static c => c.OnDestroy());
    }
}

/// <summary>Runs once a frame, before animations.</summary>
public interface IFrameStep
{
    void OnFrame();
}

/// <summary>Runs once a frame, after all frame steps and animations.</summary>
public interface ILateStep
{
    void OnLateFrame();
}

/// <summary>Moves with time, after all frame steps and waits, from the frame on in which it appears.</summary>
public interface IAnimationStep
{
    void OnAnimate();
}

/// <summary>Runs at 50 steps a second of game time, none or several in a frame.</summary>
public interface IFixedStep
{
    void OnFixedStep();
}

/// <summary>
/// Woken before every other component when its scene opens, so that services exist when the others ask for them. A scene in which it
/// fails doesn't open.
/// </summary>
public interface IWakesFirst;

/// <summary>The test that code which waited, or keeps references, has to ask: a destroyed object counts as missing.</summary>
public static class Existence
{
    public static bool IsAlive([NotNullWhen(true)] this SceneObject? item) => item is { IsDestroyed: false };

    public static bool IsAlive([NotNullWhen(true)] this Component? item) => item is { IsDestroyed: false };

    public static bool IsAlive([NotNullWhen(true)] this Transform? item) => item is { Object.IsDestroyed: false };
}
