#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Slot_Challenge")]
public sealed class SlotChallengePresenter : Presenter<ChallengeInfo, IOnClickChallengeSlotListener>
{
    [Part]
    private readonly Button? infoButton;

    [Part]
    private readonly Button? button;

    [Part]
    private readonly Image? iconImage;

    [Part]
    private readonly SceneObject? bannerLoadingRoot;

    [Part]
    private readonly Image? bannerImage;

    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly TextSetter? timeTitleText;

    [Part]
    private readonly TextSetter? timeText;

    [Part]
    private readonly SlotChallengeStatePresenter? challengeStatePresenter;

    [Part]
    private readonly SceneObject? priceInfoRoot;

    [Part]
    private readonly TextSetter? priceInfoTitleText;

    [Part]
    private readonly SceneObject? priceInfoDescRoot;

    [Part]
    private readonly TextSetter? priceInfoDescText;

    [Part]
    private readonly SceneObject? priceInfoCoinRoot;

    [Part]
    private readonly Image? priceInfoCoinIcon;

    [Part]
    private readonly Label? priceInfoCoinText;

    [Part]
    private readonly SceneObject? priceInfoPassOnRoot;

    [Part]
    private readonly SceneObject? priceInfoPassOffRoot;

    [Part]
    private readonly TextSetter? infoScheduledText;

    [Part]
    private readonly Animator? completeAnimator;

    [Part]
    private readonly SlotNotiSetter? slotNotiSetter;

    protected override void OnSetup(ChallengeInfo challengeInfo, IOnClickChallengeSlotListener onClickChallengeSlotListener) =>
        throw new NotImplementedException();
}
