namespace Vorn.Tiel.HostRender.Entity;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>Takes over what a unit does while it is awakened.</summary>
public interface IAwakenController
{
    /// <summary>Whether it fires the projectiles itself.</summary>
    bool AwakenAttackOverride { get; }

    void OnAwaken(int awakenStartTick, int awakenEndTick);

    void OnAim(UnitData unit, int projSn, TargetType atkTargetType, TargetType projTargetType);

    /// <summary>Any projectile of the battle was made.</summary>
    void OnProjCreated(ProjectileEntity proj);
}

/// <summary>Takes over a unit's projectiles.</summary>
public interface IProjectileAttribute
{
    bool CustomProjCreator { get; }
    bool CustomProjShooter { get; }
}

/// <summary>Names the muzzle of the next shot.</summary>
public interface IAttackTagOverride
{
    int AttackTag { get; }
}

public interface ITokenController
{
    void OnTokenChanged(UnitData unitData, int prevToken, int nextToken);
}

/// <summary>A controller that wants to know when the board has counted its units anew.</summary>
public interface IUnitRefreshListener;
