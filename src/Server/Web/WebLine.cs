namespace Vorn.Tiel.Server;

using System;
using System.Buffers;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.IO.Pipelines;
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Text;
using System.Threading.Tasks;

/// <summary>A program's connection, over which it asks again and again: as much of HTTP/1.1 as the game speaks.</summary>
internal sealed class WebLine : IDisposable
{
    /// <summary>How much of a refused request is still read, so that whoever sends it gets to see the refusal.</summary>
    private const int MostUnread = 16 * Limits.BodyBytes;

    private readonly NetworkStream stream;
    private readonly PipeReader reader;

    public WebLine(Socket socket)
    {
        socket.NoDelay = true;
        stream = new NetworkStream(socket, ownsSocket: true);
        reader = PipeReader.Create(stream, new StreamPipeReaderOptions(leaveOpen: true));
    }

    /// <param name="Method">Like "POST".</param>
    /// <param name="Path">Without what follows a question mark.</param>
    /// <param name="Headers">By their names, in whatever case.</param>
    public sealed record Head(string Method, string Path, IReadOnlyDictionary<string, string> Headers)
    {
        /// <summary>None if it isn't said before.</summary>
        public long? BodyLength =>
            !Headers.ContainsKey("Transfer-Encoding") && long.TryParse(this["Content-Length"], NumberStyles.None, null, out var length)
                ? length
                : null;

        public bool IsLast => this["Connection"].Contains("close", StringComparison.OrdinalIgnoreCase);

        public bool WantsWebSocket => this["Upgrade"].Equals("websocket", StringComparison.OrdinalIgnoreCase);

        /// <summary>Empty if it isn't there.</summary>
        public string this[string name] => Headers.GetValueOrDefault(name, "");
    }

    /// <summary>Whatever is being read or written fails.</summary>
    public void Dispose() => stream.Dispose();

    /// <summary>Waits for the next request.</summary>
    /// <returns>Not if there is no more.</returns>
    public async Task<bool> IsAsked()
    {
        var result = await reader.ReadAsync().ConfigureAwait(false);
        reader.AdvanceTo(result.Buffer.Start);
        return !result.Buffer.IsEmpty;
    }

    /// <summary>What a request says before its body; none if it is no request.</summary>
    /// <exception cref="EndOfStreamException">It never came.</exception>
    public async Task<Head?> ReadHead()
    {
        while (true)
        {
            var result = await reader.ReadAsync().ConfigureAwait(false);
            if (TryRead(result.Buffer, out var text, out var end))
            {
                reader.AdvanceTo(end);
                return Parse(text);
            }

            var isTooLong = result.Buffer.Length > Limits.HeaderBytes;
            reader.AdvanceTo(result.Buffer.Start, result.Buffer.End);
            if (result.IsCompleted)
                throw new EndOfStreamException();
            if (isTooLong)
                return null;
        }
    }

    /// <exception cref="EndOfStreamException">It never came.</exception>
    public async Task<string> ReadBody(int length)
    {
        if (length == 0)
            return "";

        var result = await reader.ReadAtLeastAsync(length).ConfigureAwait(false);
        if (result.Buffer.Length < length)
            throw new EndOfStreamException();

        var body = result.Buffer.Slice(0, length);
        var text = Encoding.UTF8.GetString(body);
        reader.AdvanceTo(body.End);
        return text;
    }

    /// <param name="status">Like 200.</param>
    /// <param name="headers">Each a whole line.</param>
    /// <param name="body">In parts that belong together.</param>
    public async Task Send(int status, string headers, params ReadOnlyMemory<byte>[] body)
    {
        var length = 0;
        foreach (var part in body)
            length += part.Length;
        await stream
            .WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 {status} {(HttpStatusCode)status}\r\n{headers}Content-Length: {length}\r\n\r\n"))
            .ConfigureAwait(false);
        foreach (var part in body)
            await stream.WriteAsync(part).ConfigureAwait(false);
    }

    /// <summary>Says why there is no answer, and listens to the rest without a thought.</summary>
    public async Task Refuse(int status)
    {
        await Send(status, "Connection: close\r\n").ConfigureAwait(false);
        stream.Socket.Shutdown(SocketShutdown.Send);
        for (long read = 0; read < MostUnread; )
        {
            var result = await reader.ReadAsync().ConfigureAwait(false);
            if (result.IsCompleted)
                return;

            read += result.Buffer.Length;
            reader.AdvanceTo(result.Buffer.End);
        }
    }

    /// <summary>From now on both sides talk as they like.</summary>
    public async Task<WebSocket> Upgrade(Head request)
    {
        // The protocol wants this hash as a sign that the server knows it.
        var key = SHA1.HashData(Encoding.ASCII.GetBytes(request["Sec-WebSocket-Key"] + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11"));
        var answer =
            $"HTTP/1.1 101 Switching Protocols\r\nConnection: Upgrade\r\nUpgrade: websocket\r\nSec-WebSocket-Accept: {Convert.ToBase64String(key)}\r\n\r\n";
        await stream.WriteAsync(Encoding.ASCII.GetBytes(answer)).ConfigureAwait(false);
        return WebSocket.CreateFromStream(stream, new WebSocketCreationOptions { IsServer = true });
    }

    private static bool TryRead(ReadOnlySequence<byte> received, out string text, out SequencePosition end)
    {
        var rest = new SequenceReader<byte>(received);
        var isWhole = rest.TryReadTo(out ReadOnlySequence<byte> head, "\r\n\r\n"u8);
        (text, end) = (isWhole ? Encoding.UTF8.GetString(head) : "", rest.Position);
        return isWhole;
    }

    private static Head? Parse(string text)
    {
        var lines = text.Split("\r\n");
        if (lines[0].Split(' ') is not [var method, var target, "HTTP/1.1"])
            return null;

        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var line in lines.AsSpan(1))
        {
            var colon = line.IndexOf(':', StringComparison.Ordinal);
            if (colon < 1 || !headers.TryAdd(line[..colon], line[(colon + 1)..].Trim()))
                return null; // it is no header, or comes twice
        }

        return new Head(method, target.Split('?')[0], headers);
    }
}
