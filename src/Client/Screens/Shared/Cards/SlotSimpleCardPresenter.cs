namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>A card that a box may hold or that somebody else has: a tap tells about it.</summary>
[ResourceKey("Slot_Card_Simple")]
public sealed class SlotSimpleCardPresenter : Presenter<int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly Button? slotButton;

    [Part]
    private readonly CardImageSetter? cardImageSetter;

    protected override void OnSetup(int cardId)
    {
        slotButton?.BindToOnClick(() => rootCanvasPresenterFactory.OpenCardInfo(tableFacade, cardId)).DisposeOnHide(this);
        cardImageSetter?.SetCardImage(spriteAssetContainer, tableFacade, cardId, false);
    }
}
