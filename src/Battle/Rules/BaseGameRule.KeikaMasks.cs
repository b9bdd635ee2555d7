namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>Masks that move from unit to unit, and grow when masked units are combined.</summary>
public abstract partial class BaseGameRule
{
    public void ProcessKeikaMaskOnSummonCard(int currentTick, int playerId, UnitData unitData)
    {
        if (GetPlayer(playerId)!.World.Board.SpecialLogicType.HasFlag(SpecialLogicType.KeikaMask))
            throw new NotImplementedException();
    }

    /// <summary>Combining two masked units is an action of its own.</summary>
    public bool TryInterceptCardAction(PlayerData playerData, UnitData srcUnit, UnitData tgtUnit) => throw new NotImplementedException();

    private void OnKeikaMaskUnitExpired(int idUser, UnitData unit, UnitStateReason stateReason) => throw new NotImplementedException();

    private void OnKeikaMaskChangeIndexFailed(int playerId, int keikaMaskId, int cellIndex) => throw new NotImplementedException();

    private void OnKeikaMaskLevelUp(int playerId, int keikaMaskId, KeikaMaskData maskData) => throw new NotImplementedException();
}
