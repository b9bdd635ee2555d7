namespace Vorn.Tiel.Host.GameData;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;

/// <summary>What summons cost. The host asks for it, and views foresee it.</summary>
public sealed partial class WorldData
{
    /// <summary>Without the mastery that makes summons cheaper.</summary>
    public int NextCardCost => data.NextCardCost;

    /// <summary>What the next summon costs the player.</summary>
    public int SummonPrice => GetSummonPrice(0);

    /// <summary>What a summon costs after so many more.</summary>
    public int GetSummonPrice(int summonsBefore) => ReduceSummonPrice(GetNextCardCost(summonsBefore));

    /// <summary>The mastery takes its share of the whole price, not of each rise: shares are rounded.</summary>
    public int ReduceSummonPrice(int cost) => cost - (int)((long)cost * Upper.GetMasteryPoint(MasteryBuffKey.reduce_summon_mana) / 10000);

    /// <summary>On the host: every summon makes the next one dearer.</summary>
    public void RaiseSummonPrice() => data.NextCardCost = GetNextCardCost(1);

    private int GetNextCardCost(int summonsBefore) => data.NextCardCost + summonsBefore * ConstCommon.mana_summon_increase_amt;
}
