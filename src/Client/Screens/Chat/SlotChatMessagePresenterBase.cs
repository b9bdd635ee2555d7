#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public class SlotChatMessagePresenterBase : Presenter<ClanMessage, Observable<Unit>>
{
    [Part]
    private readonly Label messageText = null!;

    [Part]
    private readonly float heightExceptTextHeight;

    [Part]
    private readonly Label? timeText;

    [Part]
    private readonly SceneObject? tailRoot;

    protected override void OnSetup(ClanMessage clanMessage, Observable<Unit> onDone) => throw new NotImplementedException();
}
