namespace Vorn.Tiel.UI;

using System.Linq;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;

/// <summary>Explains a reward beside its place: what is in a box, and what anything else is.</summary>
public sealed class RewardTooltipHandler(TableFacade tableFacade, TooltipManager tooltipManager, ISeasonModel seasonModel)
{
    /// <returns>None where there are no tooltips.</returns>
    public Task<PresenterBase?> Show(Transform transform, EAnchorEdge direction, ItemInfo info) =>
        Show(transform, direction, info.ItemId, info.ItemCount);

    /// <inheritdoc cref="Show(Transform, EAnchorEdge, ItemInfo)"/>
    public Task<PresenterBase?> Show(Transform transform, EAnchorEdge direction, int itemId, int itemCount) =>
        Show(new TooltipTrigger.Param((Area)transform, direction), itemId, itemCount);

    /// <inheritdoc cref="Show(Transform, EAnchorEdge, ItemInfo)"/>
    public async Task<PresenterBase?> Show(TooltipTrigger.Param param, int itemId, int itemCount)
    {
        var realId = tableFacade.GetRealItemId(itemId, seasonModel.Arena.CurrentValue);
        var content = tableFacade.GetTable<TableItemSet>().Where(row => row.id_item_set == realId).Select(static row => row.id_item);
        int[] things = [.. content.DefaultIfEmpty(realId)];
        if (!things.All(id => tableFacade.GetTable<TableItem>().GetItemCategory(id) == EItemCategory.box))
            return await tooltipManager.Show<TooltipSingleRewardPresenter>(param, tooltip => tooltip.Show(realId, itemCount));

        var boxId = things[0]; // a set of boxes is explained by its first one
        return await tooltipManager.Show<TooltipBoxInfoPresenter>(param, tooltip => tooltip.Show(boxId, seasonModel.Strike.CurrentValue));
    }
}
