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
public sealed partial class ContentsOutGameCardPresenter : IFrameStep
{
    private readonly Dictionary<int, SlotCardContentsPresenter> cardPresenters = [];
    private TableCard cardTable = null!;
    private CardInfo[] allCardInfos = [];
    private bool isOutdated;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    [Inject]
    private readonly ICardBoosterModel cardBoosterModel = null!;

    [Inject]
    private readonly ITutorialModel? tutorialModel;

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

    [Part]
    private readonly Area unitsRoot = null!;

    [Part]
    private readonly SceneObject unownedUnitsTitleRoot = null!;

    [Part]
    private readonly Area unownedUnitsRoot = null!;

    /// <summary>Out of sight: cards of the deck, of a later season, and those that the filter leaves out.</summary>
    [Part]
    private readonly Area unusedRoot = null!;

    /// <summary>However much changes in a frame, the cards are arranged once.</summary>
    void IFrameStep.OnFrame()
    {
        if (!isOutdated || !IsShow)
            return;

        isOutdated = false;
        UpdateCardList();
    }

    /// <summary>The model keeps the cards' objects, also when the player wins one.</summary>
    protected override void OnInitialize()
    {
        cardTable = tableFacade.GetTable<TableCard>();
        allCardInfos = [.. cardTable.Where(static row => row.IsVisibleOnDeck()).Select(row => presetModel.GetCardInfo(row.id_card))];
    }

    private void ShowCollection()
    {
        MakeSlots(Showing).FireAndForget();
        Observable
            .Merge(
                presetModel.OnUpdateDeck,
                presetModel.OnAddCard.AsUnitObservable(),
                seasonModel.SeasonId.AsUnitObservable(),
                cardDeckSorter.SortType.AsUnitObservable(),
                filterButton.Filter.AsUnitObservable(),
                cardBoosterModel.Available.AsUnitObservable(),
                tutorialModel.ObserveMainComplete().AsUnitObservable()
            )
            .Subscribe(this, static (_, page) => page.isOutdated = true)
            .DisposeOnHide(this);
    }

    private async Task MakeSlots(CancellationToken showing)
    {
        cardPresenters.Clear();
        foreach (var card in allCardInfos)
        {
            if (await poolingPresenterFactory.Create<SlotCardContentsPresenter>(unusedRoot, showing) is not { } slot)
                continue;

            slot.ReturnToPoolOnHide(poolingPresenterFactory).HideOnHide(this).Show(card);
            slot.BindToOnClick(() => OnClickCard(card)).DisposeOnHide(slot);
            BindBadge(slot, card.Id);
            cardPresenters.Add(card.Id, slot);
            isOutdated = true;
        }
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
        bool isFiltered = filterButton.Filter.CurrentValue != CardInfoExtension.EFilter.None;
        var owned = presetModel.OwnedCardInfos.Select(static card => card.Id).ToHashSet();
        var listed = allCardInfos
            .Where(card => !presetModel.IsCardInDeck(card.Id))
            .Filter(cardTable, filterButton.Filter.CurrentValue.ToLogicFilter(), presetModel, runeManager)
            .Sort(cardTable, cardDeckSorter.SortType.CurrentValue)
            .ToArray();
        ShowBooster(listed, isFiltered);

        var unused = new Dictionary<int, SlotCardContentsPresenter>(cardPresenters);
        foreach (var card in listed)
        {
            if (FindSection(card, owned.Contains(card.Id)) is not { } section || !unused.Remove(card.Id, out var slot))
                continue;

            slot.Reset();
            slot.Transform.SetParent(section, false);
            slot.Transform.SiblingIndex = int.MaxValue;
        }

        foreach (var slot in unused.Values)
            slot.Transform.SetParent(unusedRoot, false);

        ShowTitle(ownedTowerTitleText, towersRoot, ECardType.Tower, "deck_card_tower_list_txt", "challenge_deck_tower");
        ShowTitle(ownedCardTitleText, unitsRoot, ECardType.Unit, "deck_card_unit_list_txt", "challenge_deck_wisp");
        unownedUnitsTitleRoot.SetActive(unownedUnitsRoot.ChildCount > 0);

        void ShowTitle(TextSetter title, Area section, ECardType type, string countSid, string nameSid)
        {
            title.SetActiveIfNotNull(!isFiltered || section.ChildCount > 0);
            if (isFiltered)
                title.SetText(nameSid);
            else
                title.SetTextFormat(
                    countSid,
                    allCardInfos.Count(card => owned.Contains(card.Id) && cardTable[card.Id].GetCardType() == type),
                    allCardInfos.Count(card => IsReleased(card) && cardTable[card.Id].GetCardType() == type)
                );
        }
    }

    private void ShowBooster(CardInfo[] listed, bool isFiltered)
    {
        bool isShown =
            tutorialModel.IsMainComplete()
            && (cardBoosterModel.Contains(listed) || (!isFiltered && cardBoosterModel.AllInDeck(DeckCards())));
        if (isShown && !cardBoosterPresenter.IsShow)
            cardBoosterPresenter.HideOnHide(this).Show();
        else if (!isShown)
            cardBoosterPresenter.Hide();

        IEnumerable<CardInfo> DeckCards() =>
            presetModel.TowerCardInfo is { } tower ? presetModel.UnitCardInfos.Append(tower) : presetModel.UnitCardInfos;
    }

    private Transform? FindSection(CardInfo card, bool isOwned)
    {
        if (cardBoosterPresenter.IsShow && cardBoosterPresenter.GetCardNode(card.Id) is { } node)
            return node;
        if (!isOwned && !IsReleased(card))
            return null;

        return card.IsTower(cardTable) ? towersRoot
            : isOwned ? unitsRoot
            : unownedUnitsRoot;
    }

    private bool IsReleased(CardInfo card) => card.IsRelease(cardTable, seasonModel.SeasonId.CurrentValue);
}
