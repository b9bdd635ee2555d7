namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>Units that grow up, decay or die with time, and what they do when they come.</summary>
public abstract partial class BaseGameRule
{
    /// <summary>Puts a card on a cell that the rules chose.</summary>
    public void SummonCardByCard(PlayerData player, int cellIndex, int idCard, int star, int activeTick, int summonerCardId) =>
        throw new NotImplementedException();

    /// <summary>Needs an opponent.</summary>
    protected virtual void ProcessSummonExtraAction(int idUser, UnitData unit) { }

    protected virtual void ProcessGrowUpGuaranteeAction(int currentTick, int growUpTime, int idUser, UnitData unit) =>
        throw new NotImplementedException();

    protected virtual void DoFullStarActionAttackOpTowerAndExpire(int idUser, UnitData unit, ConstCard.FullStarActionMeta fullStarAction) =>
        throw new NotImplementedException();

    private void OnUnitNew(int idUser, UnitData unit)
    {
        if (unit.StateReason is not (UnitStateReason.SwitchSrc or UnitStateReason.SwitchTgt or UnitStateReason.SwitchTgtSemele))
            RecordManager.Get(idUser).OnNewUnit(unit.Star);
        if (
            UnitData.CanGrowUp(unit.UnitConstCard)
            || UnitData.CanDecay(unit.UnitConstCard)
            || unit.ConstCard is { SummonExtraActionType: not SummonExtraActionType.None }
        )
            throw new NotImplementedException();
    }

    private void OnGrowUpGuarantee(int idUser, UnitData unit, bool refineNextIdCard) => throw new NotImplementedException();

    private void OnUnitFullStarAction(int idUser, UnitData unit) => throw new NotImplementedException();

    private void OnUnitStarDownOverTime(int idUser, UnitData unit) => throw new NotImplementedException();

    private void OnUnitDeathOverTime(int idUser, UnitData unit) => throw new NotImplementedException();
}
