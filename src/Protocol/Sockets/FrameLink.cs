namespace Vorn.Tiel.Sockets;

using System;
using System.IO.Pipelines;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Channels;
using System.Threading.Tasks;
using Vorn.CommonData;
using Vorn.Tiel.CommonPacket;

/// <summary>One open TCP connection that carries frames both ways. Any thread may send and close.</summary>
public sealed class FrameLink
{
    /// <summary>Far above a whole battle's state. Whoever announces more sends garbage.</summary>
    public const int MaxFrameSize = 16 * 1024 * 1024;

    /// <summary>How long a closed connection may take to send what was said before.</summary>
    private static readonly TimeSpan LastWords = TimeSpan.FromSeconds(1);

    private readonly NetworkStream stream;
    private readonly int maxFrameSize;
    private readonly Channel<SendPacket> sending = Channel.CreateUnbounded<SendPacket>(new() { SingleReader = true });
    private readonly CancellationTokenSource patience = new();
    private long waitingBytes;
    private long lastReceived = WakingTime.Shared.GetTimestamp();
    private int isClosed;

    public FrameLink(Socket socket, int maxFrameSize = MaxFrameSize)
    {
        socket.NoDelay = true;
        RemoteEndPoint = socket.RemoteEndPoint;
        stream = new NetworkStream(socket, ownsSocket: true);
        this.maxFrameSize = maxFrameSize;
    }

    /// <summary>Whoever lets more pile up doesn't read any more.</summary>
    public int MaxWaitingBytes { get; set; } = 4 * MaxFrameSize;

    public EndPoint? RemoteEndPoint { get; }

    public bool IsOpen => isClosed == 0;

    /// <summary>How long no whole frame has come.</summary>
    public TimeSpan Silence => WakingTime.Shared.GetElapsedTime(Interlocked.Read(ref lastReceived));

    /// <summary>Hands over the frames that come, one at a time and in order, until the connection ends.</summary>
    /// <returns>What ended it; none when one side closed it.</returns>
    public async Task<Exception?> Run(Action<RecvPacket> receive)
    {
        var writing = Task.Run(Write);
        Exception? failure = null;
        try
        {
            await Read(receive).ConfigureAwait(false);
        }
        catch (Exception e)
        {
            failure = IsOpen ? e : null;
        }

        Close();
        await writing.ConfigureAwait(false);
        return failure;
    }

    /// <returns>Not after the end of the connection. A frame that was taken may still get lost with it.</returns>
    public bool Send(SendPacket packet)
    {
        if (Interlocked.Add(ref waitingBytes, packet.TotalSize) > MaxWaitingBytes)
            Close();
        return sending.Writer.TryWrite(packet);
    }

    public void Close()
    {
        if (Interlocked.Exchange(ref isClosed, 1) != 0)
            return;

        sending.Writer.TryComplete();
        patience.CancelAfter(LastWords);
    }

    private async Task Read(Action<RecvPacket> receive)
    {
        var reader = PipeReader.Create(stream, new StreamPipeReaderOptions(leaveOpen: true));
        while (IsOpen)
        {
            var result = await reader.ReadAsync().ConfigureAwait(false);
            var received = result.Buffer;
            while (IsOpen && RecvPacket.TryTake(ref received, maxFrameSize, out var packet))
            {
                Interlocked.Exchange(ref lastReceived, WakingTime.Shared.GetTimestamp());
                receive(packet);
            }

            reader.AdvanceTo(received.Start, received.End);
            if (result.IsCompleted)
                break;
        }
    }

    private async Task Write()
    {
        try
        {
            await foreach (var packet in sending.Reader.ReadAllAsync().ConfigureAwait(false))
            {
                await stream.WriteAsync(packet.ToArray(), patience.Token).ConfigureAwait(false);
                Interlocked.Add(ref waitingBytes, -packet.TotalSize);
            }
        }
        catch (Exception)
        {
            // The other side is gone. Whoever reads hears of it.
        }

        Close();
        await stream.DisposeAsync().ConfigureAwait(false);
    }
}
