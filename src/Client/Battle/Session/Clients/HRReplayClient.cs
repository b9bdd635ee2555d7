namespace Vorn.Tiel.HostRender.System;

using global::System;
using R3;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.Host.Service;
using Vorn.Tiel.HostRender.System.Client;
using BattleClient = Vorn.Tiel.Host.Network.Client;

/// <summary>Shows again what another client saw of a battle.</summary>
public sealed class HRReplayClient : ReplayClient, IHRClient, ILocalClient
{
    private readonly Subject<int> onDisconnected = new();
    private readonly PacketController packetController;
    private IServiceController? serviceController;

    public HRReplayClient(ClientReplayData replayData, TimeProvider time)
        : base(replayData, false, time) => packetController = new PacketController(this) { IgnoreShowTickPacket = false };

    BattleClient IHRClient.Client => this;

    public IHostLogOption HostLogOption => packetController;

    public bool Ready { get; private set; }

    public Observable<int> OnDisconnected => onDisconnected;

    public Observable<int> OnError => packetController.OnError;

    public bool CanFinishGame => true;

    public bool IsConnected => true;

    public void SetReady() => Ready = true;

    public void Disconnect() => onDisconnected.OnNext(0);

    public override IServiceController? GetServiceController() => serviceController;

    public void SetLocalService(BaseService service)
    {
        if (service is DummyService dummy)
            serviceController = new DummyServiceController(dummy, GetExtGameData()!);
    }

    /// <summary>It is a replay already.</summary>
    public void SaveReplay() { }

    protected override void OnClose()
    {
        base.OnClose();
        packetController.Close();
        serviceController = null;
    }
}
