#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;

[ResourceKey("Window_Invite_AD_Over_5")]
public sealed class WindowInviteAdOver5Presenter : WindowInviteAdPresenterBase
{
    protected override void OnSetup() => throw new NotImplementedException();
}
