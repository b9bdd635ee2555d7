namespace Vorn.Tiel.Host.AI;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>Which unit to drag onto which. Units of one card and star are alike until the cells are chosen.</summary>
public sealed partial class AlphaD
{
    /// <summary>The best pair of one kind of action.</summary>
    private record struct BestAction(int Source, int Target, int Score)
    {
        public static readonly BestAction None = new(0, 0, int.MinValue);

        public void Offer(int source, int target, int score)
        {
            if (score > Score)
                this = new BestAction(source, target, score);
        }
    }

    /// <summary>A copy that is worth as much as anything of its star.</summary>
    private CellPair GetSuperBestCopy()
    {
        foreach (var key in cardCount.Keys)
        {
            var (idCard, star) = FromKey(key);
            if (GetCard(key).ActionType != CardActionType.Copy)
                continue;

            foreach (var target in cardCount.Keys)
            {
                if (!IsCopyable(target, idCard, star) || GetValue(target, 0) < GetBestValue(star, 0, 0))
                    continue;

                var cells = new CellPair(GetCellIndexByKey(key, true), GetCellIndexByKey(target, false));
                if (cells.Exists)
                    return cells;
            }
        }

        return CellPair.None;
    }

    private CellPair GetSuperBestIncreaseStar()
    {
        foreach (var key in cardCount.Keys)
        {
            if (GetCard(key).ActionType != CardActionType.IncreaseStar)
                continue;

            foreach (var target in cardCount.Keys)
            {
                var (idCard, star) = FromKey(target);
                if (!IsIncreaseStarable(target, key) || GetValue(ToKey(idCard, star + 1), 0) < GetBestValue(star + 1, 0, 0))
                    continue;

                var source = GetCellIndexByKey(key, true);
                var cells = new CellPair(source, GetCellIndexByKey(target, true, source));
                if (cells.Exists)
                    return cells;
            }
        }

        return CellPair.None;
    }

    /// <summary>Two equal units that do nothing for the side.</summary>
    private CellPair GetSuperBestCombine()
    {
        foreach (var (key, count) in cardCount)
        {
            if (count >= 2 && FromKey(key).Star < UnitData.MaxStar && GetValue(key, 0) < 1)
                return GetLowValuePair(key, key);
        }

        return CellPair.None;
    }

    /// <summary>What a full board gains most by.</summary>
    private (CellPair Cells, int Score) GetBestCardAction()
    {
        var combine = GetBestCombine();
        var copy = GetBestCopy();
        var increaseStar = GetBestIncreaseStar();
        var combineMean = GetBestCombineMean();
        var best = MathEx.Max(combine.Score, copy.Score, increaseStar.Score, combineMean.Score);
        if (best == int.MinValue)
            return (CellPair.None, 0);

        if (copy.Score >= best)
            return (new CellPair(GetCellIndexByKey(copy.Source, true), GetCellIndexByKey(copy.Target, false)), best);

        if (increaseStar.Score >= best)
        {
            var source = GetCellIndexByKey(increaseStar.Source, true);
            return (new CellPair(source, GetCellIndexByKey(increaseStar.Target, true, source)), best);
        }

        return combineMean.Score >= best
            ? (GetLowValuePair(combineMean.Source, combineMean.Target), best)
            : (GetLowValuePair(combine.Source, combine.Target), best);
    }

    private BestAction GetBestCombine()
    {
        var best = BestAction.None;
        foreach (var (key, count) in cardCount)
        {
            var star = FromKey(key).Star;
            if (star >= UnitData.MaxStar)
                continue;

            var card = GetCard(key);
            var frozen = freezeUnitCnt.GetValueOrDefault(key);
            var next = GetAvgUnitValue(star + 1, 0, 0);
            var value = GetValue(key, 0);
            if (card.CombineGroup != 0)
            {
                // Such a card merges only with itself.
                if (count >= 2)
                {
                    var lost = frozen > 0 ? 2 - Math.Max(2, frozen) : 2;
                    best.Offer(key, key, next - lost * value + GetCombineBonusScore(card, card));
                }

                continue;
            }

            foreach (var target in cardCount.Keys)
            {
                if (FromKey(target).Star != star || target == key && count == 1)
                    continue;

                // A frozen unit is no loss.
                var gain = target == key ? next : GetMergedValue(card, target, next);
                if (frozen == 0)
                    gain -= value;
                if (!freezeUnitCnt.TryGetValue(target, out var frozenTargets) || target == key && frozenTargets < 2)
                    gain -= GetValue(target, 0);
                best.Offer(key, target, gain + GetCombineBonusScore(card, GetCard(target)));
            }
        }

        return best;
    }

    /// <summary>What becomes of a unit that a card of another kind is dropped on; mostly any card with a star more.</summary>
    private int GetMergedValue(ConstCard source, int target, int next) =>
        source.Drag.GetStrengthening(source) is { } rate ? (int)(GetValue(target, 0) * rate) : next;

    private BestAction GetBestCopy()
    {
        var best = BestAction.None;
        foreach (var key in cardCount.Keys)
        {
            var (idCard, star) = FromKey(key);
            if (GetCard(key).ActionType != CardActionType.Copy)
                continue;

            foreach (var target in cardCount.Keys)
            {
                if (IsCopyable(target, idCard, star))
                    best.Offer(key, target, GetValue(target, 0) - GetValue(key, 0));
            }
        }

        return best;
    }

    private BestAction GetBestIncreaseStar()
    {
        var best = BestAction.None;
        foreach (var key in cardCount.Keys)
        {
            if (GetCard(key).ActionType != CardActionType.IncreaseStar)
                continue;

            foreach (var target in cardCount.Keys)
            {
                if (IsIncreaseStarable(target, key))
                    best.Offer(key, target, GetValue(target + 1, 0) - GetValue(key, 0));
            }
        }

        return best;
    }

    private BestAction GetBestCombineMean()
    {
        var best = BestAction.None;
        foreach (var key in cardCount.Keys)
        {
            if (GetCard(key).ActionType != CardActionType.CombineMean)
                continue;

            foreach (var target in cardCount.Keys)
            {
                var star = (FromKey(target).Star + FromKey(key).Star) / 2;
                var gain = GetAvgUnitValue(star, 0, 0) - GetValue(key, 0) - GetValue(target, 0);
                best.Offer(key, target, gain + GetCombineBonusScore(GetCard(key), GetCard(target)));
            }
        }

        return best;
    }

    private static bool IsCopyable(int key, int idCard, int star) => FromKey(key).Star == star && FromKey(key).IdCard != idCard;

    private bool IsIncreaseStarable(int key, int source) =>
        FromKey(key).Star == FromKey(source).Star && FromKey(key).Star < UnitData.MaxStar && (key != source || cardCount[key] != 1);

    /// <summary>What a merge sets off beside the new unit.</summary>
    private int GetCombineBonusScore(ConstCard source, ConstCard target)
    {
        var bonus = target.CombineActionType switch
        {
            CombineActionType.UnitDebuffSlow or CombineActionType.UnitBuffSpeedUp => 200 * target.Star,
            CombineActionType.SummonUnit => (target.CombineAction.SummonExtraUnitBp / 10000f + 1)
                * GetAvgUnitValue(target.CombineAction.SummonUnitStar, 0, 0),
            CombineActionType.AddOpUnitStar or CombineActionType.RemoveOpUnitStar => 200,
            CombineActionType.GiveStar => GetAvgUnitValue(target.Star, 0, 0),
            CombineActionType.CreateMob
            or CombineActionType.Dispell
            or CombineActionType.UnitSetShieldOnce
            or CombineActionType.ChangeUnit
            or CombineActionType.HealMob
            or CombineActionType.DamageMob => 500,
            _ => 0,
        };
        if (GetNextUnitBuff(source, target) is var (star, rate))
            bonus += (float)GetAvgUnitValue(star, 0, 0) * rate / 10000;

        return (int)(source.IdCard == target.IdCard ? bonus / 2 : bonus);
    }

    /// <summary>The two units that do least, as pairs of equal ones are many.</summary>
    private CellPair GetLowValuePair(int sourceKey, int targetKey)
    {
        var source = GetLowValueCellIndexByKey(sourceKey, BoardData.NoCell);
        return new CellPair(source, GetLowValueCellIndexByKey(targetKey, source));
    }

    private int GetCellIndexByKey(int key, bool checkHasNext, int excludeIndex = BoardData.NoCell)
    {
        foreach (var unit in World.Board.GetUnitEnumerable())
        {
            if (IsCellOfKey(unit, key, excludeIndex) && !(checkHasNext && unit.HasNext()))
                return unit.CellIndex;
        }

        return BoardData.NoCell;
    }

    private int GetLowValueCellIndexByKey(int key, int excludeIndex)
    {
        var cellIndex = BoardData.NoCell;
        var lowest = float.MaxValue;
        foreach (var unit in World.Board.GetUnitEnumerable())
        {
            if (IsCellOfKey(unit, key, excludeIndex) && !unit.HasNext() && GetRealDps(unit) is var value && value < lowest)
                (cellIndex, lowest) = (unit.CellIndex, value);
        }

        return cellIndex;
    }

    private static bool IsCellOfKey(UnitData unit, int key, int excludeIndex) =>
        unit.CellIndex != excludeIndex && unit.IdCard != 0 && !unit.IsMasked && ToKey(unit.IdCard, unit.Star) == key;
}
