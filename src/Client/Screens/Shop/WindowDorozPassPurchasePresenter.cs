namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Sells the season's pass, the greater one, or the way from the one to the other. The list that it is shown with plays what changes.</summary>
[ResourceKey("Window_Doroz_Pass_Purchase")]
public sealed class WindowDorozPassPurchasePresenter : WindowPresenter<ITierLockSequenceModel?>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Inject]
    private readonly IPassPurchaseModel passPurchaseModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly Image passImage = null!;

    [Part]
    private readonly TextSetter descText = null!;

    [Part]
    private readonly TextSetterForTime seasonEndTimeText = null!;

    /// <summary>Offers what is missing. Named as in <see cref="EPassState"/>.</summary>
    [Part]
    private readonly StateActivator passState = null!;

    [Part]
    private readonly Button purchaseButton = null!;

    [Part]
    private readonly Button purchasePlusButton = null!;

    [Part]
    private readonly Button purchasePlusUpgradeButton = null!;

    [Part]
    private readonly SlotShopPricePresenter slotShopPricePresenter = null!;

    [Part]
    private readonly SlotShopPricePresenter slotShopPlusPricePresenter = null!;

    [Part]
    private readonly SlotShopPricePresenter slotShopPlusUpgradePricePresenter = null!;

    /// <summary>Tells what the passes bring.</summary>
    [Part]
    private readonly Button infoButton = null!;

    [Part]
    private readonly Button boxProbabilityButton = null!;

    protected override void OnSetup(ITierLockSequenceModel? sequence)
    {
        var season = seasonModel.SeasonId.CurrentValue;
        titleText.SetTextFormat("season_number", season);
        passImage.SetSprite(spriteAssetContainer, tableFacade.GetTable<TableSeason>().GetValueOrDefault(season)?.rid_pass);
        seasonEndTimeText.CountDownTo(seasonModel.SeasonEndTime, timeModel).DisposeOnHide(this);
        seasonModel.OnChangeSeason.Subscribe(_ => Hide()).DisposeOnHide(this); // the next season has another pass
        seasonModel.PassState.Subscribe(state => ShowState(state, season)).DisposeOnHide(this);

        Offer(EDorozPassProductType.Pass, purchaseButton, slotShopPricePresenter, DorozPassUtility.DorozPassProductId);
        Offer(EDorozPassProductType.PassPlus, purchasePlusButton, slotShopPlusPricePresenter, DorozPassUtility.DorozPassPlusProductId);
        Offer(
            EDorozPassProductType.PassPlusUpgrade,
            purchasePlusUpgradeButton,
            slotShopPlusUpgradePricePresenter,
            DorozPassUtility.DorozPassPlusUpgradeProductId
        );
        infoButton.BindWithShowPresenter<WindowDorozPassPurchaseInfoPresenter>(rootCanvasPresenterFactory).DisposeOnHide(this);
        boxProbabilityButton.BindWithShowPresenter<WindowAllShopBoxPresenter>(rootCanvasPresenterFactory).DisposeOnHide(this);

        void Offer(EDorozPassProductType type, Button button, SlotShopPricePresenter price, int productId)
        {
            button.BindToOnClick(() => OnClickPurchase(type, sequence)).DisposeOnHide(this);
            if (tableFacade.GetTable<TableShopProduct>().GetValue(productId, false) is { } product)
                price.HideOnHide(this).Show(productId, product.price_id_item, product.price_cnt, false);
            else
                Log.Error($"-76266|Not found doroz pass product. (product id : {productId})");
        }
    }

    private void ShowState(EPassState state, int season)
    {
        passState.SetState($"{state}");
        descText.SetTextFormat(
            state switch
            {
                EPassState.Pass => "doroz_pass_basic_slogan_title",
                EPassState.PassPlus => "doroz_pass_plus_slogan_title",
                _ => "doroz_pass_purchase_slogan_title",
            },
            season
        );
    }

    private async Task OnClickPurchase(EDorozPassProductType type, ITierLockSequenceModel? sequence)
    {
        var needed = type == EDorozPassProductType.PassPlusUpgrade ? EPassState.Pass : EPassState.None;
        if (seasonModel.PassState.CurrentValue != needed || !await passPurchaseModel.RequestPurchaseDorozPass(type))
            return;

        Presenter? clip =
            type == EDorozPassProductType.Pass
                ? await rootCanvasPresenterFactory.Open<ClipDorozPassUnlockPurchasePresenter>(static c => c.Show())
                : await rootCanvasPresenterFactory.Open<ClipDorozPassPlusUnlockPurchasePresenter>(static c => c.Show());
        if (clip is not null)
            await clip.OnHideAsObservable().FirstAsync();
        Hide();
        sequence?.OnCompletePurchase().FireAndForget();
    }
}
