namespace Vorn.Tiel.Server;

using System;
using System.Collections.Concurrent;
using System.Globalization;
using System.IO;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.Api;

/// <summary>Takes requests from programs on this machine and gives answers, both JSON.</summary>
internal sealed class WebServer : IDisposable
{
    private const string Host = "127.0.0.1";
    private const int PortsToTry = 200;
    private const int DaySeconds = 86400;
    private static readonly TimeSpan MostPatience = TimeSpan.FromSeconds(1);

    private readonly string headerPrefix;
    private readonly Func<Request, Reply?> answer;
    private readonly Func<WebSocket, Task> talk;
    private readonly LocalPort port;
    private readonly ConcurrentDictionary<WebLine, bool> lines = [];
    private readonly CancellationTokenSource closing = new();

    /// <summary>For all that is asked without a session, over whichever line.</summary>
    private readonly Allowance visitors;

    /// <summary>How many wait for their answer.</summary>
    private int asking;

    /// <param name="headerPrefix">Stands before the names of the game's own headers.</param>
    /// <param name="answer">Answers a request; none for a path that doesn't exist. Runs on any thread.</param>
    /// <param name="talk">Talks to somebody who came to the chat, until they leave.</param>
    /// <param name="places">The server's.</param>
    /// <param name="time">The world's clock if none is given: also where the game's own jumps, clients take their time.</param>
    public WebServer(
        string headerPrefix,
        Func<Request, Reply?> answer,
        Func<WebSocket, Task> talk,
        Places places,
        TimeProvider? time = null
    )
    {
        (this.headerPrefix, this.answer, this.talk) = (headerPrefix, answer, talk);
        visitors = new Allowance(Limits.VisitorsRequestsPerSecond, time ?? TimeProvider.System);
        port = new LocalPort(places, time ?? TimeProvider.System, Limits.IdlePatience, Serve);
    }

    /// <param name="Path">Below "api/".</param>
    /// <param name="Body">None if it held nothing.</param>
    /// <param name="SessionToken">Proves who asks.</param>
    /// <param name="SerialNumber">Of the last answer that the client has seen.</param>
    /// <param name="TimeZoneOffset">Of the client, in seconds from UTC; none if it didn't say.</param>
    /// <param name="Place">Of the line over which it came. It belongs to a player once they have proved who they are. None for somebody in this program.</param>
    public sealed record Request(
        string Path,
        JsonData? Body,
        string SessionToken,
        int SerialNumber,
        int? TimeZoneOffset,
        Place? Place = null
    );

    /// <param name="Text">JSON.</param>
    /// <param name="Beginning">What comes before the text.</param>
    /// <param name="Delay">How long whoever has asked has to wait for it.</param>
    /// <param name="IsForPlayer">Whether somebody with a session has asked, whose requests are counted already.</param>
    public sealed record Reply(string Text, PreparedData? Beginning = null, TimeSpan Delay = default, bool IsForPlayer = false)
    {
        /// <summary>One that gets lost on the way.</summary>
        public static Reply Lost { get; } = new("");
    }

    public string Address => GetAddress(Port);

    public int Port { get; private set; }

    /// <summary>Where a server is that listens at a port of this machine.</summary>
    public static string GetAddress(int port) => string.Create(CultureInfo.InvariantCulture, $"http://{Host}:{port}/");

    /// <summary>Begins to listen at a port, or at one of the next if somebody else is there.</summary>
    public void Start(int firstPort)
    {
        for (Port = firstPort; !port.TryOpen(Port); Port++)
            if (Port == firstPort + PortsToTry)
                throw new IOException($"All ports from {firstPort} to {Port} are taken. Close other programs, or restart the machine.");
    }

    /// <summary>Whoever has asked already still gets an answer.</summary>
    public void Dispose()
    {
        _ = closing.CancelAsync();
        port.Dispose();
        SpinWait.SpinUntil(() => Volatile.Read(ref asking) == 0, MostPatience);
        foreach (var line in lines.Keys)
            line.Dispose();
    }

    private async Task Serve(Socket socket, Place place)
    {
        using var line = new WebLine(socket);
        lines[line] = true;
        try
        {
            while (!closing.IsCancellationRequested && await ServeNext(line, place).ConfigureAwait(false))
                place.Expect(Limits.IdlePatience);
        }
        catch (Exception e) when (e is IOException or SocketException or ObjectDisposedException)
        {
            // Whoever asked is gone, or no client. Clients ask again.
        }
        finally
        {
            lines.TryRemove(line, out _);
        }
    }

    /// <returns>Whether another request may follow.</returns>
    private async Task<bool> ServeNext(WebLine line, Place place)
    {
        if (!await line.IsAsked().ConfigureAwait(false))
            return false;

        place.Expect(Limits.StrangersPatience);
        var request = await line.ReadHead().ConfigureAwait(false);
        if ((request is null ? 400 : GetRefusal(request)) is { } refusal)
        {
            await line.Refuse(refusal).ConfigureAwait(false);
            return false;
        }

        if (request!.WantsWebSocket)
        {
            var socket = await line.Upgrade(request).ConfigureAwait(false);
            place.Dispose(); // the chat has places of its own
            await talk(socket).ConfigureAwait(false);
            return false;
        }

        var body = await line.ReadBody((int)request.BodyLength!).ConfigureAwait(false);
        place.Expect();
        Interlocked.Increment(ref asking);
        try
        {
            if (closing.IsCancellationRequested)
                return false;

            var (status, reply) = Answer(request, body, place);
            var delay = reply is { IsForPlayer: true } || MayVisit() ? reply?.Delay : Limits.Rest;
            if (delay > TimeSpan.Zero)
            {
                place.StepAside();
                await Task.Delay(delay.Value, closing.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            }

            place.Expect(Limits.StrangersPatience);
            await Send(line, request, status, reply).ConfigureAwait(false);
            return !request.IsLast;
        }
        finally
        {
            Interlocked.Decrement(ref asking);
        }
    }

    private bool MayVisit()
    {
        lock (visitors)
            return visitors.Take();
    }

    /// <summary>Why a request isn't even looked at; none if it is.</summary>
    private static int? GetRefusal(WebLine.Head request)
    {
        // A page in a browser may give its own name to this machine, but can't hide it.
        if (request["Host"].Split(':')[0] is not (Host or "localhost"))
            return 404;

        // Browsers say from which page they come, and no page has anything to do here.
        if (request.WantsWebSocket)
            return request.Method != "GET" || request.Headers.ContainsKey("Origin") || request.Path != "/socket.io/" ? 403 : null;

        // A page in a browser can't send this type to another site without being allowed to.
        if (request.Method != "POST" || !request["Content-Type"].StartsWith("application/json", StringComparison.Ordinal))
            return 400;
        return request.BodyLength switch
        {
            null => 411,
            > Limits.BodyBytes => 413,
            _ => null,
        };
    }

    private static Task Send(WebLine line, WebLine.Head request, int status, Reply? reply)
    {
        if (reply is null)
            return line.Send(status, "");

        var (text, headers) = (Encoding.UTF8.GetBytes(reply.Text), "Content-Type: application/json\r\n");
        if (reply.Beginning is not { } beginning)
            return line.Send(status, headers, text);
        if (!request["Accept-Encoding"].Contains("gzip", StringComparison.Ordinal))
            return line.Send(status, headers, beginning.Plain, text);
        return line.Send(status, headers + "Content-Encoding: gzip\r\n", beginning.Compressed, PreparedData.Compress(text));
    }

    private (int Status, Reply? Reply) Answer(WebLine.Head request, string text, Place place)
    {
        JsonData? body;
        try
        {
            body = VornJsonMapper.ToObject(text, Limits.Tokens);
        }
        catch (JsonException)
        {
            return (400, null);
        }

        try
        {
            var path = request.Path;
            var reply = path.StartsWith("/api/", StringComparison.Ordinal)
                ? answer(Read(request, path["/api/".Length..], body, place))
                : null;
            return reply is null ? (404, null)
                : ReferenceEquals(reply, Reply.Lost) ? (504, null)
                : (200, reply);
        }
        catch (Exception e)
        {
            // The client tries again, and then tells the player.
            CommonLogger.Log(LogLevel.Error, $"The server failed at {request.Path}: {e}");
            return (500, null);
        }
    }

    private Request Read(WebLine.Head request, string path, JsonData? body, Place place) =>
        new(
            path,
            body,
            request[headerPrefix + "SESSION_TOKEN"],
            ReadNumber(request, "PACKET_SN") ?? 0,
            ReadNumber(request, "TZ_OFFSET_SEC") is { } offset and > -DaySeconds and < DaySeconds ? offset : null,
            place
        );

    private int? ReadNumber(WebLine.Head request, string name) =>
        int.TryParse(request[headerPrefix + name], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number
            : null;
}
