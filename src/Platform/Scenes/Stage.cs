namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Threading;
using System.Threading.Tasks;
using R3;
using SkiaSharp;

/// <summary>
/// Everything that runs in one window: scenes, time, canvases and what the player points at. It knows neither window nor
/// sound card: a loop gives it time and input and lets it draw. One stage serves one thread, so tests can run side by side.
/// </summary>
public sealed class Stage : IDisposable
{
    private const int MostFixedSteps = 5;

    /// <summary>Nobody waits longer for a program to end.</summary>
    private static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(1);

    [ThreadStatic]
    private static Stage? current;

    private readonly SynchronizationContext? contextBefore = SynchronizationContext.Current;
    private readonly StepList<IFrameStep> frameSteps = new();
    private readonly StepList<ILateStep> lateSteps = new();
    private readonly StepList<IFixedStep> fixedSteps = new();
    private readonly StepList<IAnimationStep> animationSteps = new();
    private readonly Queue<Component> starting = new();
    private readonly List<TaskCompletionSource> nextFrame = [];
    private IDisplay? display;
    private double fixedDebt;

    static Stage()
    {
        ObservableSystem.RegisterUnhandledExceptionHandler(static e => Log.Exception(e));
        ObservableSystem.DefaultTimeProvider = new CurrentTimeProvider();
        ObservableSystem.DefaultFrameProvider = new CurrentFrameProvider();
    }

    /// <param name="display">Where it will be shown; without one it draws in memory.</param>
    public Stage(IDisplay? display = null)
    {
        current = this;
        this.display = display;
        SynchronizationContext.SetSynchronizationContext(MainThread);
        Scenes = new Scenes(this);
        Pointer = new PointerRouter(this);
        Focus = new TextFocus(this);
    }

    /// <summary>The stage of this thread.</summary>
    public static Stage Current =>
        current ?? throw new InvalidOperationException("This thread has no stage: objects belong to the main thread.");

    /// <summary>Whether this thread's stage closes all it has. What waits for something there is cancelled, and hasn't failed.</summary>
    internal static bool IsEnding => current is { IsQuitting: true };

    public IDisplay Display => display ??= new MemoryDisplay();

    public MainThread MainThread { get; } = new();

    public GameTime Time { get; } = new();

    public StageTimeProvider TimeProvider { get; } = new();

    public StageFrameProvider FrameProvider { get; } = new();

    public Scenes Scenes { get; }

    public Tweens Tweens { get; } = new();

    public Assets Assets { get; } = new();

    /// <summary>All canvases that take part.</summary>
    public CanvasList Canvases { get; } = new();

    /// <summary>Leads pointer and keys to what lies under them.</summary>
    public PointerRouter Pointer { get; }

    /// <summary>Who gets what the player types.</summary>
    public TextFocus Focus { get; }

    /// <summary>The services and models that components get into their fields.</summary>
    public Contexts Contexts { get; } = new();

    /// <summary>The back key, which closes what lies on top.</summary>
    public event Action? BackPressed;

    /// <summary>The window was minimised or the machine fell asleep (true), or it is back (false). Losing the focus pauses nothing.</summary>
    public event Action<bool>? Paused;

    /// <summary>The player has turned away from the window, which is minimised or behind others now (true), or is back (false).</summary>
    public event Action<bool>? Left;

    /// <summary>Just before the program ends.</summary>
    public event Action? Quitting;

    /// <summary>
    /// Whether something is still to be done, such as sending what the last page has changed. The program waits for it when its scenes have closed.
    /// </summary>
    public Func<bool>? HasWorkLeft { get; set; }

    public bool IsQuitting { get; private set; }

    /// <summary>See <see cref="Left"/>.</summary>
    public bool IsLeft { get; private set; }

    public void Quit() => IsQuitting = true;

    public void PressBack() => BackPressed?.Invoke();

    internal void SetPaused(bool paused) => Paused?.Invoke(paused);

    internal void SetLeft(bool left)
    {
        if (IsLeft == left)
            return;

        IsLeft = left;
        Left?.Invoke(left);
    }

    /// <summary>Ends at the start of the next frame.</summary>
    public Task NextFrame()
    {
        var wait = new TaskCompletionSource();
        nextFrame.Add(wait);
        return wait.Task;
    }

    /// <summary>
    /// One frame: fixed steps, frame steps, streams and waits, animators and tweens, late steps. Pointer and keys come before it,
    /// drawing after it.
    /// </summary>
    public void Step(double realSeconds)
    {
        Time.Advance(realSeconds);
        StartNew();

        fixedDebt = Math.Min(fixedDebt + Time.Delta, MostFixedSteps * GameTime.FixedDelta);
        for (; fixedDebt >= GameTime.FixedDelta; fixedDebt -= GameTime.FixedDelta)
            fixedSteps.Run(this, static s => s.OnFixedStep());

        frameSteps.Run(this, static s => s.OnFrame());
        ReleaseWaiting();
        TimeProvider.Advance(realSeconds);
        FrameProvider.Advance();
        MainThread.Run();
        animationSteps.Run(this, static s => s.OnAnimate());
        Tweens.Run(Time);
        lateSteps.Run(this, static s => s.OnLateFrame());
        Guard(this, static s => s.Pointer.OnFrame());
    }

    /// <summary>Draws all canvases into a surface of this size.</summary>
    public void Draw(SKCanvas target, int pixelWidth, int pixelHeight) => Canvases.Draw(target, pixelWidth, pixelHeight);

    public void Dispose()
    {
        if (current != this)
            return;

        IsQuitting = true;
        Guard(this, static s => s.Quitting?.Invoke());
        Scenes.CloseAll();
        FinishWork();
        Contexts.EndAll();
        Scenes.Kept.Close();
        MainThread.Run();
        SynchronizationContext.SetSynchronizationContext(contextBefore);
        current = null;
    }

    /// <summary>Runs foreign code that may fail without harm to the frame.</summary>
    internal void Guard<T>(T on, Action<T> run)
    {
        try
        {
            run(on);
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }

    internal void Add(Component component)
    {
        if (component is Canvas canvas)
            Canvases.Add(canvas);
        if (component is IAnimationStep animation)
            animationSteps.Add(animation);
        if (component.WasStarted)
            Join(component);
        else
            starting.Enqueue(component);
    }

    internal void Remove(Component component)
    {
        if (component is IFrameStep frame)
            frameSteps.Remove(frame);
        if (component is ILateStep late)
            lateSteps.Remove(late);
        if (component is IFixedStep step)
            fixedSteps.Remove(step);
        if (component is IAnimationStep animation)
            animationSteps.Remove(animation);
        if (component is Canvas canvas)
            Canvases.Remove(canvas);
    }

    private void FinishWork()
    {
        var start = Stopwatch.GetTimestamp();
        while (HasWorkLeft?.Invoke() == true && Stopwatch.GetElapsedTime(start) < LongestFarewell)
        {
            Thread.Sleep(5);
            Step(0.005);
        }
    }

    /// <summary>What became active during the last frame takes part from this one on.</summary>
    private void StartNew()
    {
        while (starting.TryDequeue(out var component))
        {
            if (component.WasStarted || !component.IsSwitchedOn)
                continue;

            component.WasStarted = true;
            component.Start();
            if (component.IsSwitchedOn)
                Join(component);
        }
    }

    private void Join(Component component)
    {
        if (component is IFrameStep frame)
            frameSteps.Add(frame);
        if (component is ILateStep late)
            lateSteps.Add(late);
        if (component is IFixedStep step)
            fixedSteps.Add(step);
    }

    private void ReleaseWaiting()
    {
        if (nextFrame.Count == 0)
            return;

        var released = nextFrame.ToArray();
        nextFrame.Clear();
        foreach (var wait in released)
            wait.SetResult();
    }

    /// <summary>Streams without a clock of their own follow the stage of the thread that subscribes.</summary>
    private sealed class CurrentTimeProvider : TimeProvider
    {
        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        private static TimeProvider Chosen => current?.TimeProvider ?? System;

        public override DateTimeOffset GetUtcNow() => Chosen.GetUtcNow();

        public override long GetTimestamp() =>
            current?.TimeProvider.GetTimestamp() ?? Environment.TickCount64 * TimeSpan.TicksPerMillisecond;

        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
            Chosen.CreateTimer(callback, state, dueTime, period);
    }

    private sealed class CurrentFrameProvider : FrameProvider
    {
        public override long GetFrameCount() => Current.FrameProvider.GetFrameCount();

        public override void Register(IFrameRunnerWorkItem callback) => Current.FrameProvider.Register(callback);
    }
}
