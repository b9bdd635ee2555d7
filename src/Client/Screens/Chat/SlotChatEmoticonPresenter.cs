#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class SlotChatEmoticonPresenter : Presenter<ClanMessage, int, Observable<Unit>>
{
    [Part]
    private readonly Button? userButton;

    [Part]
    private readonly CardImageSetter? cardImageSetter;

    [Part]
    private readonly NickNameSetter? nickNameSetter;

    [Part]
    private readonly SlotEmoticonPresenter? slotEmoticonPresenter;

    [Part]
    private readonly Label? timeText;

    protected override void OnSetup(ClanMessage clanMessage, int value, Observable<Unit> onDone) => throw new NotImplementedException();
}
