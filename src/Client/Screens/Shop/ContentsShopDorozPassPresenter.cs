namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Offers the season's pass, and to those who have it the way to the greater one. A tap leads to the window that sells both.</summary>
public sealed class ContentsShopDorozPassPresenter : ContentsShopBasePresenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly Button button = null!;

    [Part]
    private readonly Image passImage = null!;

    [Part]
    private readonly TextSetter nameText = null!;

    [Part]
    private readonly TextSetter infoText = null!;

    [Part]
    private readonly SlotShopPricePresenter pricePresenter = null!;

    protected override void OnSetup(int shopId)
    {
        button
            .BindToOnClick(() => rootCanvasPresenterFactory.Open<WindowDorozPassPurchasePresenter>(static w => w.Show(null)))
            .DisposeOnHide(this);
        seasonModel
            .SeasonId.CombineLatest(seasonModel.PassState, static (season, state) => (season, state))
            .Where(static now => now.state != EPassState.PassPlus)
            .Subscribe(now => Offer(now.season, now.state == EPassState.Pass))
            .DisposeOnHide(this);
    }

    private void Offer(int season, bool isUpgrade)
    {
        passImage.SetSprite(spriteAssetContainer, tableFacade.GetTable<TableSeason>().GetValueOrDefault(season)?.rid_pass);
        if (isUpgrade)
            infoText.SetText("shop_pass_plus_info");
        else
            infoText.SetTextFormat("shop_pass_info", season);

        var productId = isUpgrade ? DorozPassUtility.DorozPassPlusUpgradeProductId : DorozPassUtility.DorozPassProductId;
        if (tableFacade.GetTable<TableShopProduct>().GetValue(productId, false) is not { } product)
        {
            Log.Error($"-76237|Not found tc_shop_product ({productId})");
            return;
        }

        nameText.SetText(product.sid_name);
        pricePresenter.HideOnHide(this).Show(productId, product.price_id_item, product.price_cnt, false);
    }
}
