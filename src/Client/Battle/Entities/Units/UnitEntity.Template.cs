namespace Vorn.Tiel.HostRender.Entity;

using global::System.Collections.Generic;
using global::System.Numerics;

/// <content>What differs from one card's template to the next.</content>
public partial class UnitEntity
{
    /// <summary>Seconds before its end at which a unit that grows up or decays shows it; 0 for never.</summary>
    public float ExpireActionTime { get; init; } = 0.5f;

    /// <summary>Seconds that it works on what its job brings.</summary>
    public float JobDuration { get; init; } = 0.5f;

    /// <summary>Where texts over it belong.</summary>
    public Vector3 FloatingUIOffset { get; init; } = new(0, 1.1f, 0);

    /// <summary>Projectiles that it may have in the air at one time.</summary>
    public int ConcurrentProjCount { get; init; } = 2;

    public UnitState AttackState01 { get; init; } = UnitState.Attack01;

    public UnitState AttackState02 { get; init; } = UnitState.Attack01;

    /// <summary>Whether a blow is seen to come from its side.</summary>
    public bool VFXHitSyncDirection { get; init; } = true;

    /// <summary>Effects that belong to a state.</summary>
    public List<ConditionalVFX> ConditionalVFXs { get; init; } = [];

    public readonly record struct ConditionalVFX(UnitState State, string VFXId);
}
