#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_Racetrack_Ranking_Info")]
public sealed class WindowRaceTrackClanRankRewardPresenter : Presenter
{
    [Part]
    private readonly SceneObject slotNode = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
