namespace Vorn.Tiel.HostRender.System.Client;

using global::System;
using R3;
using Vorn.Tiel.ClientNetwork.Host;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;
using BattleClient = Vorn.Tiel.Host.Network.Client;

/// <summary>Plays a battle that runs on a battle host.</summary>
public sealed class HRNetClient : NetClient, IHRClient
{
    private readonly Subject<int> onDisconnected = new();
    private readonly PacketController packetController;
    private readonly MainThread mainThread = Stage.Current.MainThread;
    private ReplayController? replayController;

    public HRNetClient(int idUser, bool saveReplay, TimeProvider time)
        : base(idUser, time)
    {
        packetController = new PacketController(this) { IgnoreShowTickPacket = false };
        if (saveReplay)
            replayController = new ReplayController(this, time);
        OnErrorMessage += packetController.ReportError;
        OnClosed += DisconnectedCallback;
        OnGameFinished += OnFinished;
    }

    BattleClient IHRClient.Client => this;

    public IHostLogOption HostLogOption => packetController;

    public bool Ready { get; private set; }

    public Observable<int> OnDisconnected => onDisconnected;

    public Observable<int> OnError => packetController.OnError;

    public bool CanFinishGame { get; private set; }

    public void SetReady() => Ready = true;

    public void SaveReplay() => replayController?.Save(LastLogicTick);

    protected override void OnClose()
    {
        OnClosed -= DisconnectedCallback; // whoever leaves hasn't lost the line
        base.OnClose();
        SaveReplay();
        replayController = null;
        OnErrorMessage -= packetController.ReportError;
        OnGameFinished -= OnFinished;
        packetController.Close();
    }

    /// <summary>On the connection's thread.</summary>
    private void DisconnectedCallback()
    {
        HrLogger.w("HRNetClient OnDisconnected");
        mainThread.Post(_ => onDisconnected.OnNext(0), null);
    }

    private void OnFinished()
    {
        HrLogger.d("OnGameFinished");
        CanFinishGame = true;
    }
}
