namespace Vorn.Tiel.HostRender.Entity;

using global::System.Collections.Generic;
using global::System.Numerics;
using Vorn.Tiel.Platform;

/// <content>What its kind decides.</content>
public partial class MobEntity
{
    /// <summary>What grows with mobs that are larger than usual.</summary>
    public List<SceneObject> Bodies { get; init; } = [];

    /// <summary>What a boss keeps free of other bosses before and behind it, in units of the road's length.</summary>
    public int AvoidanceDistance { get; init; } = 10000;

    /// <summary>The part of the road's width that its body takes.</summary>
    public float BodySize { get; init; } = 0.1f;

    /// <summary>The same where two players share a road.</summary>
    public float CoopBodySize { get; init; } = 0.1f;

    /// <summary>Where texts over it belong; beside it, if it says how far its body reaches to the side.</summary>
    public Vector3 FloatingUIOffset { get; init; } = new(0, 0.5f, 0.5f);

    public bool HideHpBar { get; init; }

    public EHPUIType HPBarType { get; init; }

    /// <summary>Whether its mana is seen as it dies.</summary>
    public bool ShowRewardMana { get; init; }

    /// <summary>Whether it keeps to the middle of the road.</summary>
    public bool LockPositionOffset { get; init; }
}
