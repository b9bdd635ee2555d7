namespace Vorn.Tiel.Host.GameData;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Utils;

/// <summary>Whether a side can go on: new mana comes from what its units beat.</summary>
public sealed partial class WorldData
{
    /// <summary>So many units with one star bring in the mana for more.</summary>
    private const int EnoughFighters = 2;

    /// <summary>The same for those who are yet to come: with two of them, every fifth duel was lost that began 18 s late.</summary>
    private const int EnoughLateFighters = 3;

    /// <summary>Whether enough units fight, or can still be called with so much mana.</summary>
    public bool CanFightWith(int mana)
    {
        var fighters = 0;
        foreach (var unit in Board.GetUnitEnumerable())
            fighters += CountFighters(unit);
        if (fighters >= EnoughFighters)
            return true;

        for (var summons = 0; fighters + summons < EnoughLateFighters; summons++)
        {
            mana -= GetSummonPrice(summons);
            if (mana < 0)
                return Upper.Deck.FighterCount == 0; // such a deck doesn't live on what it beats
        }

        return true;
    }

    /// <summary>A unit with more stars was two with one less. Who is about to come counts as well.</summary>
    private int CountFighters(UnitData unit)
    {
        var (idCard, star) = unit.HasNext() ? (unit.NextIdCard, unit.NextStar) : (unit.IdCard, unit.Star);
        return ConstLookup.Card(shared.RuleType, idCard, ConstCard.DefaultLv) is { Fights: true } ? 1 << (star - 1) : 0;
    }
}
