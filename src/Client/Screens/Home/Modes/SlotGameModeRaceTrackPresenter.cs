#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotGameModeRaceTrackPresenter : Presenter
{
    [Part]
    private readonly TextSetter? scoreText;

    [Part]
    private readonly TextSetter? leftTimeText;

    [Part]
    private readonly Button? itemInfoButton;

    [Part]
    private readonly Button? rewardButton;

    [Part]
    private readonly Button? randomMatchButton;

    [Part]
    private readonly Button? clanMatchButton;

    [Part]
    private readonly NodeGroup? lockGroup;

    [Part]
    private readonly NodeGroup? unlockGroup;

    [Part]
    private readonly TextSetter? lockText;

    [Part]
    private readonly Animator fxAnimator = null!;

    [Part]
    private readonly StateActivator clanRankingRewardState = null!;

    [Part]
    private readonly Button? clanRewardButton;

    [Part]
    private readonly Button? clanRankingButton;

    protected override void OnSetup() => throw new NotImplementedException();
}
