namespace Vorn.Tiel.HostRender.System;

using global::System.Diagnostics;
using global::System.Threading;
using global::System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.HostRender.System.Client;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Model;
using Vorn.Tiel.Texts;

/// <summary>Battles on a battle host.</summary>
public sealed partial class HRGame
{
    /// <summary>The host of the battle that runs, to come back to it when the line was cut.</summary>
    private HostInfo hostInfo = HostInfo.Empty;
    private bool saveReplay;

    public enum EStartGameResult
    {
        FailToCreateNetClient = 0,
        FailToConnect = 1,
        Success = 2,
    }

    /// <param name="Success">Whether the battle's first state has come.</param>
    /// <param name="GameMode">What is played; 0 after a failure.</param>
    public readonly record struct StartGameAndWaitForDataInitResult(bool Success, GameMode GameMode);

    /// <summary>Connects to a battle. Its first state comes later.</summary>
    public async Task<EStartGameResult> StartGame(HostInfo hostInfo, int userId, bool saveReplay)
    {
        (PlayerUserId, replay) = (userId, false);
        if (!await Connect(CreateNetClient(userId, hostInfo, saveReplay), hostInfo))
        {
            HrLogger.e("-76063|failed client connect host-server");
            return EStartGameResult.FailToConnect;
        }

        (this.hostInfo, this.saveReplay) = (hostInfo, saveReplay);
        return EStartGameResult.Success;
    }

    /// <summary>Enters a battle. Ends cancelled when the game is stopped meanwhile.</summary>
    public async Task<StartGameAndWaitForDataInitResult> StartGameAndWaitForDataInit(HostInfo hostInfo, int userId, bool saveReplay)
    {
        var start = Stopwatch.GetTimestamp();

        // The line may be cut again before anyone looks.
        using var stop = new CancellationTokenSource();
        var waiting = WaitForDataInit(stop.Token);
        if (await StartGame(hostInfo, userId, saveReplay) != EStartGameResult.Success)
        {
            LogHostConnectionFailed(Elapsed());
            stop.Cancel();
            return default;
        }

        LogHostConnectionTime(Elapsed());
        using var whenStopped = Disposable.Create(stop, static s => s.Cancel());
        stopGameDisposables.Add(whenStopped);
        var isSuccess = await waiting;
        stopGameDisposables.Remove(whenStopped);
        if (!isSuccess)
            DropClient();

        HrLogger.d($"StartGameAndWaitForDataInit - result ({isSuccess})");
        return isSuccess ? new(true, GameMode) : default;

        float Elapsed() => (float)Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    /// <summary>Comes back to the battle that was left without finishing it; its state comes anew.</summary>
    /// <returns>Not when there is none, or its host can't be reached.</returns>
    public async Task<bool> Reconnect()
    {
        if (!hostInfo.Invalid)
        {
            if (await Connect(CreateNetClient(PlayerUserId, hostInfo, saveReplay), hostInfo))
                return true;

            HrLogger.e("-76065|failed client connect host-server");
            return false;
        }

        if (service is null)
        {
            HrLogger.e("-76064|client 생성 실패");
            return false;
        }

        Join(new HRClient(PlayerUserId, saveReplay, time), service);
        return true;
    }

    private HRNetClient CreateNetClient(int userId, HostInfo hostInfo, bool saveReplay)
    {
        var created = new HRNetClient(userId, saveReplay, time);
        created.SetLoginInfo(hostInfo.LoginToken, hostInfo.BattleId, 0);
        return created;
    }

    private async Task<bool> Connect(HRNetClient joining, HostInfo hostInfo)
    {
        Join(joining);
        HrLogger.d("NetClient Connect 시도");
        if (await joining.Connect(hostInfo.EndPoint) && client == joining)
            return true;

        if (client == joining)
            DropClient();
        else
            joining.Close();
        return false;
    }

    /// <summary>False when the battle can't come any more.</summary>
    private Task<bool> WaitForDataInit(CancellationToken token)
    {
        var end = onDisconnected.Select(_ => false);
        if (shutDownStateModel is not null)
            end = end.Merge(shutDownStateModel.IsShutDown.Where(isShutDown => isShutDown).Select(_ => false));
        return onDataInit.Select(_ => true).Merge(end).FirstAsync(token);
    }

    private void LogHostConnectionFailed(float elapsed) =>
        LogTime(EGameEventKey.HOST_CONNECT_FAILED, StringUtility.FloatToRangeString(elapsed, 5, 5, 5));

    private void LogHostConnectionTime(float elapsed) =>
        LogTime(EGameEventKey.HOST_CONNECT_SUCCESS, StringUtility.FloatToRangeString(elapsed, 10, 5, 4));

    private void LogTime(EGameEventKey key, string time) => gameEventLogger?.LogEvent(key, [new("time", time)]);
}
