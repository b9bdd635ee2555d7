namespace Vorn.Tiel.ClientNetwork.Host;

using System;
using System.Net;
using System.Threading.Tasks;
using Google.Protobuf;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.Tiel.CommonPacket;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.Exception;
using Vorn.Tiel.CommonPacket.Utils;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.Service;

/// <summary>Plays a battle that runs on a battle host, over one connection.</summary>
/// <remarks>
/// What the host says waits until the battle is stepped; the events come on the connection's thread. A host that is silent for long
/// counts as lost.
/// </remarks>
public partial class NetClient : Client
{
    private const int QuickPings = 10;
    private static readonly TimeSpan QuickPingBreak = TimeSpan.FromMilliseconds(200);
    private static readonly TimeSpan PingBreak = TimeSpan.FromSeconds(5);

    /// <summary>Every ping is answered, so three must have been lost.</summary>
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(15);

    /// <summary>So long the battle itself may take to come.</summary>
    private static readonly TimeSpan FirstStateTimeout = TimeSpan.FromSeconds(20);

    private readonly TcpConnection client;
    private readonly PacketHandlers handlerMap;
    private readonly TimeProvider time;
    private RemoteServiceController? serviceController;
    private bool hasState;

    /// <summary>Something that came couldn't be read. What this client knows of the battle can't be trusted any more.</summary>
    private bool isSpoiled;

    /// <summary>Milliseconds of the way to the host, smoothed; -1 until the first answer.</summary>
    private float latency = -1;

    public NetClient(int idUser, TimeProvider time)
        : base(idUser, time)
    {
        this.time = time;
        handlerMap = RegisterHandler();
        client = new TcpConnection(handlerMap.Handle);
        client.Connected += DoOnConnected;
        client.Closed += DoOnClosed;
        client.Error += DoOnError;
    }

    public event Action? OnClosed
    {
        add => client.Closed += value;
        remove => client.Closed -= value;
    }

    /// <summary>The battle is over for the host too.</summary>
    public event VoidDelegate? OnGameFinished;
    public event Action<int, string>? OnErrorMessage;

    /// <summary>Proves to the host who joins.</summary>
    public int LoginToken { get; private set; }
    public int IdBattle { get; private set; }

    /// <summary>Whom an observer watches; 0 for a player.</summary>
    public int ObserveIdUser { get; private set; }

    public bool IsConnected => client.IsConnected;

    public void SetLoginInfo(int loginToken, int idBattle, int observeIdUser) =>
        (LoginToken, IdBattle, ObserveIdUser) = (loginToken, idBattle, observeIdUser);

    /// <summary>False when nobody answers there.</summary>
    public Task<bool> Connect(EndPoint? endPoint) => endPoint is null ? Task.FromResult(false) : client.Connect(endPoint);

    public void Disconnect() => client.Close();

    /// <returns>Not without a connection.</returns>
    public bool Send(SendPacket packet)
    {
        if (client.Send(packet))
            return true;

        CommonLogger.Log(LogLevel.Warning, $"NetClient.Send() 실패: 연결이 끊김. {packet}");
        return false;
    }

    /// <summary>When the host sends what makes no sense, the line is cut: whoever joins again gets the battle anew.</summary>
    public override void Process(int currentTick)
    {
        if (isSpoiled)
            return;

        try
        {
            base.Process(currentTick);
        }
        catch (Exception e) when (e is PacketException or InvalidProtocolBufferException)
        {
            CommonLogger.LogException(e, $"The battle host can't be understood.\n{e}", LogLevel.Error);
            isSpoiled = true;
            Disconnect();
        }
    }

    public override void ProcessPacket(HostPacket packet)
    {
        try
        {
            base.ProcessPacket(packet);
        }
        catch (Exception e)
        {
            throw new PacketException($"{packet.Type} doesn't fit to what was said before: {e}", -75273);
        }
    }

    /// <summary>Goes straight to the host, which knows who sends.</summary>
    public override void SendPacket(HostPacket packet) =>
        Send(CommonPacket.SendPacket.Create(packet.Type, packet.SentTick, packet.Data.Span));

    public override int GetDelayTick() => base.GetDelayTick() + (int)Math.Max(0, latency);

    public override IServiceController GetServiceController() => serviceController ??= new RemoteServiceController(this);

    /// <summary>Takes in a measured delay in milliseconds.</summary>
    public void SetLatency(float sample) => latency = latency < 0 ? sample : latency * 0.7f + sample * 0.3f;

    protected override void OnClose()
    {
        base.OnClose();
        Disconnect();
    }

    private void DoOnConnected()
    {
        CommonLogger.Log(LogLevel.Info, $"NetClient Connected. ({client.RemoteEndPoint})");
        SendVersionInfo();
        _ = Task.Run(KeepPinging);
    }

    private void DoOnClosed() => CommonLogger.Log(LogLevel.Info, "NetClient Closed");

    private void DoOnError(Exception e)
    {
        var state = GetExtGameData()?.GameState ?? GameState.Invalid;
        CommonLogger.Log(
            state == GameState.Playing ? LogLevel.Error : LogLevel.Debug,
            $"NetClient Error (id_battle: {IdBattle}, id_user:{IdUser}, game_state: {state})\n{e}"
        );
    }

    private async Task KeepPinging()
    {
        var start = WakingTime.Shared.GetTimestamp();
        for (var i = 0; IsConnected; i++)
        {
            if (hasState ? client.Silence > LongestSilence : WakingTime.Shared.GetElapsedTime(start) > FirstStateTimeout)
            {
                CommonLogger.Log(LogLevel.Warning, "The battle host says nothing any more.");
                Disconnect();
                return;
            }

            Send(CommonPacket.SendPacket.Create(CommonMsgType.Ping, PacketUtils.ToBytes(time.GetTimestamp())));
            await Task.Delay(i < QuickPings ? QuickPingBreak : PingBreak).ConfigureAwait(false);
        }
    }
}
