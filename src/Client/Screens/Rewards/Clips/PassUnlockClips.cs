namespace Vorn.Tiel.UI;

/// <summary>The season's pass is open now.</summary>
[ResourceKey("Clip_Doroz_Pass_Unlock_Purchase")]
public sealed class ClipDorozPassUnlockPurchasePresenter : EmptyPresenter;

/// <summary>The large one is.</summary>
[ResourceKey("Clip_Doroz_Pass_Plus_Unlock_Purchase")]
public sealed class ClipDorozPassPlusUnlockPurchasePresenter : EmptyPresenter;
