namespace Vorn.Tiel.Server;

using System;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;
using Vorn.CommonData;
using Vorn.CommonData.Enum;

/// <summary>Takes connections from programs on this machine.</summary>
/// <param name="strangers">Hold newcomers from the first moment on: more may come at once than anybody can look at.</param>
/// <param name="patience">How long newcomers may say nothing.</param>
/// <param name="serve">Serves a connection. The second thing is to be disposed of when it is no stranger any more.</param>
internal sealed class LocalPort(Strangers strangers, TimeSpan patience, Func<Socket, IDisposable, Task> serve) : IDisposable
{
    private Socket? socket;

    /// <summary>Connections that are open.</summary>
    private int lines;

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
                if (Volatile.Read(ref lines) >= Limits.Lines)
                {
                    accepted.Dispose();
                    continue;
                }

                Interlocked.Increment(ref lines);
                var stranger = strangers.Add(accepted.Dispose, patience);
                _ = Task.Run(() => Serve(accepted, stranger));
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

    private async Task Serve(Socket accepted, IDisposable stranger)
    {
        try
        {
            await serve(accepted, stranger).ConfigureAwait(false);
        }
        finally
        {
            Interlocked.Decrement(ref lines);
        }
    }
}
