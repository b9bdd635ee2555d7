namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>Units that become another card, are combined by force, dispelled or killed.</summary>
public abstract partial class BaseGameRule
{
    /// <summary>Mana that masteries pay for a combination.</summary>
    public void OnCombine(PlayerData player, UnitData srcUnit, UnitData tgtUnit) => throw new NotImplementedException();

    protected virtual void OnTransform(
        int idUser,
        UnitData unit,
        int duration,
        int idCard,
        UnitStateReasonTransformArg transformType,
        long transformArg2,
        long transformArg3,
        int source
    ) => throw new NotImplementedException();

    protected virtual void OnPurpleHeartKingCombine(int idUser, UnitData unit, int srcIdCard, int srcStar, bool retry) =>
        throw new NotImplementedException();

    protected virtual void OnUnitDispelled(int idUser, UnitData unit, ConstProjectile constProj, bool fromOpponent) =>
        throw new NotImplementedException();

    /// <summary>A shield throws an effect back, where there is an opponent.</summary>
    protected virtual void OnUnitReflectionAttack(
        int idUser,
        UnitData unit,
        ReflectionType reflectionType,
        int srcIdCard,
        int param1,
        int param2,
        int param3
    ) { }

    protected virtual void OnUnitReflectionAttacked(
        int idUser,
        UnitData unit,
        ReflectionType reflectionType,
        int param1,
        int param2,
        int param3
    ) { }

    private void OnManaModifiedEvent(int idUser, int mana) => throw new NotImplementedException();

    private void OnKillUnit(int idUser, UnitData unit) => throw new NotImplementedException();

    private void OnCardEnhancementManaCheck(int idUser, CardEnhancementData cardEnhancement) => throw new NotImplementedException();
}
