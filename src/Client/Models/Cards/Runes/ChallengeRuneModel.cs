namespace Vorn.Tiel.Model;

using Vorn.Table;

/// <summary>A rune as a challenge lends it.</summary>
public sealed class ChallengeRuneModel(int cardLevel, tc_rune row, int runeLevel, TableFacade tableFacade)
    : InfoRuneModel(
        row.id_rune,
        runeLevel,
        cardLevel < tableFacade.GetTable<TableRuneSlot>().GetValue(row.type, false)?.unlock_lv,
        tableFacade
    );
