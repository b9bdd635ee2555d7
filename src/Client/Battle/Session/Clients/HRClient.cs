namespace Vorn.Tiel.HostRender.System;

using global::System;
using R3;
using Vorn.Tiel.Host.Service;
using Vorn.Tiel.HostRender.System.Client;
using Vorn.Tiel.HostRender.Utility;
using BattleClient = Vorn.Tiel.Host.Network.Client;

/// <summary>Plays a battle that runs in this process.</summary>
public sealed class HRClient : BattleClient, IHRClient, ILocalClient
{
    private readonly Subject<int> onDisconnected = new();
    private readonly PacketController packetController;
    private ReplayController? replayController;
    private IServiceController? serviceController;

    public HRClient(int idUser, bool saveReplay, TimeProvider time)
        : base(idUser, time)
    {
        packetController = new PacketController(this) { IgnoreShowTickPacket = false };
        if (saveReplay)
            replayController = new ReplayController(this, time);
    }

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

    public void SetLocalService(BaseService service) => serviceController = new LocalServiceController(service);

    public void SaveReplay() => replayController?.Save(LastLogicTick);

    protected override void OnClose()
    {
        HrLogger.d("HRClient Closed");
        base.OnClose();
        SaveReplay();
        replayController = null;
        packetController.Close();
    }
}
