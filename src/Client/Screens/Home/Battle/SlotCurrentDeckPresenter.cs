namespace Vorn.Tiel.UI;

using System.Linq;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The cards that go into the next battle. A tap leads to the page where they are chosen.</summary>
public sealed class SlotCurrentDeckPresenter : Presenter
{
    [Inject]
    private readonly IPresetModel presetModel = null!;

    [Inject]
    private readonly IRuneManager runeManager = null!;

    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Part]
    private readonly Button? button;

    [Part]
    private readonly SlotProfileCardPresenter towerCardPresenter = null!;

    [Part]
    private readonly SlotProfileCardPresenter[] unitCardPresenters = [];

    protected override void OnSetup()
    {
        Observable
            .Merge(presetModel.IsInitialized.AsUnitObservable(), presetModel.SelectDeckId.AsUnitObservable(), presetModel.OnUpdateDeck)
            .Subscribe(this, static (_, deck) => deck.ShowCards())
            .DisposeOnHide(this);
        button?.OnClick.Subscribe(_ => navigationOutGameModel.RequestSelect(ENavigationType.Deck)).DisposeOnHide(this);
    }

    private void ShowCards()
    {
        Show(towerCardPresenter, presetModel.TowerCardInfo);
        foreach (var (place, slot) in unitCardPresenters.Index())
            Show(slot, presetModel.UnitCardInfos.ElementAtOrDefault(place));
    }

    private void Show(SlotProfileCardPresenter slot, CardInfo? card)
    {
        if (card is null)
            slot.Hide();
        else
            slot.HideOnHide(this).Show(card, runeManager.GetRunes(card.Id), EWindowCardInfoMode.DeckType);
    }
}
