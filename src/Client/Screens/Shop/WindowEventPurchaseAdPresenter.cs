namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Praises what an event adds to a purchase, and leads to the shop that sells it.</summary>
[ResourceKey("Window_Event_Purchase_AD")]
public sealed class WindowEventPurchaseAdPresenter : Presenter<tc_event_purchase>
{
    [Inject]
    private readonly IGameEventLogger gameEventLogger = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly IShopMoveHelper shopMoveHelper = null!;

    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Part]
    private readonly Image? bannerImage;

    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly TextSetter? infoText;

    [Part]
    private readonly TextSetter? buttonText;

    [Part]
    private readonly SlotRewardPresenter? slotRewardPresenter;

    [Part]
    private readonly ConfirmBinder confirmBinder = null!;

    protected override void OnSetup(tc_event_purchase offer)
    {
        bannerImage?.SetSprite(spriteAssetContainer, offer.rid_img_popup);
        titleText?.SetText(offer.sid_name_popup);
        infoText?.SetText(offer.sid_info_popup);
        buttonText?.SetText(offer.sid_btn_popup);
        slotRewardPresenter
            ?.HideOnHide(this)
            .Show(
                offer.id_item,
                offer.cnt,
                false,
                false,
                _ => rootCanvasPresenterFactory.OpenIfCard(tableFacade, offer.id_item).ToObservable()
            );

        var answer = new Answer<EConfirmResult>();
        confirmBinder.Bind(this, answer);
        React(answer, offer.id_shop).FireAndForget();
    }

    private async Task React(Answer<EConfirmResult> answer, int shopId)
    {
        var isWanted = await answer == EConfirmResult.Yes;
        if (isWanted)
        {
            navigationOutGameModel.RequestSelect(ENavigationType.Shop);
            shopMoveHelper.MoveTo((EShopId)shopId, 0);
        }

        gameEventLogger.LogEvent(
            EGameEventKey.SHOW_EVENT_PURCHASE_AD,
            gameEventLogger.MakeDefaultParam().AddKeyValue("event_result", isWanted ? "true" : "false")
        );
    }
}
