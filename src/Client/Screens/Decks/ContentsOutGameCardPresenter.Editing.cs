namespace Vorn.Tiel.UI;

using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <content>Cards that are looked at, put into the deck, and moved in it.</content>
public sealed partial class ContentsOutGameCardPresenter
{
    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Part]
    private readonly PanelChangeCardPresenter changeCardPresenter = null!;

    /// <summary>Whoever turns to another page of the main screen has finished with the deck.</summary>
    private void FollowNavigation() =>
        navigationOutGameModel
            .SelectedType.Where(static type => type != ENavigationType.Deck)
            .Subscribe(_ =>
            {
                changeCardPresenter.Hide();
                presetModel.RequestSync().FireAndForget();
            })
            .DisposeOnHide(this);

    private Task OnClickDeckUnit(int place)
    {
        if (presetModel.UnitCardInfos.ElementAtOrDefault(place) is not { } card)
            return Task.CompletedTask;

        if (!changeCardPresenter.IsShow)
            return ShowCardInfo(card, WindowCardMode.Create(EWindowCardInfoMode.DeckType).SetUseButtonToSwitchPosition(), true);

        changeCardPresenter.Choose(place);
        return Task.CompletedTask;
    }

    private Task OnClickDeckTower() =>
        presetModel.TowerCardInfo is { } tower
            ? ShowCardInfo(tower, WindowCardMode.Create(EWindowCardInfoMode.DeckType), false)
            : Task.CompletedTask;

    /// <summary>Cards that the player doesn't have can only be looked at.</summary>
    private Task OnClickCard(CardInfo card) =>
        presetModel.IsOwnedCard(card.Id)
            ? ShowCardInfo(card, WindowCardMode.Create(EWindowCardInfoMode.DeckType), true)
            : ShowCardInfo(card, WindowCardMode.Create(EWindowCardInfoMode.InfoOnly), false);

    private async Task ShowCardInfo(CardInfo card, WindowCardMode mode, bool canUse)
    {
        var window = await rootCanvasPresenterFactory.Open<WindowCardInfoPresenter>(w => w.Show(card, runeManager.GetRunes(card.Id), mode));
        if (canUse)
            window?.OnUseAsObservable.Subscribe(_ => OnClickToUse(card)).DisposeOnHide(window);
    }

    private void OnClickToUse(CardInfo card)
    {
        if (card.IsUnit(cardTable))
        {
            ChangeCard(card).FireAndForget();
            return;
        }

        presetModel.RequestChangeDeckTower(presetModel.SelectDeckId.CurrentValue, card.Id);
        scrollRect.Position = 0;
        towerPresenter.Area.Play(Movement.Reward);
    }

    /// <summary>The player chooses where the card goes. A deck has one champion at most.</summary>
    private async Task ChangeCard(CardInfo card)
    {
        var showing = Showing;
        var answer = new Answer<int>(PanelChangeCardPresenter.Cancelled);
        scrollRect.Position = 0;
        scrollRect.Enabled = false;
        simpleDeckInfo.HideImmediately();
        changeCardPresenter.HideOnHide(this).Show(card, presetModel.UnitCardInfos.Any(unit => unit.Id == card.Id), answer);
        PlayUnitSlots("Replace");

        int place = await answer.First.While(showing);
        scrollRect.Enabled = true;
        PlayUnitSlots("Default");
        if (place == PanelChangeCardPresenter.Cancelled)
            return;

        if (presetModel.UnitCardInfos.HasOtherChampion(card, place, cardTable))
            systemMessage.ShowMessage("deck_champ_error_sys");
        else
            presetModel.RequestChangeDeckUnit(presetModel.SelectDeckId.CurrentValue, place, card.Id);
    }

    private void PlayUnitSlots(string clip)
    {
        foreach (var slot in deckCardUnitPresenters)
            slot.Object.GetComponent<Animator>()?.Play(clip);
    }
}
