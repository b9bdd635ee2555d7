#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_Request_Friend")]
public sealed class WindowFriendInvitePresenter : WindowPresenter
{
    [Part]
    private readonly TextInput tagInputField = null!;

    [Part]
    private readonly Button inviteButton = null!;

    [Part]
    private readonly Button cancelButton = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
