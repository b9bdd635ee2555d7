namespace Vorn.Tiel.Host.Host;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.Utils;

/// <summary>The source turns into what the target is. The target is not touched.</summary>
public sealed partial class Host
{
    private const string CannotCopy = "복사 할 수 없는 상태";

    /// <summary>From the moment a unit stands on its cell until it is weakened.</summary>
    private const int WeakenDelay = 100;

    /// <summary>The copy is weaker than the original.</summary>
    private void CopyCard(PlayerData player, UnitData source, UnitData target)
    {
        if (source.IdCard == target.IdCard)
        {
            CombineCard(player, source, target);
            return;
        }

        Require(source.Star == target.Star, DifferentStars, -75037);
        Require(GameRuleHelper.CanCopy(source, shared.Tick), CannotCopy, -75038);

        PlanCopy(player, source, target, UnitStateReason.CopySrc);
        var record = source.GetSyncData();
        if (
            record.NextStar < UnitData.MaxStar
            && source.GetRuneValue(RuneBuffKey.rune_sp_copy_star_up) is > 0 and var rate
            && hostRandom.Next(0, 10000) <= rate
        )
        {
            record.NextStar++;
            record.StateReasonArg2 = (int)UnitStateReasonArg2.RuneSpCardStarUp;
        }

        source.OnChangeSyncData();
        Weaken(source, source);
    }

    /// <summary>A copy of a unit of any star, which does not last.</summary>
    private void SuperCopyCard(PlayerData player, UnitData source, UnitData target)
    {
        if (source.IdCard == target.IdCard)
        {
            CombineCard(player, source, target);
            return;
        }

        Require(GameRuleHelper.CanCopy(source, shared.Tick), CannotCopy, -75144);

        PlanCopy(player, source, target, UnitStateReason.SuperCopySrc);
        var record = source.GetSyncData();
        record.NextReplaceActionType = (int)ReplaceActionType.SuperCopyDecay;
        record.NextReplaceActionArg = source.ConstCard!.ActionTypeArg;
        source.OnChangeSyncData();
    }

    private void PlanCopy(PlayerData player, UnitData source, UnitData target, UnitStateReason reason)
    {
        var idCard = GameRuleHelper.GetSummonCard(
            player,
            player.Deck,
            player.World.Board,
            player.Deck.CardStats.GetOriginIdCard(target.IdCard),
            target.Star,
            hostRandom,
            source.Usn
        );
        var leaveTick = GetLeaveTick(player);
        source.BeginChange().InactiveTick = GameRuleHelper.GetInactiveTick(source, leaveTick);
        source.Leave(leaveTick);
        gameRule.SetNewCard(player, source, idCard, source.Star, leaveTick);
        source.Carry(source, UnitTraits.StrigoyStars | UnitTraits.DeathOverTime);
        source.SetReason(reason, target.CellIndex);
    }

    /// <summary>Some cards weaken what comes onto a cell through them.</summary>
    private void Weaken(UnitData unit, UnitData source)
    {
        var card = source.ConstCard!;
        if (card.ActionTypeArg > 0)
            gameRule.SetUnitBuff(unit, unit.NextActiveTick + WeakenDelay, card.IdCard, BuffType.DebuffDmgDown, card.ActionTypeArg, 0);
    }
}
