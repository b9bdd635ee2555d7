namespace Vorn.Tiel.HostRender.Entity;

using global::System.Collections.Generic;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>Something whose buffs are shown one by one.</summary>
public interface IHasBuff
{
    Observable<UnitData> OnRefreshBuff { get; }
    Observable<UnitData> OnRefreshEnchant { get; }

    /// <summary>None without data, as are the enchants.</summary>
    IEnumerable<StateLocalData>? Buffs { get; }
    IEnumerable<BuffType>? Enchants { get; }
}

/// <summary>Asked by effects that stay as long as a buff does.</summary>
public interface IBuffChecker
{
    bool IsValid { get; }

    bool CheckBuff(BuffType buffType);

    /// <summary>Whether its projectiles carry the buff.</summary>
    bool CheckProjBuff(BuffType buffType);
}

/// <summary>A number that a card's controller shows over its unit.</summary>
public interface IBuffValueModel
{
    int Value { get; }
    Observable<R3.Unit> OnRefresh { get; }
    UnitEntity Entity { get; }
    bool IsPercent { get; }
}
