namespace Vorn.Tiel.Host.Host;

using System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.Utils;

/// <summary>The source is spent on the target's stars.</summary>
public sealed partial class Host
{
    private const string CannotIncreaseStar = "양분 카드를 사용 할 수 없는 상태";

    /// <summary>What a random change of stars may be, in the order of its weights.</summary>
    private static readonly (int Stars, UnitStateReason Reason)[] TeddyChanges =
    [
        (2, UnitStateReason.IncreaseStarTeddyTgtX2),
        (1, UnitStateReason.IncreaseStarTeddyTgtX1),
        (-1, UnitStateReason.DecreaseStarTeddyTgtX1),
        (-2, UnitStateReason.DecreaseStarTeddyTgtX2),
    ];

    private void IncreaseStar(PlayerData player, UnitData source, UnitData target)
    {
        if (source.ConstCard!.IncreaseAnyStar)
            Require(target.Star < UnitData.MaxStar, $"별이 {target.Star}인 유닛은 더 이상 올려줄 수 없음.", -75432);
        else
            Require(source.Star == target.Star, DifferentStars, -75078);
        Require(CanIncreaseStar(source), CannotIncreaseStar, -75079);
        Require(CanIncreaseStar(target), CannotIncreaseStar, -75080);

        var twice = hostRandom.Next(0, 10000) < source.ConstCard.CombineAction.StarIncX2Bp;
        ChangeStar(
            player,
            source,
            target,
            target.Star + (twice ? 2 : 1),
            twice ? UnitStateReason.IncreaseStarX2Src : UnitStateReason.IncreaseStarSrc,
            twice ? UnitStateReason.IncreaseStarX2Tgt : UnitStateReason.IncreaseStarTgt,
            GetAwakening(player, target)
        );
    }

    /// <summary>The target's growth begins anew.</summary>
    private void IncreaseOwl(PlayerData player, UnitData source, UnitData target)
    {
        RequireSameGroup(source, target, -75116);
        Require(source.Star == target.Star, DifferentStars, -75117);
        Require(CanIncreaseStar(source), CannotIncreaseStar, -75118);
        Require(CanIncreaseStar(target), CannotIncreaseStar, -75121);

        ChangeStar(
            player,
            source,
            target,
            target.Star + 1,
            UnitStateReason.IncreaseStarSrc,
            UnitStateReason.IncreaseStarTgt,
            UnitStateReasonArg2.None,
            UnitTraits.Same & ~UnitTraits.Growth
        );
    }

    private void CombineChangeStarTeddy(PlayerData player, UnitData source, UnitData target)
    {
        if (source.IdCard == target.IdCard && source.Star == target.Star)
        {
            CombineCard(player, source, target);
            return;
        }

        Require(GameRuleHelper.CanCombineChangeStarTeddy(source, shared.Tick), CannotCombine, -75460);
        Require(GameRuleHelper.CanCombineChangeStarTeddy(target, shared.Tick), CannotCombine, -75461);

        var card = source.ConstCard!;
        var choice = GameRuleHelper.GetWeightRandom(
            hostRandom,
            [card.ActionTypeArg, card.ActionTypeArg02, card.ActionTypeArg03, card.ActionTypeArg04]
        );
        if (choice < 0)
            throw new LogicException($"[CombineChangeStarTeddy] 발생할 수 없는 선택 - idx:{choice}", -75462);

        var (stars, reason) = TeddyChanges[choice];
        ChangeStar(
            player,
            source,
            target,
            Math.Max(1, target.Star + stars),
            UnitStateReason.ChangeStarTeddySrc,
            reason,
            GetAwakening(player, target)
        );
    }

    private static bool CanIncreaseStar(UnitData unit) =>
        !unit.IsMasked && (unit.Star < UnitData.MaxStar || unit.ConstCard!.IncreaseAnyStar) && unit.CanAction();

    private void ChangeStar(
        PlayerData player,
        UnitData source,
        UnitData target,
        int star,
        UnitStateReason sourceReason,
        UnitStateReason targetReason,
        UnitStateReasonArg2 detail,
        UnitTraits traits = UnitTraits.Same
    )
    {
        var leaveTick = GetLeaveTick(player);
        Spend(source, target, leaveTick, sourceReason);
        target.BeginChange();
        target.Leave(leaveTick);
        target.SetNext(target.IdCard, Math.Min(UnitData.MaxStar, star), leaveTick + UnitData.NextActiveDelay);
        target.Carry(target, traits);
        StrigoyStars.Join(source, target);
        target.SetReason(targetReason, source.CellIndex, detail);
        target.OnChangeSyncData();
    }

    /// <summary>Whether a unit that goes on elsewhere, or with other stars, is awake when it does.</summary>
    private UnitStateReasonArg2 GetAwakening(PlayerData player, UnitData unit) =>
        unit.IsAwaken(GetLeaveTick(player) + UnitData.NextActiveDelay) ? UnitStateReasonArg2.Awaken : UnitStateReasonArg2.None;
}
