namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;

/// <summary>The cards that make a box worth its price: those of the day, or the legendary ones that may be in it. A tap tells more of a card.</summary>
public sealed class SlotShopPurchaseBoxCardsPresenter : Presenter<IShopProductModel>
{
    private readonly List<SlotSimpleCardPresenter> slots = [];

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly ILuckyBoxModel luckyBoxModel = null!;

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    [Part]
    private readonly SceneObject cardNode = null!;

    protected override void OnSetup(IShopProductModel product)
    {
        int boxId = product.ItemId.CurrentValue;
        if (tableFacade.GetBoxType(boxId) == EBoxType.LuckyCard)
            luckyBoxModel.LuckyCards.ObserveCount(true).Subscribe(_ => Show(luckyBoxModel.LuckyCards)).DisposeOnHide(this);
        else
            Show(product.ExtraValue.CurrentValue is > 0 and var gacha ? FindInPool(gacha) : FindLegendary(boxId));
    }

    private void Show(IEnumerable<int> cardIds)
    {
        foreach (var slot in slots)
            slot.Hide();
        slots.Clear();
        Fill([.. cardIds], Showing).FireAndForget();
    }

    private IEnumerable<int> FindInPool(int gachaId)
    {
        if (tableFacade.GetTable<TableItemGacha>().GetValue(gachaId, false) is not { } gacha)
        {
            Log.Error($"-76276|Not exist tc_item_gacha ({gachaId})");
            return [];
        }

        var items = tableFacade.GetTable<TableItem>();
        return tableFacade
            .GetTable<TablePoolItem>()
            .Where(row => row.tag == gacha.tag)
            .Select(static row => row.id_item)
            .Where(id => items.GetItemCategory(id) == EItemCategory.card);
    }

    /// <summary>Legendary cards of the roles that the box is for, as far as this season has them.</summary>
    private IEnumerable<int> FindLegendary(int boxId)
    {
        string[] roles = tableFacade.GetBox(boxId)?.unit_role.Split(';') ?? [];
        return tableFacade
            .GetTable<TableCard>()
            .Where(card => card.GetCardGrade() == ECardGrade.Legendary && roles.Contains($"{card.unit_role}"))
            .Where(card => card is { hide: < 1, season: > 0 } && card.season <= seasonModel.SeasonId.CurrentValue)
            .Select(static card => card.id_card);
    }

    private async Task Fill(int[] cardIds, CancellationToken showing)
    {
        foreach (int cardId in cardIds)
        {
            if (await poolingPresenterFactory.Create<SlotSimpleCardPresenter>(cardNode.Transform, showing) is not { } slot)
                continue;

            slots.Add(slot);
            slot.ReturnToPoolOnHide(poolingPresenterFactory).HideOnHide(this).Show(cardId);
        }
    }
}
