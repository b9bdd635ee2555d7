namespace Vorn.Tiel.Month;

using Vorn.Table;
using Vorn.Tiel.Server;
using Vorn.Tiel.Table;

/// <summary>What a player can have many of.</summary>
internal enum Good
{
    Gold,
    Gem,
    Onyx,
    BloodGem,
    RaidToken,
    Soul,
    Exp,
    Common,
    Rare,
    Epic,
    Legendary,
    Champion,
    Rune,
    Joker,
    Choice,
    Emoticon,
    Battlefield,
}

/// <summary>How much of each good a player has, or has gained.</summary>
internal readonly record struct Wealth(long[] Counts)
{
    public static readonly Good[] Goods = Enum.GetValues<Good>();

    /// <summary>Gold that each is worth: gems as the shop sells gold for them, common to epic cards as it sells them, others by their rarity.</summary>
    private static readonly int[] Prices = [1, 20, 20, 200, 100, 10, 0, 10, 50, 500, 2500, 5000, 300, 0, 300, 1000, 2000];

    public static Wealth None => new(new long[Goods.Length]);

    public long this[Good good] => Counts[(int)good];

    /// <summary>In gold. What was paid counts as nothing.</summary>
    public long Worth => Counts.Zip(Prices, static (count, price) => Math.Max(0, count) * price).Sum();

    public static Wealth operator +(Wealth one, Wealth other) => new([.. one.Counts.Zip(other.Counts, static (a, b) => a + b)]);

    public static Wealth operator -(Wealth one, Wealth other) => new([.. one.Counts.Zip(other.Counts, static (a, b) => a - b)]);

    public static Wealth Count(Player player, TableMap tables)
    {
        var wealth = None;
        Add(Good.Gold, player.User.Gold);
        Add(Good.Gem, player.Coin.Gem.Free);
        Add(Good.Onyx, player.User.Onyx);
        Add(Good.BloodGem, player.User.BloodGem);
        Add(Good.RaidToken, player.Raid.Token);
        Add(Good.Soul, player.ThisSeason.Soul);
        Add(Good.Exp, player.User.Exp);
        foreach (var idCard in player.Cards.Keys)
            Add(Good.Common + tables.card[idCard].grade - 1, player.Cards[idCard].Count);
        Add(Good.Rune, player.Runes.Values.Sum(rune => rune.Count));
        foreach (var item in player.Inventory)
            Add(tables.item[item.IdItem].category == $"{EItemCategory.joker}" ? Good.Joker : Good.Choice, item.Cnt);
        Add(Good.Emoticon, player.Emoticons.Count);
        Add(Good.Battlefield, player.BattleSkins.Count);
        return wealth;

        void Add(Good good, int count) => wealth.Counts[(int)good] += count;
    }
}
