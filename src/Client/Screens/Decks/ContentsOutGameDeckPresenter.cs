namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The page with all that the player takes into battles. Its tabs show one part at a time.</summary>
[ResourceKey("Contents_OutGame_Deck")]
public sealed class ContentsOutGameDeckPresenter : Presenter
{
    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Inject]
    private readonly IPresetModel presetModel = null!;

    [Inject]
    private readonly INewCardDonateEvent newCardDonateEvent = null!;

    [Part]
    private readonly ContentsOutGameCardPresenter cardPresenter = null!;

    protected override void OnSetup()
    {
        cardPresenter.HideOnHide(this).Show(null);
        newCardDonateEvent
            .Value.CombineLatest(navigationOutGameModel.SelectedType, static (isWaiting, page) => isWaiting && page == ENavigationType.Deck)
            .Where(static isDue => isDue)
            .Subscribe(_ => presetModel.RequestSyncClanDonatedCards())
            .DisposeOnHide(this);
    }
}
