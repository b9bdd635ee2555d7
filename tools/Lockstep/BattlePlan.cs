namespace Vorn.Tiel.Host.Lockstep;

using System.Globalization;
using System.Text;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.ServerData;
using Vorn.Tiel.Host.SyncData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>What a battle starts from. Equal plans give equal battles.</summary>
public sealed record BattlePlan
{
    private const int SpecialSlot = 4;
    private static readonly int[] UsualCards = [11001, 11007, 11008, 11009, 13015];

    public GameMode Mode { get; init; } = GameMode.test_single;
    public int Seed { get; init; } = 1;

    /// <summary>Five cards that the player brings.</summary>
    public IReadOnlyList<int> Cards { get; init; } = UsualCards;
    public int Tower { get; init; } = 21002;

    /// <summary>What the second player brings, if not the same.</summary>
    public IReadOnlyList<int>? OpCards { get; init; }
    public int? OpTower { get; init; }

    /// <summary>The second player; a negative id is a bot's, which acts first in every step.</summary>
    public int OpIdUser { get; init; } = 2;
    public int Level { get; init; } = 11;

    /// <summary>The second player's level, if not the same.</summary>
    public int? OpLevel { get; init; }

    /// <summary>Of both players. They decide on the arena, and so on the bosses.</summary>
    public int Crowns { get; init; }

    /// <summary>A card of the first player with runes: the level of its usual ones and that of its special one, 0 without.</summary>
    public (int Card, int Usual, int Special)? CardRunes { get; init; }

    /// <summary>Whether the players have all masteries, and runes on all their cards.</summary>
    public bool Runes { get; init; }

    /// <summary>The AIs that play for the first player and the second; one plays for both, none lets them stand idle.</summary>
    public IReadOnlyList<string> Bots { get; init; } = [];

    /// <summary>A deck with these cards.</summary>
    public static int[] FillDeck(int[] cards) => [.. cards, .. UsualCards.Except(cards).Take(UsualCards.Length - cards.Length)];

    public GameSyncData CreateState()
    {
        var random = new Random(Seed);
        var player1 = CreatePlayer(1, 1, Cards, Tower, Level, random);
        var player2 = Mode.HasTag_SinglePlay()
            ? null
            : CreatePlayer(2, OpIdUser, OpCards ?? Cards, OpTower ?? Tower, OpLevel ?? Level, random);
        return Factory.CreateGameData(Mode.ToRuleType(), player1, player2, GameDataParam.Create(Mode), Seed);
    }

    /// <summary>The command line that plays this battle.</summary>
    public override string ToString()
    {
        var text = new StringBuilder();
        text.Append(CultureInfo.InvariantCulture, $"--mode {Mode} --seed {Seed} --cards {string.Join(',', Cards)}");
        if (OpCards != null)
            text.Append('/').AppendJoin(',', OpCards);
        text.Append(CultureInfo.InvariantCulture, $" --tower {Tower}");
        if (OpTower != null)
            text.Append(CultureInfo.InvariantCulture, $"/{OpTower}");
        text.Append(CultureInfo.InvariantCulture, $" --level {Level}");
        if (Crowns != 0)
            text.Append(CultureInfo.InvariantCulture, $" --crowns {Crowns}");
        if (OpIdUser != 2)
            text.Append(CultureInfo.InvariantCulture, $" --op-user {OpIdUser}");
        if (Runes)
            text.Append(" --runes");
        return text.Append(" --bots ").AppendJoin('/', Bots.Count == 0 ? ["none"] : Bots).ToString();
    }

    private PlayerSyncData CreatePlayer(int team, int idUser, IReadOnlyList<int> cards, int tower, int level, Random random)
    {
        var deck = new DeckServerData { Tower = new(tower, level) };
        // No card has a level below the first of its grade.
        deck.Slots.AddRange(
            cards.Select(card => new DeckServerData.DeckSlot(
                card,
                Math.Max(level, ConstTableHelper.GetStartCardLvByGrade(Tables.Card[card].grade))
            ))
        );
        var masteries = Runes ? Tables.Mastery.Select(row => (row.slot, 1)).ToArray() : [];
        List<RuneServerData> runes = [];
        if (Runes)
            runes.AddRange(
                Tables
                    .Rune.Where(row => cards.Contains(row.id_card) || row.id_card == tower)
                    .Select(static row => new RuneServerData(row.id_rune, 3))
            );
        if (team == 1 && CardRunes is var (ofCard, usual, special) && usual + special > 0)
            runes.AddRange(
                Tables
                    .Rune.Where(row => row.id_card == ofCard)
                    .Select(row => new RuneServerData(row.id_rune, row.type == SpecialSlot ? special : usual))
                    .Where(static rune => rune.lv > 0)
            );
        return Factory.CreatePlayer(
            Mode.ToRuleType(),
            new UserServerData
            {
                IdUser = idUser,
                Nick = $"player {team}",
                SeasonCrown = Crowns,
            },
            new MasteryServerData(masteries),
            deck,
            runes.Count > 0 ? [.. runes] : null,
            GameDataParam.Create(Mode),
            team,
            random: random
        );
    }
}
