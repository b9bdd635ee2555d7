namespace Vorn.Tiel.Server;

using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Rules;

/// <summary>Which cards there are for whom: every arena brings new ones, and every season does.</summary>
internal static class KnownCards
{
    /// <summary>What players of an arena can win in a season.</summary>
    public static IEnumerable<tc_card> FindCards(this TableMap tables, int arena, int season) =>
        tables.card.Where(row => row.IsInGame() && row.season <= season && row.arena <= arena);

    /// <summary>The arena that so many crowns have reached.</summary>
    public static int FindArena(this TableMap tables, int crown) => tables.band.FindBand(crown)?.arena ?? 1;
}
