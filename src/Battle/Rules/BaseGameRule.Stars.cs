namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>Stars won and lost, and the actions of units that become active, leave, or lose a shield.</summary>
public abstract partial class BaseGameRule
{
    /// <summary>Takes stars from a unit; the last one kills it.</summary>
    public bool TryToUnitStarDown(UnitData unit, int expireDelay, int star, UnitStateReason reason) => throw new NotImplementedException();

    private void OnAddStar(int idUser, UnitData unit, int x2Bp, int star, UnitStateReason stateReason, int stateReasonArg) =>
        throw new NotImplementedException();

    private void OnRemoveStar(int idUser, UnitData unit, int attackCardLv, int failBp, int star) => throw new NotImplementedException();

    private void OnUnitStarChange(int idUser, UnitData unit, int incStarCnt) => throw new NotImplementedException();

    private void OnShieldOnceExBroken(int idUser, UnitData unit) => throw new NotImplementedException();

    private void OnUnitBuffExpired(int idUser, UnitData unit, StateLocalData state) => throw new NotImplementedException();

    private void OnUnitActivateAction(int idUser, UnitData unit, ActivateActionType activateActionType) =>
        throw new NotImplementedException();

    private void OnUnitDeactivateAction(int idUser, UnitData unit, DeactivateActionType deactivateActionType)
    {
        if (GetPlayer(idUser)?.World.Road.GetObstacleLocalDataEnumerable().Length > 0)
            throw new NotImplementedException();
    }
}
