namespace Vorn.Tiel.Server;

using System.Collections.Generic;
using System.Linq;
using Vorn.Table;

/// <summary>Which cards there are for whom: every arena brings new ones, and every season does.</summary>
internal static class KnownCards
{
    /// <summary>Cards that aren't finished have a lower number.</summary>
    private const int Released = 40;

    /// <summary>What players of an arena can win in a season.</summary>
    public static IEnumerable<tc_card> FindCards(this TableMap tables, int arena, int season) =>
        tables.card.Where(row => row is { hide: 0, dev: Released, season: > 0 } && row.season <= season && row.arena <= arena);

    /// <summary>The arena that so many crowns have reached.</summary>
    public static int FindArena(this TableMap tables, int crown) =>
        tables.band.Where(row => row.crown <= crown).MaxBy(row => row.crown)?.arena ?? 1;
}
