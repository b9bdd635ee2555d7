namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Numerics;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <content>The way through the air: an arc whose form doesn't depend on how long it takes.</content>
public partial class ProjectileEntity
{
    private const float FullRoll = 90;

    private Vector3 startPosition;
    private Vector3 endPosition;
    private SceneObject? followTarget;
    private float currentTime;
    private float friction;
    private float gravity;
    private float hVelocity;
    private float vVelocity;
    private float roll;

    /// <summary>How high the arc is: a level one rises an eighth of it, in metres.</summary>
    public float Gravity { get; init; } = 4;

    /// <summary>How much faster it starts than it arrives.</summary>
    public float Friction { get; init; }

    public Vector3 StartPosition => startPosition;

    public Vector3 EndPosition => endPosition;

    /// <summary>Of the whole flight, in seconds.</summary>
    public float Duration { get; private set; }

    /// <summary>How much of its way it has behind it.</summary>
    public float FlyingRatio => Duration > 0 ? currentTime / Duration : 0;

    /// <param name="duration">In seconds.</param>
    /// <param name="roll">Degrees by which the arc leans to the side; from 90 on it lies flat.</param>
    public void Shoot(
        Vector3 startPosition,
        Vector3 endPosition,
        float duration,
        SceneObject? followTarget,
        SceneObject? target,
        float roll
    )
    {
        if (IsRunning)
            return;

        (this.startPosition, this.endPosition, this.followTarget, this.target) = (startPosition, endPosition, followTarget, target);
        (this.roll, currentTime, CreateTick) = (roll, 0, 0);
        SetFlight(duration);
        State = ProjState.Active;
        Transform.Position = startPosition;
        Transform.LookAlong(endPosition - startPosition);
        Begin();
    }

    /// <summary>Where it is at a part of its way; more and more it goes where its target is now.</summary>
    public Vector3 GetPosition(float ratio)
    {
        var t = Duration * ratio;
        var way = HrUtility.IgnoreHeight(endPosition - startPosition);
        var direction = way == Vector3.Zero ? way : Vector3.Normalize(way);
        var point = startPosition + direction * (hVelocity * t - 0.5f * friction * t * t);
        var height = vVelocity * t - 0.5f * gravity * t * t;
        if (gravity > 0 && roll != 0)
        {
            var leaning = Math.Min(1, Math.Abs(roll) / FullRoll) * (point.Y + height - float.Lerp(startPosition.Y, endPosition.Y, ratio));
            height -= leaning;
            point += new Vector3(direction.Z, 0, -direction.X) * (leaning * Math.Sign(roll));
        }

        if (followTarget.IsAlive())
            point += HrUtility.IgnoreHeight(followTarget.Transform.Position - endPosition) * ratio;
        return point with { Y = point.Y + height };
    }

    /// <summary>Chooses speed and pull so that it arrives after so many seconds.</summary>
    private void SetFlight(float duration)
    {
        var square = duration * duration;
        Duration = duration;
        friction = Friction / square;
        hVelocity = (HrUtility.IgnoreHeight(endPosition - startPosition).Length() + Friction / 2) / duration;
        gravity = (Gravity - 2 * (endPosition.Y - startPosition.Y)) / square;
        vVelocity = Gravity / duration / 2;
    }

    private void OnUpdate(float time)
    {
        if (Duration <= 0 || State != ProjState.Active)
            return;

        if (currentTime <= Duration)
        {
            currentTime = time;
            var point = GetPosition(Math.Min(1, time / Duration));
            if (Vector3.DistanceSquared(point, Transform.Position) > 0.00001f)
                Transform.LookAlong(point - Transform.Position);
            Transform.Position = point;
        }

        if (currentTime >= Duration)
            State = ProjState.Reached;
    }
}
