namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Table;

/// <summary>The rules that challenges set for decks.</summary>
public static class ChallengeUtility
{
    /// <summary>The player's level from which on there are challenges.</summary>
    public static int GetUnlockLevel(TableFacade? tableFacade) => tableFacade?.GetIntValueOrDefault("challenge_req_user_level", 6) ?? 6;

    /// <summary>None for a challenge that is played with the player's own deck.</summary>
    public static DeckSettingProperty? GetDeckSettingProperty(ChallengeInfo info, TableFacade tableFacade)
    {
        var mode = GameModeExtension.ToEnum(info.TcChallenge.game_mode);
        if (mode.GetAttr_Int(GameModeAttr.id_preset) is not (> 0 and var presetId))
            return null;

        var cards = tableFacade.GetTable<TableCard>();
        List<int> locked = mode.GetAttr_Int(GameModeAttr.lock_card) is > 0 and var card ? [card] : [];
        var grades = (mode.GetAttr_ListInt(GameModeAttr.ban_grade) ?? []).SelectMany(grade => cards.GetCardIdsAsGrade((ECardGrade)grade));
        var roles = (mode.GetAttr_ListInt(GameModeAttr.ban_role) ?? []).SelectMany(role => cards.GetCardIdsAsRole((CardRole)role));
        return new DeckSettingProperty(presetId, locked, [.. locked, .. grades, .. roles]);
    }

    /// <summary>The level that a card has in a challenge.</summary>
    public static int RefineCardLevel(TableFacade tableFacade, tc_challenge? challenge, DeckSettingProperty? property, int cardId) =>
        tableFacade
            .GetTable<TableCardLv>()
            .GetChallengeLevel(challenge, (int)tableFacade.GetCardGrade(cardId), property?.LockCardIds.Contains(cardId) == true);

    /// <summary>Whether a card has its special rune in a challenge.</summary>
    public static bool RefineIsActiveSpecialRune(
        TableFacade tableFacade,
        tc_challenge? challenge,
        DeckSettingProperty? property,
        int cardId
    ) =>
        tableFacade.GetTable<TableRune>().Any(row => row.id_card == cardId && row.GetRuneType() == ERuneType.Type4)
        && (property?.LockCardIds.Contains(cardId) == true || challenge is { srune_lv_cap: > 0 });

    /// <summary>What a challenge asks of the deck that it is played with.</summary>
    /// <param name="PresetId">Where the deck is kept.</param>
    /// <param name="LockCardIds">Cards that the challenge lends.</param>
    /// <param name="ImmutableCardIds">Cards that the player can neither take out nor put in.</param>
    public sealed record DeckSettingProperty(int PresetId, List<int> LockCardIds, List<int> ImmutableCardIds);
}
