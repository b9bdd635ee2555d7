namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>
/// A member looks for company in a battle. Those for two against the mobs show the member's deck, raids also what they cost. Whoever has
/// chosen a deck for it is "ready" until the battle begins.
/// </summary>
public sealed class SlotChatBattleRequestPresenter : Presenter<ClanMessage>
{
    /// <summary>What belongs to the request that the message has now.</summary>
    private readonly SerialDisposable bound = new();
    private readonly ReactiveProperty<bool> expired = new();
    private ClanRequest? request;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly IClanBattleRequestReadyModel clanBattleRequestReadyModel = null!;

    [Inject]
    private readonly ISeasonMaintenanceProcessor seasonMaintenanceProcessor = null!;

    [Inject]
    private readonly IInfGameModeModel infGameModeModel = null!;

    [Inject]
    private readonly IRaidModel raidModel = null!;

    [Inject]
    private readonly BattleJoiner battleJoiner = null!;

    [Part]
    private readonly ChatSenderSetter sender = null!;

    [Part]
    private readonly Label messageText = null!;

    [Part]
    private readonly SceneObject timeRoot = null!;

    [Part]
    private readonly TextSetterForTime leftTimeText = null!;

    [Part]
    private readonly TextSetter modeText = null!;

    [Part]
    private readonly Button playButton = null!;

    [Part]
    private readonly SceneObject readyTextRoot = null!;

    [Part]
    private readonly SlotBattleDeckPresenter? deck;

    [Part]
    private readonly RaidPrice? raid;

    protected override void OnSetup(ClanMessage message)
    {
        var asked = message.ClanChatRequestMetaInfo as ClanChatBattleRequestMetaInfo;
        sender.Set(message, this);
        messageText.Text = message.Message ?? "";
        if (asked is not null)
        {
            modeText.SetText(tableFacade.GetGameModeSid(GameModeExtension.ToEnum(asked.GameMode)));
            deck?.HideOnHide(this).Show(asked.Preset);
        }

        playButton.BindToOnClick(() => Join(message, asked)).DisposeOnHide(this);
        expired
            .CombineLatest(ObserveTokens(), static (isExpired, hasTokens) => isExpired || !hasTokens)
            .Subscribe(playButton.Object, static (isLocked, button) => button.SetGrayScale(isLocked))
            .DisposeOnHide(this);
        message.ClanRequest.Subscribe(Bind).DisposeOnHide(this);
    }

    protected override void OnHide() => bound.Disposable = null;

    protected override void OnDestroy()
    {
        base.OnDestroy();
        bound.Dispose();
        expired.Dispose();
    }

    /// <summary>Whether the player can pay for a raid; other battles cost none of them.</summary>
    private Observable<bool> ObserveTokens()
    {
        if (raid is null)
            return Observable.Return(true);

        raidModel.RequiredTokenForPlay.SubscribeToText(raid.TokenText).DisposeOnHide(this);
        return raidModel.HasEnoughTokenToPlayObservable().Do(raid, static (isEnough, price) => price.Show(isEnough));
    }

    private void Bind(ClanRequest? current)
    {
        request = current;
        if (current is null)
        {
            bound.Disposable = null;
            SetState(0, false);
            return;
        }

        var isReady = clanBattleRequestReadyModel
            .OnChangedBattleReady.AsUnitObservable()
            .Prepend(Unit.Default)
            .Select(_ => clanBattleRequestReadyModel.IsBattleReady(current.RequestId));
        bound.Disposable = current
            .ExpireTime.CombineLatest(
                timeModel.CurServerTimeStampObservable,
                isReady,
                static (end, now, ready) => (Left: Math.Max(end - now, 0), ready)
            )
            .Subscribe(state => SetState(state.Left, state.ready));
    }

    private void SetState(int secondsLeft, bool isReady)
    {
        expired.Value = secondsLeft < 1;
        leftTimeText.SetText(secondsLeft);
        timeRoot.SetActive(secondsLeft > 0);
        readyTextRoot.SetActive(isReady);
        playButton.SetActive(!isReady);
    }

    /// <summary>The cell may show something else before this ends, so it goes on with what it began with.</summary>
    private async Task Join(ClanMessage message, ClanChatBattleRequestMetaInfo? asked)
    {
        if (!seasonMaintenanceProcessor.CanPlayBattle())
            return;

        var mode = GameModeExtension.ToEnum(request?.GameMode);
        if (request is not { } wanted || asked is null)
            systemMessage.ShowMessage("mode_request_invalid_msg");
        else if (expired.Value)
            systemMessage.ShowMessage("mode_request_time_over_msg");
        else if (mode == GameMode.invalid)
            systemMessage.ShowMessage("mode_request_invalid_msg");
        else if (mode.HasTag_Raid() && !raidModel.HasEnoughTokenToPlay())
            return;
        else if (mode == GameMode.inf_hard_clan && !infGameModeModel.IsOpenInfHard.CurrentValue)
            systemMessage.ShowMessage("contents_unlock_msg");
        else
            await battleJoiner.Join(
                new BattleRequesterInfo(
                    mode,
                    message.Nick ?? "",
                    message.CardId,
                    message.Pass,
                    asked.Preset,
                    timeModel.ObserveEnd(wanted.ExpireTime),
                    wanted.ExpireTime.Value
                ),
                wanted.RoomId,
                () => clanBattleRequestReadyModel.RequestReady(wanted.RequestId).FireAndForget(),
                () => clanBattleRequestReadyModel.RequestCancelReady(wanted.RequestId).FireAndForget()
            );
    }

    /// <summary>What a raid costs, in another colour when the player can't pay.</summary>
    private sealed class RaidPrice
    {
        [Part]
        private readonly Label tokenText = null!;

        public Label TokenText => tokenText;

        public void Show(bool isEnough) => tokenText.Ink = isEnough ? null : Vorn.Tiel.Platform.Look.Theme.Bad.Deep;
    }
}
