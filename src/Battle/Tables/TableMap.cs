namespace Vorn.Table;

using System.Collections.Generic;

/// <summary>The game's tables, each a member named like its table.</summary>
public sealed partial class TableMap : TableMapBase
{
    /// <summary>The tables that a battle is computed from. A replay is tied to their versions.</summary>
    public static readonly IReadOnlyList<string> hostTables =
    [
        "band",
        "card",
        "card_attr",
        "common_host",
        "emote",
        "mastery",
        "mob",
        "mob_vital",
        "proj",
        "raid",
        "rune",
        "usable",
        "wave_set",
    ];
}
