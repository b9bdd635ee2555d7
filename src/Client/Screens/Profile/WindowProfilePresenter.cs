#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_User_Profile")]
public sealed class WindowProfilePresenter : WindowPresenter<int>
{
    [Part]
    private readonly CanvasGroup? infoRoot;

    [Part]
    private readonly SlotProfileUserInfoPresenter? profileUserInfoPresenter;

    [Part]
    private readonly ButtonProfileClanPresenter? buttonProfileClanPresenter;

    [Part]
    private readonly SlotClanActionPresenter? slotClanActionPresenter;

    [Part]
    private readonly SlotProfilePresetPresenter? profilePresetPresenter;

    [Part]
    private readonly SlotProfileCurrentSeasonLeaguePresenter? profileSeasonPresenter;

    [Part]
    private readonly SlotProfileLeagueHistoryPresenter? profileLeaguePresenter;

    [Part]
    private readonly SlotProfileRecordPresenter? profileRecordPresenter;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
