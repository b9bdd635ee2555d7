namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// Lets the player put together a deck for one mode. What may be in it and what can be set besides says the model, which also hears the outcome
/// when the window closes. The second argument tells more about the mode.
/// </summary>
[ResourceKey("Window_Card_Setting")]
public sealed partial class WindowCardSettingPresenter : Presenter<ICardSettingPresenterModel, Action?>
{
    private ICardSettingPresenterModel model = null!;
    private DeckDraft deck = null!;
    private TableCard cardTable = null!;
    private CardShelf<SlotCardSettingPresenter> shelf = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly TooltipManager tooltipManager = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly IRuneManager runeManager = null!;

    [Inject]
    private readonly IPresetModel presetModel = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly TextSetter descText = null!;

    [Part]
    private readonly Button infoButton = null!;

    [Part]
    private readonly TooltipTrigger tooltipTrigger = null!;

    [Part]
    private readonly SelectSlot selectTowerSlot = null!;

    [Part]
    private readonly SelectSlot[] selectSlots = [];

    [Part]
    private readonly CompactDeckBar simpleDeckInfo = null!;

    [Part]
    private readonly SelectSlot simpleDeckTowerSlot = null!;

    [Part]
    private readonly SelectSlot[] simpleDeckUnitSlots = [];

    [Part]
    private readonly ScrollView scrollRect = null!;

    [Part]
    private readonly CardDeckSorter cardDeckSorter = null!;

    [Part]
    private readonly CardFilterButton filterButton = null!;

    [Part]
    private readonly SceneObject ownedTowerTitleRoot = null!;

    [Part]
    private readonly Area ownedTowerRoot = null!;

    [Part]
    private readonly SceneObject ownedUnitTitleRoot = null!;

    [Part]
    private readonly Area ownedUnitRoot = null!;

    /// <summary>Cards that the mode doesn't allow.</summary>
    [Part]
    private readonly SceneObject ownedLockUnitTitleRoot = null!;

    [Part]
    private readonly Area ownedLockUnitRoot = null!;

    [Part]
    private readonly SceneObject emptyOwnedTowerRoot = null!;

    [Part]
    private readonly SceneObject emptyOwnedUnitRoot = null!;

    /// <summary>Out of sight.</summary>
    [Part]
    private readonly Area unusedRoot = null!;

    protected override void OnInitialize()
    {
        cardTable = tableFacade.GetTable<TableCard>();
        shelf = new CardShelf<SlotCardSettingPresenter>(unusedRoot);
    }

    protected override void OnSetup(ICardSettingPresenterModel cards, Action? onClickInfo)
    {
        model = cards;
        deck = new DeckDraft(cards, cardTable);
        ShowTexts(onClickInfo);
        foreach (var slots in new[] { selectSlots, simpleDeckUnitSlots })
        foreach (var (place, slot) in slots.Index())
            slot.Button.BindToOnClick(() => OnClickUnitSlot(place)).DisposeOnHide(this);
        foreach (var slot in new[] { selectTowerSlot, simpleDeckTowerSlot })
            slot.Button.BindToOnClick(() => deck.Tower is { } tower ? ShowCardInfo(tower, null) : Task.CompletedTask).DisposeOnHide(this);
        SetupMastery();
        SetupLevels();
        SetupButtons();

        cardDeckSorter.SetSort(CardInfoExtension.ESortType.LowGrade);
        filterButton.Reset();
        simpleDeckInfo.Follow(scrollRect, this);
        UpdateDeck();
        MakeSlots(Showing).FireAndForget();
    }

    protected override void OnHide()
    {
        changeCardPresenter.Hide();
        shelf.Clear();
        Answer();
    }

    private void ShowTexts(Action? onClickInfo)
    {
        titleText.Set(model.TitleSetter);
        descText.Set(model.DescSetter);
        infoButton.SetActiveIfNotNull(onClickInfo != null);
        infoButton.OnClick.Subscribe(_ => onClickInfo?.Invoke()).DisposeOnHide(this);
        tooltipTrigger.SetActiveIfNotNull(model.TooltipSetter != null);
        tooltipTrigger
            .onShow.Subscribe(at => tooltipManager.Show<TooltipTextPresenter>(at, t => t.Show(model.TooltipSetter!), this).FireAndForget())
            .DisposeOnHide(this);
    }

    private async Task MakeSlots(CancellationToken showing)
    {
        foreach (var card in model.AllCards)
        {
            if (await poolingPresenterFactory.Create<SlotCardSettingPresenter>(unusedRoot, showing) is not { } slot)
                continue;

            slot.ReturnToPoolOnHide(poolingPresenterFactory).HideOnHide(this).Show(card, deck.IsFixed(card));
            slot.BindToOnClick(() => OnClickCard(card)).DisposeOnHide(slot);
            shelf.Add(card.Id, slot);
        }

        cardDeckSorter
            .SortType.AsUnitObservable()
            .Merge(filterButton.Filter.AsUnitObservable())
            .Subscribe(this, static (_, window) => window.UpdateOwnedCards())
            .DisposeOnHide(this);
    }

    private void UpdateDeck()
    {
        selectTowerSlot.Show(deck, deck.Tower, this);
        simpleDeckTowerSlot.Show(deck, deck.Tower, this);
        foreach (var slots in new[] { selectSlots, simpleDeckUnitSlots })
        foreach (var (slot, card) in slots.Zip(deck.Units))
            slot.Show(deck, card, this);
        isDeckComplete.Value = deck.IsComplete;
    }

    private void UpdateOwnedCards()
    {
        var listed = deck
            .Unselected.Filter(cardTable, filterButton.Filter.CurrentValue.ToLogicFilter(), presetModel, runeManager)
            .Sort(cardTable, cardDeckSorter.SortType.CurrentValue);
        shelf.Arrange(
            listed.Select(card =>
                (
                    card.Id,
                    (Transform?)(
                        card.IsTower(cardTable) ? ownedTowerRoot
                        : deck.IsFixed(card) ? ownedLockUnitRoot
                        : ownedUnitRoot
                    )
                )
            )
        );
        ownedTowerTitleRoot.SetActive(ownedTowerRoot.ChildCount > 0);
        ownedUnitTitleRoot.SetActive(ownedUnitRoot.ChildCount > 0);
        ownedLockUnitTitleRoot.SetActive(ownedLockUnitRoot.ChildCount > 0);
        emptyOwnedTowerRoot.SetActive(ownedTowerRoot.ChildCount == 0);
        emptyOwnedUnitRoot.SetActive(ownedUnitRoot.ChildCount + ownedLockUnitRoot.ChildCount == 0);
    }

    /// <param name="mode">None for a card that can only be looked at.</param>
    private async Task ShowCardInfo(CardInfo card, WindowCardMode? mode)
    {
        var window = await rootCanvasPresenterFactory.Open<WindowCardInfoPresenter>(w =>
            w.Show(card, model.GetRunes(card), mode ?? WindowCardMode.Create(EWindowCardInfoMode.InfoOnly))
        );
        if (mode != null)
            window?.OnUseAsObservable.Subscribe(_ => UseCard(card)).DisposeOnHide(window);
    }

    private Task OnClickCard(CardInfo card) =>
        ShowCardInfo(
            card,
            deck.IsFixed(card) || (card.IsTower(cardTable) && deck.IsFixed(deck.Tower))
                ? null
                : WindowCardMode.Create(EWindowCardInfoMode.SettingType)
        );

    /// <summary>A place of the deck: a button, and the card in it.</summary>
    private sealed class SelectSlot
    {
        [Part]
        private readonly Button selectButton = null!;

        [Part]
        private readonly SlotCardSettingPresenter selectUnitSlot = null!;

        [Part]
        private readonly SceneObject emptyRoot = null!;

        public Button Button => selectButton;

        public void Show(DeckDraft deck, CardInfo? card, PresenterBase window)
        {
            emptyRoot.SetActive(card is null);
            selectUnitSlot.Hide();
            if (card != null)
                selectUnitSlot.HideOnHide(window).Show(card, deck.IsFixed(card));
        }
    }
}
