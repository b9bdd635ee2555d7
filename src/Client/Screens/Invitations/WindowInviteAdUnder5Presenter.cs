#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;

[ResourceKey("Window_Invite_AD_Under_5")]
public sealed class WindowInviteAdUnder5Presenter : WindowInviteAdPresenterBase
{
    protected override void OnSetup() => throw new NotImplementedException();
}
