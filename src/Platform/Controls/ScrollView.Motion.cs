namespace Vorn.Tiel.Platform;

using System;
using System.Numerics;

/// <content>How it follows the finger, and how it comes to rest.</content>
public sealed partial class ScrollView
{
    private const float Notch = 170;

    /// <summary>Part of its speed that is lost in a second, as the exponent of a fall.</summary>
    private const float Friction = 2.4f;
    private const float Spring = 13;
    private const float SlowestFling = 12;

    /// <summary>In units a second. Who taps on what rolls on more slowly means what lies there, not the list.</summary>
    private const float SlowestCaught = 300;
    private const float SettleSeconds = 0.3f;

    private float speed;
    private float held;
    private float lastHeld;
    private float wheelRest;
    private Vector2 seen;

    private bool IsInList =>
        Transform.Parent?.Object.GetComponentInParent<ScrollView>() is { IsHorizontal: false, IsActiveAndEnabled: true, Travel: > 0 };

    private float Delta => Math.Max(0.001f, Stage.Time.UnscaledDelta);

    bool IDragTarget.Catches(in PointerEvent at)
    {
        var moves = Math.Abs(speed) > SlowestCaught || way.IsPlaying;
        Stop();
        return moves;
    }

    bool IDragTarget.WantsDrag(Vector2 movement) =>
        KeepsDragsAcross
        || (Travel > 0 && (IsHorizontal ? Math.Abs(movement.X) > Math.Abs(movement.Y) : Math.Abs(movement.Y) >= Math.Abs(movement.X)));

    void IDragTarget.OnDragBegin(in PointerEvent at)
    {
        Stop();
        IsDragged = true;
        held = lastHeld = position;
    }

    void IDragTarget.OnDrag(in PointerEvent at)
    {
        held -= Along(at.Delta);
        Place(Stretched(held));
    }

    void IDragTarget.OnDragEnd(in PointerEvent at)
    {
        IsDragged = false;
        if (Settle != null)
            ScrollTo(Settle(position + speed / Friction), SettleSeconds);
    }

    /// <summary>
    /// Pages come to rest one at a time, so the wheel is for the lists that lie on them, and around them. A strip in a list that can be
    /// scrolled only moves when the wheel turns sideways: mostly so, for two fingers never go quite straight.
    /// </summary>
    bool IWheelTarget.OnWheel(Vector2 turn)
    {
        if (Settle != null || Travel <= 0 || (IsHorizontal && Math.Abs(turn.X) <= Math.Abs(turn.Y) && IsInList))
            return false;

        var notches = IsHorizontal && turn.X != 0 ? -turn.X : turn.Y;
        var target = Math.Clamp(position + wheelRest - notches * Notch, 0, Travel);
        var rest = target - position;
        Stop();
        wheelRest = rest;
        return true;
    }

    void IAnimationStep.OnAnimate()
    {
        if (seen != Area.Size)
        {
            seen = Area.Size;
            Moved?.Invoke();
        }

        if (IsDragged)
        {
            var now = (held - lastHeld) / Delta;
            speed += (now - speed) * (1 - MathF.Exp(-Delta * 30));
            lastHeld = held;
            return;
        }

        if (way.IsPlaying)
            return;

        if (wheelRest != 0)
            TurnOn();
        else if (position < 0 || position > Travel)
            SpringBack();
        else if (speed != 0)
            RollOn();
    }

    /// <summary>Where a finger that pulls beyond an end brings it: less and less far.</summary>
    private float Stretched(float wanted)
    {
        var beyond = wanted < 0 ? wanted : Math.Max(0, wanted - Travel);
        if (beyond == 0)
            return wanted;

        var room = Along(Area.Size);
        var given = room * (1 - 1 / (Math.Abs(beyond) * 0.55f / room + 1));
        return wanted < 0 ? -given : Travel + given;
    }

    private void RollOn()
    {
        Place(position + speed * Delta);
        speed *= MathF.Exp(-Friction * Delta);
        if (Math.Abs(speed) < SlowestFling)
            speed = 0;
    }

    private void SpringBack()
    {
        var end = position < 0 ? 0 : Travel;
        speed *= MathF.Exp(-2 * Spring * Delta);
        var next = end + (position + speed * Delta - end) * MathF.Exp(-Spring * Delta);
        if (Math.Abs(next - end) < 0.5f)
            (next, speed) = (end, 0);
        Place(next);
    }

    private void TurnOn()
    {
        var step = wheelRest * (1 - MathF.Exp(-16 * Delta));
        wheelRest -= step;
        if (Math.Abs(wheelRest) < 0.5f)
            (step, wheelRest) = (step + wheelRest, 0);
        Place(position + step);
    }

    private void Stop()
    {
        way.Kill();
        (speed, wheelRest) = (0, 0);
    }
}
