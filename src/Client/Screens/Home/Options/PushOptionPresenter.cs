#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class PushOptionPresenter : Presenter
{
    [Part]
    private readonly ToggleOnOrOff? adPushEnableToggle;

    [Part]
    private readonly ToggleOnOrOff? nightPushEnableToggle;

    [Part]
    private readonly ToggleOnOrOff? gamePushEnableToggle;

    [Part]
    private readonly ToggleOnOrOff? gameSeasonPushEnableToggle;

    [Part]
    private readonly ToggleOnOrOff? gameChallengePushEnableToggle;

    [Part]
    private readonly ToggleOnOrOff? gameGiftPushEnableToggle;

    [Part]
    private readonly ToggleOnOrOff? gameVictoryBoxPushEnableToggle;

    protected override void OnSetup() => throw new NotImplementedException();
}
