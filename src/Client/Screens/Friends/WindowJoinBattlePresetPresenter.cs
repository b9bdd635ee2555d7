#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Join_Battle_Preset")]
public sealed class WindowJoinBattlePresetPresenter : WindowPresenter<BattleRequesterInfo>
{
    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly NickNameSetter nickNameSetter = null!;

    [Part]
    private readonly SceneObject pvpRequesterDeckRoot = null!;

    [Part]
    private readonly SceneObject coopRequesterDeckRoot = null!;

    [Part]
    private readonly SlotProfileCardPresenter[] requesterUnitCards = [];

    [Part]
    private readonly SlotProfileCardPresenter requesterTowerCard = null!;

    [Part]
    private readonly Toggle[] presetToggles = [];

    [Part]
    private readonly Toggle bonusToggle = null!;

    [Part]
    private readonly SceneObject bonusToggleLockRoot = null!;

    [Part]
    private readonly Toggle bonusToggle2 = null!;

    [Part]
    private readonly SceneObject bonusToggle2LockRoot = null!;

    [Part]
    private readonly SlotProfileCardPresenter[] presetUnitCards = [];

    [Part]
    private readonly SlotProfileCardPresenter presetTowerCard = null!;

    [Part]
    private readonly SceneObject leftTimeRoot = null!;

    [Part]
    private readonly TextSetter leftTimeText = null!;

    [Part]
    private readonly Button confirmButton = null!;

    protected override void OnSetup(BattleRequesterInfo battleRequesterInfo) => throw new NotImplementedException();
}
