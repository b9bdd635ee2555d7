namespace Vorn.Tiel.Host.ConstTable;

using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.Exception;

/// <summary>What the battle reads out of rows that hold more than one value in a column, or one value in several.</summary>
public static class TableExtension
{
    /// <summary>Ids of the attributes that make up a card under these rules, in the order in which they apply.</summary>
    public static IEnumerable<int> AttrEnumerable(this tc_card card, RuleType ruleType)
    {
        var logic = IsCoopType(ruleType) ? card.card_attr_logic_coop : card.card_attr_logic_pvp;
        foreach (var id in logic.Split(';'))
            yield return IntegerList.ParseNumber(id);
    }

    /// <summary>The five groups of mobs of a wave, empty ones included.</summary>
    public static IEnumerable<(int id_mob, int cnt, int delay)> MobEnumerable(this tc_wave_set waveSet)
    {
        yield return (waveSet.id_mob_01, waveSet.cnt_01, waveSet.delay_01);
        yield return (waveSet.id_mob_02, waveSet.cnt_02, waveSet.delay_02);
        yield return (waveSet.id_mob_03, waveSet.cnt_03, waveSet.delay_03);
        yield return (waveSet.id_mob_04, waveSet.cnt_04, waveSet.delay_04);
        yield return (waveSet.id_mob_05, waveSet.cnt_05, waveSet.delay_05);
    }

    /// <summary>Whether players play these rules together, with the cards' attributes for that.</summary>
    public static bool IsCoopType(this RuleType ruleType) =>
        ruleType switch
        {
            RuleType.Coop or RuleType.Raid or RuleType.Racetrack => true,
            RuleType.Single or RuleType.Pvp or RuleType.PvpChallengeMana or RuleType.Push => false,
            _ => throw new LogicException("Not Implemented Yet", -75190),
        };
}
