#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Window_Challenge_Join")]
public sealed class WindowChallengeJoinPresenter : Presenter<ChallengeInfo, IObserver<WindowChallengeJoinPresenter.EResult>>
{
    [Part]
    private readonly Image? iconImage;

    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly Button? infoButton;

    [Part]
    private readonly TextSetter? descText;

    [Part]
    private readonly TextSetter? winsText;

    [Part]
    private readonly SlotEmoticonPresenter? selectEmoteRewardPresenter;

    [Part]
    private readonly SlotRewardPresenter? selectRewardPresenter;

    [Part]
    private readonly Area? tailRoot;

    [Part]
    private readonly SceneObject? receivedRewardRoot;

    [Part]
    private readonly SlotRewardIconChallenge[] rewardSlots = [];

    [Part]
    private readonly SlotChallengeJoinButtonsPresenter joinButtonsPresenter = null!;

    [Part]
    private readonly SceneObject? leftTimeRoot;

    [Part]
    private readonly TextSetter leftTimeText = null!;

    protected override void OnSetup(ChallengeInfo challengeInfo, IObserver<WindowChallengeJoinPresenter.EResult> result) =>
        throw new NotImplementedException();

    public enum EResult { }
}
