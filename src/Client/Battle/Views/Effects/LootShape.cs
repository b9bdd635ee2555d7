namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Numerics;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>
/// What a boss leaves behind: it bounces onto the ground, lies there until the last mob of the wave is gone, and flies to its count over
/// the battle.
/// </summary>
public sealed class LootShape(ShapeRow row) : EffectShape(row), IVFXController
{
    private const float BounceSeconds = 0.45f;
    private const float BounceHeight = 1.1f;

    /// <summary>From the end of the wave to the first departure.</summary>
    private const float RestSeconds = 0.5f;
    private const float ShortestFlight = 0.45f;
    private const float LongestFlight = 0.9f;

    /// <summary>What is left of its size when it arrives.</summary>
    private const float LeastSize = 0.1f;
    private const float SizeStep = 6;
    private static readonly int Get = Animator.Hash("Get");

    private readonly Vector3[] places = new Vector3[Math.Max(1, row.Count)];
    private readonly float[] flights = new float[Math.Max(1, row.Count)];
    private Animator animator = null!;
    private Vector3 target;
    private int thisWave;

    /// <summary>The effect's time at which it departs; none as long as there are mobs.</summary>
    private float? departure;
    private bool isLeaving;

    [Inject]
    private readonly IWorldObserver? worldObserver; // none where effects are shown without a battle

    [Inject]
    private readonly IInGameUIAnchor? uiAnchor;

    public bool Tickable => true;

    float IVFXController.Time => 0;

    /// <summary>Only bosses leave anything.</summary>
    public void OnPlay(IVFXEntity effect)
    {
        if (worldObserver is not { IsBoss: true })
        {
            effect.RecommendStop();
            return;
        }

        (thisWave, departure, isLeaving) = (worldObserver.Wave.CurrentValue, null, false);
        animator.Rebind();
        for (var i = 0; i < places.Length; i++)
        {
            var angle = Random.Shared.NextSingle() * MathF.Tau;
            var distance = places.Length == 1 ? 0 : MathF.Sqrt(Random.Shared.NextSingle()) * Row.Width / 2;
            places[i] = Transform.Position with { Y = 0 } + distance * new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle));
            flights[i] = float.Lerp(ShortestFlight, LongestFlight, Random.Shared.NextSingle());
        }
    }

    public void OnTick(float deltaTime, float internalTime, IVFXEntity effect)
    {
        if (departure is null && IsWaveOver() && !Depart(internalTime))
            effect.RecommendStop();
        if (internalTime >= departure && !isLeaving)
        {
            isLeaving = true;
            animator.SetTrigger(Get);
        }

        if (internalTime > departure + LongestFlight)
            effect.RecommendStop();
    }

    public void OnStop(IVFXEntity effect) => departure = null;

    public override void PaintAir(BattlePen pen)
    {
        var full = Row.Depth * Metre * animator.Read("Size", 1);
        var lift = animator.Read("Lift", 0) * Metre;
        for (var i = 0; i < places.Length; i++)
        {
            var bounce = Math.Min(1, Effect.Time / BounceSeconds);
            var place = Vector3.Lerp(Transform.Position, places[i], bounce) with { Y = MathF.Sin(bounce * MathF.PI) * BounceHeight };
            var flight = Math.Clamp((Effect.Time - (departure ?? float.MaxValue)) / flights[i], 0, 1);
            if (flight >= 1 || Sign is not { } sign)
                continue;

            // slow at first, then drawn in; few sizes, so that few pictures are needed
            var way = flight * flight;
            var at = BattlePen.At(Vector3.Lerp(place, target, way));
            var size = MathF.Round(full * float.Lerp(1, LeastSize, way) / SizeStep) * SizeStep;
            pen.Pen.Icon(sign, at.X, at.Y - size / 2 - lift, size);
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        animator = Object.AddComponent(new Animator { Motion = "loot" });
    }

    private bool IsWaveOver() => worldObserver is { } world && (world.BossWaveCleared.CurrentValue || world.Wave.CurrentValue != thisWave);

    /// <summary>False when there is no count to fly to.</summary>
    private bool Depart(float now)
    {
        departure = now + RestSeconds;
        if (uiAnchor is null)
            return false;

        return Row.Goal switch
        {
            LootGoal.Box => uiAnchor.GetDropBoxUIWorldPosition(out target),
            LootGoal.RaidCoin => uiAnchor.GetRaidCoinUIWorldPosition(out target),
            _ => uiAnchor.GetGoldUIWorldPosition(out target),
        };
    }
}

/// <summary>The count to which loot belongs.</summary>
public enum LootGoal
{
    Gold = 0,
    Box = 1,
    RaidCoin = 2,
}
