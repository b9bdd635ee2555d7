namespace Vorn.Tiel.Server;

using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.CommonPacket.PacketData.Data;
using Vorn.Tiel.Host.ServerData;
using Vorn.Tiel.Rules;

/// <content>The player as battles and other players see them.</content>
internal sealed partial class Player
{
    public int Season => SeasonSchedule.Season;

    /// <summary>What the player has reached in the season that runs.</summary>
    public SeasonRecord ThisSeason => Seasons[Season];

    public SeasonSpan SeasonSpan => new(Season, SeasonSchedule.StartDateLine, SeasonSchedule.NextDateLine);

    public int Crown => ThisSeason.Crown;

    /// <summary>The season whose pass the player has; 0 without one.</summary>
    public int PassSeason => ThisSeason.Pass ? Season : 0;

    /// <summary>The player with the deck of the mode; with the chosen one if the mode has none of its own.</summary>
    internal BattlePlayer ToBattle(GameMode mode)
    {
        var own = Decks[mode.GetAttr_Int(GameModeAttr.id_preset)];
        var preset = own.Exists ? own : Decks[User.PresetId];
        var deck = new DeckServerData { Tower = GetCard(preset.Tower) };
        deck.Slots.AddRange(Enumerable.Range(1, DeckRecord.UnitCount).Select(place => GetCard(preset.Units[place])));
        return new BattlePlayer(
            new UserServerData
            {
                IdUser = Id,
                Nick = Nick,
                Level = User.Level,
                IdClan = User.ClanId,
                ClanName = User.ClanName,
                ClanMark = User.ClanMark,
                IdBattleSkin = User.BattleSkinId,
                SeasonCrown = Crown,
                SeasonIdBand = ThisSeason.BandId,
                SeasonPass = PassSeason,
            },
            deck
        )
        {
            Masteries = [.. Enumerable.Range(1, DeckRecord.MasteryCount).Select(slot => (slot, preset.Masteries[slot]))],
            Runes = [.. GetRunes(deck)],
        };
    }

    /// <summary>How far the player is with a friend; none for strangers.</summary>
    internal EFriendInviteState GetFriendState(int idUser) =>
        Friends.FirstOrDefault(friend => friend.UserId == idUser)?.InviteState ?? EFriendInviteState.None;

    /// <summary>The player as the lobby shows them to somebody whom they invite.</summary>
    internal PacketSimpleUserInfo Introduce()
    {
        var (user, deck) = (new PacketSimpleUserInfo(), ToBattle(GameMode.pvp_random).Deck);
        (user.IdUser, user.Nick, user.IdCard, user.PassSeason) = (Id, Nick, User.FavoriteCardId, PassSeason);
        (user.Tower, user.TowerLv) = (deck.Tower.IdCard, deck.Tower.Lv);
        (user.D01, user.D01Lv) = (deck.Slots[0].IdCard, deck.Slots[0].Lv);
        (user.D02, user.D02Lv) = (deck.Slots[1].IdCard, deck.Slots[1].Lv);
        (user.D03, user.D03Lv) = (deck.Slots[2].IdCard, deck.Slots[2].Lv);
        (user.D04, user.D04Lv) = (deck.Slots[3].IdCard, deck.Slots[3].Lv);
        (user.D05, user.D05Lv) = (deck.Slots[4].IdCard, deck.Slots[4].Lv);
        user.Runes.AddRange(GetRunes(deck).Select(rune => new PacketRuneInfo { IdRune = rune.id_rune, Lv = rune.lv }));
        return user;
    }

    private DeckServerData.DeckSlot GetCard(int idCard) => new(idCard, Cards[idCard].Level);

    /// <summary>The runes that the player has for the cards of a deck.</summary>
    private IEnumerable<RuneServerData> GetRunes(DeckServerData deck) =>
        from idRune in Runes.Keys
        let rune = Runes[idRune]
        where rune.Level > 0 && (rune.CardId == deck.Tower.IdCard || deck.Slots.Exists(slot => slot.IdCard == rune.CardId))
        select new RuneServerData(idRune, rune.Level);
}
