#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Mode_Friend_Select")]
public sealed class WindowModeFriendSelectPresenter : WindowPresenter<GameMode, GameMode>
{
    [Part]
    private readonly TextInput messageInput = null!;

    [Part]
    private readonly Button? cancelButton;

    [Part]
    private readonly TextSetter? clanOnlineCountText;

    [Part]
    private readonly Button? clanMatchButton;

    [Part]
    private readonly Button? refreshOnlineStateButton;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly SceneObject? emptyRoot;

    protected override void OnSetup(GameMode gameMode, GameMode gameMode2) => throw new NotImplementedException();
}
