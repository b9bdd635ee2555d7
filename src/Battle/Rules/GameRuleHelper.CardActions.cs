namespace Vorn.Tiel.Host.Utils;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;

/// <summary>Whether a card action, a combination or a boss may touch a unit now.</summary>
public static partial class GameRuleHelper
{
    /// <summary>Ticks before a unit's end of activity, from which on nothing may change it.</summary>
    private const int ChangeWindow = 300;

    /// <summary>What ends within this time is of no use to a unit.</summary>
    private const int MinUse = 1000;

    public static bool CanCombine(UnitData src, UnitData tgt, int tick) =>
        CanMerge(src, tgt) && CanTakeCardAction(src, tick) && CanTakeCardAction(tgt, tick);

    /// <summary>Only units of different stars; equal ones combine as usual.</summary>
    public static bool CanCombineKubaba(UnitData src, UnitData tgt, int tick) =>
        IsSameGroup(src, tgt) && tgt.Star != src.Star && CanTakeCardAction(src, tick) && CanTakeCardAction(tgt, tick);

    public static bool CanPurpleHeartKingCombine(UnitData unit, int tick) => CanChange(unit, tick);

    public static bool CanCombineMean(UnitData unit, int tick) => CanTakeCardAction(unit, tick);

    public static bool CanCombineTamamo(UnitData unit, int tick) => CanTakeCardAction(unit, tick);

    public static bool CanCombineStrigoy(UnitData unit, int tick) => CanTakeCardAction(unit, tick);

    public static bool CanCombineSetBuff(UnitData unit, int tick) => CanTakeCardAction(unit, tick);

    public static bool CanCombineChangeStarTeddy(UnitData unit, int tick) => CanTakeCardAction(unit, tick);

    public static bool CanChangeGeguteChampToJoker(UnitData unit, int tick) =>
        unit.UniqueProperty != Faces.Joker && CanTakeCardAction(unit, tick);

    /// <summary>Whether a card's skill finds units that carry it out, and those that it needs besides. The host refuses it otherwise.</summary>
    public static bool CanUseCardSkill(BoardData board, ConstCard card, int tick)
    {
        var (able, units) = (0, 0);
        foreach (var unit in board.GetUnitEnumerable())
        {
            units += unit.IdCard > 0 ? 1 : 0;
            if (unit.IdCard == card.IdCard && CanBeginCardSkill(unit, card, tick))
                able++;
        }

        // Who throws something at others needs others.
        return able > 0 && (units > 1 || card.CardSkill is not { CardSkillType: CardSkillType.BuffRandomUnit, TargetOpponent: false });
    }

    /// <param name="unit">The unit.</param>
    /// <param name="tick">The current tick.</param>
    /// <param name="transformType">What transforms it.</param>
    /// <param name="transformArg2">For Rita: the unit that she chose, wherever it is now.</param>
    public static bool CanTransform(UnitData unit, int tick, UnitStateReasonTransformArg transformType, long transformArg2) =>
        (transformType != UnitStateReasonTransformArg.RitaTransform || transformArg2 == unit.InstanceId) && CanChange(unit, tick);

    public static bool CanAddOrRemoveStar(UnitData unit, int tick) => CanChange(unit, tick);

    public static bool CanKillUnit(UnitData unit, int tick) => CanChange(unit, tick);

    public static bool CanKillUnitBelial(UnitData unit, int tick) => CanChange(unit, tick);

    public static bool CanSwitch(UnitData unit, int tick) => CanTakeCardAction(unit, tick) && !unit.HasBuffType(BuffType.Freeze);

    /// <summary>Copies have a stricter window: until a change is over, a unit that stays active can't be copied either.</summary>
    public static bool CanCopy(UnitData unit, int tick) =>
        !unit.IsMasked
        && unit.CanAction()
        && !IsLeaving(unit, tick)
        && !(
            IsChanging(unit, tick)
            && (
                unit.StateReason is UnitStateReason.CopySrc or UnitStateReason.SuperCopySrc
                || unit.GetSyncData().InactiveTick - tick < ChangeWindow
            )
        );

    /// <summary>
    /// Whether something that is thrown at units does anything to this one now. A shield may still stop it: that is what shields are for.
    /// </summary>
    public static bool CanTake(UnitData unit, ConstProjectile projectile, int tick) =>
        projectile.DamageType == DamageType.FloorBuff
        || unit.IdCard > 0
            && projectile.DamageType switch
            {
                DamageType.AddUnitStar => CanGainStar(unit) && CanChange(unit, tick),
                DamageType.RemoveUnitStar or DamageType.Transform => CanChange(unit, tick),
                DamageType.Dispell when unit.HasDebuff() => true,
                _ => KeepsBuffs(unit, tick) && (projectile.BuffType != BuffType.Freeze || !unit.HasBuffType(BuffType.Freeze)),
            };

    /// <summary>Whoever merges the target away in time escapes what harms.</summary>
    public static bool IsHarmful(ConstProjectile projectile) =>
        projectile.DamageType is DamageType.RemoveUnitStar or DamageType.Transform || IsDebuff(projectile.BuffType);

    /// <summary>Whether a cell's unit can take it by the time when it arrives: it is only busy now, or the next one comes before.</summary>
    public static bool CanTakeLater(UnitData unit, ConstProjectile projectile, int tick, int arrivalTick)
    {
        var stays = unit.IdCard > 0 && unit.ExpireTick <= tick;
        var isReady = stays
            ? tick < unit.ActionBlockTick && unit.ActionBlockTick <= arrivalTick
            : unit.NextIdCard > 0 && tick < unit.NextActiveTick && unit.NextActiveTick < arrivalTick;
        return isReady && (projectile.DamageType != DamageType.AddUnitStar || (stays ? unit.Star : unit.NextStar) < UnitData.MaxStar);
    }

    /// <summary>
    /// When something that is meant for a unit finds somebody there: between the end of one card and the coming of the next there is nobody.
    /// </summary>
    /// <param name="unit">The unit. What grows up, or changes by itself otherwise, is the same one for this.</param>
    /// <param name="tick">When it arrives at the earliest.</param>
    /// <param name="stay">For how long the unit must still be there then.</param>
    /// <returns>0 if the unit will be gone, and nobody follows.</returns>
    public static int GetLandingTick(UnitData unit, int tick, int stay = 0)
    {
        var (leaveTick, nextTick) = (unit.GetExpireTick(), unit.GetNextActiveTick());
        if (leaveTick <= unit.UnitProcessTick || leaveTick > tick + stay)
            return tick;

        return nextTick > leaveTick ? Math.Max(tick, nextTick + GameData.StepTick) : 0;
    }

    private static bool CanBeginCardSkill(UnitData unit, ConstCard card, int tick) =>
        card.CardSkill.CardSkillType switch
        {
            CardSkillType.StartCardEnhancement => true,
            CardSkillType.GeguteChampToJoker => CanChangeGeguteChampToJoker(unit, tick),
            // Skills begin before the units of their step leave or thaw.
            _ => (unit.InactiveTick == 0 || tick < unit.InactiveTick)
                && (unit.ExpireTick == 0 || tick <= unit.ExpireTick)
                && !(unit.FindLatestStateLocalData(BuffType.Freeze) is { } frost && tick <= frost.ExpireTick),
        };

    /// <summary>A masked unit only takes what comes from outside.</summary>
    public static bool CanTakeCardAction(UnitData unit, int tick) => !unit.IsMasked && CanChange(unit, tick);

    private static bool CanChange(UnitData unit, int tick)
    {
        var inactiveTick = unit.GetSyncData().InactiveTick;
        var held = IsChanging(unit, tick) && inactiveTick > 0 && inactiveTick - tick < ChangeWindow;
        return !held && !IsLeaving(unit, tick) && unit.CanAction();
    }

    /// <summary>Clients ahead of the host may have seen the unit grow up or go already.</summary>
    private static bool IsLeaving(UnitData unit, int tick) => unit.ExpireTick > tick && unit.ExpireTick - tick < ChangeWindow;

    /// <summary>Not if the unit goes soon, and all that lasts goes with it.</summary>
    private static bool KeepsBuffs(UnitData unit, int tick) =>
        unit.ExpireTick <= tick || unit.ExpireTick - tick > MinUse || !unit.StateReason.EndsWhatLasts(unit.HasNext());

    /// <summary>A change is ahead, or has only just been.</summary>
    private static bool IsChanging(UnitData unit, int tick) => tick - 100 < unit.GetSyncData().NextActiveTick;

    private static bool IsSameGroup(UnitData src, UnitData tgt) =>
        src.ConstCard!.CombineGroup == 0 || src.ConstCard.CombineGroup == tgt.ConstCard!.CombineGroup;

    /// <summary>At full stars, only cards that give stars away still merge.</summary>
    public static bool CanMerge(UnitData src, UnitData tgt)
    {
        var targetGives = tgt.ConstCard!.CombineActionType == CombineActionType.GiveStar;
        if (tgt.Star < UnitData.MaxStar)
            return IsSameGroup(src, tgt) && (targetGives || src.Star < UnitData.MaxStar);

        return targetGives && (src.ConstCard!.CombineActionType == CombineActionType.GiveStar || src.ConstCard.CombineGroup == 0);
    }
}
