#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Event_Race")]
public sealed class WindowShortTermRaceGroupRankPresenter : Presenter<IShortTermRaceModel>
{
    [Part]
    private readonly TextSetter? missionNameText;

    [Part]
    private readonly Image? missionIconImage;

    [Part]
    private readonly TextSetter? remainTimeUtilEndText;

    [Part]
    private readonly Label? missionCondValText;

    [Part]
    private readonly SceneObject? loadingIndicator;

    [Part]
    private readonly SceneObject? contentsRoot;

    [Part]
    private readonly SlotShortTermRaceRankLinePresenter? mySlotRaceRankLine;

    [Part]
    private readonly SlotShortTermRaceUserPresenter? mySlotRaceUserPresenter;

    [Part]
    private readonly SimpleScrollerDataProvider? scrollerDataProvider;

    [Part]
    private readonly Button? rewardInfoButton;

    protected override void OnSetup(IShortTermRaceModel shortTermRaceModel) => throw new NotImplementedException();
}
