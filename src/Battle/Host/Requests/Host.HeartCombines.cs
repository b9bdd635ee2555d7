namespace Vorn.Tiel.Host.Host;

using System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>The source goes, and the target stays what it is: with a buff, growing up anew, or with fewer stars.</summary>
public sealed partial class Host
{
    /// <summary>The blue heart makes the target faster, the yellow one luckier.</summary>
    private void CombineBlueHeart(PlayerData player, UnitData source, UnitData target)
    {
        if (source.IdCard == target.IdCard)
        {
            CombineCard(player, source, target);
            return;
        }

        RequireSameStar(source, target, -75267);
        Require(GameRuleHelper.CanCombineSetBuff(source, shared.Tick), CannotCombine, -75268);
        Require(GameRuleHelper.CanCombineSetBuff(target, shared.Tick), CannotCombine, -75269);

        var card = source.ConstCard!;
        var leaveTick = GetLeaveTick(player);
        var buffTick = leaveTick + UnitData.NextActiveDelay;
        var detail =
            card.ActionType == CardActionType.CombineYellowHeart
                ? UnitStateReasonArg2.CombineYellowHeart
                : UnitStateReasonArg2.CombineBlueHeart;
        Spend(source, target, leaveTick, UnitStateReason.CombineSrc, detail);
        if (source.StrigoyStarCnt > 0)
        {
            target.BeginChange().StrigoyCardKey = source.StrigoyCardKey;
            target.ActionBlockTick = buffTick;
            target.OnChangeSyncData();
            gameData.PushSchedule(buffTick, target.Usn, ScheduleType.Unit, new ScheduleAddStrigoyStar { Star = source.StrigoyStarCnt });
        }

        var buff = card.CombineAction.Projectile;
        gameRule.SetUnitBuff(target, buffTick, card.IdCard, buff.BuffType, buff.BuffValue, buff.BuffTick);
    }

    /// <summary>The target comes again, and grows up by the heart's rules: by a star, or by two while it sleeps.</summary>
    private void CombineGreenHeart(PlayerData player, UnitData source, UnitData target)
    {
        if (source.IdCard == target.IdCard)
        {
            CombineCard(player, source, target);
            return;
        }

        RequireSameStar(source, target, -75164);
        Require(source.Star < UnitData.MaxStar, "최고 별인 상태에서는 컴바인은 불가", -75170);
        Require(GameRuleHelper.CanCombineSetBuff(source, shared.Tick), CannotCombine, -75165);
        Require(GameRuleHelper.CanCombineSetBuff(target, shared.Tick), CannotCombine, -75166);

        var leaveTick = GetLeaveTick(player);
        Spend(source, target, leaveTick, UnitStateReason.CombineSrc, UnitStateReasonArg2.CombineGreenHeart);
        var record = target.BeginChange();
        target.Leave(leaveTick);
        target.SetNext(target.IdCard, target.Star, leaveTick + UnitData.NextActiveDelay);
        target.Carry(target, UnitTraits.Same & ~(UnitTraits.CreateTick | UnitTraits.Growth));
        var heart = source.ConstCard!;
        record.NextReplaceActionType = (int)(
            heart.ActionTypeArg02 == 0 ? ReplaceActionType.GrowUp : ReplaceActionType.SuperGrowUpUnitInactiveUntil
        );
        record.NextReplaceActionArg = heart.ActionTypeArg;
        StrigoyStars.Join(source, target);
        target.SetReason(UnitStateReason.ReplaceGrowUp, source.CellIndex, UnitStateReasonArg2.CombineGreenHeart);
        target.OnChangeSyncData();
    }

    /// <summary>Strigoy drinks as many stars as it has itself, and leaves them as strength.</summary>
    private void CombineStrigoy(PlayerData player, UnitData source, UnitData target)
    {
        if (source.IdCard == target.IdCard && source.Star == target.Star)
        {
            Require(source.Star < UnitData.MaxStar, CannotCombine, -75452);
            CombineCard(player, source, target);
            return;
        }

        Require(GameRuleHelper.CanCombineStrigoy(source, shared.Tick), CannotCombine, -75450);
        Require(GameRuleHelper.CanCombineStrigoy(target, shared.Tick), CannotCombine, -75451);

        var leaveTick = GetLeaveTick(player);
        var star = source.Star == target.Star ? target.Star : Math.Max(0, target.Star - source.Star);
        Spend(source, target, leaveTick, UnitStateReason.CombineStrigoySrc);
        target.BeginChange();
        if (star == 0)
        {
            target.Retire(leaveTick);
        }
        else
        {
            target.Leave(leaveTick);
            target.SetNext(target.IdCard, star, leaveTick + GameData.StepTick);
            target.Carry(target, UnitTraits.Same);
            StrigoyStars.Drink(source, target);
        }

        target.SetReason(UnitStateReason.RemoveStar);
        target.OnChangeSyncData();
        if (star < target.Star)
            gameRule.UnitExpireActionOnDecreaseStar(player, target, leaveTick, target.Star - star);
    }
}
