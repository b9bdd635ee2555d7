namespace Vorn.Tiel.Server;

using System;
using System.Net;
using System.Net.Sockets;
using System.Threading.Tasks;
using Vorn.CommonData;
using Vorn.CommonData.Enum;

/// <summary>Takes connections from programs on this machine.</summary>
internal sealed class LocalPort(Func<Socket, Task> serve) : IDisposable
{
    private readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);

    public IPEndPoint EndPoint => (IPEndPoint)socket.LocalEndPoint!;

    /// <param name="port">0 for one of the system's choice.</param>
    /// <returns>Not if somebody else has it.</returns>
    public bool TryOpen(int port)
    {
        try
        {
            socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
            socket.Listen();
        }
        catch (SocketException) when (port != 0)
        {
            return false;
        }

        _ = Task.Run(Accept);
        return true;
    }

    public void Dispose() => socket.Dispose();

    private async Task Accept()
    {
        while (true)
        {
            try
            {
                var accepted = await socket.AcceptAsync().ConfigureAwait(false);
                _ = Task.Run(() => serve(accepted));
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
}
