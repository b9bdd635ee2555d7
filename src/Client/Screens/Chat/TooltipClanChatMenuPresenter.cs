#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Tooltip_Clan_Chat_Menu")]
public sealed class TooltipClanChatMenuPresenter : TooltipPresenter
{
    [Part]
    private readonly SceneObject bonusRoot = null!;

    [Part]
    private readonly StateActivator? cardRequestState;

    [Part]
    private readonly Button? cardRequestButton;

    [Part]
    private readonly Button? friendlyPvPRequestButton;

    [Part]
    private readonly Button? infClanRequestButton;

    [Part]
    private readonly Button? raceTrackClanRequestButton;

    [Part]
    private readonly TextSetter? cardRequestCoolTimeText;

    [Part]
    private readonly Button? raidClanRequestButton;

    [Part]
    private readonly Label? raidTokenText;

    [Part]
    private readonly SceneObject? raidBarFullRoot;

    [Part]
    private readonly GrayScaleController? raidButtonGrayScaleController;

    protected override void OnSetup() => throw new NotImplementedException();
}
