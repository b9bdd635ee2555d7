namespace Vorn.Tiel.Host.AI;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>Every unit onto every other: by how much would the whole board gain?</summary>
public sealed partial class BetaD
{
    /// <summary>A unit that came this lately stays where it is.</summary>
    private const int FreshTick = 500;

    /// <summary>The best pair, and the percentage that the board gains by it.</summary>
    private (CellPair Cells, float Gain) GetBestCardAction()
    {
        var best = float.MinValue;
        var cells = CellPair.None;
        var units = World.Board.GetUnitEnumerable();
        for (var i = 0; i < units.Length; i++)
        {
            if (!CanTakePart(units[i]))
                continue;

            for (var j = i + 1; j < units.Length; j++)
            {
                if (!CanTakePart(units[j]))
                    continue;

                Offer(units[i], units[j]);
                if (units[i].IdCard != units[j].IdCard)
                    Offer(units[j], units[i]);
            }
        }

        return (cells, (best / currentCombatValue - 1) * 100);

        void Offer(UnitData source, UnitData target)
        {
            if (GetActionValue(source, target) is { } value && value > best)
                (best, cells) = (value, new CellPair(source.CellIndex, target.CellIndex));
        }
    }

    private bool CanTakePart(UnitData unit) =>
        unit.ConstCard != null && !unit.IsMasked && unit.IsActive() && unit.CanAction() && CurrentTick - FreshTick >= unit.ActiveTick;

    /// <summary>What dragging one onto the other does.</summary>
    private static CardActionType GetActionType(UnitData source, UnitData target)
    {
        var sameStar = source.Star == target.Star;
        var card = source.ConstCard!;
        return card.ActionType switch
        {
            CardActionType.Combine
            or CardActionType.IncreaseOwl
                when sameStar
                    && source.Star < UnitData.MaxStar
                    && (card.CombineGroup == 0 || card.CombineGroup == target.ConstCard!.CombineGroup) => CardActionType.Combine,
            CardActionType.Copy or CardActionType.Switch when sameStar => source.IdCard == target.IdCard
                ? CardActionType.Combine
                : card.ActionType,
            CardActionType.IncreaseStar when sameStar && source.Star < UnitData.MaxStar => CardActionType.IncreaseStar,
            CardActionType.CombineMean => CardActionType.CombineMean,
            CardActionType.CombineBlueHeart
            or CardActionType.CombineYellowHeart
            or CardActionType.CombineGreenHeart
            or CardActionType.CombineStrigoy
            or CardActionType.ChangeStarTeddy when sameStar && source.Star < UnitData.MaxStar => source.IdCard == target.IdCard
                ? CardActionType.Combine
                : card.ActionType,
            // The others merge with their like, whatever else they can do.
            _ when sameStar && source.Star < UnitData.MaxStar && source.IdCard == target.IdCard => CardActionType.Combine,
            _ => CardActionType.None,
        };
    }

    /// <summary>What the board would be worth after the action; none if it is not possible.</summary>
    private float? GetActionValue(UnitData source, UnitData target)
    {
        var type = GetActionType(source, target);
        if (type == CardActionType.None)
            return null;
        if (type == CardActionType.Switch)
            return 0;

        var sourceValue = GetValue(source, 0);
        var targetValue = GetValue(target, 0);
        var rest = currentCombatValue - sourceValue - targetValue;
        if (type != CardActionType.Combine && GetStrengthening(source.ConstCard!) is { } rate)
            return rest + targetValue * rate;

        return type switch
        {
            CardActionType.Copy => currentCombatValue - sourceValue + targetValue,
            CardActionType.IncreaseStar => rest + targetValue * GetStarUpIncreaseRatio(target.ConstCard!),
            CardActionType.CombineMean => rest
                + GetAvgUnitValue(target, (source.Star + target.Star) / 2, 0, 0)
                + GetCombineBonusScore(source.ConstCard!, target.ConstCard!),
            _ => rest + GetAvgUnitValue(target, target.Star + 1, 0, 0) + GetCombineBonusScore(source.ConstCard!, target.ConstCard!),
        };
    }

    /// <summary>What a merge sets off beside the new unit.</summary>
    private float GetCombineBonusScore(ConstCard source, ConstCard target)
    {
        var action = target.CombineAction;
        var bonus = target.CombineActionType switch
        {
            CombineActionType.UnitDebuffSlow or CombineActionType.UnitBuffSpeedUp => opUnitAvgValue
                * action.Projectile.BuffValue
                / 10000
                * target.Star
                * 0.7f,
            CombineActionType.SummonUnit => (action.SummonExtraUnitBp / 10000f + 1) * GetAvgUnitValue(action.SummonUnitStar, 0, 0),
            CombineActionType.AddOpUnitStar or CombineActionType.RemoveOpUnitStar => opUnitAvgValue * 0.5f,
            CombineActionType.GiveStar => GetAvgUnitValue(target.Star, 0, 0),
            CombineActionType.CreateMob
            or CombineActionType.Dispell
            or CombineActionType.UnitSetShieldOnce
            or CombineActionType.ChangeUnit
            or CombineActionType.HealMob
            or CombineActionType.DamageMob => (100 - opPowerBalance) * 500,
            _ => 0,
        };
        if (GetNextUnitBuff(source, target) is var (star, rate))
            bonus += GetAvgUnitValue(star, 0, 0) * rate / 10000;

        return source.IdCard == target.IdCard ? bonus / 2 : bonus;
    }
}
