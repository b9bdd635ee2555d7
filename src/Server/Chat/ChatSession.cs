namespace Vorn.Tiel.Server;

using System;
using System.IO;
using System.Net.WebSockets;
using System.Text;
using System.Threading;
using System.Threading.Channels;
using System.Threading.Tasks;
using Vorn.CommonData.Json;

/// <summary>One client at the chat: the server's side of Socket.IO over a web socket, as far as the game needs it.</summary>
internal sealed class ChatSession(WebSocket socket)
{
    private const int MaxMessageSize = 64 * 1024;
    private const int MaxWaitingMessages = 1000;
    private const int PingMilliseconds = 25000;
    private const int PongMilliseconds = 20000;

    private readonly Channel<string> outgoing = Channel.CreateBounded<string>(MaxWaitingMessages);
    private readonly CancellationTokenSource closing = new();

    /// <summary>What Socket.IO puts before messages of the client's namespace.</summary>
    private string place = "";

    /// <summary>None until the client has logged in.</summary>
    public Caller? Caller { get; set; }

    /// <inheritdoc cref="Caller"/>
    public int IdUser => Caller?.IdUser ?? 0;

    public string Nick { get; set; } = "";

    /// <summary>Takes messages until the client leaves, or doesn't answer any more.</summary>
    public async Task Run(Action<JsonData> take)
    {
        Write($$"""0{"sid":"{{Guid.NewGuid()}}","upgrades":[],"pingInterval":{{PingMilliseconds}},"pingTimeout":{{PongMilliseconds}}}""");
        var pump = Task.WhenAll(Pump(), Ping());
        try
        {
            while (await Receive().ConfigureAwait(false) is { } text)
                Read(text, take);
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException or JsonException or InvalidDataException)
        {
            // Gone, or not a client of the game.
        }
        finally
        {
            Close();
            await pump.ConfigureAwait(false);
            socket.Dispose();
        }
    }

    /// <summary>Whatever follows from it happens on other threads: whoever closes may be in the middle of something.</summary>
    public void Close() => _ = closing.CancelAsync();

    /// <summary>Sends a message of the game. Whoever doesn't read any more is let go.</summary>
    public void Send(string channel, string type, JsonData about)
    {
        var packet = new JsonData { ["type"] = type, ["data"] = about };
        Write($"42{place}{new JsonData { channel, packet.ToJson() }.ToJson()}");
    }

    /// <summary>Says who this is and in which room.</summary>
    public JsonData Describe(string room) => Describe(IdUser, Nick, room);

    public static JsonData Describe(int idUser, string nick, string room) =>
        new()
        {
            ["id_user"] = idUser,
            ["nick"] = nick,
            ["room"] = room,
            ["block_end_time_u"] = 0,
        };

    private void Write(string text)
    {
        if (!outgoing.Writer.TryWrite(text))
            Close();
    }

    private void Read(string text, Action<JsonData> take)
    {
        if (text.StartsWith("40", StringComparison.Ordinal))
        {
            var end = text.IndexOf(',', StringComparison.Ordinal);
            place = end < 0 ? "" : text[2..(end + 1)];
            Write($$"""40{{place}}{"sid":"{{Guid.NewGuid()}}"}""");
        }
        else if (text.StartsWith("42" + place, StringComparison.Ordinal))
        {
            var message = VornJsonMapper.ToObject(text[(2 + place.Length)..], Limits.Tokens);
            if (message is { IsArray: true, Count: 2 } && message[1] is { IsString: true } packet)
                take(VornJsonMapper.ToObject(packet.GetString(), Limits.Tokens) ?? throw new InvalidDataException("An empty message"));
        }
    }

    private async Task<string?> Receive()
    {
        var buffer = new byte[1024];
        using var message = new MemoryStream();
        while (true)
        {
            using var patience = CancellationTokenSource.CreateLinkedTokenSource(closing.Token);
            patience.CancelAfter(PingMilliseconds + PongMilliseconds);
            var part = await socket.ReceiveAsync(buffer, patience.Token).ConfigureAwait(false);
            if (part.MessageType == WebSocketMessageType.Close || message.Length + part.Count > MaxMessageSize)
                return null;

            message.Write(buffer, 0, part.Count);
            if (part.EndOfMessage)
                return Encoding.UTF8.GetString(message.GetBuffer(), 0, (int)message.Length);
        }
    }

    private async Task Pump()
    {
        try
        {
            await foreach (var text in outgoing.Reader.ReadAllAsync(closing.Token).ConfigureAwait(false))
                await socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, closing.Token).ConfigureAwait(false);
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException)
        {
            Close();
        }
    }

    private async Task Ping()
    {
        using var timer = new PeriodicTimer(TimeSpan.FromMilliseconds(PingMilliseconds));
        try
        {
            while (await timer.WaitForNextTickAsync(closing.Token).ConfigureAwait(false))
                Write("2");
        }
        catch (OperationCanceledException)
        {
            // The client has left.
        }
    }
}
