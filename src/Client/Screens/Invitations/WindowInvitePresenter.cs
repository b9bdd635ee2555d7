#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_Full_Invite")]
public sealed class WindowInvitePresenter : WindowPresenter
{
    [Part]
    private readonly Label inviteCountText = null!;

    [Part]
    private readonly Button inviteButton = null!;

    [Part]
    private readonly Button rewardInfoButton = null!;

    [Part]
    private readonly WindowInviteCountListPresenter countListPresenter = null!;

    [Part]
    private readonly WindowInviteEntryListPresenter entryListPresenter = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
