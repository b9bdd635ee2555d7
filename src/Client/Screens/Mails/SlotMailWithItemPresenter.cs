#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotMailWithItemPresenter : SlotMailPresenter
{
    [Part]
    private readonly SceneObject itemNode = null!;

    [Part]
    private readonly StateActivator expiredActivator = null!;

    [Part]
    private readonly TextSetterForTime? expireTimeText;

    [Part]
    private readonly SlotEmoticonPresenter emoticonPresenter = null!;

    protected override void OnSetup(MailInfo mailInfo) => throw new NotImplementedException();
}
