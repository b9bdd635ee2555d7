namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A box of which one may look up what is in it, and how likely.</summary>
[ResourceKey("Slot_Shop_Box_Probability")]
public sealed class SlotProbabilityBoxPresenter : Presenter<int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly Button slotButton = null!;

    [Part]
    private readonly ItemImageSetter itemImageSetter = null!;

    [Part]
    private readonly TextSetter nameText = null!;

    protected override void OnSetup(int boxId)
    {
        itemImageSetter.SetItemImage(boxId);
        nameText.SetText(tableFacade.GetBoxSid(boxId));
        slotButton
            .BindToOnClick(() => rootCanvasPresenterFactory.Open<WindowShopBoxProbabilityPresenter>(w => w.Show(boxId)))
            .DisposeOnHide(this);
    }
}
