namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.GameData;

/// <summary>What units do when they lose stars, are combined or transformed.</summary>
public abstract partial class BaseGameRule
{
    public virtual void UnitExpireActionOnCombine(PlayerData player, UnitData? srcUnit, UnitData tgtUnit, int expireTick) =>
        throw new NotImplementedException();

    protected virtual void UnitExpireActionOnDecreaseStar(PlayerData player, UnitData unit, int decreaseTick, int downStar) =>
        throw new NotImplementedException();

    protected virtual void UnitExpireActionOnDecreaseStar(
        PlayerData player,
        UnitData unit,
        int decreaseTick,
        int downStar,
        UnitConstCard.ExpireAction expireAction
    ) => throw new NotImplementedException();

    protected virtual void UnitExpireActionOnTransform(
        PlayerData player,
        UnitData unit,
        int transformTick,
        UnitConstCard.ExpireAction expireAction
    ) => throw new NotImplementedException();

    /// <summary>Shows a splash.</summary>
    protected virtual void OnMobAddAttacked(int idUser, int idCard, int pos) => GetPlayer(idUser)?.World.Road.MobAddAttacked(idCard, pos);
}
