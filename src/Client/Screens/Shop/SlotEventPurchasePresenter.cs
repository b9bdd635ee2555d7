namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>What an event adds to purchases, on the shelf of the shop that it is about.</summary>
[JoinsParts("EventPurchase")]
public sealed class SlotEventPurchasePresenter : Presenter<tc_event_purchase>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly SlotRewardPresenter slotRewardPresenter = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly TextSetter infoText = null!;

    [Part]
    private readonly TextSetter periodText = null!;

    protected override void OnSetup(tc_event_purchase offer)
    {
        titleText.SetText(offer.sid_name);
        infoText.SetText(offer.sid_info);
        periodText.SetText(offer.sid_period);
        slotRewardPresenter
            .HideOnHide(this)
            .Show(
                offer.id_item,
                offer.cnt,
                false,
                false,
                _ => rootCanvasPresenterFactory.OpenIfCard(tableFacade, offer.id_item).ToObservable()
            );
    }
}
