namespace Vorn.Tiel.HostRender.System;

using global::System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.HostRender.Entity;

/// <content>
/// Which unit may act on which. The host decides in the end; this is what the player is shown before, and it agrees in all that cells and
/// cards say.
/// </content>
public sealed partial class CardActionSystem
{
    private const int JokerProperty = 5;

    /// <param name="actionType">What the source does.</param>
    public static bool CanAction(CellEntity source, CellEntity target, CardActionType actionType, IWorldObserver worldObserver)
    {
        if (!source.CanAction() || !target.CanAction())
            return false;
        if (IsMasked(source, worldObserver))
            return CanMask(source, target, worldObserver);

        return !IsMasked(target, worldObserver) && Allows(source, target, actionType);
    }

    /// <summary>Why <see cref="CanAction"/> says no: the text that tells the player.</summary>
    private static string Explain(CellEntity source, CellEntity target, ConstCard card, IWorldObserver worldObserver)
    {
        if (!source.CanAction() || !target.CanAction())
            return "ingame_cooltime_msg";
        if (IsMasked(target, worldObserver))
            return "ingame_masked_msg";
        if (IsMasked(source, worldObserver))
            return IsMaskFull(source, worldObserver) ? "ingame_masked_msg"
                : source.Star == target.Star && GameRuleHelper.IsNeighbourhoodEx(source.CellIndex, target.CellIndex)
                    ? "ingame_mask_worn_msg"
                : "ingame_mask_move_msg";

        bool wantsItsLike =
            card.CombineGroup != 0
            && card.ActionType
                is CardActionType.Combine
                    or CardActionType.IncreaseOwl
                    or CardActionType.CombineKubaba
                    or CardActionType.CombineYamiBuff
                    or CardActionType.CombineGeguteChamp;
        return wantsItsLike && card.CombineGroup != target.ConstCard?.CombineGroup ? "ingame_merge_other_msg"
            : target.Star >= UnitData.MaxStar ? "ingame_merge_full_msg"
            : "ingame_merge_star_msg";
    }

    /// <summary>Whether the source is lost in the target. Others change places with it, become like it, or hand something on.</summary>
    private static bool Joins(CellEntity source, CellEntity target, CardActionType actionType, IWorldObserver worldObserver) =>
        !IsMasked(source, worldObserver)
        && actionType switch
        {
            CardActionType.None => false,
            CardActionType.Copy or CardActionType.CombineRedHeart or CardActionType.Switch or CardActionType.SwitchSemele => source.CardId
                == target.CardId,
            CardActionType.CombineYamiBuff => source.CardId != target.CardId || source.Star == target.Star,
            CardActionType.CombineGeguteChamp => !IsJoker(source) || (IsJoker(target) && source.Star == target.Star),
            _ => true,
        };

    /// <returns>0 where no unit with more stars comes of it, or chance decides.</returns>
    private int GetResultStar(CellEntity source, CellEntity target)
    {
        if (source.ConstCard?.ActionType is not { } action || !Joins(source, target, action, worldObserver))
            return 0;

        bool isEqual = source.CardId == target.CardId && source.Star == target.Star;
        return action switch
        {
            CardActionType.Combine
            or CardActionType.IncreaseStar
            or CardActionType.CombineGreenHeart
            or CardActionType.IncreaseOwl
            or CardActionType.CombineYamiBuff
            or CardActionType.CombineGeguteChamp => Math.Min(target.Star + 1, UnitData.MaxStar),
            // two of a kind merge, whatever else their card can do
            not CardActionType.CombineMean when isEqual => Math.Min(target.Star + 1, UnitData.MaxStar),
            _ => 0,
        };
    }

    private static bool IsMasked(CellEntity cell, IWorldObserver worldObserver) =>
        cell.UnitData is { IsMasked: true } && worldObserver.GetSpecialLogicType(cell.Faction) == SpecialLogicType.KeikaMask;

    /// <summary>A mask goes on to an equal neighbour that has none, whatever its card does.</summary>
    private static bool CanMask(CellEntity source, CellEntity target, IWorldObserver worldObserver)
    {
        if (!GameRuleHelper.IsNeighbourhoodEx(source.CellIndex, target.CellIndex))
            return false;

        if (source.UnitData is { } from && target.UnitData is { } to)
        {
            if (from.Star != to.Star || to.IsMasked)
                return false;

            int tower = worldObserver.GetTower(source.Faction)?.CardId ?? 0;
            foreach (var state in to.GetStateEnumerable())
                if (state.IdCard == tower && GameRuleHelper.IsDebuff(state.BuffType))
                    return false;
        }

        return !IsMaskFull(source, worldObserver);
    }

    /// <summary>A mask that can't grow any more stays where it is.</summary>
    private static bool IsMaskFull(CellEntity cell, IWorldObserver worldObserver) =>
        worldObserver.GetTower(cell.Faction) is not { TowerData: { } data, ConstCard: { } card }
        || data.GetKeikaMask(cell.UnitData!.KeikaMaskId) is not { } mask
        || mask.Level >= card.KeikaMaskMaxLevel;

    private static bool Allows(CellEntity source, CellEntity target, CardActionType actionType)
    {
        const int most = UnitData.MaxStar;
        var (from, to) = (source.ConstCard, target.ConstCard);
        var (star, otherStar) = (from?.Star ?? 0, to?.Star ?? 0);
        bool isEqual = star == otherStar;
        bool isSameGroup = from?.CombineGroup == to?.CombineGroup;
        bool mayJoin = from?.CombineGroup == 0 || isSameGroup;
        return actionType switch
        {
            CardActionType.None or CardActionType.CombineMean or CardActionType.CombineRedHeart => true,
            CardActionType.Combine => isEqual && CanCombine(source, target, from!, to!, mayJoin),
            CardActionType.Copy or CardActionType.CombineBlueHeart or CardActionType.CombineYellowHeart or CardActionType.Switch => isEqual,
            CardActionType.IncreaseStar => from!.IncreaseAnyStar ? otherStar != most : isEqual && star < most,
            CardActionType.CombineGreenHeart => isEqual && star < most,
            CardActionType.IncreaseOwl => mayJoin && isEqual && star < most,
            CardActionType.CombineKubaba => mayJoin && (!isEqual || star < most),
            CardActionType.SwitchSemele or CardActionType.CombineTamamo => !isSameGroup || (isEqual && star != most),
            CardActionType.CombineStrigoy or CardActionType.ChangeStarTeddy => to == null
                || from?.IdCard != to.IdCard
                || star != most
                || otherStar != most,
            CardActionType.CombineYamiBuff => isSameGroup && (isEqual || from?.IdCard == to?.IdCard) && (star != most || otherStar != most),
            CardActionType.CombineGeguteChamp => isSameGroup && CanCombineJoker(source, target),
            _ => throw new ArgumentOutOfRangeException(nameof(actionType), actionType, "_actionType"),
        };
    }

    /// <summary>At full stars, only cards that give stars away still merge.</summary>
    private static bool CanCombine(CellEntity source, CellEntity target, ConstCard from, ConstCard to, bool mayJoin)
    {
        bool targetGives = to.CombineActionType == CombineActionType.GiveStar;
        if (target.Star < UnitData.MaxStar)
            return mayJoin && (targetGives || source.Star < UnitData.MaxStar);

        return targetGives && (from.CombineActionType == CombineActionType.GiveStar || from.CombineGroup == 0);
    }

    /// <summary>A joker merges with any stars.</summary>
    private static bool CanCombineJoker(CellEntity source, CellEntity target)
    {
        bool isEqual = source.Star == target.Star;
        if (!IsJoker(source))
            return isEqual && source.Star < UnitData.MaxStar;

        return !IsJoker(target) || !isEqual || source.Star < UnitData.MaxStar;
    }

    private static bool IsJoker(CellEntity cell) => cell.UnitData?.UniqueProperty == JokerProperty;
}
