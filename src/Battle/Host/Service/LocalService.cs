namespace Vorn.Tiel.Host.Service;

using System;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Replay;

/// <summary>A battle on this device. It writes down what was asked of the host.</summary>
public sealed class LocalService : BaseService
{
    public LocalService(int serviceId, Host host, int hostUpdatePerSec, TimeProvider time)
        : base(serviceId, host, hostUpdatePerSec, time) => host.SetDiary(new HostReplayData(host.InitData));

    public override string GetServiceName() => $"local_service_{ServiceId}";
}
