namespace Vorn.Tiel.UI;

/// <summary>The game waits for the store.</summary>
[ResourceKey("Clip_Purchase_Delay")]
public sealed class ClipInAppPurchaseIndicatorPresenter : Presenter
{
    protected override void OnSetup() { }
}
