namespace Vorn.Tiel.Host.ConstTable;

using System.Collections.Generic;
using System.Linq;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameRule;

/// <summary>Buffs for a whole board or road, and scores that a board collects for them.</summary>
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

        ["combine_kubaba"] = (card, a) =>
        {
            card.Drag = new CombineKubaba();
            card.SrcCombineActionType = SrcCombineActionType.AddBoardBuffKubaba;
            ScoreOnMerge(card, CombineActionType.AddBoardBuffKubaba);
            Collect(card.BoardLogicBuffParam, BoardLogicBuffGeneratorType.DmgUp, a.ValueOf(a.X1), 10000).MaxScore = a.X2;
            Collect(card.BoardLogicBuffParam02, BoardLogicBuffGeneratorType.CriticalRateUp, a.ValueOf(a.X3), 10000).MaxScore = a.X4;
        },
        ["combine_lupin"] = (card, a) =>
        {
            ScoreOnMerge(card, CombineActionType.AddBoardBuffRgb);
            Collect(card.BoardLogicBuffParam, BoardLogicBuffGeneratorType.DmgUp, a.ValueOf(a.X1), a.Value).MaxScore = a.X2;
            Collect(card.BoardLogicBuffParam02, BoardLogicBuffGeneratorType.SpeedUpEx, a.ValueOf(a.X3), a.Value).MaxScore = a.X4;
        },
        ["combine_aurora"] = (card, a) =>
        {
            ScoreOnMerge(card, CombineActionType.AddBoardBuffScore);
            Collect(card.BoardLogicBuffParam, BoardLogicBuffGeneratorType.DmgUp, 10000, a.Value).MaxBuffValue = a.X1;
        },
        ["unique_aossi"] = (card, a) =>
        {
            var buff = card.BoardLogicBuffParam;
            card.CriticalActionType = CriticalActionType.AddBoardBuffScore;
            buff.BuffGeneratorType = BoardLogicBuffGeneratorType.CriticalDmgRateUpAossi;
            buff.BuffTargetIsSameToIdCard = false;
            buff.BuffScore = 1;
            buff.BuffScoreUnit = a.X1;
            buff.BuffValue = a.Value;
            buff.MaxGeneratorBuffValue = a.X2;
            card.LogicReferenceType = LogicReferenceType.BuffCriticalDmgRateUpAossiReference;
            card.LogicReferenceParam = a.X3;
        },
        ["unique_davi_champ_board"] = (card, a) =>
        {
            var buff = card.BoardLogicBuffParam;
            buff.BuffGeneratorType = BoardLogicBuffGeneratorType.SpeedUp;
            buff.BuffScore = 1;
            buff.BuffScoreUnit = a.ValueOf(a.X1);
            buff.BuffValue = a.Value;
            buff.MaxScore = a.X2;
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

    private static void ScoreOnMerge(ConstCard card, CombineActionType type)
    {
        card.CombineActionType = type;
        card.CombineAction.CombineActionType = type;
    }

    private static BoardLogicBuffParam Collect(BoardLogicBuffParam buff, BoardLogicBuffGeneratorType type, int value, int rate)
    {
        buff.BuffGeneratorType = type;
        buff.BuffTargetIsSameToIdCard = true;
        buff.BuffScore = 1;
        buff.BuffScoreUnit = 1;
        buff.BuffValue = value;
        buff.BuffRate = rate;
        return buff;
    }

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
