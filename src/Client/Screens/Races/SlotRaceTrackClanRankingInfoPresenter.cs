#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Slot_Racetrack_Ranking_Info")]
public sealed class SlotRaceTrackClanRankingInfoPresenter : Presenter<tc_racetrack_clan_reward>
{
    [Part]
    private readonly RaceTrackClanRankSetter? startRankSetter;

    [Part]
    private readonly RaceTrackClanRankSetter? endRankSetter;

    [Part]
    private readonly SceneObject? tilde;

    [Part]
    private readonly SceneObject? slotRewardNode;

    [Part]
    private readonly SceneObject? noRewardObject;

    protected override void OnSetup(tc_racetrack_clan_reward tc_racetrack_clan_reward) => throw new NotImplementedException();
}
