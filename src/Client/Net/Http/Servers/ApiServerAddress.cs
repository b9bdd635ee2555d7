namespace Vorn.Tiel.Http;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>The addresses of the game's servers. Only the first is known; it tells the others.</summary>
public static class ApiServerAddress
{
    private const int MaintenanceCode = -80000;

    public static string? InitServerAddress => ApiServerSetting.Instance.InitServerAddress;

    public static string InitServerAPI => ToApi(InitServerAddress);

    public static string? GameServerAddress { get; private set; }

    public static string? GameSSLServerAddress { get; private set; }

    /// <summary>The server of downloads.</summary>
    public static string? PatchServerAddress { get; private set; }

    /// <summary>The regions in which lobby servers stand.</summary>
    public static IReadOnlyList<string> DotNetServerRegions { get; private set; } = [];

    public static string GameServerAPI => ToApi(GameSSLServerAddress);

    public static string GameSSLServerAPI => ToApi(GameSSLServerAddress);

    /// <summary>Asks for the addresses. They stay as they were unless this succeeds.</summary>
    /// <exception cref="System.IO.IOException">There is no server because nothing can be saved.</exception>
    public static async Task<NetworkStartResult> Init()
    {
        StaticHttpHeaders.LogHeader();

        // The game's own server begins here. If it can't, whoever logs in hears why.
        _ = InitServerAddress;
        var request = new InitRequest();
        await request.Request();
        if (request.IsError)
        {
            return request.Code == MaintenanceCode
                ? NetworkStartResult.Create(EResultType.Maintenance, null)
                : NetworkStartResult.Create(EResultType.NetworkError, request.Code.ToString(CultureInfo.InvariantCulture));
        }

        if (request.ExtraData?.maintenance is { enable: true } maintenance)
            return NetworkStartResult.Create(EResultType.Maintenance, maintenance.message);

        var url = request.ExtraData?.url_base ?? throw new InvalidOperationException("The server told no addresses.");
        GameServerAddress = url.api;
        GameSSLServerAddress = url.api;
        PatchServerAddress = url.resource;
        DotNetServerRegions = request.ExtraData.dotnet_region ?? [];
        Log.Debug($"API server address {GameServerAddress}");
        Log.Debug($"API SSL server address {GameSSLServerAddress}");
        Log.Debug($"Resource server address {PatchServerAddress}");
        return NetworkStartResult.CreateSuccess();
    }

    /// <summary>Puts a path below an address, whether or not the address ends with "/".</summary>
    internal static string Join(string? address, string path) =>
        string.IsNullOrEmpty(address) || address[^1] == '/' ? address + path : $"{address}/{path}";

    private static string ToApi(string? address) => Join(address, "api/").Replace('\\', '/');
}
