namespace Vorn.Tiel.Model;

using R3;

/// <summary>One slot of a shop as it is shown.</summary>
public interface IShopProductModel
{
    int ShopId { get; }

    int Slot { get; set; }

    ReadOnlyReactiveProperty<int> ProductId { get; }

    /// <summary>The item paid with.</summary>
    ReadOnlyReactiveProperty<int> PriceId { get; }

    ReadOnlyReactiveProperty<int> Price { get; }

    /// <summary>What the player gets.</summary>
    ReadOnlyReactiveProperty<int> ItemId { get; }

    ReadOnlyReactiveProperty<int> ItemCount { get; }

    ReadOnlyReactiveProperty<bool> IsOpen { get; }

    /// <summary>The player has bought all there is for now.</summary>
    ReadOnlyReactiveProperty<bool> SoldOut { get; }

    ReadOnlyReactiveProperty<bool> Lock { get; }

    /// <summary>The player's level that opens the slot.</summary>
    ReadOnlyReactiveProperty<int> UnlockLevel { get; }

    /// <summary>What is in a package or box.</summary>
    IReadOnlyReactiveList<(int ItemId, int Count)> NestedItems { get; }

    /// <summary>Since purchases were last counted from 0.</summary>
    ReadOnlyReactiveProperty<int> PurchaseCount { get; }

    /// <summary>Whether all this is what the server says now.</summary>
    ReadOnlyReactiveProperty<bool> SyncComplete { get; }

    /// <summary>When the offer ends; 0 for never.</summary>
    ReadOnlyReactiveProperty<int> ExpireTimestamp { get; }

    /// <summary>Seconds until then; none while there is no end ahead.</summary>
    Observable<float>? ExpireTimer { get; }

    /// <summary>Which of the product's times on sale this is.</summary>
    ReadOnlyReactiveProperty<int> Index { get; }

    /// <summary>An id whose meaning the shop knows, such as the card that a box is about.</summary>
    ReadOnlyReactiveProperty<int> ExtraValue { get; }

    ReadOnlyReactiveProperty<int> PurchaseLimit { get; }

    /// <summary>The same as <see cref="ExpireTimestamp"/>. Setting it starts <see cref="ExpireTimer"/>.</summary>
    int ExpireTime { get; set; }

    ReadOnlyReactiveProperty<bool> IsNewly { get; }
}
