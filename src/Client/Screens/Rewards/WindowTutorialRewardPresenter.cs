#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;

[ResourceKey("Window_Tutorial_Reward")]
public sealed class WindowTutorialRewardPresenter : Presenter
{
    protected override void OnSetup() => throw new NotImplementedException();
}
