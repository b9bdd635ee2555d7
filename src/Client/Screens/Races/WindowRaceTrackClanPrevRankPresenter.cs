#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Ranking_Racetrack_Previous")]
public sealed class WindowRaceTrackClanPrevRankPresenter : Presenter<RaceTrackClanRankingResult>
{
    [Part]
    private readonly TextSetter? roundText;

    [Part]
    private readonly SlotClanRankRaceTrackPresenter? myClanRankRaceTrackPresenter;

    [Part]
    private readonly SceneObject? myClanRankRoot;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly SceneObject? noClanText;

    protected override void OnSetup(RaceTrackClanRankingResult raceTrackClanRankingResult) => throw new NotImplementedException();
}
