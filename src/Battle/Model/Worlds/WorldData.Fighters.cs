namespace Vorn.Tiel.Host.GameData;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Utils;

/// <summary>Whether a side can go on: new mana comes from what its units beat.</summary>
public sealed partial class WorldData
{
    /// <summary>So many units with one star bring in the mana for more.</summary>
    private const int EnoughFighters = 2;

    /// <summary>The same for those who are yet to come: with two of them, every fifth duel was lost that began 18 s late.</summary>
    private const int EnoughLateFighters = 3;

    /// <summary>Whether a side can pay for something else than units: enough of them fight, or as many can be called afterwards as before.</summary>
    /// <param name="price">Of what the player wants.</param>
    /// <param name="mana">What there is.</param>
    public bool CanSpare(int price, int mana)
    {
        if (shared.RuleType == RuleType.Push) // there mana comes by itself
            return true;

        var fighters = CountFighters();
        if (shared.RuleType.IsCoopType()) // what a partner beats pays both
            foreach (var player in Upper.Upper.GetPlayerEnumerable())
                fighters += player == Upper ? 0 : player.World.CountFighters();

        var missing = EnoughLateFighters - fighters;
        return fighters >= EnoughFighters
            || CountSummons(mana - price, missing) == CountSummons(mana, missing)
            || Upper.Deck.FighterCount == 0; // such a deck doesn't live on what it beats
    }

    private int CountSummons(int mana, int most)
    {
        var count = 0;
        while (count < most && (mana -= GetSummonPrice(count)) >= 0)
            count++;
        return count;
    }

    /// <summary>A unit with more stars was two with one less. Who is about to come counts as well.</summary>
    private int CountFighters()
    {
        var count = 0;
        foreach (var unit in Board.GetUnitEnumerable())
        {
            var (idCard, star) = unit.HasNext() ? (unit.NextIdCard, unit.NextStar) : (unit.IdCard, unit.Star);
            count += ConstLookup.Card(shared.RuleType, idCard, ConstCard.DefaultLv) is { Fights: true } ? 1 << (star - 1) : 0;
        }

        return count;
    }
}
