namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A card for the deck of a mode, and whether it is fixed there. Taps belong to its owner.</summary>
[ResourceKey("Slot_Card_Setting")]
public sealed class SlotCardSettingPresenter : Presenter<CardInfo, bool>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly TextSetter? nameText;

    [Part]
    private readonly TextSetter levelText = null!;

    [Part]
    private readonly SceneObject? lockRoot;

    protected override void OnSetup(CardInfo card, bool isFixed)
    {
        card.IsActiveSpecialRune.Subscribe(isActive => cardImageSetter.SetCardImage(spriteAssetContainer, tableFacade, card.Id, isActive))
            .DisposeOnHide(this);
        nameText.SetTextIfNotNull(tableFacade.GetTable<TableCard>().GetValue(card.Id, false)?.sid_name ?? "");
        card.Level.CombineLatest(card.BoosterLevel, int.Max)
            .Subscribe(levelText, static (level, text) => text.SetTextFormat("card_level", level))
            .DisposeOnHide(this);
        lockRoot.SetActiveIfNotNull(isFixed);
    }
}
