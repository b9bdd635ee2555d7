namespace Vorn.Tiel.Host.Network;

using System.Collections.Concurrent;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Utils;

/// <summary>The service's end of the line to one client.</summary>
public class RemoteClient(int idUser, ConcurrentQueue<HostPacket> sendQueue, ConcurrentQueue<HostPacket> recvQueue)
{
    public int IdUser { get; } = idUser;

    /// <summary>From the service to the client.</summary>
    protected ConcurrentQueue<HostPacket> SendQueue { get; } = sendQueue;

    /// <summary>From the client to the service.</summary>
    protected ConcurrentQueue<HostPacket> RecvQueue { get; } = recvQueue;

    public virtual void PushPacket(HostPacket packet) => SendQueue.Enqueue(packet);

    public HostPacket? PopPacket() => RecvQueue.TryDequeue(out var packet) ? packet : null;

    public virtual void Disconnect() => HostLogger.Log(LogLevel.Info, $"RemoteClient.Disconnect ({this})");

    public override string ToString() => $"RemoteClient (id_user: {IdUser})";
}
