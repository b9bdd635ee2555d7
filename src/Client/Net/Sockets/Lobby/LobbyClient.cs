namespace Vorn.Tiel.ClientNetwork.Lobby;

using System;
using System.Net;
using System.Threading;
using System.Threading.Tasks;
using Google.Protobuf;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.Tiel.ClientNetwork.Social;
using Vorn.Tiel.CommonPacket;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.SyncData.Data;
using Vorn.Tiel.CommonPacket.Utils;

/// <summary>
/// The line to the lobby server, which matches players. It logs in with the token of the game server's session, keeps the lobby's record of
/// this player up to date, and carries requests, events and words from other players.
/// </summary>
/// <remarks>All events come on the connection's thread.</remarks>
public partial class LobbyClient : IDisposable
{
    /// <summary>Milliseconds without a word from this side, after which it says that it is still there.</summary>
    public const int HeartbeatInterval = 10000;

    private static readonly TimeSpan HeartbeatCheck = TimeSpan.FromSeconds(5);

    private readonly TcpConnection client;
    private readonly PacketHandlers handlerMap;
    private readonly ActManager actManager;
    private readonly PingChecker pingChecker;
    private readonly TimeProvider time;
    private readonly ITimer heartbeatTimer;
    private long lastPacketSentTime;
    private long connectedTime;

    /// <param name="sessionToken">Of the game server's session.</param>
    /// <param name="pingChecker">Knows the regions.</param>
    /// <param name="time">The clock.</param>
    public LobbyClient(string sessionToken, PingChecker pingChecker, TimeProvider? time = null)
    {
        SessionToken = sessionToken;
        this.pingChecker = pingChecker;
        this.time = time ?? WakingTime.Shared;
        actManager = new ActManager(true, this.time);
        handlerMap = RegisterHandler();
        client = new TcpConnection(handlerMap.Handle);
        client.Connected += DoOnConnected;
        client.Closed += DoOnClosed;
        client.Error += DoOnError;
        heartbeatTimer = this.time.CreateTimer(_ => CheckConnection(), null, Timeout.InfiniteTimeSpan, HeartbeatCheck);
    }

    public event Action? OnConnected
    {
        add => client.Connected += value;
        remove => client.Connected -= value;
    }

    public event Action? OnClosed
    {
        add => client.Closed += value;
        remove => client.Closed -= value;
    }

    public event Action<Exception>? OnError
    {
        add => client.Error += value;
        remove => client.Error -= value;
    }

    public event Action<bool>? OnLoginResult;
    public event Action<LobbySyncMsgType, IMessage?>? OnLobbyCommand;
    public event Action<PacketDataType, IMessage>? OnLobbyEvent;

    /// <summary>Another player's words, with their id.</summary>
    public event Action<int, PacketDataType, IMessage>? OnLobbyRelayMsg;
    public event Action<int, string>? OnErrorMessage;

    public string SessionToken { get; }

    /// <summary>What the lobby knows of this player; none before the login. It is replaced with every change, never written.</summary>
    public LobbySyncData? SyncData { get; private set; }

    public SocialClient SocialClient { get; } = new();

    public bool IsLoggedIn { get; private set; }

    public bool IsConnected => client.IsConnected;

    /// <summary>False when nobody answers there.</summary>
    public Task<bool> Connect(EndPoint endPoint) => client.Connect(endPoint);

    public void Disconnect() => client.Close();

    /// <returns>Not without a connection.</returns>
    public bool Send(SendPacket packet)
    {
        if (!client.Send(packet))
        {
            CommonLogger.Log(LogLevel.Warning, $"LobbyClient.Send() 실패: 연결이 끊김. {packet}");
            return false;
        }

        Interlocked.Exchange(ref lastPacketSentTime, time.GetTimestamp());
        return true;
    }

    public virtual void Dispose()
    {
        heartbeatTimer.Dispose();
        Disconnect();
        GC.SuppressFinalize(this);
    }

    /// <summary>Says that this side is there, and gives up a lobby that isn't.</summary>
    private void CheckConnection()
    {
        var isMute = !IsLoggedIn && time.GetElapsedTime(Interlocked.Read(ref connectedTime)).TotalSeconds > ActManager.MaxWaitingTime;
        if (isMute || actManager.IsOverdue)
            Disconnect();
        else if (IsConnected && time.GetElapsedTime(Interlocked.Read(ref lastPacketSentTime)).TotalMilliseconds > HeartbeatInterval)
            Send(SendPacket.Create(CommonMsgType.Heartbeat));
    }

    private void DoOnConnected()
    {
        CommonLogger.Log(LogLevel.Info, $"LobbyClient Connected. ({client.RemoteEndPoint})");
        IsLoggedIn = false;
        Interlocked.Exchange(ref connectedTime, time.GetTimestamp());
        SendVersionInfo();
        heartbeatTimer.Change(HeartbeatCheck, HeartbeatCheck);
    }

    private void DoOnClosed()
    {
        CommonLogger.Log(LogLevel.Info, "LobbyClient Closed");
        heartbeatTimer.Change(Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
        actManager.Clear(ActManager.Error_ActManagerCancelled, "clear");
    }

    private static void DoOnError(Exception e) => CommonLogger.Log(LogLevel.Error, $"LobbyClient Error\n{e}");
}
