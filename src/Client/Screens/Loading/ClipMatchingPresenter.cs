namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Says over the loading screen how far the way into a battle is, and lets the player turn back.</summary>
public sealed class ClipMatchingPresenter : Presenter<IMatchingStateModel>, IBackButtonAction
{
    private const float FadeSeconds = 0.5f;

    private IMatchingStateModel? matchingStateModel;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    /// <summary>None where nobody is logged in.</summary>
    [Inject]
    private readonly IPresetModel presetModel = null!;

    [Inject]
    private readonly IRuneManager runeManager = null!;

    [Inject]
    private readonly IBackButtonProcessor backButtonProcessor = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly TextSetter? gameModeTitleText;

    [Part]
    private readonly TextSetter? stateText;

    [Part]
    private readonly Button cancelButton = null!;

    /// <summary>How long the player has been waiting.</summary>
    [Part]
    private readonly TextSetter? waitedText;

    /// <summary>Why nobody is being looked for, and a way to change it.</summary>
    [Part]
    private readonly SceneObject? troubleRoot;

    [Part]
    private readonly Button? tryAgainButton;

    /// <summary>One state for each <see cref="EMatchingState"/>.</summary>
    [Part]
    private readonly StateActivator? stateActivator;

    [Part]
    private readonly SceneObject? expireLeftTimeRoot;

    [Part]
    private readonly TextSetter? expireLeftTimeText;

    [Part]
    private readonly TextSetter? presetTitleText;

    [Part]
    private readonly SlotProfileCardPresenter? towerCardPresenter;

    [Part]
    private readonly SlotProfileCardPresenter[] unitCardPresenters = [];

    /// <summary>Who was invited and is ready.</summary>
    [Part]
    private readonly SceneObject? readyUserRoot;

    [Part]
    private readonly NickNameSetter? readyUserNickNameSetter;

    [Part]
    private readonly CardImageSetter? readyUserCard;

    void IBackButtonAction.Action()
    {
        if (cancelButton is { IsActiveAndEnabled: true, Interactable: true })
            matchingStateModel?.RequestCancel().FireAndForget();
    }

    protected override void OnSetup(IMatchingStateModel argument)
    {
        matchingStateModel = argument;
        backButtonProcessor.Register(this).DisposeOnHide(this);
        var canvasGroup = Object.GetOrAddComponent<CanvasGroup>();
        canvasGroup.Alpha = 0;
        canvasGroup.FadeTo(1, FadeSeconds).InRealTime();
        ShowTitle(argument);
        argument
            .MatchingState.CombineLatest(argument.IsLobbyReady, static (state, isReady) => (state, isReady))
            .Subscribe(now => ShowState(now.state, now.isReady, argument.GameMode))
            .DisposeOnHide(this);
        tryAgainButton?.BindToOnClick(argument.TryAgain).DisposeOnHide(this);
        cancelButton.BindToOnClick(argument.RequestCancel).DisposeOnHide(this);
        expireLeftTimeRoot.SetActiveIfNotNull(argument.ExpireTimeStamp > 0);
        if (argument.ExpireTimeStamp > 0)
            CountDown(argument);

        ShowDeck(argument);
        ShowLife(0);
        Observable
            .Interval(TimeSpan.FromSeconds(1), Stage.TimeProvider)
            .Index()
            .Subscribe(this, static (seconds, clip) => clip.ShowLife(seconds + 1))
            .DisposeOnHide(this);
        readyUserRoot.SetActiveIfNotNull(false);
        MessageBroker.Default.Receive<MatchReadyInfo>().Subscribe(ShowReady).DisposeOnHide(this);
    }

    /// <summary>The seconds pass, and every other one lets the next card of the deck hop.</summary>
    private void ShowLife(int seconds)
    {
        var isWaiting = matchingStateModel is { MatchingState.CurrentValue: EMatchingState.Matching, ExpireTimeStamp: <= 0 };
        waitedText.SetActiveIfNotNull(isWaiting);
        if (isWaiting)
            waitedText.SetTextFormatIfNotNull("time_s", seconds);
        if (seconds % 2 == 0 && unitCardPresenters.Length > 0)
            unitCardPresenters[seconds / 2 % unitCardPresenters.Length].Area.Play(Movement.Jump);
    }

    private void ShowTitle(IMatchingStateModel model)
    {
        var sid = model.ChallengeMatchParameter is { } challenge
            ? tableFacade.GetTable<TableChallenge>().GetValue(challenge.ChallengeId, challenge.ChallengeLevel, false)?.sid_name
            : tableFacade.GetGameModeSid(model.GameMode);
        if (string.IsNullOrEmpty(sid))
            gameModeTitleText.SetRawTextIfNotNull("");
        else
            gameModeTitleText.SetTextIfNotNull(sid);
    }

    private void ShowState(EMatchingState state, bool isLobbyReady, GameMode mode)
    {
        var isStuck = state == EMatchingState.Matching && !isLobbyReady;
        troubleRoot.SetActiveIfNotNull(isStuck);
        var with =
            mode.HasTag(GameModeTag.clan) ? "_clan"
            : mode.HasTag(GameModeTag.friend) ? "_friend"
            : "";
        if (isStuck)
            stateText.SetTextIfNotNull("matching_no_server");
        else if (state == EMatchingState.Matching)
            stateText.SetTextIfNotNull($"matching_ongoing{with}");
        else if (state == EMatchingState.FoundMatching)
            stateText.SetTextIfNotNull($"matching_connecting{with}");
        stateActivator?.SetState(state.ToString());
    }

    /// <summary>The deck that goes into the battle. Some challenges have one of their own.</summary>
    private void ShowDeck(IMatchingStateModel model)
    {
        var challengeDeck = model.GameMode.GetAttr_Int(GameModeAttr.id_preset);
        var presetId = challengeDeck > 0 ? challengeDeck : presetModel.SelectDeckId.CurrentValue;
        var preset = presetModel.GetCardIdPreset(presetId);
        if (challengeDeck > 0)
            presetTitleText.SetTextIfNotNull("preset_challenge");
        else
            presetTitleText.SetTextFormatIfNotNull("preset", presetId);

        Log.Info($"Preset: {preset?.TowerCardId} - {string.Join(", ", preset?.UnitCardIds ?? [])}");
        ShowCard(towerCardPresenter, preset?.TowerCardId ?? 0, model);
        foreach (var (place, slot) in unitCardPresenters.Index())
            ShowCard(slot, preset?.UnitCardIds.ElementAtOrDefault(place) ?? 0, model);
    }

    private void ShowCard(SlotProfileCardPresenter? slot, int cardId, IMatchingStateModel model)
    {
        if (cardId > 0)
            slot?.Show(GetRefinedCardInfo(cardId, model), runeManager.GetRunes(cardId), EWindowCardInfoMode.DeckType).HideOnHide(this);
        else
            slot?.Hide();
    }

    /// <summary>The card as it will fight: challenges set its level.</summary>
    private CardInfo GetRefinedCardInfo(int cardId, IMatchingStateModel model) =>
        model.ChallengeMatchParameter is { CardLevelRefiner: { } refineLevel } challenge
            ? new CardInfo(cardId, refineLevel(cardId), 0, challenge.ActiveSpecialRuneRefiner?.Invoke(cardId) ?? false)
            : presetModel.GetCardInfo(cardId);

    /// <summary>An invitation that nobody has answered is taken back. One that was answered isn't.</summary>
    private void CountDown(IMatchingStateModel model)
    {
        var isOver = false;
        Observable
            .Interval(TimeSpan.FromSeconds(1))
            .Prepend(Unit.Default)
            .Subscribe(_ =>
            {
                var left = Math.Max(model.ExpireTimeStamp - ApiServerTime.GetServerUnixTimestamp(), 0);
                if (expireLeftTimeText != null)
                    expireLeftTimeText.Set(TextSetter.FromTimeFormat(left));
                if (left > 0 || isOver || model.MatchingState.CurrentValue != EMatchingState.Matching)
                    return;

                isOver = true;
                model.RequestCancel().FireAndForget();
            })
            .DisposeOnHide(this);
    }

    private void ShowReady(MatchReadyInfo info)
    {
        readyUserRoot.SetActiveIfNotNull(!info.Cancelled);
        if (info.Cancelled)
            return;

        readyUserNickNameSetter?.Set(info.Nick, info.Pass);
        if (readyUserCard != null)
            readyUserCard.SetCardImage(spriteAssetContainer, tableFacade, info.CardId, false);
    }
}
