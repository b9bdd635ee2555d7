#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Arena_Detail_Info")]
public sealed class WindowArenaDetailInfoPresenter : Presenter<tc_band>
{
    [Part]
    private readonly BandImageSetter? bandImageSetter;

    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly TextSetter? bandText;

    [Part]
    private readonly TextSetter? boostTitleText;

    [Part]
    private readonly SceneObject? boostRoot;

    [Part]
    private readonly BoxInfo[] boxInfos = [];

    [Part]
    private readonly SlotGetCardGradeAndCountPresenter? requestCardCountPresenter1;

    [Part]
    private readonly SlotGetCardGradeAndCountPresenter? requestCardCountPresenter2;

    [Part]
    private readonly SlotGetCardGradeAndCountPresenter? supportCardCountPresenter1;

    [Part]
    private readonly SlotGetCardGradeAndCountPresenter? supportCardCountPresenter2;

    protected override void OnSetup(tc_band tc_band) => throw new NotImplementedException();

    private sealed class BoxInfo
    {
        [Part]
        private readonly SceneObject boxRoot = null!;

        [Part]
        private readonly bool applyBandRange;

        [Part]
        private readonly float minBandId;

        [Part]
        private readonly float maxBandId;

        [Part]
        private readonly float rewardId;

        [Part]
        private readonly Image? rewardIcon;

        [Part]
        private readonly ItemImageSetter itemImageSetter = null!;

        [Part]
        private readonly Label? countText;

        [Part]
        private readonly TooltipTrigger? tooltipTrigger;
    }
}
