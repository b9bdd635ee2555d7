namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>A tier of the season's pass was opened for gems.</summary>
[ResourceKey("Clip_Doroz_Pass_Unlock_Tier")]
public sealed class ClipDorozPassUnlockTierPresenter : Presenter<int>
{
    [Part]
    private readonly DorozPassTierIconSetter tierIcon = null!;

    protected override void OnSetup(int tier) => tierIcon.Set(tier, false);
}
