namespace Vorn.Tiel.Host.AI;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;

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

    /// <summary>What dragging one onto the other does; none if it isn't worth a thought.</summary>
    private static Drag? GetActionType(UnitData source, UnitData target)
    {
        var drag = Drag.Between(source, target);
        return drag.IsPromising(source.ConstCard!, target.ConstCard!) ? drag : null;
    }

    /// <summary>What the board would be worth after the action, if there is one.</summary>
    private float? GetActionValue(UnitData source, UnitData target)
    {
        var (card, other) = (source.ConstCard!, target.ConstCard!);
        if (GetActionType(source, target) is not { } drag)
            return null;

        var sourceValue = GetValue(source, 0);
        var targetValue = GetValue(target, 0);
        var rest = currentCombatValue - sourceValue - targetValue;
        if (drag.GetStrengthening(card) is { } rate)
            return rest + targetValue * rate;

        return drag.Type switch
        {
            CardActionType.Copy => currentCombatValue - sourceValue + targetValue,
            CardActionType.IncreaseStar => rest + targetValue * GetStarUpIncreaseRatio(other),
            _ => rest + GetAvgUnitValue(target, drag.GetNewStar(card, other), 0, 0) + GetCombineBonusScore(card, other),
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
