namespace Vorn.Tiel.Server;

using System;
using System.Globalization;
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

/// <summary>
/// Takes connections from programs on this machine, at a port of the system's choice. The folder's next server takes the same one if it
/// can: whoever was in a battle or in the lobby looks for it there.
/// </summary>
internal sealed class FrameListener : IDisposable
{
    /// <summary>Far above what players have to say.</summary>
    private const int MaxFrameSize = 64 * 1024;

    private readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
    private readonly Func<FrameLink, IFrameSession> open;

    /// <param name="portPath">The file that keeps the port.</param>
    /// <param name="open">Serves a connection.</param>
    public FrameListener(string portPath, Func<FrameLink, IFrameSession> open)
    {
        this.open = open;
        _ = ushort.TryParse(StoredFile.Read(portPath), NumberStyles.None, CultureInfo.InvariantCulture, out ushort before);
        Bind(before);
        socket.Listen();
        EndPoint = (IPEndPoint)socket.LocalEndPoint!;
        if (EndPoint.Port != before)
            StoredFile.Write(portPath, EndPoint.Port.ToString(CultureInfo.InvariantCulture));
        _ = Task.Run(Accept);
    }

    public IPEndPoint EndPoint { get; }

    public void Dispose() => socket.Dispose();

    private void Bind(int port)
    {
        try
        {
            socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
        }
        catch (SocketException) when (port != 0)
        {
            Bind(0); // somebody else has it
        }
    }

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
