#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotGameModeRaidPresenter : Presenter
{
    [Part]
    private readonly SceneObject? titleRoot;

    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly TextSetter? infoText;

    [Part]
    private readonly Label? weeklyTokenText;

    [Part]
    private readonly TextSetter? weeklyTokenTimeText;

    [Part]
    private readonly Label? tokenText;

    [Part]
    private readonly Label? playTokenText;

    [Part]
    private readonly Button? playButton;

    [Part]
    private readonly GrayScaleController? buttonGrayScaleController;

    [Part]
    private readonly Image? raidBossImage;

    [Part]
    private readonly Animator fxAnimator = null!;

    [Part]
    private readonly SceneObject? quickMatchRaidTitleRoot;

    [Part]
    private readonly TextSetter? quickMatchRaidTitleText;

    [Part]
    private readonly TextSetter? quickMatchRaidInfoText;

    [Part]
    private readonly TextSetter? quickMatchRaidTimeTitleText;

    [Part]
    private readonly TextSetter? quickMatchRaidTimeText;

    [Part]
    private readonly Image? quickMatchingRaidImage;

    [Part]
    private readonly Animator quickMatchingRaidAnimator = null!;

    [Part]
    private readonly Label? quickMatchPlayTokenText;

    [Part]
    private readonly Button? quickMatchButton;

    [Part]
    private readonly GrayScaleController? quickMatchButtonGrayScaleController;

    protected override void OnSetup() => throw new NotImplementedException();
}
