namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// What units do when they lose stars, are combined or transformed: mana for their player, mana that burns, or other units.
/// Mana changes at once; an event on the unit shows it when the unit leaves.
/// </summary>
public abstract partial class BaseGameRule
{
    /// <summary>From the mana that a combination brings to the mana that it burns, so that both are seen.</summary>
    private const int BurnDelay = 300;

    /// <summary>From the end of merged units to the coming of those that a rune calls.</summary>
    internal const int CalledDelay = 1100;

    /// <summary>All actions of a unit that loses stars. A debuff may burn mana like an action of its card.</summary>
    public virtual void UnitExpireActionOnDecreaseStar(PlayerData player, UnitData unit, int decreaseTick, int downStar)
    {
        var stars = Math.Max(0, downStar);
        foreach (var action in unit.UnitConstCard!.ExpireActions)
            UnitExpireActionOnDecreaseStar(player, unit, decreaseTick, stars, action);
        if (GetManaBurnDebuff(unit) is { } debuff)
            UnitExpireActionOnDecreaseStar(player, unit, decreaseTick, stars, debuff);
    }

    /// <summary>The actions of both units of a combination, as one gain and one loss.</summary>
    /// <param name="player">Whose units they are.</param>
    /// <param name="srcUnit">None if the target is combined with what is no unit.</param>
    /// <param name="tgtUnit">The unit whose cell it is.</param>
    /// <param name="expireTick">When units come that a rune summons.</param>
    public virtual void UnitExpireActionOnCombine(PlayerData player, UnitData? srcUnit, UnitData tgtUnit, int expireTick)
    {
        Masks.ThrowKeikaMaskToSelf(player, tgtUnit);

        var sameCard = srcUnit?.IdCard == tgtUnit.IdCard;
        var (produced, burnt) = srcUnit == null ? (0, 0) : SumExpireActions(player, srcUnit, expireTick, sameCard);
        var (producedByTarget, burntByTarget) = SumExpireActions(player, tgtUnit, expireTick, sameCard);
        produced += producedByTarget;
        burnt += burntByTarget;

        var showTick = tgtUnit.GetSyncData().ExpireTick;
        if (produced > 0)
        {
            GainMana(player, produced);
            Show(ExpireActionType.IncreaseMana, produced, producedByTarget > 0, showTick);
        }

        if (burnt > 0)
        {
            ChangeMana(player, -burnt);
            Show(ExpireActionType.ManaBurn, burnt, burntByTarget > 0, showTick + BurnDelay);
        }

        void Show(ExpireActionType type, int mana, bool atTarget, int tick) =>
            ShowExpireAction(tgtUnit, atTarget ? tgtUnit.CellIndex : srcUnit!.CellIndex, type, mana, tick);
    }

    protected virtual void UnitExpireActionOnDecreaseStar(
        PlayerData player,
        UnitData unit,
        int decreaseTick,
        int downStar,
        UnitConstCard.ExpireAction expireAction
    ) => DoExpireAction(player, unit, decreaseTick, downStar, expireAction);

    /// <summary>All actions of a unit that becomes another card.</summary>
    protected void UnitExpireActionOnTransform(PlayerData player, UnitData unit, int transformTick)
    {
        Masks.ThrowKeikaMaskToSelf(player, unit);
        foreach (var action in unit.UnitConstCard!.ExpireActions)
            UnitExpireActionOnTransform(player, unit, transformTick, action);
        if (GetManaBurnDebuff(unit) is { } debuff)
            UnitExpireActionOnTransform(player, unit, transformTick, debuff);
    }

    protected virtual void UnitExpireActionOnTransform(
        PlayerData player,
        UnitData unit,
        int transformTick,
        UnitConstCard.ExpireAction expireAction
    ) => DoExpireAction(player, unit, transformTick, unit.Star, expireAction);

    /// <summary>Shows a splash.</summary>
    protected virtual void OnMobAddAttacked(int idUser, int idCard, int pos)
    {
        var player = GetPlayer(idUser) ?? throw new LogicException("플레이어 확인 불가", -75416);
        player.World.Road.MobAddAttacked(idCard, pos);
    }

    /// <summary>Actions against the opponent are up to modes that have one.</summary>
    private void DoExpireAction(PlayerData player, UnitData unit, int tick, int stars, UnitConstCard.ExpireAction action)
    {
        if (action.ExpireActionOpPlayer)
            return;

        int mana;
        switch (action.ExpireActionType)
        {
            case ExpireActionType.IncreaseMana:
                mana = stars * action.ExpireActionProduceMana;
                GainMana(player, mana);
                break;
            case ExpireActionType.ManaBurn:
                mana = stars * action.ExpireActionBurnMana;
                ChangeMana(player, -mana);
                break;
            default:
                return;
        }

        ShowExpireAction(unit, unit.CellIndex, action.ExpireActionType, mana, tick);
    }

    private (int Produced, int Burnt) SumExpireActions(PlayerData player, UnitData unit, int expireTick, bool sameCard)
    {
        var (produced, burnt) = (0, 0);
        foreach (var action in unit.UnitConstCard!.ExpireActions)
        {
            if (action.ExpireActionOpPlayer)
                continue;

            produced += action.ExpireActionProduceMana * unit.Star;
            burnt += action.ExpireActionBurnMana * unit.Star;
            if (action.ExpireActionType == ExpireActionType.SummonUnitByRune)
                SummonUnitByRune(player, unit, expireTick);
        }

        // The debuff hurts only those who are merged into another card.
        if (!sameCard)
            burnt += Math.Max(0, unit.GetBuffValue(BuffType.DebuffManaBurn)) * unit.Star;
        return (produced, burnt);
    }

    /// <summary>A rune makes up for the summons that the unit did not get to: a share of them comes after its end.</summary>
    private void SummonUnitByRune(PlayerData player, UnitData unit, int expireTick)
    {
        var count = GameRuleHelper.GetSummonsByRune(unit);
        if (count < 1)
            return;

        CallUnits(player, expireTick + CalledDelay, count, 1, unit.IdCard);
    }

    private static UnitConstCard.ExpireAction? GetManaBurnDebuff(UnitData unit) =>
        unit.GetBuffValue(BuffType.DebuffManaBurn) is >= 1 and var mana
            ? new UnitConstCard.ExpireAction { ExpireActionType = ExpireActionType.ManaBurn, ExpireActionBurnMana = mana }
            : null;

    private void ShowExpireAction(UnitData unit, int cellIndex, ExpireActionType type, int mana, int tick) =>
        GameData.PushSchedule(
            tick,
            unit.Usn,
            ScheduleType.Unit,
            new ScheduleExpireAction
            {
                CellIndex = cellIndex,
                ExpireActionType = (int)type,
                ExpireActionArg = mana,
            }
        );
}
