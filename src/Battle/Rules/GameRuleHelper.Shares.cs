namespace Vorn.Tiel.Host.Utils;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>What becomes of a unit's powers as others join it or its work gets done. Rules use it, views tell it.</summary>
public static partial class GameRuleHelper
{
    /// <summary>How often a card's curse strikes, in basis points: too many units of the card stand in each other's way.</summary>
    public static int GetCurseRate(ConstCard card, int unitCount)
    {
        var excess = unitCount - card.EnchantProjArg;
        var step = (int)((long)card.EnchantProjRandom * card.EnchantProjArg02 / 10000);
        return excess > 0 ? card.EnchantProjRandom - Pow(2, excess - 1) * step : card.EnchantProjRandom;
    }

    /// <summary>How many of the summons that a unit hasn't got to come after its end, with a rune.</summary>
    public static int GetSummonsByRune(UnitData unit) =>
        unit.ConstCard is { JobType: JobType.SummonUnit, JobMaxCount: >= 1 } card
            ? (int)((long)unit.GetRuneValue(RuneBuffKey.rune_sp_awaken_orb_replace) * (card.JobMaxCount - unit.SuccessJobCount) / 10000)
            : 0;
}
