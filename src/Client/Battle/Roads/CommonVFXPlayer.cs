namespace Vorn.Tiel.HostRender.Entity;

using global::System.Collections.Generic;
using global::System.Numerics;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Platform;

/// <summary>Plays what belongs to nobody in particular: what bosses drop, what an attack leaves on the road.</summary>
public sealed class CommonVFXPlayer : VFXPlayerBase<VFXData>
{
    private VFXMobAddAttack? mobAddAttack;

    /// <summary>Some cards strike a second time, at a place.</summary>
    public void PlayMobAddAttackVFX(int cardId, Vector3 position)
    {
        if (mobAddAttack?.GetMobAddAttackVFXData(cardId) is { } data)
            Play(
                data,
                Cancellation,
                new VFXPlayerParameter { Param = VFXPlayerParam.FireForget | VFXPlayerParam.Position, Position = position }
            );
    }

    protected override void OnWake()
    {
        base.OnWake();
        mobAddAttack = Object.GetComponentInChildren<VFXMobAddAttack>(true);
    }
}

/// <summary>The effects of second strikes, by card.</summary>
public sealed class VFXMobAddAttack : Component
{
    private readonly Dictionary<int, MobAddAttackVFXData> vfxMap = [];

    public List<MobAddAttackVFXData> MobAddAttackVFXDataList { get; init; } = [];

    public MobAddAttackVFXData? GetMobAddAttackVFXData(int cardId) => vfxMap.GetValueOrDefault(cardId);

    protected override void OnWake()
    {
        foreach (var data in MobAddAttackVFXDataList)
            vfxMap[data.cardId] = data;
    }
}

/// <inheritdoc cref="VFXMobAddAttack"/>
public sealed class MobAddAttackVFXData : VFXData
{
    public int cardId;

    public override bool UseId => false;
}
