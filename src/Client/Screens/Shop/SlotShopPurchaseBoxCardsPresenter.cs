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
    private readonly BoxOdds boxOdds = null!;

    [Inject]
    private readonly ILuckyBoxModel luckyBoxModel = null!;

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    [Part]
    private readonly SceneObject cardNode = null!;

    protected override void OnSetup(IShopProductModel product)
    {
        slots.Clear(); // the last showing has given them back
        var boxId = product.ItemId.CurrentValue;
        if (tableFacade.GetBoxType(boxId) == EBoxType.LuckyCard)
            luckyBoxModel.LuckyCards.ObserveCount(true).Subscribe(_ => Show(FindLucky(boxId))).DisposeOnHide(this);
        else
            Show(product.ExtraValue.CurrentValue is > 0 and var gacha ? FindInPool(gacha) : FindInBox(boxId));
    }

    private void Show(IEnumerable<int> cardIds)
    {
        foreach (var slot in slots)
            slot.Hide();
        slots.Clear();
        Fill([.. cardIds], Showing).FireAndForget();
    }

    /// <summary>Those of the day, unless they are too rare for the player's arena.</summary>
    private IEnumerable<int> FindLucky(int boxId) =>
        tableFacade.GetBox(boxId) is { } box
            ? luckyBoxModel.LuckyCards.Where(id => BoxOdds.GetProbability(box, tableFacade.GetCardGrade(id)) > 0)
            : [];

    private IEnumerable<int> FindInBox(int boxId)
    {
        if (tableFacade.GetBox(boxId) is { } box)
            return boxOdds.GetCards(box, ECardGrade.Legendary).Select(static card => card.CardId);

        Log.Error($"-76394|Invalid box id ({boxId})");
        return [];
    }

    private IEnumerable<int> FindInPool(int gachaId)
    {
        foreach (var id in tableFacade.GetItemIdsInGacha(gachaId) ?? [])
            if (tableFacade.GetTable<TableItem>().GetItemCategory(id) == EItemCategory.card)
                yield return id;
            else
                Log.Error($"-76151|Not card item (id_item_gacha : {gachaId}, id_item : {id})");
    }

    private async Task Fill(int[] cardIds, CancellationToken showing)
    {
        foreach (var cardId in cardIds)
        {
            if (await poolingPresenterFactory.Create<SlotSimpleCardPresenter>(cardNode.Transform, showing) is not { } slot)
                continue;

            slots.Add(slot);
            slot.ReturnToPoolOnHide(poolingPresenterFactory).HideOnHide(this).Show(cardId);
        }
    }
}
