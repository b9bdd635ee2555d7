namespace Vorn.Tiel.ApiServerResponseMap;

using Vorn.ApiServerResponseMap;

/// <summary>Offers that end soon, by shop and slot.</summary>
public sealed partial class RMShopPopup : AssociatedList<RMShopPopup.Data, int, int>;

/// <summary>Products of events that the player has bought.</summary>
public sealed partial class RMEventPurchase : AssociatedList<RMEventPurchase.Data, int>;

/// <summary>What happened while the player was away, until somebody has told the player.</summary>
public sealed partial class RMOfflineEvent : NkList<RMOfflineEvent.Event>
{
    public void Flush() => Clear();
}
