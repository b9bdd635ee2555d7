namespace Vorn.Tiel.ApiServerResponseMap;

using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.CommonPacket.PacketData.Data;
using Vorn.Tiel.Model;

public sealed partial class BattlePresetInfo
{
    private const int SpecialRuneType = 4;

    public BattlePresetInfo() { }

    /// <summary>Shows one of the player's own decks as others see it.</summary>
    public BattlePresetInfo(
        RMPreset.DeckResponseSchema preset,
        int d01Level,
        int d02Level,
        int d03Level,
        int d04Level,
        int d05Level,
        int towerLevel
    )
    {
        Tower = preset.Tower;
        (D01, D02, D03, D04, D05) = (preset.D01, preset.D02, preset.D03, preset.D04, preset.D05);
        Masteries.CopyFrom(preset.Masteries);
        Runes.CopyFrom(preset.Runes);
        (D01Level, D02Level, D03Level, D04Level, D05Level) = (d01Level, d02Level, d03Level, d04Level, d05Level);
        TowerLevel = towerLevel;
    }

    /// <summary>Shows the deck of another player, as the lobby tells it.</summary>
    public BattlePresetInfo(PacketSimpleUserInfo user)
    {
        Tower = user.Tower;
        (D01, D02, D03, D04, D05) = (user.D01, user.D02, user.D03, user.D04, user.D05);
        Runes.CopyFrom(user.Runes);
        (D01Level, D02Level, D03Level, D04Level, D05Level) = (user.D01Lv, user.D02Lv, user.D03Lv, user.D04Lv, user.D05Lv);
        TowerLevel = user.TowerLv;
    }

    /// <summary>Whether the deck's owner has the special rune of the card; only the first of several counts.</summary>
    public bool IsActiveSpecialRune(int cardId, TableRune runes) =>
        runes.FirstOrDefault(row => row.type == SpecialRuneType && row.id_card == cardId) is { } specialRune
        && Runes.Any(rune => rune.RuneId == specialRune.id_rune && rune.Level > 0);

    /// <summary>The cards in the order of their places, without the tower.</summary>
    public IEnumerable<CardInfo> GetUnitCardInfos(TableFacade tables) =>
        [
            Create(D01, D01Level, tables),
            Create(D02, D02Level, tables),
            Create(D03, D03Level, tables),
            Create(D04, D04Level, tables),
            Create(D05, D05Level, tables),
        ];

    public CardInfo GetTowerCardInfo(TableFacade tables) => Create(Tower, TowerLevel, tables);

    private CardInfo Create(int cardId, int level, TableFacade tables) =>
        new(cardId, level, 0, IsActiveSpecialRune(cardId, tables.GetTableMap().GetTable<TableRune>()));
}
