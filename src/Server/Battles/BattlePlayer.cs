namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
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

    public int Id => User.IdUser;

    /// <summary>The player as the log of battles shows them later.</summary>
    public JsonData Describe()
    {
        var preset = new JsonData { ["tower"] = Deck.Tower.IdCard, ["tower_lv"] = Deck.Tower.Lv };
        foreach (var (place, card) in Deck.Slots.Index())
            (preset[$"d{place + 1:00}"], preset[$"d{place + 1:00}_lv"]) = (card.IdCard, card.Lv);
        foreach (var (idMastery, points) in Masteries)
            preset[$"m{idMastery:00}"] = points;
        preset["nklist_rune"] = new JsonData(JsonType.Array);
        foreach (var rune in Runes)
            preset["nklist_rune"]!.Add(new JsonData { ["id_rune"] = rune.id_rune, ["lv"] = rune.lv });
        return new JsonData
        {
            ["user"] = new JsonData
            {
                ["id_user"] = Id,
                ["nick"] = User.Nick,
                ["level"] = User.Level,
                ["id_clan"] = User.IdClan,
                ["clan_name"] = User.ClanName,
                ["clan_mark"] = User.ClanMark,
                ["id_card"] = Deck.Slots[0].IdCard,
            },
            ["season"] = new JsonData { ["crown"] = User.SeasonCrown, ["id_band"] = User.SeasonIdBand },
            ["preset"] = preset,
        };
    }

    public PlayerSyncData CreateRecord(RuleType ruleType, GameDataParam param, TeamType team, Random random) =>
        Factory.CreatePlayer(ruleType, User, new MasteryServerData(Masteries), Deck, Runes, param, (int)team, random: random);
}
