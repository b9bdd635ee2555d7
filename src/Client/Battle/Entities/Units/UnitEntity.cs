namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Collections.Generic;
using global::System.Numerics;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Controller;

/// <summary>Shows a unit. Its id is its card.</summary>
public class UnitEntity : HRDataEntityBehaviour<UnitData>, IHasVFXPlayer, IUnitStarPresenterModel, IHasBuff, IFloatingUIAttachable
{
    public UnitData? UnitData => Data;

    public ConstCard? ConstCard => Data?.ConstCard;

    public int Usn => Data?.Usn ?? 0;

    /// <summary>The tick from which the unit that it shows acts.</summary>
    public int ActiveTick { get; set; }

    /// <summary>Whether another unit is being merged into it.</summary>
    public bool CombineTarget { get; set; }

    public CellEntity? Cell => throw new NotImplementedException();
    public int Star => throw new NotImplementedException();
    public UnitState UnitState => throw new NotImplementedException();
    public bool IsCombine => UnitState is >= UnitState.Combine and < (UnitState)20;
    public bool IsExpire => UnitState == UnitState.Expire;
    public AttackRangeType AttackRangeType => throw new NotImplementedException();

    /// <summary>Whether the host has told of the unit since it appeared.</summary>
    public bool UnitNewReceived => throw new NotImplementedException();
    public int ConcurrentProjCount => throw new NotImplementedException();
    public IProjectileAttribute? ProjectileAttribute => throw new NotImplementedException();
    public IHasColorSet? HasColorSet => throw new NotImplementedException();
    public VFXPlayer? VFXPlayer => throw new NotImplementedException();
    public Vector3 FloatingUIOffset => throw new NotImplementedException();
    public Observable<R3.Unit> OnAimTarget => throw new NotImplementedException();
    public Observable<R3.Unit> OnShootTarget => throw new NotImplementedException();
    public Observable<R3.Unit> OnUnitNewReceived => throw new NotImplementedException();
    public Observable<R3.Unit> Refresh => throw new NotImplementedException();
    public Observable<UnitData> OnRefreshBuff => throw new NotImplementedException();
    public Observable<UnitData> OnRefreshEnchant => throw new NotImplementedException();
    public Observable<UnitData> RefreshEnchantProj => throw new NotImplementedException();
    public IEnumerable<StateLocalData>? Buffs => throw new NotImplementedException();
    public IEnumerable<BuffType>? Enchants => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<bool> Visible => throw new NotImplementedException();

    /// <summary>Whether it is drawn dark because another unit is picked.</summary>
    public bool CombineDarken
    {
        set => throw new NotImplementedException();
    }

    ReadOnlyReactiveProperty<bool> IUnitStarPresenterModel.CombineDarken => throw new NotImplementedException();

    protected override bool UseTimeLine => true;

    public void Setup(CellEntity cellEntity, int cardId, int star, FactionType faction) => throw new NotImplementedException();

    /// <summary>The host has told of the unit.</summary>
    public void OnUnitNew() => throw new NotImplementedException();

    public void ChangeStar(int star, UnitStateReason reason, int nextActiveTick) => throw new NotImplementedException();

    public void SwitchComplete() => throw new NotImplementedException();

    public void Notify(NotifyEvent notifyEvent) => throw new NotImplementedException();

    public void OnGameEnd(RuleType ruleType, bool win) => throw new NotImplementedException();

    /// <summary>Makes a projectile ahead of its shot, unless there are too many.</summary>
    public void CreateProj(int currentTick, int shotTick, int projSn, int idProj, int refSn, int hitTick, int damageArea, int projTarget) =>
        throw new NotImplementedException();

    public void ShootProj(
        ProjectileEntity proj,
        int shotTick,
        int tag,
        TargetType attackTargetType,
        TargetType projTargetType,
        float roll,
        int target
    ) => throw new NotImplementedException();

    public void OnShootHostProjectile(ConstProjectile constProj, int target, bool opponent) => throw new NotImplementedException();

    /// <summary>0 before the host has told of the unit.</summary>
    public int GetExpireTick() => throw new NotImplementedException();

    public int GetTotalGrowUpTime() => throw new NotImplementedException();

    public int GetGrowUpTime() => throw new NotImplementedException();

    public int GetNextJobTick(int tick) => throw new NotImplementedException();

    public bool IsAwaken(int tick) => throw new NotImplementedException();

    /// <summary>Neighbouring cells that hold the card.</summary>
    public int GetAdjacentCount(int cardId) => throw new NotImplementedException();

    /// <param name="excludeCardId">A card whose buff doesn't count, or 0.</param>
    public bool CheckBuff(BuffType buffType, int excludeCardId) => throw new NotImplementedException();

    public bool CheckBuffKey(BuffType buffType, int cardId) => throw new NotImplementedException();

    public bool CheckProjBuff(BuffType buffType) => throw new NotImplementedException();

    public int BuffValue(BuffType buffType) => throw new NotImplementedException();

    public int GetTag(AnchorType anchorType) => throw new NotImplementedException();
}
