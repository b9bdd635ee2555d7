namespace Vorn.Tiel.Model;

using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Table;

/// <summary>The box of the player's arena that promises one of a few cards of the day, and after some bad luck a legendary one.</summary>
public interface ILuckyBoxModel
{
    /// <summary>Its place in the shop of boxes.</summary>
    ReadOnlyReactiveProperty<int> LuckyBoxSlot { get; }

    /// <summary>0 while none is known.</summary>
    ReadOnlyReactiveProperty<int> LuckyBoxId { get; }

    /// <summary>Boxes to open until a legendary card is certain.</summary>
    ReadOnlyReactiveProperty<int> TimesLeftUntilLegendCard { get; }

    ReadOnlyReactiveProperty<bool> CanPurchase { get; }

    /// <summary>Today's cards, the rarest first.</summary>
    IReadOnlyReactiveList<int> LuckyCards { get; }

    /// <summary>How many cards as rare as this one are in a box.</summary>
    int GetLuckyCardCount(int cardId);

    bool IsLuckyCard(int cardId);
}

/// <inheritdoc cref="ILuckyBoxModel"/>
public sealed class LuckyBoxModel : ModelBase, ILuckyBoxModel
{
    private readonly TableFacade tableFacade;
    private readonly RMShopDaily rmShopDaily;
    private readonly ReactiveProperty<int> luckyBoxId = new();
    private readonly ReactiveProperty<int> luckyBoxSlot = new();
    private readonly ReactiveList<int> luckyCards = [];

    public LuckyBoxModel(TableFacade tableFacade, ServerResponseMap serverResponseMap, ISeasonModel seasonModel)
    {
        (this.tableFacade, rmShopDaily) = (tableFacade, serverResponseMap.Get<RMShopDaily>());
        luckyBoxId.AddToModel(this);
        luckyBoxSlot.AddToModel(this);
        luckyCards.AddToModel(this);
        CanPurchase = luckyBoxId.Select(static id => id != 0).ToReadOnlyReactiveProperty().AddToModel(this);
        TimesLeftUntilLegendCard = serverResponseMap
            .Get<RMUnversionedUserRecord>()
            .FortuneBoxFailCount.Select(static count => BoxCards.LuckyBoxes - count)
            .ToReadOnlyReactiveProperty()
            .AddToModel(this);
        tableFacade.OnLoadComplete().SelectMany(_ => seasonModel.Arena).Subscribe(FindBox).AddToModel(this);
        tableFacade
            .OnReady(rmShopDaily)
            .SelectMany(_ => rmShopDaily.OnSyncComplete.Prepend(Unit.Default))
            .Subscribe(_ => ReadCards())
            .AddToModel(this);
    }

    public ReadOnlyReactiveProperty<int> LuckyBoxSlot => luckyBoxSlot;

    public ReadOnlyReactiveProperty<int> LuckyBoxId => luckyBoxId;

    public ReadOnlyReactiveProperty<int> TimesLeftUntilLegendCard { get; }

    public ReadOnlyReactiveProperty<bool> CanPurchase { get; }

    public IReadOnlyReactiveList<int> LuckyCards => luckyCards;

    public tc_shop_product? GetLuckyBox(int arena) =>
        tableFacade
            .GetTable<TableShopProduct>()
            .GetShopProducts((int)EShopId.ShopBox)
            .Find(row => row.open > 0 && row.open_arena == arena && tableFacade.GetBoxType(row.id_item) == EBoxType.LuckyCard);

    public int GetLuckyBoxId(int arena) => GetLuckyBox(arena)?.id_item ?? 0;

    public int GetLuckyCardCount(int cardId)
    {
        if (luckyBoxId.Value == 0 || tableFacade.GetBox(luckyBoxId.Value) is not { } box)
            return 0;

        return tableFacade.GetCardGrade(cardId) switch
        {
            ECardGrade.Common => box.card_total - box.card_grade_cnt_2 - box.card_grade_cnt_3 - box.card_grade_cnt_4,
            ECardGrade.Rare => box.card_grade_cnt_2,
            ECardGrade.Epic => box.card_grade_cnt_3,
            ECardGrade.Legendary => box.card_grade_cnt_4,
            _ => 0,
        };
    }

    public bool IsLuckyCard(int cardId) => rmShopDaily.LuckyBoxCardIds.Contains(cardId);

    /// <summary>An arena without a box of its own sells that of the last one.</summary>
    private void FindBox(int arena)
    {
        if (GetLuckyBox(arena) is { } product)
            (luckyBoxSlot.Value, luckyBoxId.Value) = (product.slot, product.id_item);
    }

    private void ReadCards()
    {
        var told = rmShopDaily.LuckyBoxCardIds;
        if (luckyCards.Count > 0 && told.TrueForAll(luckyCards.Contains))
            return;

        luckyCards.Clear();
        foreach (var cardId in told.OrderByDescending(tableFacade.GetCardGrade).ThenBy(static id => id).ToArray())
            luckyCards.Add(cardId);
    }
}
