#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Clip_Racetrack_Clan_Reward")]
public sealed class ClipRaceTrackClanRewardPresenter : Presenter<RaceTrackClanResult>
{
    [Part]
    private readonly TextSetter? seasonText;

    [Part]
    private readonly Label? rankText;

    [Part]
    private readonly SceneObject? rewardSlotNode;

    [Part]
    private readonly SceneObject? noRewardText;

    protected override void OnSetup(RaceTrackClanResult raceTrackClanResult) => throw new NotImplementedException();
}
