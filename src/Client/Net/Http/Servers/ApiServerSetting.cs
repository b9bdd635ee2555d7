namespace Vorn.Tiel.Http;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Vorn.Tiel.Settings;

/// <summary>Sets of servers that a build can talk to.</summary>
public enum EApiServer
{
    Undefined = -1,
    Sandbox1 = 0,
    Sandbox2 = 1,
    Sandbox3 = 2,
    Branch1 = 10,
    Branch2 = 20,
    Branch3 = 30,
    Vorn_QA1 = 50,
    Vorn_QA2 = 60,
    EX1 = 70,
    EX2 = 71,
    EX3 = 72,
    EX4 = 73,
    Box14 = 114,
    Grinder = 115,
    PALLO_QA = 116,
    PALLO_Live = 117,
    Box24 = 118,
}

/// <summary>Where a set of servers is entered. An empty address stands for the game's own server on this machine.</summary>
public sealed class ServerInfo
{
    public EApiServer server;
    public string initServerAddress = "";
}

/// <summary>The servers to choose from, and how often a session is renewed.</summary>
public sealed class ApiServerSetting
{
    private static ApiServerSetting? instance;

    public static ApiServerSetting Instance => instance ??= SettingsAsset.Load<ApiServerSetting>("APIServerSetting");

    /// <summary>The name of the server that the player of a test build has chosen for this run; empty for the default.</summary>
    public static string SelectedServerTypeOnRuntime { get; set; } = "";

    /// <summary>
    /// Brings a server of the game's own, where no address is entered, and says where it is. Fails with an <see cref="IOException"/> where
    /// nothing can be saved.
    /// </summary>
    public static Func<string>? OwnServer { get; set; }

    public List<ServerInfo> ApiServerList { get; set; } = [];

    public EApiServer DefaultServer { get; set; } = EApiServer.Undefined;

    /// <summary>Seconds from one validation of the session to the next.</summary>
    public int SessionValidatePeriod { get; set; } = 90;

    /// <summary>Seconds from a failed validation to the next.</summary>
    public int SessionValidateRetryPeriod { get; set; } = 30;

    public IEnumerable<EApiServer> EnableApiServers => ApiServerList.Select(info => info.server);

    public string DefaultServerType => DefaultServer.ToString();

    /// <summary>The address of the server in use; none when the list lacks it.</summary>
    public string? InitServerAddress => IsOwnServer ? OwnServer?.Invoke() : Current?.initServerAddress;

    /// <summary>Whether the server in use is the game's own. All others are strangers, whatever they say.</summary>
    public bool IsOwnServer => Current is { initServerAddress.Length: 0 };

    public EApiServer CurrentServer =>
        SelectedServerTypeOnRuntime.Length == 0 ? DefaultServer : Find(SelectedServerTypeOnRuntime)?.server ?? EApiServer.Undefined;

    public void SetConnectApiServer(EApiServer server) => DefaultServer = server;

    private ServerInfo? Current => Find(SelectedServerTypeOnRuntime.Length > 0 ? SelectedServerTypeOnRuntime : DefaultServerType);

    private ServerInfo? Find(string serverType) => ApiServerList.Find(info => info.server.ToString() == serverType);
}
