#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Friend_Request_List")]
public sealed class WindowFriendInviteRequestListPresenter : WindowPresenter
{
    [Part]
    private readonly TextSetter requestCountText = null!;

    [Part]
    private readonly SceneObject emptyTextObject = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
