namespace Vorn.Tiel.Host.Host;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.Utils;

/// <summary>Two units become a new one on the cell of the target.</summary>
public sealed partial class Host
{
    /// <summary>The plain combination, which most cards fall back on: equal stars give one star more.</summary>
    private void CombineCard(PlayerData player, UnitData source, UnitData target)
    {
        RequireSameGroup(source, target, -75012);
        RequireSameStar(source, target, -75013);
        Require(GameRuleHelper.CanCombine(source, target, shared.Tick), CannotCombine, -75014);

        var star = Math.Min(UnitData.MaxStar, target.Star + 1);
        Merge(player, source, target, ChooseCard(player, source, target, star), star);
        var headShot = TryHeadShot(player, target);
        SummonByRune(player, source, target);
        // At full stars there is none to give away.
        if (!headShot)
            gameRule.RunCombineAction(player, source, target, givesStar: target.Star < UnitData.MaxStar);
        RunSourceAction(player, source, target);
        FinishMerge(player, source, target);
    }

    private void CombineMeanCard(PlayerData player, UnitData source, UnitData target)
    {
        Require(GameRuleHelper.CanCombineMean(source, shared.Tick), CannotCombine, -75130);
        Require(GameRuleHelper.CanCombineMean(target, shared.Tick), CannotCombine, -75131);

        var star = GetMeanStar(source, target);
        var detail = UnitStateReasonArg2.None;
        if (
            star < UnitData.MaxStar
            && source.IdCard == target.IdCard
            && source.GetRuneValue(RuneBuffKey.rune_sp_combine_star_up_rate) is >= 1 and var rate
            && hostRandom.Next(0, 10000) < rate
        )
        {
            star++;
            detail = UnitStateReasonArg2.CombineMeanExtraStarUp;
        }

        Merge(player, source, target, ChooseCard(player, source, target, star), star, detail: detail);
        gameRule.RunCombineAction(player, source, target);
        RunSourceAction(player, source, target); // for the new unit, which may wait for the target's action
        FinishMerge(player, source, target);
    }

    /// <summary>Kubaba takes the place of a unit of other stars, and faces the way that she came.</summary>
    private void CombineKubaba(PlayerData player, UnitData source, UnitData target)
    {
        if (source.Star == target.Star)
        {
            CombineCard(player, source, target);
            return;
        }

        RequireSameGroup(source, target, -75147);
        Require(GameRuleHelper.CanCombineKubaba(source, target, shared.Tick), CannotCombine, -75149);

        var direction = GameRuleHelper.GetUniquePropertyOnKubabaCombine(source, target, hostRandom);
        Merge(player, source, target, source.IdCard, GetMeanStar(source, target), UnitStateReason.CombineTamamoSrc, direction);
        RunSourceAction(player, source, target);
        if (target.ConstCard!.HasCombineAction)
            gameRule.CombineAction(player.IdUser, source, target, target.NextActiveTick);
        FinishMerge(player, source, target);
    }

    private void CombineTamamo(PlayerData player, UnitData source, UnitData target)
    {
        if (source.IdCard == target.IdCard)
        {
            CombineCard(player, source, target);
            return;
        }

        Require(GameRuleHelper.CanCombineTamamo(source, shared.Tick), CannotCombine, -75428);
        Require(GameRuleHelper.CanCombineTamamo(target, shared.Tick), CannotCombine, -75429);

        var star = (source.Star + target.Star) / 2;
        Merge(player, source, target, ChooseCard(player, source, target, star), star, UnitStateReason.CombineTamamoSrc);
        RunSourceAction(player, source, target);
        gameRule.RunCombineAction(player, source, target);
        FinishMerge(player, source, target);
    }

    /// <summary>Halves go up.</summary>
    private static int GetMeanStar(UnitData source, UnitData target) => (source.Star + target.Star + 1) / 2;

    /// <summary>Mostly any card of the deck; some cards stay what they are.</summary>
    private int ChooseCard(PlayerData player, UnitData source, UnitData target, int star) =>
        source.ConstCard!.FixIdCardOnCombineSrc ? source.IdCard
        : target.ConstCard!.FixIdCardOnCombineTgt ? target.IdCard
        : gameRule.GetRandomCard(player, star, hostRandom, target.Usn);

    /// <param name="player">Whose units they are.</param>
    /// <param name="source">The unit that was dragged.</param>
    /// <param name="target">The unit whose cell the new one takes.</param>
    /// <param name="idCard">The new unit's card.</param>
    /// <param name="star">Its stars.</param>
    /// <param name="sourceReason">How clients show the source.</param>
    /// <param name="uniqueProperty">The new unit's; none for a drawn one.</param>
    /// <param name="detail">What else shaped the new unit.</param>
    private void Merge(
        PlayerData player,
        UnitData source,
        UnitData target,
        int idCard,
        int star,
        UnitStateReason sourceReason = UnitStateReason.CombineSrc,
        int? uniqueProperty = null,
        UnitStateReasonArg2 detail = UnitStateReasonArg2.None
    )
    {
        var leaveTick = GetLeaveTick(player);
        var activeTick = leaveTick + UnitData.NextActiveDelay;
        Spend(source, target, leaveTick, sourceReason);
        target.BeginChange();
        target.Leave(leaveTick);
        if (uniqueProperty is { } property)
            target.SetNewCard(idCard, star, activeTick, property);
        else
            gameRule.SetNewCard(player, target, idCard, star, activeTick);
        StrigoyStars.Join(source, target);
        target.SetReason(UnitStateReason.CombineTgt, source.CellIndex, detail);
        target.OnChangeSyncData();
    }

    /// <summary>A rune may kill a unit of the opponent in place of the action of the target's card.</summary>
    private bool TryHeadShot(PlayerData player, UnitData target)
    {
        if (
            gameRule.RuleType.IsCoopType()
            || target.GetRuneValue(RuneBuffKey.rune_sp_headshot) is not (> 0 and var rate)
            || hostRandom.Next(0, 10000) >= rate
        )
            return false;

        var card = target.ConstCard!;
        if (card.HasCombineAction)
        {
            target.WaitForCombineAction();
            target.OnChangeSyncData();
        }

        var action = card.CombineAction;
        gameRule.RuneHeadShot(
            player.IdUser,
            target,
            action.TargetSelectType,
            action.Projectile.IdProj,
            action.ProjShotDelay,
            action.ProjDuration
        );
        return true;
    }

    /// <summary>A rune brings one more unit of a card that is merged with its like.</summary>
    private void SummonByRune(PlayerData player, UnitData source, UnitData target)
    {
        if (
            source.IdCard == target.IdCard
            && target.GetRuneValue(RuneBuffKey.rune_sp_aurora_summon_self_rate) is > 0 and var rate
            && hostRandom.Next(0, 10000) < rate
        )
            gameRule.PushSchedule(
                target.ExpireTick,
                new ScheduleSummonUnit
                {
                    IdUser = player.IdUser,
                    Count = 1,
                    Star = GetMeanStar(source, target),
                    Delay = 1000,
                    SummonerIdCard = target.IdCard,
                    SummoneeIdCard = target.IdCard,
                }
            );
    }

    private void RunSourceAction(PlayerData player, UnitData source, UnitData target)
    {
        if (source.ConstCard!.SrcCombineActionType != SrcCombineActionType.None)
            gameRule.SrcCombineAction(player.IdUser, source, target, target.NextActiveTick);
    }

    private void FinishMerge(PlayerData player, UnitData source, UnitData target)
    {
        gameRule.OnCombine(player, target);
        var expireTick = GetLeaveTick(player) + target.ConstCard!.CombineAction.ActionDelay;
        gameRule.UnitExpireActionOnCombine(player, source, target, expireTick);
    }
}
