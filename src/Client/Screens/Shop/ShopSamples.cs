namespace Vorn.Tiel.UI.Samples;

using System.Linq;
using System.Threading.Tasks;
using Vorn.ApiServerResponseMap;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>What stands between a player and what they want to buy.</summary>
internal static class ShopSamples
{
    /// <summary>A player is led to new shops.</summary>
    [Sample("shop_arrival", OnlyInGame = true)]
    public static Task Arrival(Context services)
    {
        services.CreateNow<INavigationOutGameModel>().RequestSelect(ENavigationType.Shop);
        services.CreateNow<IShopMoveHelper>().MoveTo([EShopId.ShopOnyx, EShopId.ShopBloodGem]);
        return Task.CompletedTask;
    }

    [Sample("purchase_money")]
    public static Task Money(Context services)
    {
        if (GameStandIns.Lacks<IExternalPageModel>(services))
            services.Register<IExternalPageModel, PortalExternalPageModel>();
        var gems = services.Resolve<TableFacade>()!.GetTable<TableShopProduct>()[10002];
        return services.Open<WindowShopPurchaseRefund>(w => w.Show(gems, "<sprite name=Banknote> 5", new Answer<int>()));
    }

    [Sample("purchase_ticket")]
    public static Task Ticket(Context services)
    {
        PurchaseSamples.AddCoins(services);
        if (GameStandIns.Lacks<IPrivilegeModel>(services))
            services.Register<IPrivilegeModel, PrivilegeModel>();
        if (GameStandIns.Lacks<ServerResponseMap>(services))
            services.RegisterInstance(new ServerResponseMap(new RecordCache("nowhere", "0123456789abcdef")));
        if (GameStandIns.Lacks<IGameTicketModel>(services))
            services.Register<IGameTicketModel, GameTicketModel>();
        return services.Open<WindowPurchaseTicketConfirmPresenter>(static w =>
            w.Show(EGameModeGroup.inf, true, new Answer<WindowPurchaseTicketConfirmPresenter.EResult>())
        );
    }

    [Sample("event_purchase")]
    public static Task EventPurchase(Context services) =>
        services.Open<WindowEventPurchaseAdPresenter>(w =>
            w.Show(services.CreateNow<TableFacade>().GetTable<TableEventPurchase>().First())
        );

    [Sample("purchase_emoticon")]
    public static Task Emoticon(Context services)
    {
        PurchaseSamples.AddCoins(services);
        var product = new ShopProductModel((int)EShopId.ShopEmoticon);
        (product.ItemId.Value, product.PriceId.Value, product.Price.Value) = (7, 2000, 200);
        return services.Open<WindowPurchaseEmoticonPresenter>(w => w.Show(product, new Answer<bool>()));
    }

    [Sample("onyx_shop")]
    public static Task OnyxShop(Context services) => services.Open<WindowOnyxShopOpenPresenter>(static w => w.Show(new Answer<bool>()));

    [Sample("bloodgem_shop")]
    public static Task BloodGemShop(Context services) =>
        services.Open<WindowOnyxBloodGemShopOpenPresenter>(static w => w.Show(new Answer<bool>()));
}
