namespace Vorn.Tiel.Server;

using System;
using System.Globalization;
using System.IO;
using System.Threading;
using System.Threading.Tasks;
using Vorn.CommonData;
using Vorn.CommonData.Enum;

/// <summary>
/// The server that all windows of the game on this machine share. The first one brings it; when that one ends, another takes over at the
/// same address, and everybody's session goes on.
/// </summary>
public sealed class LocalServer : IDisposable
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    private readonly ServerOptions options;
    private readonly string portPath;
    private readonly CancellationTokenSource closing = new();
    private FileStream? ownership;
    private GameServer? server;

    private LocalServer(ServerOptions options)
    {
        this.options = options;
        portPath = Path.Join(options.Folder, "port");
        PrivateFolder.Create(options.Folder);
    }

    public string Address { get; private set; } = "";

    /// <summary>Whether this window runs the server.</summary>
    public bool IsRunning => server is not null;

    /// <summary>Starts the server, or finds the one that runs.</summary>
    /// <exception cref="IOException">The folder can't be used.</exception>
    public static LocalServer Join(ServerOptions options)
    {
        var joined = new LocalServer(options);
        if (joined.TryOwn())
        {
            try
            {
                joined.Start(options.Port);
                return joined;
            }
            catch
            {
                joined.Dispose();
                throw;
            }
        }

        var end = Environment.TickCount64 + (long)Patience.TotalMilliseconds;
        int? port;
        while ((port = joined.ReadPort()) is null)
        {
            if (Environment.TickCount64 > end)
                throw new IOException($"Another window of the game should run a server, but {joined.portPath} doesn't say where.");
            Thread.Sleep(50);
        }

        joined.Address = WebServer.GetAddress(port.Value);
        _ = Task.Run(() => joined.StandBy(port.Value));
        return joined;
    }

    public void Dispose()
    {
        closing.Cancel();
        lock (closing)
        {
            server?.Dispose();
            ownership?.Dispose();
        }
    }

    private bool TryOwn()
    {
        var path = Path.Join(options.Folder, "lock");
        try
        {
            ownership = HeldFile.Change(path, Open);
        }
        catch (IOException)
        {
            // Somebody looks into it for very long.
        }

        return ownership is not null;

        static FileStream? Open(string path)
        {
            try
            {
                return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (!IsReadable(path))
            {
                return null;
            }
        }
    }

    /// <summary>Whoever only looks into a file lets others look, too; a server that owns the lock doesn't.</summary>
    private static bool IsReadable(string path)
    {
        try
        {
            using var look = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    private void Start(int port)
    {
        // Nobody may find the address of a server that is gone.
        HeldFile.Change(portPath, File.Delete);
        server = new GameServer(options with { Port = port });
        Address = server.Address;
        StoredFile.Write(portPath, server.Port.ToString(CultureInfo.InvariantCulture));
    }

    private int? ReadPort() =>
        int.TryParse(CopiedFile.ReadAlone(portPath, static text => text), NumberStyles.None, CultureInfo.InvariantCulture, out var port)
            ? port
            : null;

    private async Task StandBy(int port)
    {
        try
        {
            while (true)
            {
                await Task.Delay(TimeSpan.FromSeconds(1), closing.Token).ConfigureAwait(false);
                lock (closing)
                {
                    if (closing.IsCancellationRequested || !TryOwn())
                        continue;

                    Start(port);
                    CommonLogger.Log(LogLevel.Info, $"This window runs the game's server now, at {Address}");
                    return;
                }
            }
        }
        catch (OperationCanceledException)
        {
            // The window closes.
        }
        catch (Exception e)
        {
            CommonLogger.Log(LogLevel.Error, $"The server couldn't be taken over: {e}");
        }
    }
}
