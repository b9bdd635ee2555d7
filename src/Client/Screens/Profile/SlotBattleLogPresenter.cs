#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Slot_Battle_Record")]
public sealed class SlotBattleLogPresenter : Presenter<IBattleLogPresenterModel>
{
    [Part]
    private readonly StateActivator titleActivator = null!;

    [Part]
    private readonly StateActivator gameModeActivator = null!;

    [Part]
    private readonly StateActivator raidPhaseActivator = null!;

    [Part]
    private readonly TextSetter? waveText;

    [Part]
    private readonly TextSetter? pvpWinText;

    [Part]
    private readonly TextSetter? pvpLoseText;

    [Part]
    private readonly TextSetter? pvpModeText;

    [Part]
    private readonly TextSetter? infModeText;

    [Part]
    private readonly TextSetter? raidModeText;

    [Part]
    private readonly TextSetter? raceTrackModeText;

    [Part]
    private readonly TextSetter? raceTrackScoreText;

    [Part]
    private readonly Image? raidIconImage;

    [Part]
    private readonly Image? challengeIconImage;

    [Part]
    private readonly Label? rewardValueText;

    [Part]
    private readonly TextSetterForTime? timeText;

    [Part]
    private readonly SlotBattleLogPlayerPresenter? playerPresenter1;

    [Part]
    private readonly SlotBattleLogPlayerPresenter? playerPresenter2;

    [Part]
    private readonly Button? copyDeckButton;

    [Part]
    private readonly Button? accusationButton;

    protected override void OnSetup(IBattleLogPresenterModel battleLogPresenterModel) => throw new NotImplementedException();
}
