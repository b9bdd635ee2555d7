namespace Vorn.Tiel.ClientNetwork.Host;

using Google.Protobuf;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.Service;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;

/// <summary>Asks a battle host to pause a battle or to change its speed.</summary>
public sealed class RemoteServiceController(NetClient client) : IServiceController
{
    public void Pause() => SendPacket(new RequestHostPause());

    public void Resume() => SendPacket(new RequestHostResume());

    public void ChangePlaySpeed(int tickPerSec) => SendPacket(new RequestHostChangeSpeed { TickPerSec = tickPerSec });

    private void SendPacket(IMessage message) =>
        client.SendPacket(new HostPacket(0, 0, SyncDataUtils.TypeToEnum(message), message.ToByteString()));
}
