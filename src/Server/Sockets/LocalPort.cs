namespace Vorn.Tiel.Server;

using System;
using System.Net;
using System.Net.Sockets;
using System.Threading.Tasks;
using Vorn.CommonData;
using Vorn.CommonData.Enum;

/// <summary>Takes connections from programs on this machine.</summary>
/// <param name="places">Hold whoever comes from the first moment on: more may come at once than anybody can look at.</param>
/// <param name="time">The clock of their patience.</param>
/// <param name="patience">How long newcomers may say nothing.</param>
/// <param name="serve">Serves a connection, whose place may be lost at any time.</param>
internal sealed class LocalPort(Places places, TimeProvider time, TimeSpan patience, Func<Socket, Place, Task> serve) : IDisposable
{
    private Socket? socket;

    public IPEndPoint EndPoint => (IPEndPoint)socket!.LocalEndPoint!;

    /// <param name="port">0 for one of the system's choice.</param>
    /// <returns>Not if somebody else has it.</returns>
    public bool TryOpen(int port)
    {
        // A new one for each try: whoever comes at the same moment as another may get the port, but not listen there.
        socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
            socket.Listen();
        }
        catch (SocketException) when (port != 0)
        {
            socket.Dispose();
            return false;
        }

        _ = Task.Run(() => Accept(socket));
        return true;
    }

    public void Dispose() => socket?.Dispose();

    private async Task Accept(Socket socket)
    {
        while (true)
        {
            try
            {
                var accepted = await socket.AcceptAsync().ConfigureAwait(false);
                var place = places.Take(this, time, () => HangUp(accepted), patience);
                _ = Task.Run(() => Serve(accepted, place));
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

    /// <summary>Clients take it for an end, not for a failure.</summary>
    private static void HangUp(Socket accepted)
    {
        try
        {
            accepted.Shutdown(SocketShutdown.Both);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // The other side has left first.
        }

        accepted.Dispose();
    }

    private async Task Serve(Socket accepted, Place place)
    {
        using (place)
            await serve(accepted, place).ConfigureAwait(false);
    }
}
