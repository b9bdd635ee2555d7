namespace Vorn.Tiel.ClientNetwork;

using System;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.Tiel.CommonPacket;
using Vorn.Tiel.Sockets;

/// <summary>A client's connection to one of the servers, which can be opened again after its end.</summary>
/// <remarks>Frames and events come on threads of the pool, one after the other.</remarks>
public sealed class TcpConnection(Action<RecvPacket> received)
{
    private static readonly TimeSpan ConnectTimeout = TimeSpan.FromSeconds(10);

    private readonly SemaphoreSlim connecting = new(1);
    private FrameLink? link;
    private Task ending = Task.CompletedTask;

    public event Action? Connected;
    public event Action? Closed;
    public event Action<Exception>? Error;

    public bool IsConnected => link is { IsOpen: true };

    public EndPoint? RemoteEndPoint => link?.RemoteEndPoint;

    /// <summary>How long the server has said nothing.</summary>
    public TimeSpan Silence => link?.Silence ?? TimeSpan.Zero;

    /// <summary>False when nobody answers there. An open connection is closed first.</summary>
    public async Task<bool> Connect(EndPoint endPoint)
    {
        await connecting.WaitAsync().ConfigureAwait(false);
        try
        {
            Close();
            await ending.ConfigureAwait(false);
            return await Open(endPoint).ConfigureAwait(false);
        }
        finally
        {
            connecting.Release();
        }
    }

    /// <returns>Not without a connection.</returns>
    public bool Send(SendPacket packet) => link?.Send(packet) ?? false;

    public void Close() => link?.Close();

    private async Task<bool> Open(EndPoint endPoint)
    {
        var socket = new Socket(endPoint.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            using var timeout = new CancellationTokenSource(ConnectTimeout);
            await socket.ConnectAsync(endPoint, timeout.Token).ConfigureAwait(false);
        }
        catch (Exception e) when (e is SocketException or OperationCanceledException)
        {
            socket.Dispose();
            return false;
        }

        var opened = new FrameLink(socket);
        link = opened;
        Tell(Connected);
        ending = Task.Run(() => Run(opened));
        return true;
    }

    private async Task Run(FrameLink opened)
    {
        if (await opened.Run(received).ConfigureAwait(false) is { } failure)
            Tell(() => Error?.Invoke(failure));
        Tell(Closed);
    }

    /// <summary>A listener that fails must not take the process with it.</summary>
    private static void Tell(Action? listeners)
    {
        try
        {
            listeners?.Invoke();
        }
        catch (Exception e)
        {
            CommonLogger.LogException(e, $"A listener of a connection failed.\n{e}", LogLevel.Error);
        }
    }
}
