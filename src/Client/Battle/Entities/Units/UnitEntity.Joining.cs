namespace Vorn.Tiel.HostRender.Entity;

using global::System.Numerics;
using Vorn.Tiel.Platform;

/// <content>
/// The player has let the unit act on another one. It dives into it at once, and both are one trembling lump until the host has answered;
/// when nothing comes of it, it leaps back.
/// </content>
public partial class UnitEntity
{
    /// <summary>In seconds: time enough for the host to say what becomes of them.</summary>
    private const float AnswerTime = 0.6f;

    private const float DropSeconds = 0.07f;
    private const float LeapSeconds = 0.13f;

    /// <summary>Its way from cell to cell; none while it simply stands on its own.</summary>
    public UnitLeap? Leap { get; private set; }

    /// <summary>When another unit dived into it; 0 when none has.</summary>
    public double JoinedAt { get; private set; }

    /// <summary>When it last couldn't do what the player wanted of it; 0 when it always could.</summary>
    public double RefusedAt { get; private set; }

    /// <summary>The player lets go of it where nothing comes of that: it leaps back to its cell.</summary>
    /// <param name="isRefused">Whether it shakes its head there.</param>
    public void PutBack(Vector3 hand, bool isRefused)
    {
        if (Leap is { IsDiving: true })
            return;

        Leap = new UnitLeap(hand, Transform.Position, Stage.Time.Now, LeapSeconds, false);
        if (isRefused)
            ShakeHead(LeapSeconds);
    }

    public void ShakeHead(float delaySeconds = 0) => RefusedAt = Stage.Time.Now + delaySeconds;

    /// <param name="isDropped">Whether it falls out of the player's hand, and not from its cell.</param>
    public void Join(UnitEntity target, bool isDropped)
    {
        var (own, other) = (Transform.Position, target.Transform.Position);
        var seconds = isDropped ? DropSeconds : LeapSeconds;
        Leap = new UnitLeap(isDropped ? other : own, other, Stage.Time.Now, seconds, true);
        target.JoinedAt = Stage.Time.Now + seconds;
        // What hangs on it goes along, and nothing stays over the empty cell.
        Tween.Wait(seconds).EndingWith(this).OnComplete(() => Transform.Position = other);
        Tween
            .Wait(AnswerTime)
            .EndingWith(target)
            .OnComplete(() =>
            {
                if (!target.IsCombine) // otherwise it has to hold out until the merge is done
                    target.JoinedAt = 0;
            });
        Tween
            .Wait(AnswerTime)
            .EndingWith(this)
            .OnComplete(() =>
            {
                if (Leap == null || IsCombine)
                    return;

                Transform.Position = own;
                Leap = new UnitLeap(other, own, Stage.Time.Now, LeapSeconds, false);
            });
    }
}

/// <summary>Where a unit is seen that leaps from one cell to another.</summary>
/// <param name="IsDiving">Whether it vanishes into who stands there.</param>
public sealed record UnitLeap(Vector3 From, Vector3 To, double Begin, float Seconds, bool IsDiving)
{
    private const float Height = 0.9f;

    public bool IsOver(double now) => now >= Begin + Seconds;

    public Vector3 At(double now)
    {
        var share = float.Clamp((float)(now - Begin) / Seconds, 0, 1);
        var height = From == To ? Height * (1 - share) : Height * 4 * share * (1 - share);
        return Vector3.Lerp(From, To, share) + new Vector3(0, height, 0);
    }
}
