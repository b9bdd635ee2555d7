#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public class SlotMailPresenter : Presenter<MailInfo>
{
    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly TextSetter? contentText;

    [Part]
    private readonly TextSetter? receiveTimeText;

    [Part]
    private readonly TextSetter? senderNameText;

    [Part]
    private readonly CardImageSetter? cardImageSetter;

    [Part]
    private readonly ClanImageSetter? clanImageSetter;

    [Part]
    private readonly Button? detailButton;

    protected override void OnSetup(MailInfo mailInfo) => throw new NotImplementedException();
}
