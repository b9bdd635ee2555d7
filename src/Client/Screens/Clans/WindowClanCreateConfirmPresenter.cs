namespace Vorn.Tiel.UI;

/// <summary>Asks whether to found a clan, and for the money that it takes.</summary>
[ResourceKey("Window_Clan_Create_Confirm")]
public sealed class WindowClanCreateConfirmPresenter : WindowPurchaseConfirmPresenter;
