namespace Vorn.Tiel.Model;

using System;
using System.Diagnostics;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

/// <summary>Brings the player back into a battle that ran on without them.</summary>
public sealed class ReconnectInGameProcessor(
    HRGame hrGame,
    SceneProcessor sceneProcessor,
    IUserInfo userInfo,
    SceneParameterHolderModel sceneParameterHolderModel
) : ModelBase
{
    /// <summary>Nobody would wait for longer without wondering why.</summary>
    private static readonly TimeSpan LongTime = TimeSpan.FromMinutes(1);

    /// <summary>Without the lobby the player does something else. It is looked for all the same.</summary>
    private static readonly TimeSpan LobbyPatience = TimeSpan.FromSeconds(15);

    private readonly ReactiveProperty<bool> reconnecting = new();

    public enum EReconnectResult
    {
        Undefined = -1,
        Error = 0,
        Success = 1,
    }

    public ReadOnlyReactiveProperty<bool> Reconnecting => reconnecting;

    public async Task<EReconnectResult> TryReconnect(int battleId)
    {
        Log.Info($"ReconnectInGameProcessor - TryReconnect {battleId}");
        reconnecting.Value = true;
        var result = EReconnectResult.Error;
        try
        {
            if (await Join(battleId) && await ChangeScene())
                result = EReconnectResult.Success;
        }
        finally
        {
            if (result == EReconnectResult.Error)
                Leave();
            if (!reconnecting.IsDisposed)
                reconnecting.Value = false;
        }

        return result;
    }

    protected override void OnDispose() => reconnecting.Dispose();

    private async Task<bool> Join(int battleId)
    {
        using var patience = new CancellationTokenSource(LobbyPatience, Stage.Current.TimeProvider);
        try
        {
            await hrGame.WaitForLobbyClientLogin(patience.Token);
        }
        catch (OperationCanceledException)
        {
            // Without a lobby the request says so.
        }

        Log.Debug($"Request Reconnect Host : {battleId}");
        var host = await hrGame.RequestReconnectHost(battleId, default);
        if (host.Invalid)
        {
            Log.Info("ReconnectInGameProcessor - RequestReconnectHost Failed");

            // If it has ended since the login, the client still has what the player had before.
            await new RequestBattleResult(battleId) { Flag = ECustomFlag.DontHandleError }.Request();
            return false;
        }

        var start = Stopwatch.GetTimestamp();
        if (!(await hrGame.StartGameAndWaitForDataInit(host, userInfo.UserId, false)).Success)
        {
            Log.Info("ReconnectInGameProcessor - failed");
            return false;
        }

        Log.Info("ReconnectInGameProcessor - HRGame.StartGame success");
        if (Stopwatch.GetElapsedTime(start) is var elapsed && elapsed > LongTime)
            Log.Error($"-76349|StartGameAndWaitForDataInit 이후 오랜 시간이 흐름 {elapsed.TotalSeconds}");
        return true;
    }

    private async Task<bool> ChangeScene()
    {
        sceneParameterHolderModel.GetOrCreateInGameSceneParameter().reconnected = true;
        await sceneProcessor.UntilChangingComplete;
        return await sceneProcessor.ChangeScene(SceneProcessor.SceneNameFromGameMode(hrGame.GameMode), false, false);
    }

    /// <summary>The next battle must not take itself for this one.</summary>
    private void Leave()
    {
        hrGame.StopGame(true);
        if (sceneParameterHolderModel.InGameSceneParameter is { } parameter)
            parameter.reconnected = false;
    }
}
