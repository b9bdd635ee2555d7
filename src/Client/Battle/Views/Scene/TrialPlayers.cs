namespace Vorn.Tiel.HostRender.View;

using global::System.Linq;
using Vorn.Table;
using Vorn.Tiel.Host.Deeds;
using Vorn.Tiel.Host.ServerData;
using Vorn.Tiel.Model;

/// <summary>Two players for battles that are only tried out.</summary>
public static class TrialPlayers
{
    private const int Level = 11;
    private const int FirstTower = 20000;

    public static bool IsTower(int cardId) => cardId > FirstTower;

    /// <param name="cardId">The first card of the deck, or its tower.</param>
    public static NpcPlayer Player(int cardId = 14015) =>
        new()
        {
            UseTestData = true,
            nick = "Juno",
            clanName = "Night Owls",
            clanMarkId = 3,
            cardList =
            [
                .. new[] { cardId, 14004, 14040, 12009, 13018, 14015, 14045 }
                    .Where(static id => !IsTower(id))
                    .Distinct()
                    .Take(5)
                    .Select(static id => new NpcPlayerData.CardInfo(id, Level)),
            ],
            towerId = IsTower(cardId) ? cardId : 24009,
            towerLevel = Level,
        };

    public static NpcBot Opponent =>
        new()
        {
            UseTestData = true,
            userId = -1,
            nick = "Baron Nox",
            crown = 4790,
            clanName = "Midnight Cartographers",
            clanMarkId = 5,
            cardList = [new(12006, Level), new(14045, Level), new(14016, Level), new(14009, Level), new(13021, Level)],
            towerId = 24010,
            towerLevel = Level,
        };

    /// <summary>Both players as a deed needs them.</summary>
    public static (NpcPlayer Player, NpcBot Rival) For(Deed deed)
    {
        var (player, rival) = (Player(deed.CardId), Opponent);
        player.cardList = [.. deed.Cards.Select(static id => new NpcPlayerData.CardInfo(id, Level))];
        rival.cardList = [.. deed.Cards.Select(id => new NpcPlayerData.CardInfo(id, Level + deed.RivalLevels))];
        player.towerId = rival.towerId = deed.Tower;
        return (player, rival);
    }

    /// <summary>What a card has in its fourth slot, on its first level. No battle has brought the tables yet.</summary>
    public static RuneServerData SpecialRune(int cardId) =>
        new(ContentTables.Load().rune.Single(row => row.id_card == cardId && row.GetRuneType() == ERuneType.Type4).id_rune, 1);
}
