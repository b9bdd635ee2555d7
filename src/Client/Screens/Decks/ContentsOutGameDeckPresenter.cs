namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The page with all that the player takes into battles. Its tabs show one part at a time.</summary>
[ResourceKey("Contents_OutGame_Deck")]
public sealed class ContentsOutGameDeckPresenter : Presenter
{
    /// <summary>A card that the runes' page has handed over to the deck.</summary>
    private CardInfo? useCardInfoOnRune;

    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Inject]
    private readonly IPresetModel presetModel = null!;

    [Inject]
    private readonly INewCardDonateEvent newCardDonateEvent = null!;

    [Part]
    private readonly Toggle deckToggle = null!;

    [Part]
    private readonly Toggle runeToggle = null!;

    [Part]
    private readonly Toggle emoticonToggle = null!;

    [Part]
    private readonly Toggle battleFieldToggle = null!;

    [Part]
    private readonly ContentsOutGameCardPresenter cardPresenter = null!;

    [Part]
    private readonly ContentOutGameRunePresenter runePresenter = null!;

    [Part]
    private readonly ContentOutgameEmoticonPresenter emoticonPresenter = null!;

    [Part]
    private readonly ContentsOutGameBattleFieldSkinPresenter battleFieldSkinPresenter = null!;

    protected override void OnSetup()
    {
        runeToggle.SetActiveIfNotNull(RuneConfig.On);
        Follow(deckToggle, cardPresenter, ShowDeck);
        Follow(runeToggle, runePresenter, () => runePresenter.HideOnHide(this).Show());
        Follow(emoticonToggle, emoticonPresenter, () => emoticonPresenter.HideOnHide(this).Show());
        Follow(battleFieldToggle, battleFieldSkinPresenter, () => battleFieldSkinPresenter.HideOnHide(this).Show());
        runePresenter.OnUseCardAsObservable.Subscribe(this, static (card, page) => page.UseCard(card)).DisposeOnHide(this);

        navigationOutGameModel
            .OnRequestSelectAgain.Where(static page => page == ENavigationType.Deck)
            .Subscribe(this, static (_, page) => page.ShowNext())
            .DisposeOnHide(this);
        newCardDonateEvent
            .Value.CombineLatest(navigationOutGameModel.SelectedType, static (isWaiting, page) => isWaiting && page == ENavigationType.Deck)
            .Where(static isDue => isDue)
            .Subscribe(_ => presetModel.RequestSyncClanDonatedCards())
            .DisposeOnHide(this);
    }

    private void Follow(Toggle toggle, PresenterBase page, Action show) =>
        toggle
            .OnChange.Prepend(toggle.IsOn)
            .Subscribe(isOn =>
            {
                if (isOn)
                    show();
                else
                    page.Hide();
            })
            .DisposeOnHide(this);

    private void ShowDeck()
    {
        var card = useCardInfoOnRune;
        useCardInfoOnRune = null;
        cardPresenter.HideOnHide(this).Show(card);
    }

    private void UseCard(CardInfo card)
    {
        useCardInfoOnRune = card;
        deckToggle.IsOn = true;
    }

    /// <summary>Whoever taps the page's button again wants to see its next part.</summary>
    private void ShowNext()
    {
        Toggle[] order = [deckToggle, runeToggle, emoticonToggle, battleFieldToggle];
        var next = order[(Array.FindIndex(order, static toggle => toggle.IsOn) + 1) % order.Length];
        if (next.IsActiveAndEnabled)
            next.IsOn = true;
    }
}
