namespace Vorn.Tiel.HostRender.System.Client;

using global::System;
using global::System.Collections.Generic;
using global::System.Linq;
using global::System.Threading;
using global::System.Threading.Tasks;
using Google.Protobuf;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.PacketData.Data;
using Vorn.Tiel.CommonPacket.Utils;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <content>
/// Requests to the lobby. Each subscription sends one and hears one code, below 0 for a failure, on whatever thread the answer comes.
/// </content>
public sealed partial class HRLobbyClient
{
    /// <summary>Nobody waits there any more: the battle has found its players meanwhile.</summary>
    internal const int TooLate = -10302;

    private const int NotReady = -91000;
    private const int InBattle = -76377;

    /// <summary>The battle in which the player still is; invalid without one.</summary>
    public HostInfo ActiveBattle => lobbyClientObserver is { IsExistActiveBattle: true } lobby ? lobby.ReadHost() : HostInfo.Error;

    /// <summary>
    /// Waits until the lobby can be asked again, and says which battle it has found for the player meanwhile; an invalid one if there is none.
    /// </summary>
    public async Task<HostInfo> FindLostBattle(CancellationToken token)
    {
        await WaitForLobbyClientLogin(token);
        while (lobbyClientObserver is { IsBattleComing: true })
        {
            await Stage.Current.NextFrame();
            await WaitForLobbyClientLogin(token);
        }

        return ActiveBattle;
    }

    /// <param name="gameMode">What will be played.</param>
    /// <param name="arguments">Up to two numbers that belong to the mode.</param>
    public Observable<int> RequestMatchingObservable(GameMode gameMode, params IReadOnlyList<int>? arguments) =>
        Request(
            "ActRequestMatching",
            (-76085, -76086),
            true,
            (lobby, handler) =>
                lobby.ActRequestMatching(gameMode, arguments?.ElementAtOrDefault(0) ?? 0, arguments?.ElementAtOrDefault(1) ?? 0, handler)
        );

    public Observable<int> RequestCancelMatchingObservable() =>
        Request("ActRequestCancelMatching", (-76087, -76088), false, (lobby, handler) => lobby.ActRequestCancelMatching(handler));

    public Observable<int> RequestPrivateRoomObservable(GameMode gameMode, int targetUserId, string requestMessage) =>
        Request(
            "ActRequestPrivateRoom",
            (-76089, -76090),
            true,
            (lobby, handler) => lobby.ActRequestPrivateRoom(gameMode, targetUserId, requestMessage, handler)
        );

    public Observable<int> RequestCancelPrivateRoomObservable() =>
        Request("ActRequestCancelPrivateRoom", (-76091, -76092), false, (lobby, handler) => lobby.ActRequestCancelPrivateRoom(handler));

    public Observable<int> RequestJoinRoomObservable(int roomId) =>
        Request("ActRequestJoinRoom", (-76093, -76094), true, (lobby, handler) => lobby.ActRequestJoinRoom(roomId, handler));

    /// <summary>Finds the host of a battle that still runs. The code may be good and the host invalid all the same.</summary>
    public Observable<(int Code, HostInfo Host)> RequestReconnectHostObservable(int battleId)
    {
        var host = HostInfo.Error;
        return Request(
                "ActRequestReconnectHost",
                (-76095, -76096),
                false,
                (lobby, handler) =>
                    lobby.ActRequestReconnectHost(
                        battleId,
                        (type, data) =>
                        {
                            host = ReadHost(data);
                            handler(type, data);
                        }
                    )
            )
            .Select(code => (code, host));
    }

    public void RequestReportUserState(UserReportedState userState)
    {
        HrLogger.d($"ReportUserState : {userState}");
        lobbyClientObserver?.ReportUserState(userState);
    }

    /// <param name="name">In the log.</param>
    /// <param name="codes">In the log: the lobby can't be asked, or refuses.</param>
    /// <param name="needsNoBattle">Whether the player must be free for a battle.</param>
    /// <param name="send">Sends the request.</param>
    private Observable<int> Request(
        string name,
        (int NotReady, int Refused) codes,
        bool needsNoBattle,
        Action<LobbyClientObserver, ActHandler> send
    ) =>
        Observable.Create<int>(observer =>
        {
            if (lobbyClientObserver is not { } lobby || LobbyClientState != Client.LobbyClientState.Login)
            {
                HrLogger.w($"{codes.NotReady}|{name} failed - client is not ready");
                Answer(NotReady);
            }
            else if (needsNoBattle && lobby.IsExistActiveBattle)
            {
                HrLogger.w($"-99999|{name} failed - 이미 진행중인 전투가 존재함.");
                Answer(InBattle);
            }
            else
            {
                send(lobby, Handle);
            }

            return Disposable.Empty;

            void Handle(PacketDataType type, IMessage? data)
            {
                var code = type.GetErrorCode(data);
                if (code == TooLate)
                    HrLogger.d($"{codes.Refused}|{name} failed - {data}");
                else if (code < 0)
                    HrLogger.w($"{codes.Refused}|{name} failed - {data}");
                else
                    HrLogger.d($"{name} success - {data}");
                Answer(code);
            }

            void Answer(int code)
            {
                observer.OnNext(code);
                observer.OnCompleted();
            }
        });

    private static HostInfo ReadHost(IMessage? data)
    {
        try
        {
            return data is PacketHostConnectInfo host
                ? new HostInfo(host.IdBattle, host.LoginToken, LobbyClientObserver.GetEndPoint(host.EndPoint))
                : HostInfo.Error;
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            return HostInfo.Error;
        }
    }
}
