namespace Vorn.Tiel.UI;

using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;

/// <content>Cards that are looked at, put into the deck, and moved in it.</content>
public sealed partial class ContentsOutGameCardPresenter
{
    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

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

        changeCardPresenter.Choose(place, deckCardUnitPresenters[place].Area);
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
        if (cards.GetCardType(card) == ECardType.Unit)
        {
            ChangeCard(card);
            return;
        }

        presetModel.RequestChangeDeckTower(presetModel.SelectDeckId.CurrentValue, card.Id);
        scrollRect.Position = 0;
        towerPresenter.Area.Play(Movement.Reward);
    }

    private void ChangeCard(CardInfo card)
    {
        simpleDeckInfo.HideImmediately();
        changeCardPresenter.AskForPlace(
            this,
            card,
            () => presetModel.UnitCardInfos,
            scrollRect,
            deckCardUnitPresenters,
            place => presetModel.RequestChangeDeckUnit(presetModel.SelectDeckId.CurrentValue, place, card.Id)
        );
    }
}
