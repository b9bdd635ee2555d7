namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using R3;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;

/// <inheritdoc cref="IScreenLock"/>
public sealed partial class ClipScreenLock : Component, IScreenLock, ILateStep
{
    /// <summary>Light enough to see what a tap does.</summary>
    private const byte ShadeAlpha = 0x90;

    private readonly List<Pointing> pointings = [];
    private int locks;

    /// <summary>How many wait for a tap anywhere.</summary>
    private int waiters;

    [Part]
    private readonly Button blocker = null!;

    /// <summary>Darkens all but the target.</summary>
    [Part]
    private readonly InputBlocker shade = null!;

    /// <summary>Takes taps for the target, as quickly as that would.</summary>
    [Part]
    private readonly Button passThrough = null!;

    [Part]
    private readonly Area arrow = null!;

    /// <summary>What nudges the target while it waits.</summary>
    [Part]
    private readonly Area pointer = null!;

    private Tween nudging;

    /// <summary>For how long the target hasn't been there to be tapped.</summary>
    private float secondsLost;

    public bool IsLocked => locks > 0;

    public IDisposable Lock()
    {
        if (locks++ == 0)
            Stage.Pointer.Cancel(); // a finger that is down already does nothing any more
        Refresh();
        return Disposable.Create(this, static l => l.Unlock());
    }

    public Observable<Unit> WaitForClick() =>
        Observable.Defer(() =>
        {
            var held = LockUntilClick();
            return blocker.OnClick.Take(1).Do(onNext: _ => held.Dispose(), onDispose: held.Dispose);
        });

    public Observable<Unit> WaitForArrowClick(SceneObject? target, EArrowDirection direction) =>
        Observable.Create<Unit>(waiter =>
        {
            if (!target.IsAlive())
            {
                waiter.OnNext(Unit.Default);
                waiter.OnCompleted();
                return Disposable.Empty;
            }

            var pointing = new Pointing(target, direction, waiter, Lock());
            pointings.Add(pointing);
            Refresh();
            return Disposable.Create(() => End(pointing));
        });

    public void StopPointing()
    {
        while (pointings is [.., var last])
            End(last);
    }

    void ILateStep.OnLateFrame()
    {
        if (pointings is not [.., var last])
            return;

        secondsLost = last.Target.IsActive ? 0 : secondsLost + Stage.Time.UnscaledDelta;
        if (!last.Target.IsDestroyed && secondsLost < SecondsToGiveUp)
        {
            if (!last.IsAtRest)
                Await(last);
            else if (arrow.Object.IsActive != last.Target.IsActive)
                Refresh();
            else if (last.Target.IsActive)
                Point(last);
            return;
        }

        secondsLost = 0;
        Finish(last);
    }

    protected override void OnWake()
    {
        shade.Shade = Theme.Dim.WithAlpha(ShadeAlpha);
        passThrough.OnClick.Subscribe(this, static (_, l) => l.PassOn());
        Refresh();
    }

    /// <summary>Does what a tap on the target does. Whoever waits goes on after that.</summary>
    private void PassOn()
    {
        if (pointings is not [.., var last])
            return;
        if (last.Target.GetComponentInChildren<Pressable>() is { Enabled: false }) // it is still arriving
            return;

        var isTaken = false;
        foreach (var component in (Component[])[.. last.Target.Components])
            if (component is IClickTarget taken)
            {
                isTaken = true;
                taken.Click();
            }
        if (!isTaken)
            last.Target.GetComponentInChildren<IClickTarget>()?.Click();
        Finish(last);
    }

    private void Finish(Pointing pointing)
    {
        End(pointing);
        pointing.Waiter.OnNext(Unit.Default);
        pointing.Waiter.OnCompleted();
    }

    private void End(Pointing pointing)
    {
        if (!pointings.Remove(pointing))
            return;

        pointing.Lock.Dispose();
        Refresh();
    }

    private IDisposable LockUntilClick()
    {
        waiters++;
        var held = Lock();
        return Disposable.Create(
            (this, held),
            static l =>
            {
                l.Item1.waiters--;
                l.held.Dispose();
            }
        );
    }

    private void Unlock()
    {
        locks--;
        Refresh();
    }

    private void Refresh()
    {
        var points = pointings is [.., { IsAtRest: true, Target: { IsDestroyed: false, IsActive: true } }];
        blocker.SetActiveIfNotNull(locks > 0);
        blocker.Enabled = waiters > 0; // otherwise a tap does nothing, and the mouse doesn't promise anything
        shade.SetActiveIfNotNull(points);
        passThrough.SetActiveIfNotNull(points);
        passThrough.IsDecision = points && pointings[^1].Target.GetComponentInChildren<Pressable>() is { IsDecision: true };
        arrow.Object.SetActiveIfNotNull(points);
        if (points && !nudging.IsPlaying)
            nudging = pointer.SlideTo(Nudge, NudgeSeconds).Eased(Ease.InOutSine).Repeated(swings: true).InRealTime();
        else if (!points)
            nudging.Kill();
        if (points && IsActiveAndEnabled)
            Point(pointings[^1]);
    }

    private sealed record Pointing(SceneObject Target, EArrowDirection Direction, Observer<Unit> Waiter, IDisposable Lock)
    {
        /// <summary>What still arrives is lit where it comes to stand.</summary>
        public bool IsAtRest { get; set; }

        public SKRect? Place { get; set; }

        public float SecondsAwaited { get; set; }
    }
}
