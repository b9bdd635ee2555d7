namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A card that a box may hold, and how likely it is, in ten-thousandths.</summary>
[ResourceKey("Slot_Card_Probability")]
public sealed class SlotCardProbabilityPresenter : Presenter<int, int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly TextSetter cardNameText = null!;

    [Part]
    private readonly Label probabilityText = null!;

    protected override void OnSetup(int cardId, int probability)
    {
        if (tableFacade.GetTable<TableCard>().GetValue(cardId, false) is not { } card)
        {
            Log.Error($"-76226|Invalid card id ({cardId}).");
            return;
        }

        cardImageSetter.SetCardImage(spriteAssetContainer, tableFacade, cardId, false);
        cardNameText.SetText(card.sid_name);
        probabilityText.SetProbability(probability / 10000.0);
    }
}
