namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The card that a box is about for some days.</summary>
public sealed class SlotShopPurchaseBoxContractCardPresenter : Presenter<IShopProductModel>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Part]
    private readonly SlotSimpleCardPresenter cardPresenter = null!;

    [Part]
    private readonly TextSetterForTime timerText = null!;

    [Part]
    private readonly TextSetter infoText = null!;

    protected override void OnSetup(IShopProductModel product)
    {
        var cardId = product.ExtraValue.CurrentValue;
        cardPresenter.HideOnHide(this).Show(cardId);
        timerText.CountDownTo(product.ExpireTimestamp, timeModel).DisposeOnHide(this);
        if (tableFacade.GetTable<TableCard>().GetValue(cardId, false) is { } card)
            infoText.SetTextFormat("shop_box_schedule_info", card.GetCardGrade().InColour(infoText.GetOrErrorString(card.sid_name)));
    }
}
