namespace Vorn.Tiel;

using System;
using System.IO;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Server;

/// <summary>Brings a game server of its own as soon as somebody wants to speak with one and no address is entered.</summary>
internal sealed class OwnServer : IDisposable
{
    private readonly TimeProvider time;
    private readonly int? port;
    private readonly bool isForDeveloper;
    private readonly bool hasLessons;
    private readonly Lock gate = new();
    private LocalServer? server;
    private bool hasEnded;

    /// <param name="time">The clock of the server's battles.</param>
    /// <param name="port">The first one to try, unless it's the usual one.</param>
    /// <param name="isForDeveloper">Whether whoever plays here may change themselves as they like.</param>
    /// <param name="hasLessons">Whether new players learn the game first. Who only wants to look at something has no time for that.</param>
    public OwnServer(TimeProvider time, int? port = null, bool isForDeveloper = false, bool hasLessons = false)
    {
        (this.time, this.port, this.isForDeveloper, this.hasLessons) = (time, port, isForDeveloper, hasLessons);
        ApiServerSetting.OwnServer = GetAddress;
    }

    /// <summary>Brings the server while the player still looks at the login page.</summary>
    public void Prepare() =>
        Task.Run(() =>
        {
            try
            {
                GetAddress();
            }
            catch (Exception e)
            {
                Log.Debug($"The server comes when it is needed: {e.Message}");
            }
        });

    public void Dispose()
    {
        ApiServerSetting.OwnServer = null;
        lock (gate)
        {
            hasEnded = true;
            server?.Dispose();
        }
    }

    /// <summary>Whoever asks after a failure lets it try again.</summary>
    /// <exception cref="IOException">The disk is full, or the like.</exception>
    private string GetAddress()
    {
        lock (gate)
            return hasEnded ? throw new IOException("The game ends.") : (server ??= Join()).Address;
    }

    private LocalServer Join()
    {
        var options = new ServerOptions(Path.Join(UserFolder.Open().Path, "server"))
        {
            HeaderPrefix = HttpSetting.Instance.RequestHeaderPrefix,
            Time = time,
            HasResidents = true,
            AllowsCheats = isForDeveloper,
            HasLessons = hasLessons,
        };
        return LocalServer.Join(options with { Port = port ?? options.Port });
    }
}
