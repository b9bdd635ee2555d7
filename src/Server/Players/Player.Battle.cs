namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.CommonPacket.PacketData.Data;
using Vorn.Tiel.Host.ServerData;
using Vorn.Tiel.Rules;

/// <content>The player as battles and other players see them.</content>
public sealed partial class Player
{
    private const int DeckSize = 5;
    private const int MasteryCount = 27;

    public int Season => Records["season_schedule.season"];

    public SeasonSpan SeasonSpan => new(Season, Records["season_schedule.start_dateline"], Records["season_schedule.next_dateline"]);

    public int Crown => Records[$"season.p|{Season}.crown"];

    /// <summary>The season whose pass the player has; 0 without one.</summary>
    public int PassSeason => Records[$"season.p|{Season}.pass"] > 0 ? Season : 0;

    /// <summary>The player with the deck of the mode; with the chosen one if the mode has none of its own.</summary>
    internal BattlePlayer ToBattle(GameMode mode)
    {
        var preset = GetPreset(mode);
        var deck = new DeckServerData { Tower = GetCard($"{preset}.tower") };
        deck.Slots.AddRange(Enumerable.Range(1, DeckSize).Select(slot => GetCard($"{preset}.d{slot:00}")));
        return new BattlePlayer(
            new UserServerData
            {
                IdUser = Id,
                Nick = Nick,
                Level = Records["user.level"],
                IdClan = Records["user.id_clan"],
                ClanName = Records.GetText("user.clan_name"),
                ClanMark = Records["user.clan_mark"],
                IdBattleSkin = Records["user.id_battle_skin"],
                SeasonCrown = Crown,
                SeasonIdBand = Records[$"season.p|{Season}.id_band"],
                SeasonPass = PassSeason,
            },
            deck
        )
        {
            Masteries = [.. Enumerable.Range(1, MasteryCount).Select(slot => (slot, Records[$"{preset}.m{slot:00}"]))],
            Runes = [.. GetRunes(deck)],
        };
    }

    /// <summary>The player as the lobby shows them to somebody whom they invite.</summary>
    internal PacketSimpleUserInfo Introduce()
    {
        var (user, deck) = (new PacketSimpleUserInfo(), ToBattle(GameMode.pvp_random).Deck);
        (user.IdUser, user.Nick, user.IdCard, user.PassSeason) = (Id, Nick, Records["user.id_card"], PassSeason);
        (user.Tower, user.TowerLv) = (deck.Tower.IdCard, deck.Tower.Lv);
        (user.D01, user.D01Lv) = (deck.Slots[0].IdCard, deck.Slots[0].Lv);
        (user.D02, user.D02Lv) = (deck.Slots[1].IdCard, deck.Slots[1].Lv);
        (user.D03, user.D03Lv) = (deck.Slots[2].IdCard, deck.Slots[2].Lv);
        (user.D04, user.D04Lv) = (deck.Slots[3].IdCard, deck.Slots[3].Lv);
        (user.D05, user.D05Lv) = (deck.Slots[4].IdCard, deck.Slots[4].Lv);
        user.Runes.AddRange(GetRunes(deck).Select(rune => new PacketRuneInfo { IdRune = rune.id_rune, Lv = rune.lv }));
        return user;
    }

    private string GetPreset(GameMode mode)
    {
        var own = $"preset.p|{mode.GetAttr_Int(GameModeAttr.id_preset)}";
        return Records.Find(own) is null ? $"preset.p|{Records["user.id_preset"]}" : own;
    }

    private DeckServerData.DeckSlot GetCard(string place) => new(Records[place], Records[$"card.p|{Records[place]}.lv"]);

    /// <summary>The runes that the player has for the cards of a deck.</summary>
    private IEnumerable<RuneServerData> GetRunes(DeckServerData deck) =>
        from pair in (Records.Find("rune") ?? new JsonData(JsonType.Object)).Members
        let id = int.Parse(pair.Key.AsSpan(2), NumberStyles.None, CultureInfo.InvariantCulture)
        let card = Records[$"rune.{pair.Key}.id_card"]
        where Records[$"rune.{pair.Key}.lv"] > 0 && (card == deck.Tower.IdCard || deck.Slots.Exists(slot => slot.IdCard == card))
        select new RuneServerData(id, Records[$"rune.{pair.Key}.lv"]);
}
