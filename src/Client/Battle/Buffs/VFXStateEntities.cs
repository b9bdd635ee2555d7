namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Collections.Generic;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Platform;

/// <summary>On whom a buff's effect is shown.</summary>
public enum VFXBuffFilter
{
    All = 0,
    Unit = 1,
    Mob = 2,
}

/// <summary>What an effect is for: the buffs of the battle by their own numbers, and some that only projectiles carry.</summary>
public enum VFXBuffType
{
    CurseHeal = BuffType.CurseHeal,
    CurseBerserk = BuffType.CurseBerserk,
    BuffSlow = 101,
    BuffInstantDeath = 102,
    BuffSlowEx = 103,
}

/// <summary>The effect of a buff on all that have it.</summary>
public sealed class StateVFXData : VFXData
{
    public VFXBuffType buffType;
    public VFXBuffFilter filter;

    public override bool UseId => false;
}

/// <summary>Which effects stand for which buff, on units and on mobs. They are read once.</summary>
public sealed class VFXStateEntities : Component
{
    private readonly Dictionary<(BuffType, VFXBuffFilter), List<VFXData>> stateVFXMap = [];

    /// <summary>For buffs that the projectiles of their owner carry.</summary>
    private readonly Dictionary<(BuffType, VFXBuffFilter), List<VFXData>> enchantProjVFXMap = [];

    public List<StateVFXData> StateVFXDataList { get; init; } = [];

    public bool HasBuffType(BuffType buffType, VFXBuffFilter filter) => Has(stateVFXMap, buffType, filter);

    public bool HasProjBuffType(BuffType buffType, VFXBuffFilter filter) => Has(enchantProjVFXMap, buffType, filter);

    public IReadOnlyList<VFXData> GetVFXData(BuffType buffType, VFXBuffFilter filter) =>
        stateVFXMap.GetValueOrDefault((buffType, filter)) ?? (IReadOnlyList<VFXData>)[];

    public IReadOnlyList<VFXData> GetProjVFXData(BuffType buffType, VFXBuffFilter filter) =>
        enchantProjVFXMap.GetValueOrDefault((buffType, filter)) ?? (IReadOnlyList<VFXData>)[];

    protected override void OnWake()
    {
        foreach (var data in StateVFXDataList)
        {
            var (buffType, isForProj) = ConvertToBuffType(data.buffType);
            var map = isForProj ? enchantProjVFXMap : stateVFXMap;
            if (!map.TryGetValue((buffType, data.filter), out var list))
                map.Add((buffType, data.filter), list = []);
            list.Add(data);
        }
    }

    private static (BuffType Type, bool IsForProj) ConvertToBuffType(VFXBuffType _vfxBuffType) =>
        _vfxBuffType switch
        {
            VFXBuffType.CurseHeal or VFXBuffType.CurseBerserk => ((BuffType)_vfxBuffType, true),
            VFXBuffType.BuffSlow => (BuffType.DebuffSlow, true),
            VFXBuffType.BuffInstantDeath => (BuffType.DebuffInstantDeath, true),
            VFXBuffType.BuffSlowEx => (BuffType.DebuffSlowEx, true),
            >= 0 and <= (VFXBuffType)BuffType.BuffCriticalRateUpTower => ((BuffType)_vfxBuffType, false),
            _ => throw new ArgumentOutOfRangeException(nameof(_vfxBuffType), _vfxBuffType, null),
        };

    private static bool Has(Dictionary<(BuffType, VFXBuffFilter), List<VFXData>> map, BuffType buffType, VFXBuffFilter filter) =>
        map.ContainsKey((buffType, filter)) || map.ContainsKey((buffType, VFXBuffFilter.All));
}
