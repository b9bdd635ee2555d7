namespace Vorn.Tiel.HostRender.System.Client;

using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;
using BattleClient = Vorn.Tiel.Host.Network.Client;

/// <summary>
/// Watches the packets of one battle client: tells the views what the host announces, passes on its errors and logs packets
/// if asked to. The log of the battle's own code goes where the youngest controller leads it.
/// </summary>
public sealed class PacketController : IHostLogOption
{
    private readonly Subject<int> onError = new();
    private readonly BattleClient client;
    private bool closed;

    public PacketController(BattleClient client)
    {
        this.client = client;
        client.OnSendPacket += OnSendHostPacket;
        client.OnRecvPacket += OnRecvHostPacket;
        HostLogger.SetLogger(HostLog, HostErrorLog);
    }

    public Observable<int> OnError => onError;

    public bool LogSendPacket { get; set; }

    public bool LogReceivePacket { get; set; }

    public bool IgnoreShowTickPacket { get; set; } = true;

    /// <summary>An error that came beside the packets.</summary>
    public void ReportError(int errorCode, string errorMsg)
    {
        HrLogger.e($"-76103|Client OnErrorMessage - code:{errorCode}, message:{errorMsg}");
        onError.OnNext(errorCode);
    }

    public void Close()
    {
        if (closed)
            return;

        closed = true;
        client.OnSendPacket -= OnSendHostPacket;
        client.OnRecvPacket -= OnRecvHostPacket;
        HostLogger.SetLogger(null, null);
    }

    private void OnSendHostPacket(HostPacket packet)
    {
        if (LogSendPacket)
            HrLogger.d($"Send {packet.Type} ({SyncDataUtils.Create(packet.Type, packet.Data)})");
    }

    private void OnRecvHostPacket(HostPacket packet)
    {
        if (LogReceivePacket)
            LogReceived(packet);

        switch (packet.Type)
        {
            case HostMsgType.EventError:
                onError.OnNext(EventError.Parser.ParseFrom(packet.Data).ErrorCode);
                break;
            case HostMsgType.EventChangeFastMode:
            case HostMsgType.EventCombineAction:
            case HostMsgType.EventFailedRemoveStar:
            case HostMsgType.EventSendDialog:
            case HostMsgType.EventSendEmoticon:
            case HostMsgType.EventTowerSkill:
            case HostMsgType.EventUseUsable:
            case HostMsgType.EventUserConnect:
            case HostMsgType.EventUserDisConnect:
                HREventSystem.Instance?.RaiseMessageEvent(SyncDataUtils.Create(packet.Type, packet.Data)!);
                break;
        }
    }

    private void LogReceived(HostPacket packet)
    {
        var message =
            packet.Type == HostMsgType.ExportGameData
                ? GameSyncData.Parser.ParseFrom(packet.Data)
                : SyncDataUtils.Create(packet.Type, packet.Data);
        if (!IgnoreShowTickPacket || message is not GameDiffData { Wave: 0, WaveStartTick: 0 })
            HrLogger.d($"[{packet.SentTick}]Recv : {packet.Type}, ({message})");
    }

    /// <summary>Any thread may log.</summary>
    internal static void HostLog(LogLevel level, string message)
    {
        if (level >= LogLevel.Error)
            Log.Error(message);
        else if (level == LogLevel.Warning)
            Log.Warning(message);
        else
            Log.Debug(message);
    }

    internal static void HostErrorLog(LogLevel level, int errorCode, string message) => HostLog(level, $"{errorCode}|{message}");
}
