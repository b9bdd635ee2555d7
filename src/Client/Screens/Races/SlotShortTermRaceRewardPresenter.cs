#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Slot_Event_Race_Reward")]
public sealed class SlotShortTermRaceRewardPresenter : Presenter<tc_short_term_race_reward, int>
{
    [Part]
    private readonly ShortTermRaceRankSetter? startRankSetter;

    [Part]
    private readonly ShortTermRaceRankSetter? endRankSetter;

    [Part]
    private readonly SceneObject? tilde;

    [Part]
    private readonly SceneObject? slotRewardNode;

    [Part]
    private readonly SceneObject? noRewardObject;

    [Part]
    private readonly SceneObject? myUserRewardNode;

    protected override void OnSetup(tc_short_term_race_reward tc_short_term_race_reward, int value) => throw new NotImplementedException();
}
