namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.UI.Control;

/// <summary>A list of clans in the order of their places.</summary>
internal static class ClanRankList
{
    /// <summary>To be called in the setup of the list's owner.</summary>
    public static void BindClans(this SimpleScrollerDataProvider list, PresenterBase owner) =>
        list.Bind<SlotClanRankPresenter, ClanCell>(owner, static (slot, row) => slot.Show(row.Rank, row.Clan));

    /// <param name="clans">The best first; none when they aren't known.</param>
    public static Task ShowClans(this SimpleScrollerDataProvider list, IReadOnlyList<ClanInfo>? clans)
    {
        list.CellDataInfos.Clear();
        list.CellDataInfos.AddRange((clans ?? []).Select(static (clan, place) => new ClanCell(place + 1, clan)));
        return list.Refresh();
    }

    private sealed class ClanCell(int rank, ClanInfo clan) : CellDataInfo
    {
        public override string Identifier => "slot";

        public int Rank => rank;

        public ClanInfo Clan => clan;
    }
}
