namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.ServerData;
using Vorn.Tiel.Host.SyncData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>What somebody brings into a battle.</summary>
internal sealed record BattlePlayer(UserServerData User, DeckServerData Deck)
{
    public IReadOnlyCollection<(int IdMastery, int Points)> Masteries { get; init; } = [];
    public IReadOnlyList<RuneServerData> Runes { get; init; } = [];

    /// <summary>Who plays in place of a person.</summary>
    public string? AiName { get; init; }

    /// <summary>How strong a computer player makes its cards in the battle. Beginners meet some who don't yet know how.</summary>
    public int PowerUpLimit { get; init; } = SlotData.MaxPower;

    /// <summary>What proves a person to the battle; 0 for computer players.</summary>
    public int Token { get; init; }

    public int Id => User.IdUser;

    /// <summary>Makes of what <see cref="ToJson"/> wrote a player again, for a battle that has begun: it knows skins and season passes itself.</summary>
    public static BattlePlayer Read(JsonData json)
    {
        var profile = new ProfileRecord(json["profile"]!);
        var (user, preset) = (profile.User, profile.Preset);
        var deck = new DeckServerData { Tower = new(preset.Tower, preset.TowerLevel) };
        deck.Slots.AddRange(
            Enumerable
                .Range(1, DeckRecord.UnitCount)
                .Select(place => new DeckServerData.DeckSlot(preset.Units[place], preset.Levels[place]))
        );
        return new BattlePlayer(
            new UserServerData
            {
                IdUser = user.UserIdObservable,
                Nick = user.Nick,
                Level = user.Level,
                IdClan = user.ClanId,
                ClanName = user.ClanName,
                ClanMark = user.ClanMark,
                SeasonCrown = profile.Season.Crown,
                SeasonIdBand = profile.Season.BandId,
            },
            deck
        )
        {
            Masteries = [.. Enumerable.Range(1, DeckRecord.MasteryCount).Select(slot => (slot, preset.Masteries[slot]))],
            Runes = [.. preset.Runes.Select(rune => new RuneServerData(rune.RuneId, rune.Level))],
            AiName = json.GetString("ai"),
            PowerUpLimit = json.GetInt("power_up_limit"),
            Token = json.GetInt("token"),
        };
    }

    public JsonData ToJson() =>
        new()
        {
            ["profile"] = Describe().ToJson(),
            ["ai"] = AiName,
            ["power_up_limit"] = PowerUpLimit,
            ["token"] = Token,
        };

    /// <summary>The player as the log of battles shows them later.</summary>
    public ProfileRecord Describe() =>
        new()
        {
            User = new UserRecord
            {
                UserIdObservable = Id,
                Nick = User.Nick,
                Level = User.Level,
                ClanId = User.IdClan,
                ClanName = User.ClanName ?? "",
                ClanMark = User.ClanMark,
                FavoriteCardId = Deck.Slots[0].IdCard,
            },
            Season = new SeasonRecord { Crown = User.SeasonCrown, BandId = User.SeasonIdBand },
            Preset = DescribeDeck(),
        };

    public BattleDeckRecord DescribeDeck()
    {
        var deck = new BattleDeckRecord
        {
            Tower = Deck.Tower.IdCard,
            TowerLevel = Deck.Tower.Lv,
            Runes = [.. Runes.Select(rune => new DeckRuneRecord { RuneId = rune.id_rune, Level = rune.lv })],
        };
        foreach (var (place, card) in Deck.Slots.Index())
            (deck.Units[place + 1], deck.Levels[place + 1]) = (card.IdCard, card.Lv);
        foreach (var (idMastery, points) in Masteries)
            deck.Masteries[idMastery] = points;
        return deck;
    }

    public PlayerSyncData CreateRecord(RuleType ruleType, GameDataParam param, TeamType team, Random random) =>
        Factory.CreatePlayer(ruleType, User, new MasteryServerData(Masteries), Deck, Runes, param, (int)team, random: random);
}
