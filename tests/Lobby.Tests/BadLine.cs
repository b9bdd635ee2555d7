namespace Vorn.Tiel.Server;

using System;
using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Channels;
using System.Threading.Tasks;

/// <summary>A line to a server on which everything takes its time, which spoils what it carries, and which can be cut.</summary>
internal sealed class BadLine : IDisposable
{
    private const int Spoiled = 60;

    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly IPEndPoint server;
    private readonly TimeProvider time;
    private readonly TimeSpan delay;
    private readonly ConcurrentBag<Socket> open = [];
    private volatile bool isCut;
    private int carried;

    public BadLine(IPEndPoint server, TimeProvider time, TimeSpan delay)
    {
        (this.server, this.time, this.delay) = (server, time, delay);
        listener.Start();
        _ = Accept();
    }

    /// <summary>What becomes of every so many-th frame that comes alone.</summary>
    public Func<byte[], byte[]>? Spoil { get; init; }

    public IPEndPoint EndPoint => (IPEndPoint)listener.LocalEndpoint;

    /// <summary>Nothing gets through, and nobody can connect, until the time is over.</summary>
    public async Task Cut(TimeSpan duration)
    {
        isCut = true;
        while (open.TryTake(out var socket))
            socket.Dispose();
        await Task.Delay(duration, time);
        isCut = false;
    }

    public void Dispose()
    {
        listener.Dispose();
        _ = Cut(TimeSpan.Zero);
    }

    private async Task Accept()
    {
        while (true)
        {
            var client = await listener.AcceptSocketAsync();
            if (isCut)
            {
                client.Dispose();
                continue;
            }

            var onward = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
            await onward.ConnectAsync(server);
            client.NoDelay = true;
            open.Add(client);
            open.Add(onward);
            _ = Carry(client, onward);
            _ = Carry(onward, client);
        }
    }

    private async Task Carry(Socket from, Socket to)
    {
        var onTheWay = Channel.CreateUnbounded<(long Sent, byte[] Data)>();
        _ = Task.Run(async () =>
        {
            await foreach (var (sent, data) in onTheWay.Reader.ReadAllAsync())
            {
                if (delay - time.GetElapsedTime(sent) is var rest && rest > TimeSpan.Zero)
                    await Task.Delay(rest, time);
                await to.SendAsync(data);
            }

            to.Dispose();
        });
        var buffer = new byte[4096];
        try
        {
            while (await from.ReceiveAsync(buffer) is var count and > 0)
            {
                var piece = buffer[..count];
                var isFrame = count > 4 && BinaryPrimitives.ReadInt32BigEndian(piece) == count;
                if (Spoil is not null && isFrame && Interlocked.Increment(ref carried) % Spoiled == 0)
                    piece = Spoil(piece);
                onTheWay.Writer.TryWrite((time.GetTimestamp(), piece));
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // Cut.
        }

        onTheWay.Writer.Complete();
    }
}
