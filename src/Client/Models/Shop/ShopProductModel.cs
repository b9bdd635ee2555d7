namespace Vorn.Tiel.Model;

using R3;
using Vorn.Tiel.Http;

/// <inheritdoc cref="IShopProductModel"/>
/// <remarks>Its shop writes the values.</remarks>
public sealed class ShopProductModel : ModelBase, IShopProductModel
{
    private readonly SerialDisposable countdown = new();

    public ShopProductModel(int shopId)
    {
        ShopId = shopId;
        countdown.AddToModel(this);
        foreach (var value in (ReactiveProperty<int>[])[ProductId, PriceId, Price, ItemId, ItemCount, UnlockLevel])
            value.AddToModel(this);
        foreach (var value in (ReactiveProperty<int>[])[PurchaseCount, ExpireTimestamp, Index, ExtraValue, PurchaseLimit])
            value.AddToModel(this);
        foreach (var value in (ReactiveProperty<bool>[])[IsOpen, SoldOut, Lock, SyncComplete, IsNewly])
            value.AddToModel(this);
        NestedItems.AddToModel(this);
    }

    public int ShopId { get; }

    public int Slot { get; set; }

    public ReactiveProperty<int> ProductId { get; } = new();

    public ReactiveProperty<int> PriceId { get; } = new();

    public ReactiveProperty<int> Price { get; } = new();

    public ReactiveProperty<int> ItemId { get; } = new();

    public ReactiveProperty<int> ItemCount { get; } = new();

    public ReactiveProperty<bool> IsOpen { get; } = new();

    public ReactiveProperty<bool> SoldOut { get; } = new();

    public ReactiveProperty<bool> Lock { get; } = new();

    public ReactiveProperty<int> UnlockLevel { get; } = new();

    public ReactiveList<(int ItemId, int Count)> NestedItems { get; } = [];

    public ReactiveProperty<int> PurchaseCount { get; } = new();

    public ReactiveProperty<bool> SyncComplete { get; } = new();

    public ReactiveProperty<int> ExpireTimestamp { get; } = new();

    public Observable<float>? ExpireTimer { get; set; }

    public ReactiveProperty<int> Index { get; } = new();

    public ReactiveProperty<int> ExtraValue { get; } = new();

    public ReactiveProperty<int> PurchaseLimit { get; } = new();

    public ReactiveProperty<bool> IsNewly { get; } = new();

    public int ExpireTime
    {
        get => ExpireTimestamp.Value;
        set
        {
            countdown.Disposable = null;
            var left = value - ApiServerTime.GetServerUnixTimestamp();
            if (left > 0)
                ExpireTimer = SharedCountdown.Start(left, countdown);

            ExpireTimestamp.Value = value;
        }
    }

    ReadOnlyReactiveProperty<int> IShopProductModel.ProductId => ProductId;

    ReadOnlyReactiveProperty<int> IShopProductModel.PriceId => PriceId;

    ReadOnlyReactiveProperty<int> IShopProductModel.Price => Price;

    ReadOnlyReactiveProperty<int> IShopProductModel.ItemId => ItemId;

    ReadOnlyReactiveProperty<int> IShopProductModel.ItemCount => ItemCount;

    ReadOnlyReactiveProperty<bool> IShopProductModel.IsOpen => IsOpen;

    ReadOnlyReactiveProperty<bool> IShopProductModel.SoldOut => SoldOut;

    ReadOnlyReactiveProperty<bool> IShopProductModel.Lock => Lock;

    ReadOnlyReactiveProperty<int> IShopProductModel.UnlockLevel => UnlockLevel;

    IReadOnlyReactiveList<(int ItemId, int Count)> IShopProductModel.NestedItems => NestedItems;

    ReadOnlyReactiveProperty<int> IShopProductModel.PurchaseCount => PurchaseCount;

    ReadOnlyReactiveProperty<bool> IShopProductModel.SyncComplete => SyncComplete;

    ReadOnlyReactiveProperty<int> IShopProductModel.ExpireTimestamp => ExpireTimestamp;

    ReadOnlyReactiveProperty<int> IShopProductModel.Index => Index;

    ReadOnlyReactiveProperty<int> IShopProductModel.ExtraValue => ExtraValue;

    ReadOnlyReactiveProperty<int> IShopProductModel.PurchaseLimit => PurchaseLimit;

    ReadOnlyReactiveProperty<bool> IShopProductModel.IsNewly => IsNewly;
}
