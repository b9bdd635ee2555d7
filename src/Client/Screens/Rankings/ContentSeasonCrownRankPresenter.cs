#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class ContentSeasonCrownRankPresenter : Presenter<int>
{
    [Part]
    private readonly ContentSeasonBannerPresenter? seasonBannerPresenter;

    [Part]
    private readonly Button? prevSeasonButton;

    [Part]
    private readonly StateActivator stateActivator = null!;

    [Part]
    private readonly SceneObject? ifNotExistRank100Text;

    [Part]
    private readonly SlotSeasonCrownRankPresenter? userSeasonCrownRankPresenter;

    [Part]
    private readonly SceneObject? ifNotExistUserRankText;

    [Part]
    private readonly SceneObject prevRank3SlotNode = null!;

    [Part]
    private readonly SceneObject? prevRank3Root;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
