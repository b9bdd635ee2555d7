namespace Vorn.Tiel.Model;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>
/// Who plays at this device without an account: picks one of a few decks, wins crowns that the device remembers, and meets opponents
/// who grow with them.
/// </summary>
public sealed class LocalPlayer : NpcPlayerData, ISingleGameResultModifier
{
    private const int CardLevel = 11;
    private const int FirstCrowns = 20;
    private const int CrownsOfVictory = 30;
    private const int CrownsOfDefeat = -15;
    private const string CrownKey = "local_crown";
    private const string DeckKey = "local_deck";

    private static readonly Deck[] Decks =
    [
        new(21001, 12009, 13018, 11005, 14015, 11008),
        new(24009, 14040, 14004, 14015, 12009, 13018),
        new(21001, 14013, 13006, 13002, 12004, 14026),
        new(22001, 14027, 12013, 14005, 13024, 12011),
        new(21003, 14028, 14032, 13003, 11006, 12006),
    ];

    private static readonly Deck[] OpponentDecks =
    [
        new(24010, 12006, 14045, 14016, 14009, 13021),
        new(21001, 14001, 11007, 14027, 12004, 12008),
        new(23003, 14035, 14013, 14014, 12001, 14010),
        new(21003, 14007, 13013, 14020, 14057, 11009),
        new(21001, 14015, 13021, 12012, 13018, 14039),
        new(22001, 14017, 11008, 14027, 13005, 14007),
    ];

    private static readonly string[] Opponents = ["Baron Nox", "Mirabel", "Tumble", "Pip", "Bramble", "Fennel", "Otto", "Wren", "Biscuit"];

    /// <summary>From so many crowns on, an opponent pauses so long, in ticks: when there is nothing to do, and after each deed.</summary>
    private static readonly (int Crown, int Idle, int Pause)[] Paces =
    [
        (0, 6000, 3500),
        (40, 5000, 3000),
        (70, 4000, 2000),
        (130, 3000, 1500),
        (250, 2000, 800),
    ];

    private readonly Preferences preferences;

    public LocalPlayer(Preferences preferences)
    {
        this.preferences = preferences;
        nick = "Juno";
        ChooseDeck(preferences.GetInt(DeckKey));
    }

    public override int Crown => preferences.GetInt(CrownKey, FirstCrowns);

    /// <summary>Which of the decks is taken into battles, from 0.</summary>
    public int DeckIndex { get; private set; }

    /// <summary>Takes a deck; after the last comes the first again.</summary>
    public void ChooseDeck(int index)
    {
        DeckIndex = (index % Decks.Length + Decks.Length) % Decks.Length;
        preferences.Set(DeckKey, DeckIndex);
        Decks[DeckIndex].GiveTo(this);
    }

    public NpcBot FindOpponent()
    {
        int step = Array.FindLastIndex(Paces, pace => pace.Crown <= Crown);
        var opponent = new NpcBot
        {
            UseTestData = true,
            nick = Opponents[Random.Shared.Next(Opponents.Length)],
            crown = Math.Max(1, Crown + Random.Shared.Next(-10, 20)),
            AITick = Paces[step].Idle,
            AIActionTick = Paces[step].Pause,
        };
        OpponentDecks[Random.Shared.Next(OpponentDecks.Length)].GiveTo(opponent);
        return opponent;
    }

    public Task<SingleGameResult> GetSingleGameResult(bool win)
    {
        int before = Crown;
        preferences.Set(CrownKey, Math.Max(1, before + (win ? CrownsOfVictory : CrownsOfDefeat)));
        return Task.FromResult(new SingleGameResult(Crown - before, 0, 0, 0));
    }

    private sealed record Deck(int Tower, params int[] Cards)
    {
        public void GiveTo(NpcPlayerData player)
        {
            (player.towerId, player.towerLevel) = (Tower, CardLevel);
            player.cardList = [.. Array.ConvertAll(Cards, static card => new CardInfo(card, CardLevel))];
            player.Reset();
        }
    }
}
