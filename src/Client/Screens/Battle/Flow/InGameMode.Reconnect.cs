namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Threading;
using global::System.Threading.Tasks;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI;

/// <content>
/// A battle whose connection broke is joined again as soon as its host can be reached. One attempt runs at a time: a new one waits for
/// the end of the one before, and only the latest says how far it has come.
/// </content>
public sealed partial class InGameMode : IReconnectCommand, IFixedStep
{
    private static readonly TimeSpan LeastTime = TimeSpan.FromSeconds(0.5);
    private static readonly TimeSpan BetweenAttempts = TimeSpan.FromSeconds(1);

    /// <summary>Whether the way back has to be taken.</summary>
    private bool disconnected;
    private CancellationTokenSource? reconnectHandler;
    private Task reconnecting = Task.CompletedTask;
    private ClipDisconnectedPresenter? clipDisconnected;

    [Inject]
    private ISystemPopup systemPopup = null!;

    public ReconnectState ReconnectState { get; private set; }

    public void ReconnectToHost(bool reconnect)
    {
        HrLogger.d($"[RCH] Reconnect To Host - reconnect:{reconnect}");
        reconnectHandler?.Cancel();
        if (!reconnect)
            return;

        reconnectHandler = new CancellationTokenSource();
        reconnecting = ReconnectToHost(reconnecting, reconnectHandler.Token);
    }

    void IFixedStep.OnFixedStep()
    {
        if (!disconnected || !(main.CanReconnect() || main.IsOver))
            return;

        disconnected = false;
        ReconnectToHost(true);
    }

    private void FollowConnection()
    {
        disconnected = game is { IsClientRunning: true, IsConnected: false };
        game.OnDisconnected.Subscribe(_ => OnDisconnected()).AddTo(disposableOnDestroy);
    }

    private void OnDisconnected()
    {
        HrLogger.d("[RCH] disconnect event received");
        if (main.Disconnected.CurrentValue)
        {
            HrLogger.d("[RCH] 재접 절차가 진행중... 이 이벤트는 무시함");
            return;
        }

        var state = main.HostState.CurrentValue;
        if (state is not (GameState.Playing or GameState.Waiting))
            return;

        HrLogger.d($"[RCH] Host Disconnected - host state : {state}");
        disconnected = true;
    }

    private async Task ReconnectToHost(Task before, CancellationToken token)
    {
        await before;
        try
        {
            token.ThrowIfCancellationRequested();
            if (!main.Disconnected.CurrentValue)
                await LeaveLostBattle(token);

            Report(ReconnectState.Reconnecting, token);
            while (main.IsOver || !await JoinAgain(token))
            {
                Report(ReconnectState.ReconnectFailed, token);
                await Task.Delay(BetweenAttempts, Stage.TimeProvider, token);
                if (main.IsOver)
                {
                    await LeaveEndedBattle();
                    return;
                }

                Report(ReconnectState.Reconnecting, token);
            }

            Report(ReconnectState.ReconnectSuccess, token);
            await StartGame(0);
            await Task.WhenAll(main.GameReady.Until(static isReady => isReady, token), Task.Delay(LeastTime, Stage.TimeProvider, token));
            main.SetDisconnected(false);
            clipDisconnected?.Hide();
        }
        catch (OperationCanceledException)
        {
            Report(ReconnectState.Canceled, token);
        }
        catch (Exception e)
        {
            Log.Exception(e);
            HrLogger.d($"[RCH] Process - #10 exception, {e}, state:{ReconnectState}");
        }

        if (IsDestroyed || !IsLatest(token) || game.IsClientConnectToHost())
            return;

        HrLogger.d($"[RCH] Host Disconnected (재접도중에 끊어짐) - host state : {main.HostState.CurrentValue}");
        disconnected = true;
    }

    private bool IsLatest(CancellationToken token) => reconnectHandler?.Token == token;

    private void Report(ReconnectState state, CancellationToken token)
    {
        if (!IsLatest(token))
            return;

        ReconnectState = state;
        HrLogger.d($"[RCH] Process - state:{state}");
    }

    /// <summary>Tells the player, and lets go of what is shown. The battle itself goes on where it runs.</summary>
    private async Task LeaveLostBattle(CancellationToken token)
    {
        main.SetDisconnected(true);
        await systemPopup.Show(TextSetter.FromSid("disconnected_ingame_info"), token, ESystemPopupType.Yes);
        token.ThrowIfCancellationRequested();
        clipDisconnected = await Show<ClipDisconnectedPresenter>(clip => clip.Show(this));
        await loading;
        main.GiveUp(); // a loading screen would hide the clip and its questions
        OnStopGame(false);
        await Task.Delay(LeastTime, Stage.TimeProvider, token);
    }

    /// <summary>The battle ended without the player, who has been told so. The main screen shows what it has brought.</summary>
    private async Task LeaveEndedBattle()
    {
        OnStopGame(true);
        try
        {
            await RequestResult(battleId);
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }

        await sceneProcessor.LeaveBattle();
    }

    /// <returns>Whether the battle's state has come.</returns>
    private async Task<bool> JoinAgain(CancellationToken token)
    {
        token.ThrowIfCancellationRequested();
        if (game.IsClientRunning)
            OnStopGame(false); // an attempt that was cut off
        if (!await game.Reconnect())
            return false;

        return game.DataInit
            || (
                game.IsConnected && await game.OnDataInit.Select(_ => true).Merge(game.OnDisconnected.Select(_ => false)).FirstAsync(token)
            );
    }
}
