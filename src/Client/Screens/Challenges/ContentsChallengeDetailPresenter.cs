#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class ContentsChallengeDetailPresenter
    : Presenter<ChallengeInfo, IOnExitFromDetailPresenter, ContentsChallengeDetailPresenter.ESequenceType>
{
    [Part]
    private readonly Button onExitButton = null!;

    [Part]
    private readonly Button? infoButton;

    [Part]
    private readonly Image? iconImage;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly TextSetter? timeText;

    [Part]
    private readonly SlotChallengeStatePresenter? challengeStatePresenter;

    [Part]
    private readonly SlotRewardIconChallenge[] rewardSlots = [];

    [Part]
    private readonly SceneObject joinedRoot = null!;

    [Part]
    private readonly Button? battleButton;

    [Part]
    private readonly Button deckSettingButton = null!;

    [Part]
    private readonly SlotChallengeJoinButtonsPresenter joinButtonsPresenter = null!;

    protected override void OnSetup(
        ChallengeInfo challengeInfo,
        IOnExitFromDetailPresenter onExitFromDetailPresenter,
        ContentsChallengeDetailPresenter.ESequenceType sequenceType
    ) => throw new NotImplementedException();

    public enum ESequenceType { }
}
