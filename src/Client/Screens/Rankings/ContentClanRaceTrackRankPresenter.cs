#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class ContentClanRaceTrackRankPresenter : Presenter
{
    [Part]
    private readonly TextSetter? roundText;

    [Part]
    private readonly TextSetterForTime? roundEndTimeText;

    [Part]
    private readonly Button? prevRankButton;

    [Part]
    private readonly Button? rankRewardButton;

    [Part]
    private readonly SlotClanRankRaceTrackPresenter? myClanRankRaceTrackPresenter;

    [Part]
    private readonly TextSetterForTime? updateTimeText;

    [Part]
    private readonly SceneObject? loadingIndicator;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly SceneObject? noClanText;

    [Part]
    private readonly SceneObject? myClanRankRoot;

    protected override void OnSetup() => throw new NotImplementedException();
}
