namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>
/// Covers the cards of a page until the player has chosen where in the deck a card shall go. It answers with the place, or with
/// <see cref="Cancelled"/> if it ends otherwise.
/// </summary>
public sealed class PanelChangeCardPresenter : Presenter<CardInfo, bool, IObserver<int>>
{
    public const int Cancelled = -1;

    private OwedAnswer<int>? answer;

    [Part]
    private readonly TextSetter changeCardMessageText = null!;

    [Part]
    private readonly SlotCardPresenter changeCardSlotCardPresenter = null!;

    [Part]
    private readonly Button cancelButton = null!;

    /// <summary>The player has tapped a place of the deck.</summary>
    public void Choose(int place)
    {
        answer?.OnNext(place);
        Hide();
    }

    protected override void OnSetup(CardInfo card, bool isInDeck, IObserver<int> onChosen)
    {
        answer = new OwedAnswer<int>(onChosen, Cancelled).DisposeOnHide(this);
        changeCardMessageText.SetText(isInDeck ? "deck_card_change_position_guide_txt" : "deck_card_change_card_guide_txt");
        changeCardSlotCardPresenter.HideOnHide(this).Show(card);
        cancelButton.OnClick.Subscribe(this, static (_, panel) => panel.Hide()).DisposeOnHide(this);
    }
}
