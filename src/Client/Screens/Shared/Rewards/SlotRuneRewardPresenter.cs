namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A rune: the card that it belongs to, its type, and how many.</summary>
public sealed class SlotRuneRewardPresenter : Presenter<int, ERuneType, int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly CardImageSetter? cardImageSetter;

    /// <summary>"Type1" to "Type4" and "TypeRandom".</summary>
    [Part]
    private readonly StateActivator typeStateActivator = null!;

    [Part]
    private readonly Label? countText;

    protected override void OnSetup(int cardId, ERuneType runeType, int count)
    {
        cardImageSetter?.SetCardImage(spriteAssetContainer, tableFacade, cardId, false);
        typeStateActivator.SetState($"{runeType}");
        countText.SetTextIfNotNull($"x{Numerals.Write(count)}");
    }
}
