namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// A rune of a card: whose it is, its type, its level, and whether to hold still. One that the player doesn't have is grey.
/// </summary>
public sealed class SlotRunePresenter : Presenter<int, ERuneType, ReadOnlyReactiveProperty<int>, ReadOnlyReactiveProperty<bool>>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly CardImageSetter? cardImageSetter;

    /// <summary>"Type1" to "Type4".</summary>
    [Part]
    private readonly StateActivator typeStateActivator = null!;

    [Part]
    private readonly TextSetter? levelText;

    [Part]
    private readonly GrayScaleController grayScaleController = null!;

    protected override void OnSetup(
        int cardId,
        ERuneType runeType,
        ReadOnlyReactiveProperty<int> level,
        ReadOnlyReactiveProperty<bool> lockUpdate
    )
    {
        cardImageSetter?.SetCardImage(spriteAssetContainer, tableFacade, cardId, false);
        typeStateActivator.SetState($"{runeType}");
        level
            .CombineLatest(lockUpdate, static (level, isLocked) => (level, isLocked))
            .Where(static now => !now.isLocked)
            .Subscribe(now =>
            {
                levelText.SetTextFormatIfNotNull("card_level", now.level);
                grayScaleController.SetGrayScale(now.level < 1);
            })
            .DisposeOnHide(this);
    }
}
