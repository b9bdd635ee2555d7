#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotChatCardRequestPresenter : Presenter<ClanMessage>
{
    [Part]
    private readonly NickNameSetter nickNameSetter = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly StateActivator undefinedState = null!;

    [Part]
    private readonly StateActivator? coolTimeState;

    [Part]
    private readonly TextSetter? coolTimeText;

    [Part]
    private readonly TextSetter? ownCountText;

    [Part]
    private readonly BarImageScaler? responseCountBar;

    [Part]
    private readonly Label? responseCountText;

    [Part]
    private readonly Button? donateButton;

    [Part]
    private readonly TooltipTrigger tooltipTrigger = null!;

    protected override void OnSetup(ClanMessage clanMessage) => throw new NotImplementedException();
}
