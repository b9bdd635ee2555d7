#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public class SlotArBandPresenterBase : Presenter<tc_band>
{
    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly TextSetter? bandText;

    [Part]
    private readonly Label? bandStartCrownText;

    [Part]
    private readonly Label[] crownTexts = [];

    [Part]
    private readonly SlotArRewardPresenter[] rewardSlots = [];

    [Part]
    private readonly Image? startCrownGaugeImage;

    [Part]
    private readonly Image? startHighestCrownGaugeImage;

    [Part]
    private readonly Area? currentCrownBalloon;

    [Part]
    private readonly Label? currentCrownText;

    [Part]
    private readonly SlotArenaBoostInfoPresenter? boostInfoPresenter;

    [Part]
    private readonly Button[] bandInfoButtons = [];

    [Part]
    private readonly GaugeImage[] gaugeImages = [];

    protected override void OnSetup(tc_band tc_band) => throw new NotImplementedException();

    private sealed class GaugeImage
    {
        [Part]
        private readonly Area? anchorNode;

        [Part]
        private readonly Image? current;

        [Part]
        private readonly Image? highest;
    }
}
