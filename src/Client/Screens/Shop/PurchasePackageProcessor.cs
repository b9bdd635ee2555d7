namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI;

/// <summary>Sells a package and shows what was in it: its things one by one, then its coins on their way to their counters.</summary>
public sealed class PurchasePackageProcessor(
    TableFacade tableFacade,
    RootCanvasPresenterFactory rootCanvasPresenterFactory,
    IObtainResourceManager? obtainResourceManager = null,
    IRewardSequenceProcessor? rewardSequenceProcessor = null
) : ModelBase
{
    /// <param name="obtainEmitStartTransform">Where the coins come from.</param>
    public async Task Purchase(IShopModel shopModel, IShopProductModel productModel, Transform obtainEmitStartTransform)
    {
        if (!await Confirm(shopModel, productModel))
            return;

        List<ItemInfo>? bonus = null;
        await Present(
            [.. productModel.NestedItems],
            async () =>
            {
                (var obtained, bonus) = await shopModel.PurchaseProduct(productModel.Slot, 1);
                return obtained;
            },
            obtainEmitStartTransform
        );
        if (bonus is not null)
            await PresentBonus(bonus, obtainEmitStartTransform);
        if (rewardSequenceProcessor is not null)
            await rewardSequenceProcessor.PlayLevelUpSequenceIfNecessary();
    }

    /// <summary>Shows what an event has added to a purchase.</summary>
    public Task PresentBonus(List<ItemInfo> bonus, Transform from) =>
        Present([.. bonus.Select(static item => (item.ItemId, item.ItemCount))], () => Task.FromResult<List<ItemInfo>?>(bonus), from);

    /// <summary>Only coins are asked for here: the store asks for itself. The question ends with the offer.</summary>
    private async Task<bool> Confirm(IShopModel shopModel, IShopProductModel productModel)
    {
        EGameCoinType? coinType = GetCategory(productModel.PriceId.CurrentValue) switch
        {
            EItemCategory.gold => EGameCoinType.Gold,
            EItemCategory.gem => EGameCoinType.Gem,
            EItemCategory.onyx => EGameCoinType.Onyx,
            _ => null,
        };
        if (coinType is not { } coin || await rootCanvasPresenterFactory.Create<WindowPurchaseConfirmPresenter>() is not { } window)
            return true;
        if (tableFacade.GetTable<TableShopProduct>().GetValue(productModel.ProductId.CurrentValue, false) is not { } row)
            return false;

        var answer = new Answer<EPurchaseConfirmResult>();
        window.Show(new PurchaseQuestion(coin, productModel.Price.CurrentValue, Name), answer);
        using var end = shopModel.OnWithdrawn(productModel).Subscribe(window, static (_, question) => question.Hide());
        return await answer == EPurchaseConfirmResult.Purchase;

        void Name(TextSetter text) => text.SetTextFormat("shop_product_purchase_info", text.GetOrErrorString(row.sid_name));
    }

    /// <summary>The counters wait with their new numbers until the coins arrive.</summary>
    private async Task Present((int ItemId, int Count)[] items, Func<Task<List<ItemInfo>?>> obtain, Transform from)
    {
        var flights = ObtainResourceProcessor
            .Flights.Select(resource => (resource.Resource, resource.Counter, Count: Sum(items, resource.Category)))
            .Where(static flight => flight.Count > 0)
            .ToArray();
        var locks = flights.Select(flight => obtainResourceManager?.Lock(flight.Counter)).ToArray();
        try
        {
            if (await obtain() is not { } obtained)
                return;

            if (rewardSequenceProcessor is not null)
                await rewardSequenceProcessor.PlayRewardSequence(obtained, 1, false);
            if (obtainResourceManager is not null)
                await Task.WhenAll(
                    flights.Select(flight => obtainResourceManager.Emit(flight.Resource, flight.Counter, from, flight.Count, true, null))
                );
        }
        finally
        {
            foreach (var counter in locks)
                counter?.Dispose();
        }
    }

    private int Sum((int ItemId, int Count)[] items, EItemCategory category) =>
        items.Where(item => GetCategory(item.ItemId) == category).Sum(static item => item.Count);

    private EItemCategory GetCategory(int itemId) => tableFacade.GetTable<TableItem>().GetItemCategory(itemId);
}
