namespace Vorn.Tiel.UI;

using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>All cards with their runes, in one long list.</summary>
public sealed class ContentOutGameRunePresenter : Presenter
{
    private enum ESection
    {
        Towers,
        Units,
        UnitsToFind,
    }

    private readonly Subject<CardInfo> useCardSubject = new();
    private CardCollection cards = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly IPresetModel presetModel = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly IRuneManager runeManager = null!;

    [Part]
    private readonly CardDeckSorter cardDeckSorter = null!;

    [Part]
    private readonly CardFilterButton filterButton = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    /// <summary>Cards that the player wants to put into the deck.</summary>
    public Observable<CardInfo> OnUseCardAsObservable => useCardSubject;

    protected override void OnInitialize() => cards = new CardCollection(tableFacade, presetModel, seasonModel, runeManager);

    protected override void OnSetup()
    {
        dataProvider.Bind<SlotDeckTitlePresenter, CellInfoSlotTitle>(this, static (slot, row) => slot.Show(row.Setter));
        dataProvider.Bind<SlotCardRunePresenter, CellInfoSlotCardRune>(this, Show);
        Observable
            .Merge(
                presetModel.OnAddCard.AsUnitObservable(),
                seasonModel.SeasonId.AsUnitObservable(),
                cardDeckSorter.SortType.AsUnitObservable(),
                filterButton.Filter.AsUnitObservable()
            )
            .ThrottleLastFrame(1)
            .Subscribe(this, static (_, page) => page.UpdateCardList())
            .DisposeOnHide(this);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        useCardSubject.OnCompleted();
    }

    private void UpdateCardList()
    {
        var chosen = cards
            .Choose(filterButton.Filter.CurrentValue, cardDeckSorter.SortType.CurrentValue)
            .Where(cards.IsReleased)
            .ToLookup(card =>
                cards.GetCardType(card) == ECardType.Tower ? ESection.Towers
                : presetModel.IsOwnedCard(card.Id) ? ESection.Units
                : ESection.UnitsToFind
            );
        var isFiltered = filterButton.Filter.CurrentValue != CardInfoExtension.EFilter.None;

        dataProvider.CellDataInfos.Clear();
        Add(cards.GetTitle(ECardType.Tower, isFiltered), [.. chosen[ESection.Towers]]);
        Add(cards.GetTitle(ECardType.Unit, isFiltered), [.. chosen[ESection.Units]]);
        Add(TextSetter.FromSid("deck_card_lock_unit_list_txt"), [.. chosen[ESection.UnitsToFind]]);
        dataProvider.Refresh().FireAndForget();
    }

    /// <summary>A section without cards has no title, either.</summary>
    private void Add(TextSetter.Setter title, CardInfo[] section)
    {
        if (section.Length == 0)
            return;

        dataProvider.CellDataInfos.Add(new CellInfoSlotTitle(title));
        dataProvider.CellDataInfos.AddRange(section.Select(static card => new CellInfoSlotCardRune(card)));
    }

    private void Show(SlotCardRunePresenter slot, CellInfoSlotCardRune row)
    {
        slot.Show(row.CardInfo, runeManager.GetRunes(row.CardInfo.Id));
        slot.ShowOwned(presetModel.IsOwnedCard(row.CardInfo.Id));
        slot.OnClickCardAsObservable().Subscribe(_ => OnClickCard(row.CardInfo).FireAndForget()).DisposeOnHide(slot);
    }

    private async Task OnClickCard(CardInfo card)
    {
        var isOwned = presetModel.IsOwnedCard(card.Id);
        var mode = WindowCardMode.Create(isOwned ? EWindowCardInfoMode.DeckType : EWindowCardInfoMode.InfoOnly);
        var window = await rootCanvasPresenterFactory.Open<WindowCardInfoPresenter>(w => w.Show(card, runeManager.GetRunes(card.Id), mode));
        if (isOwned)
            window?.OnUseAsObservable.Subscribe(_ => useCardSubject.OnNext(card)).DisposeOnHide(window);
    }

    private sealed class CellInfoSlotTitle(TextSetter.Setter setter) : CellDataInfo
    {
        public override string Identifier => "slot_title";

        public TextSetter.Setter Setter => setter;
    }

    private sealed class CellInfoSlotCardRune(CardInfo card) : CellDataInfo
    {
        public override string Identifier => "slot_card_rune";

        public CardInfo CardInfo => card;
    }
}

/// <summary>The heading of some cards.</summary>
public sealed class SlotDeckTitlePresenter : Presenter<TextSetter.Setter>
{
    [Part]
    private readonly TextSetter titleText = null!;

    protected override void OnSetup(TextSetter.Setter setter) => titleText.Set(setter);
}
