namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Text;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// What a product costs, in coins or in money, or that it is free or sold: the product, the item to pay with, how much of it, and whether none
/// is left.
/// </summary>
[JoinsParts("Price")]
public sealed class SlotShopPricePresenter : Presenter<int, int, int, bool>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly IInAppPurchaseProcessor inAppPurchaseProcessor = null!;

    [Part]
    private readonly Label? gameCoinPriceText;

    [Part]
    private readonly Image? gameCoinIcon;

    [Part]
    private readonly TextSetter? cashPriceText;

    /// <summary>"SoldOut", "GameCoin", "Cash", "Unavailable" where the store names no price, "Ad" or "Free".</summary>
    [Part]
    private readonly StateActivator stateActivator = null!;

    protected override void OnSetup(int productId, int priceId, int price, bool soldOut)
    {
        var category = priceId == 0 ? EItemCategory.none : tableFacade.GetTable<TableItem>().GetItemCategory(priceId);
        var inMoney = category == EItemCategory.cash ? FindPrice(productId) : null;
        var state = category switch
        {
            not EItemCategory.ad_gold when soldOut => "SoldOut",
            EItemCategory.gold or EItemCategory.gem or EItemCategory.onyx or EItemCategory.bloodgem when price > 0 => "GameCoin",
            EItemCategory.cash => inMoney is null ? "Unavailable" : "Cash",
            EItemCategory.ad_gold => "Ad",
            _ => priceId == 0 && price == 0 ? "Free" : "",
        };
        switch (state)
        {
            case "GameCoin":
                gameCoinIcon.SetSprite(spriteAssetContainer, tableFacade.GetItemIconRid(priceId));
                gameCoinPriceText?.SetCount(price, EIntToStringFormat.Number);
                break;
            case "Cash":
                cashPriceText?.SetMarkup(new Markup(inMoney!));
                break;
            case "Free":
                cashPriceText.SetTextIfNotNull("shop_package_price_free");
                break;
        }

        stateActivator.SetState(state);
    }

    /// <summary>In the player's currency, as the store writes it.</summary>
    private string? FindPrice(int productId) =>
        tableFacade.GetMarketProductId(productId) is { } sku ? inAppPurchaseProcessor.GetPriceWithCurrencySymbol(sku) : null;
}
