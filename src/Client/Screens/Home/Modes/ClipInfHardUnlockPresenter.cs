#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;

[ResourceKey("Clip_Inf_Hard_Unlock")]
public sealed class ClipInfHardUnlockPresenter : Presenter
{
    protected override void OnSetup() => throw new NotImplementedException();
}
