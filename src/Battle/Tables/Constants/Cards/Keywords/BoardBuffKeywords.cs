namespace Vorn.Tiel.Host.ConstTable;

using System.Collections.Generic;
using System.Linq;
using Vorn.Tiel.Host.Enum;

/// <summary>Buffs for a whole board or road.</summary>
internal static class BoardBuffKeywords
{
    public static readonly Dictionary<string, CardKeyword> All = new()
    {
        ["board_modify_dmg"] = (card, a) =>
        {
            var buff = a.X1 != 0 ? BuffType.DebuffDmgDown : BuffType.BuffDmgUp;
            card.BoardBuffActionType = BoardBuffActionType.SameStarOnBoard;
            if (a.X2 != 0)
                (card.BoardBuffTypeOp, card.BoardBuffValueOp) = (buff, a.Value);
            else
                (card.BoardBuffType, card.BoardBuffValue) = (buff, a.Value);
        },

        ["passive_buff_dmg_up_grade"] = (card, a) =>
        {
            card.BoardPassiveBuff.BoardPassiveBuffType = BoardPassiveBuffType.CardGradeKindOnBoard;
            card.BoardPassiveBuff.Param = new CardGradeKindOnBoardParam
            {
                BuffType = BuffType.BuffDmgUpTower,
                BuffValueOnGradeKind = new()
                {
                    [1] = a.Value,
                    [2] = a.ValueOf(a.X1),
                    [3] = a.ValueOf(a.X2),
                    [4] = a.ValueOf(a.X3),
                    [5] = a.ValueOf(a.X4),
                },
            };
        },
        ["passive_buff_dmg_up_step"] = (card, a) =>
        {
            card.BoardPassiveBuff.BoardPassiveBuffType = BoardPassiveBuffType.MaxIdCardCountOnBoard;
            card.BoardPassiveBuff.Param = new MaxIdCardCountOnBoardParam
            {
                CardCountToBuff =
                [
                    .. new[]
                    {
                        (1, BuffType.BuffDmgUpTower, a.Value),
                        Step(a, a.X1, a.X2),
                        Step(a, a.X3, a.X4),
                        Step(a, a.X5, a.X6),
                    }.OrderByDescending(step => step.Item1), // stable, as steps of one count must keep their order
                ],
            };
        },

        ["unique_mayahuel"] = (card, a) => BuffRoad(card, a, RoadBuffActionType.StarSum),
        ["unique_yuna"] = (card, a) => BuffRoad(card, a, RoadBuffActionType.OpStarSum),
        ["unique_hades"] = (card, a) =>
        {
            card.RoadBuffActionType = RoadBuffActionType.Sum;
            card.RoadBuffType = BuffType.RoadFireUp;
            card.RoadBuffValue = a.Value;
        },
    };

    private static (int Count, BuffType BuffType, int Value) Step(CardAttribute a, int count, int idBuff)
    {
        var (buff, value) = a.BuffOf(idBuff);
        return (count, buff, value);
    }

    private static void BuffRoad(ConstCard card, CardAttribute a, RoadBuffActionType type)
    {
        card.RoadBuffActionType = type;
        (card.RoadBuffType, card.RoadBuffValue) = a.BuffOf(a.X1);
        card.RoadBuffValueMax = a.Value;
    }
}
