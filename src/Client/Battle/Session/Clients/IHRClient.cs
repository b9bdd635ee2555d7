namespace Vorn.Tiel.HostRender.System;

using R3;
using Vorn.Tiel.Host.Service;
using BattleClient = Vorn.Tiel.Host.Network.Client;

/// <summary>A battle client as the session sees it, wherever the battle runs.</summary>
public interface IHRClient
{
    /// <summary>What the session steps, sends through and reads the battle from.</summary>
    BattleClient Client { get; }

    IHostLogOption? HostLogOption { get; }

    bool Ready { get; }

    /// <summary>The battle can't be reached any more.</summary>
    Observable<int> OnDisconnected { get; }

    /// <summary>Codes of what went wrong at the host. They may come on any thread.</summary>
    Observable<int> OnError { get; }

    /// <summary>Whether the battle may be finished on this side.</summary>
    bool CanFinishGame { get; }

    bool IsConnected { get; }

    void SetReady();

    /// <summary>Gives the battle up.</summary>
    void Disconnect();

    /// <summary>Pauses and speeds up the battle's service; none before the session knows it.</summary>
    IServiceController? GetServiceController();

    /// <summary>How many ticks the battle that is shown lags behind.</summary>
    int GetDelayTick();

    void SaveReplay();
}

/// <summary>A client of a service in this process.</summary>
public interface ILocalClient
{
    void SetLocalService(BaseService service);
}

/// <summary>Which packets are written to the log.</summary>
public interface IHostLogOption
{
    bool LogSendPacket { get; set; }
    bool LogReceivePacket { get; set; }

    /// <summary>Leaves out what comes with every step.</summary>
    bool IgnoreShowTickPacket { get; set; }
}
