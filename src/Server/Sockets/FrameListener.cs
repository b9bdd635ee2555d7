namespace Vorn.Tiel.Server;

using System;
using System.Net;
using System.Net.Sockets;
using System.Threading.Tasks;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.Tiel.CommonPacket;
using Vorn.Tiel.Sockets;

/// <summary>One client's side of a connection, as a server serves it.</summary>
internal interface IFrameSession
{
    /// <summary>Takes the next frame. A failure ends the connection.</summary>
    void Receive(RecvPacket packet);

    void OnClosed();
}

/// <summary>Takes connections from programs on this machine, at a port of the system's choice.</summary>
internal sealed class FrameListener : IDisposable
{
    /// <summary>Far above what players have to say.</summary>
    private const int MaxFrameSize = 64 * 1024;

    private readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
    private readonly Func<FrameLink, IFrameSession> open;

    public FrameListener(Func<FrameLink, IFrameSession> open)
    {
        this.open = open;
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        socket.Listen();
        EndPoint = (IPEndPoint)socket.LocalEndPoint!;
        _ = Task.Run(Accept);
    }

    public IPEndPoint EndPoint { get; }

    public void Dispose() => socket.Dispose();

    private async Task Accept()
    {
        while (true)
        {
            try
            {
                var accepted = await socket.AcceptAsync().ConfigureAwait(false);
                _ = Task.Run(() => Serve(new FrameLink(accepted, MaxFrameSize)));
            }
            catch (Exception e) when (e is ObjectDisposedException or SocketException { SocketErrorCode: SocketError.OperationAborted })
            {
                return;
            }
            catch (SocketException e)
            {
                // Somebody left before they had come, or there are too many.
                CommonLogger.Log(LogLevel.Warning, $"A connection failed: {e.Message}");
                await Task.Delay(100).ConfigureAwait(false);
            }
        }
    }

    private async Task Serve(FrameLink link)
    {
        var session = open(link);
        await link.Run(packet => Receive(link, session, packet)).ConfigureAwait(false);
        try
        {
            session.OnClosed();
        }
        catch (Exception e)
        {
            CommonLogger.LogException(e, $"The end of a connection failed.\n{e}");
        }
    }

    private static void Receive(FrameLink link, IFrameSession session, RecvPacket packet)
    {
        try
        {
            session.Receive(packet);
        }
        catch (Exception e)
        {
            CommonLogger.LogException(e, $"A client said what nobody understands ({packet}).\n{e}", LogLevel.Warning);
            link.Close();
        }
    }
}
