namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;

/// <inheritdoc cref="IPresetModel"/>
/// <remarks>The server's next word on the decks counts, whatever was changed here meanwhile.</remarks>
public sealed partial class PresetModel : ModelBase, IPresetModel
{
    private readonly TableFacade tableFacade;
    private readonly IUserInfo userInfo;
    private readonly INewCardDonateEvent? newCardDonateEvent;
    private readonly RMUser rmUser;
    private readonly RMCard rmCard;
    private readonly RMPreset rmPreset;
    private readonly RMRune rmRune;
    private readonly ReactiveList<CardInfo> ownedCardInfos = [];

    /// <summary>Cards that the player doesn't have, but somebody has asked for.</summary>
    private readonly List<CardInfo> temporaryCardInfos = [];
    private readonly List<int> newCardIds = [];
    private readonly ReactiveProperty<bool> initialized = new();
    private readonly ReactiveProperty<bool> lowGradeCardMaxLevel = new();
    private readonly ReactiveProperty<bool> highGradeCardMaxLevel = new();
    private readonly Subject<CardInfo> onAddCardInfo = new();

    public PresetModel(
        ServerResponseMap responseMap,
        TableFacade tableFacade,
        IUserInfo userInfo,
        INewCardDonateEvent? newCardDonateEvent = null
    )
    {
        (this.tableFacade, this.userInfo, this.newCardDonateEvent) = (tableFacade, userInfo, newCardDonateEvent);
        (rmUser, rmCard) = (responseMap.Get<RMUser>(), responseMap.Get<RMCard>());
        (rmPreset, rmRune) = (responseMap.Get<RMPreset>(), responseMap.Get<RMRune>());
        selectPresetId.Where(static id => id > 0).Subscribe(_ => onUpdateDeckData.OnNext(Unit.Default)).AddToModel(this);
        tableFacade.OnReady(rmCard, rmPreset, rmUser, rmRune).Subscribe(_ => Initialize()).AddToModel(this);
    }

    public IReadOnlyReactiveList<CardInfo> OwnedCardInfos => ownedCardInfos;

    public Observable<CardInfo> OnAddCard => onAddCardInfo;

    public ReadOnlyReactiveProperty<bool> IsInitialized => initialized;

    public ReadOnlyReactiveProperty<bool> HasMaxLevelHighGradeCard => highGradeCardMaxLevel;

    public ReadOnlyReactiveProperty<bool> HasMaxLevelLowGradeCard => lowGradeCardMaxLevel;

    public bool IsOwnedCard(int cardId) => FindOwned(cardId) != null;

    public bool IsNewCard(int cardId) => newCardIds.Contains(cardId);

    public CardInfo GetCardInfo(int id)
    {
        if ((FindOwned(id) ?? temporaryCardInfos.Find(card => card.Id == id)) is { } known)
            return known;

        var card = CardInfo.GetDefaultCardInfo(id, tableFacade);
        temporaryCardInfos.Add(card);
        return card;
    }

    public bool IsMaxLevelCard(int cardId, int cardLv) =>
        tableFacade.GetTable<TableCardLv>().GetValue((int)tableFacade.GetCardGrade(cardId), cardLv + 1, false) is null;

    public void RequestSyncClanDonatedCards()
    {
        if (newCardDonateEvent is { Value.CurrentValue: true })
            Fetch(newCardDonateEvent).FireAndForget();

        static async Task Fetch(INewCardDonateEvent donateEvent)
        {
            if (await new RequestGuaranteeCheck().InBackground().RequestDone())
                donateEvent.Clear();
        }
    }

    protected override void OnDispose()
    {
        onAddCardInfo.Dispose();
        onUpdateDeckData.Dispose();
        ownedCardInfos.Dispose();
    }

    private CardInfo? FindOwned(int cardId) => ownedCardInfos.FirstOrDefault(card => card.Id == cardId);

    private void Initialize()
    {
        var tableCard = tableFacade.GetTable<TableCard>();
        foreach (var (id, schema) in rmCard.Container)
            if (tableCard.IsVisibleOnDeck(id))
                Own(new CardInfo(id, schema), schema);
        rmCard.OnPreUpdateFromJson.Subscribe(_ => newCardIds.Clear()).AddToModel(this);
        rmCard
            .Container.OnAdd.Where(card => tableCard.IsVisibleOnDeck(card.Key))
            .Subscribe(card => Add(card.Key, card.Value))
            .AddToModel(this);

        ReadPresets();
        rmPreset.OnUpdate.Subscribe(_ => ReadPresets()).AddToModel(this);
        rmUser.PresetId.Subscribe(id => selectPresetId.Value = id).AddToModel(this);

        foreach (var (id, schema) in rmRune.Container)
            BindSpecialRune(id, schema);
        rmRune.Container.OnAdd.Subscribe(rune => BindSpecialRune(rune.Key, rune.Value)).AddToModel(this);
        initialized.Value = true;
    }

    /// <summary>Whoever asked for the card before the player had it keeps the same object.</summary>
    private void Add(int id, RMCard.CardResponseSchema schema)
    {
        var card = FindOwned(id);
        if (card != null)
        {
            card.BindFrom(schema);
        }
        else
        {
            card = temporaryCardInfos.Find(info => info.Id == id) ?? new CardInfo(id, schema);
            temporaryCardInfos.Remove(card);
            newCardIds.Add(id);
            Own(card, schema);
        }

        foreach (var (runeId, rune) in rmRune.Container.Where(rune => rune.Value.CardId == id)) // it may have waited for its card
            BindSpecialRune(runeId, rune);
        onAddCardInfo.OnNext(card);
    }

    private void Own(CardInfo card, RMCard.CardResponseSchema schema)
    {
        card.BindFrom(schema).AddToModel(this);
        var isHighGrade = tableFacade.GetCardGrade(card.Id) is ECardGrade.Legendary or ECardGrade.Champion;
        var hasMaxLevel = isHighGrade ? highGradeCardMaxLevel : lowGradeCardMaxLevel;
        card.Level.Subscribe(level => hasMaxLevel.Value = hasMaxLevel.Value || IsMaxLevelCard(card.Id, level)).AddToModel(this);
        ownedCardInfos.Add(card);
    }

    private void BindSpecialRune(int runeId, RMRune.RuneResponseSchema schema)
    {
        if (tableFacade.GetTable<TableRune>().GetValue(runeId, false) is not { } rune)
            Log.Error($"-76492|Not exist tc_rune.({runeId})");
        else if (rune.GetRuneType() == ERuneType.Type4)
            FindOwned(schema.CardId)?.BindFrom(schema);
    }
}
