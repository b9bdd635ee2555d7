namespace Vorn.Tiel.Host.ConstTable;

using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;

/// <summary>Buffs that a unit reads off its board: groups it is connected with, sums of stars, full lines, chains.</summary>
internal static class UnitBuffKeywords
{
    public static readonly Dictionary<string, CardKeyword> All = new()
    {
        ["unique_noiseone"] = (card, a) => Draw(card, UnitBuffType.ConnectedGroupDmgBuff, a.Value),
        ["unique_gigacosmim"] = (card, a) => Draw(card, UnitBuffType.SameStarCountDmgBuff, a.Value),
        ["bingo_column"] = (card, a) => Draw(card, UnitBuffType.Bingo, arg1: a.Value),
        ["bingo_row"] = (card, a) => Draw(card, UnitBuffType.Bingo, arg2: a.Value),
        ["unique_davi"] = (card, a) =>
            Draw(card, UnitBuffType.SpeedUpByStarSum, a.Value, a.X1, a.X2, a.ValueOf(a.X3), a.X5, a.ValueOf(a.X4)),
        ["unique_davi_champ"] = (card, a) => Draw(card, UnitBuffType.DamageUpByStarSum, a.Value, a.X1, a.X2, a.X3, a.X4, a.X5),
        ["unique_pantheon"] = (card, a) => Draw(card, UnitBuffType.SpeedChangeBySameCardConnect, a.Value, a.X1, a.X2, a.X3),
        ["rune_sp_adjacent_spd_up"] = (card, _) => Draw(card, UnitBuffType.SpeedChangeBySameCardConnectWithRune),
        ["unique_billy"] = (card, a) =>
        {
            Draw(card, UnitBuffType.ConnectedGroupStarDmgBuff, a.Value, a.X1);
            card.RepresentUnitOnGroup = true;
        },

        ["unique_yami"] = (card, _) => Draw(card, UnitBuffType.ChainBuffReceiver),
        ["unique_yami_buff"] = (card, a) =>
        {
            Draw(card, UnitBuffType.ChainBuffProvider, a.Value, a.ValueOf(a.X1), a.ValueOf(a.X2), a.X3);
            card.UniquePropertyActionType = UniquePropertyActionType.FourDirection;
        },
        ["unique_kubaba"] = (card, _) => card.UniquePropertyActionType = UniquePropertyActionType.FourDirection,

        ["unique_charlotte_melee"] = (card, a) => Draw(card, UnitBuffType.BoardBuff, 3, a.Value, a.X1, a.X2, a.Row.basis * a.X3),
        ["unique_charlotte_range"] = (card, a) => Draw(card, UnitBuffType.BoardBuff, 7, a.Value, a.X1, a.X2, a.Row.basis * a.X3),
        ["unique_charlotte_buff"] = (card, a) => Draw(card, UnitBuffType.BoardBuffModifier, a.Value, a.X1, a.X2, a.Row.basis * a.X3),

        ["unique_gegute_champ"] = (card, a) =>
        {
            card.UniquePropertyActionType = UniquePropertyActionType.GeguteChamp;
            card.UniquePropertyActionArg01 = a.Value;
        },
        ["unique_gegute_champ_column"] = (card, a) => Draw(card, UnitBuffType.UniquePropertyBingo, 5, arg2: a.Value),
        ["unique_gegute_champ_row"] = (card, a) => Draw(card, UnitBuffType.UniquePropertyBingo, 5, arg3: a.Value),
    };

    /// <summary>Chooses the buff and sets the arguments given; the others keep what an earlier row said.</summary>
    private static void Draw(
        ConstCard card,
        UnitBuffType type,
        int? arg1 = null,
        int? arg2 = null,
        int? arg3 = null,
        int? arg4 = null,
        int? arg5 = null,
        int? arg6 = null
    )
    {
        card.UnitBuffType = type;
        card.UnitBuffArg1 = arg1 ?? card.UnitBuffArg1;
        card.UnitBuffArg2 = arg2 ?? card.UnitBuffArg2;
        card.UnitBuffArg3 = arg3 ?? card.UnitBuffArg3;
        card.UnitBuffArg4 = arg4 ?? card.UnitBuffArg4;
        card.UnitBuffArg5 = arg5 ?? card.UnitBuffArg5;
        card.UnitBuffArg6 = arg6 ?? card.UnitBuffArg6;
    }
}
