namespace Vorn.Tiel;

using System;
using System.IO;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Server;

/// <summary>Brings a game server of its own as soon as somebody wants to speak with one and no address is entered.</summary>
internal sealed class OwnServer : IDisposable
{
    private readonly Lazy<LocalServer> server;

    public OwnServer(TimeProvider time)
    {
        server = new(() => Join(time));
        ApiServerSetting.OwnServer = () => server.Value.Address;
    }

    public void Dispose()
    {
        ApiServerSetting.OwnServer = null;
        if (server.IsValueCreated)
            server.Value.Dispose();
    }

    private static LocalServer Join(TimeProvider time) =>
        LocalServer.Join(
            new ServerOptions(Path.Join(UserFolder.Open().Path, "server"))
            {
                HeaderPrefix = HttpSetting.Instance.RequestHeaderPrefix,
                Time = time,
            }
        );
}
