#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Clip_Doroz_Pass_Unlock_Tier")]
public sealed class ClipDorozPassUnlockTierPresenter : Presenter<int>
{
    [Part]
    private readonly StateActivator tierIconState = null!;

    [Part]
    private readonly Label tierText = null!;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
