namespace Vorn.Tiel.UI;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Tells the player, once, that the road can now be played hard.</summary>
[ResourceKey("Clip_Inf_Hard_Unlock")]
public sealed class ClipInfHardUnlockPresenter : Presenter
{
    [Inject]
    private readonly ServerCacheModel serverCacheModel = null!;

    protected override void OnSetup() => serverCacheModel.ContentOpen.SetInfHardContentConfirm(true);
}
