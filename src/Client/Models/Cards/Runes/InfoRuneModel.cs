namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Rules;

/// <summary>A rune that is only looked at: in a shop, on somebody else's card, in a deck for training.</summary>
public class InfoRuneModel : RuneModelBase
{
    public InfoRuneModel(int runeId, int runeLevel, bool locked, TableFacade tableFacade)
        : this(tableFacade.GetTable<TableRune>().GetValue(runeId, false), runeId, runeLevel, locked, tableFacade) { }

    private InfoRuneModel(tc_rune? row, int runeId, int runeLevel, bool locked, TableFacade tableFacade)
        : base(row?.id_card ?? 0, row?.GetRuneType() ?? ERuneType.Undefined)
    {
        if (row is null)
        {
            Log.Error($"-76319|Not exist tc_rune. ({runeId})");
            return;
        }

        if (tableFacade.GetTable<TableRuneSlot>().GetValue(row.type, false) is not { } slot)
        {
            Log.Error($"-76334|Not exist tc_rune_slot ({row.type})");
            return;
        }

        TcRune = row;
        UnlockLevel = slot.unlock_lv;
        maxLevel.Value = tableFacade.GetTable<TableRuneLv>().GetLastLevel(row.type, row);
        isLocked.Value = locked;
        Level.Value = locked ? 0 : runeLevel;
        buffValue.Value = GetBuffValue(Level.Value);
        nextLevelBuffValue.Value = Level.Value < maxLevel.Value ? GetBuffValue(Level.Value + 1) : 0;
    }

    /// <summary>The runes of a card that the player may get.</summary>
    public static List<IRuneModel> GetRunes(int cardId, TableFacade tableFacade) =>
        [.. GetRows(cardId, tableFacade).Select(row => new InfoRuneModel(row.id_rune, 0, false, tableFacade))];

    /// <summary>The runes of a card as they would be at these levels. What the card's level doesn't open stays closed.</summary>
    public static List<IRuneModel> GetRunesFake(
        int cardId,
        int cardLevel,
        TableFacade tableFacade,
        int normalRuneLevel,
        int specialRuneLevel
    ) =>
        [
            .. GetRows(cardId, tableFacade)
                .Select(row => new InfoRuneModel(
                    row.id_rune,
                    row.GetRuneType() == ERuneType.Type4 ? specialRuneLevel : normalRuneLevel,
                    cardLevel < tableFacade.GetTable<TableRuneSlot>().GetValue(row.type, false)?.unlock_lv,
                    tableFacade
                )),
        ];

    public override void BindToResponseModel(RMRune.RuneResponseSchema schema) { }

    public override ERuneUpgradeResult IsUpgradable() => ERuneUpgradeResult.Success;

    public override Task<ERuneUpgradeResult> Upgrade() => throw new NotSupportedException("This rune is only looked at.");

    private static IEnumerable<tc_rune> GetRows(int cardId, TableFacade tableFacade) =>
        tableFacade.GetTable<TableRune>().Where(row => row.id_card == cardId);
}

/// <summary>A rune that another player has.</summary>
public sealed class ProfileRuneModel(int runeId, int runeLevel, TableFacade tableFacade)
    : InfoRuneModel(runeId, runeLevel, false, tableFacade);
