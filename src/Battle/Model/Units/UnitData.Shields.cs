namespace Vorn.Tiel.Host.GameData;

using System;

/// <summary>Shields against star loss, transformation and death. Their order, and with it the order of draws, is fixed.</summary>
public sealed partial class UnitData
{
    public bool CanAction() =>
        IdCard != 0 && (ActionBlockTick == 0 || shared.Tick >= ActionBlockTick) && (ExpireTick == 0 || shared.Tick < ExpireTick);

    /// <summary>Whether the unit may lose stars. A shield that stops it may break or throw the effect back.</summary>
    public bool CheckShieldForRemoveStar(int atkCardLv, int failBp, int star) => throw new NotImplementedException();

    public bool CheckShieldForTransform(int idCard, int source) => throw new NotImplementedException();

    public bool CheckShieldForAriaChangeStar(int star) => throw new NotImplementedException();

    public bool CheckUnitStateForRemoveStar() => IdCard >= 1 && CanAction();

    public bool CheckUnitStateForTransform() => IdCard >= 1 && CanAction();

    public bool CheckUnitStateForKillUnit() => throw new NotImplementedException();
}
