namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <content>All cards below the deck: one slot for each, which moves between the sections.</content>
public sealed partial class ContentsOutGameCardPresenter
{
    private readonly Subject<Unit> onMakeSlots = new();
    private CardCollection cards = null!;
    private CardShelf<SlotCardContentsPresenter> shelf = null!;

    /// <summary>Where the layout has the lent levels: before all other cards.</summary>
    private int boosterPlace;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    [Inject]
    private readonly ICardBoosterModel cardBoosterModel = null!;

    [Inject]
    private readonly ITutorialModel tutorialModel = null!;

    [Inject]
    private readonly ITutorialNotifierOutGame tutorialNotifierOutGame = null!;

    [Part]
    private readonly ScrollView scrollRect = null!;

    [Part]
    private readonly CardDeckSorter cardDeckSorter = null!;

    [Part]
    private readonly CardFilterButton filterButton = null!;

    [Part]
    private readonly PanelCardBoosterPresenter cardBoosterPresenter = null!;

    [Part]
    private readonly TextSetter ownedTowerTitleText = null!;

    [Part]
    private readonly Area towersRoot = null!;

    [Part]
    private readonly TextSetter ownedCardTitleText = null!;

    /// <summary>In place of cards, where the deck holds all of them.</summary>
    [Part]
    private readonly Label allInDeckText = null!;

    [Part]
    private readonly Area unitsRoot = null!;

    [Part]
    private readonly SceneObject unownedUnitsTitleRoot = null!;

    [Part]
    private readonly Area unownedUnitsRoot = null!;

    /// <summary>Out of sight: cards of the deck, of a later season, and those that the filter leaves out.</summary>
    [Part]
    private readonly Area unusedRoot = null!;

    protected override void OnInitialize()
    {
        cards = new CardCollection(tableFacade, presetModel, seasonModel, runeManager);
        shelf = new CardShelf<SlotCardContentsPresenter>(unusedRoot);
        boosterPlace = cardBoosterPresenter.Transform.SiblingIndex;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        onMakeSlots.Dispose();
    }

    /// <summary>However much changes in a frame, the cards are arranged once.</summary>
    private void ShowCollection()
    {
        Observable
            .Merge(
                onMakeSlots,
                presetModel.OnUpdateDeck,
                presetModel.OnAddCard.AsUnitObservable(),
                seasonModel.SeasonId.AsUnitObservable(),
                cardDeckSorter.SortType.AsUnitObservable(),
                filterButton.Filter.AsUnitObservable(),
                cardBoosterModel.Available.AsUnitObservable(),
                tutorialModel.ObserveMainComplete().AsUnitObservable()
            )
            .ThrottleLastFrame(1)
            .Subscribe(this, static (_, page) => page.UpdateCardList())
            .DisposeOnHide(this);
        MakeSlots(Showing).FireAndForget();
        tutorialNotifierOutGame.OnShowOutGameDeckUIComplete(
            towerPresenter,
            deckCardUnitPresenters,
            towersRoot,
            unitsRoot,
            scrollRect.Object.GetOrAddComponent<ScrollRectEnsureVisible>().CenterOnItem
        );
    }

    private async Task MakeSlots(CancellationToken showing)
    {
        shelf.Clear();
        foreach (var card in cards.Cards)
        {
            if (await poolingPresenterFactory.Create<SlotCardContentsPresenter>(unusedRoot, showing) is not { } slot)
                continue;

            slot.ReturnToPoolOnHide(poolingPresenterFactory).HideOnHide(this).Show(card);
            slot.BindToOnClick(() => OnClickCard(card)).DisposeOnHide(slot);
            BindBadge(slot, card.Id);
            shelf.Add(card.Id, slot);
        }

        onMakeSlots.OnNext(Unit.Default);
    }

    private void BindBadge(SlotCardContentsPresenter slot, int cardId)
    {
        if (slot.Object.GetComponentInChildren<SlotNotiSetter>() is not { } badge)
            return;

        badge.BindTo(ENotiWithParamType.IsNewlyAcquiredUnreadCardId, cardId).DisposeOnHide(slot);
        badge.BindTo(ENotiWithParamType.IsNewlyUpdatedUnreadCardId, cardId).DisposeOnHide(slot);
        if (presetModel.IsOwnedCard(cardId))
            badge.BindTo(ENotiWithParamType.ExistNewlyAcquiredUnreadRune, cardId).DisposeOnHide(slot);
    }

    private void UpdateCardList()
    {
        var isFiltered = filterButton.Filter.CurrentValue != CardInfoExtension.EFilter.None;
        var owned = presetModel.OwnedCardInfos.Select(static card => card.Id).ToHashSet();
        CardInfo[] listed =
        [
            .. cards
                .Choose(filterButton.Filter.CurrentValue, cardDeckSorter.SortType.CurrentValue)
                .Where(card => !presetModel.IsCardInDeck(card.Id)),
        ];
        ShowBooster(listed, isFiltered);
        shelf.Arrange(listed.Select(card => (card.Id, FindSection(card, owned.Contains(card.Id)))));

        ownedTowerTitleText.Set(cards.GetTitle(ECardType.Tower, isFiltered));
        ownedTowerTitleText.SetActiveIfNotNull(!isFiltered || towersRoot.ChildCount > 0);
        ownedCardTitleText.Set(cards.GetTitle(ECardType.Unit, isFiltered));
        ownedCardTitleText.SetActiveIfNotNull(!isFiltered || unitsRoot.ChildCount > 0);
        allInDeckText.SetActive(!isFiltered && !listed.Any(card => owned.Contains(card.Id) && cards.GetCardType(card) == ECardType.Unit));
        unownedUnitsTitleRoot.SetActive(unownedUnitsRoot.ChildCount > 0);
    }

    private void ShowBooster(CardInfo[] listed, bool isFiltered)
    {
        var isShown =
            tutorialModel.IsMainComplete()
            && (cardBoosterModel.Contains(listed) || (!isFiltered && cardBoosterModel.AllInDeck(DeckCards())));
        if (isShown && !cardBoosterPresenter.IsShow)
            cardBoosterPresenter.HideOnHide(this).Show();
        else if (!isShown)
            cardBoosterPresenter.Hide();
        if (!isShown)
            return;

        // Levels are lent in vain to cards that the player doesn't have: they stand back behind the collection.
        var isUseful = presetModel.OwnedCardInfos.Any(card => cardBoosterPresenter.GetCardNode(card.Id) != null);
        cardBoosterPresenter.Transform.SiblingIndex = isUseful ? boosterPlace : int.MaxValue;

        IEnumerable<CardInfo> DeckCards() =>
            presetModel.TowerCardInfo is { } tower ? presetModel.UnitCardInfos.Append(tower) : presetModel.UnitCardInfos;
    }

    /// <summary>Cards of a later season have none.</summary>
    private Transform? FindSection(CardInfo card, bool isOwned)
    {
        if (cardBoosterPresenter.IsShow && cardBoosterPresenter.GetCardNode(card.Id) is { } node)
            return node;
        if (!isOwned && !cards.IsReleased(card))
            return null;

        return cards.GetCardType(card) == ECardType.Tower ? towersRoot
            : isOwned ? unitsRoot
            : unownedUnitsRoot;
    }
}
