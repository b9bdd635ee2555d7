namespace Vorn.Tiel.Server;

using System;
using System.Globalization;
using System.IO;
using System.Net;
using System.Net.WebSockets;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.Api;

/// <summary>Takes requests from programs on this machine and gives answers, both JSON.</summary>
/// <param name="headerPrefix">Stands before the names of the game's own headers.</param>
/// <param name="answer">Answers a request; none for a path that doesn't exist. Runs on any thread.</param>
/// <param name="talk">Talks to somebody who came to the chat, until they leave.</param>
internal sealed class WebServer(string headerPrefix, Func<WebServer.Request, WebServer.Reply?> answer, Func<WebSocket, Task> talk)
    : IDisposable
{
    private const int MaxBodySize = 1024 * 1024;
    private const int PortsToTry = 200;
    private const int DaySeconds = 86400;
    private static readonly TimeSpan MostPatience = TimeSpan.FromSeconds(1);

    /// <summary>Elsewhere the system wants to be asked by an administrator for a listener on an address.</summary>
    private static readonly string Host = OperatingSystem.IsWindows() ? "localhost" : "127.0.0.1";

    private HttpListener listener = new();
    private volatile bool isClosing;

    /// <summary>How many wait for their answer.</summary>
    private int asking;

    /// <param name="Path">Below "api/".</param>
    /// <param name="Body">None if it held nothing.</param>
    /// <param name="SessionToken">Proves who asks.</param>
    /// <param name="SerialNumber">Of the last answer that the client has seen.</param>
    /// <param name="TimeZoneOffset">Of the client, in seconds from UTC; none if it didn't say.</param>
    public sealed record Request(string Path, JsonData? Body, string SessionToken, int SerialNumber, int? TimeZoneOffset);

    /// <param name="Text">JSON.</param>
    /// <param name="Beginning">What comes before the text.</param>
    public sealed record Reply(string Text, PreparedData? Beginning = null)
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
        for (Port = firstPort; ; Port++)
        {
            listener = new HttpListener { Prefixes = { Address } };
            try
            {
                listener.Start();
                _ = Task.Run(Listen);
                return;
            }
            catch (HttpListenerException) when (Port < firstPort + PortsToTry)
            {
                // Taken.
            }
        }
    }

    /// <summary>Whoever has asked already still gets an answer.</summary>
    public void Dispose()
    {
        isClosing = true;
        SpinWait.SpinUntil(() => Volatile.Read(ref asking) == 0, MostPatience);
        try
        {
            listener.Close();
        }
        catch (ObjectDisposedException)
        {
            // Somebody hung up at the same moment.
        }
    }

    private async Task Listen()
    {
        while (listener.IsListening)
        {
            try
            {
                var context = await listener.GetContextAsync().ConfigureAwait(false);
                _ = Task.Run(() => Serve(context));
            }
            catch (Exception e) when (e is HttpListenerException or ObjectDisposedException or InvalidOperationException)
            {
                // Closed, or somebody left before they had said anything.
            }
        }
    }

    private async Task Serve(HttpListenerContext context)
    {
        try
        {
            if (context.Request.IsWebSocketRequest)
            {
                await Talk(context).ConfigureAwait(false);
                return;
            }

            Interlocked.Increment(ref asking);
            try
            {
                await Answer(context).ConfigureAwait(false);
            }
            finally
            {
                Interlocked.Decrement(ref asking);
            }
        }
        catch (Exception e) when (e is HttpListenerException or IOException or ObjectDisposedException or InvalidOperationException)
        {
            // Whoever asked is gone. They ask again.
            context.Response.Abort();
        }
    }

    private async Task Answer(HttpListenerContext context)
    {
        if (isClosing)
        {
            context.Response.Abort();
            return;
        }

        var (status, reply) = await Answer(context.Request).ConfigureAwait(false);
        context.Response.StatusCode = status;
        await Send(context, reply).ConfigureAwait(false);
        context.Response.Close();
    }

    private static async Task Send(HttpListenerContext context, Reply? reply)
    {
        if (reply is null)
            return;

        var (text, beginning) = (Encoding.UTF8.GetBytes(reply.Text), reply.Beginning?.Plain ?? []);
        if (reply.Beginning is { } prepared && context.Request.Headers["Accept-Encoding"]?.Contains("gzip") == true)
        {
            (text, beginning) = (PreparedData.Compress(text), prepared.Compressed);
            context.Response.Headers["Content-Encoding"] = "gzip";
        }

        context.Response.ContentType = "application/json";
        context.Response.ContentLength64 = beginning.Length + text.Length;

        // What follows in a piece of its own waits until the client's system has noticed the first one, and that takes its time. But the
        // listener copies whatever goes out with the headers.
        if (beginning.Length > 0)
        {
            await context.Response.OutputStream.WriteAsync(Array.Empty<byte>()).ConfigureAwait(false);
            await context.Response.OutputStream.WriteAsync(beginning).ConfigureAwait(false);
        }

        await context.Response.OutputStream.WriteAsync(text).ConfigureAwait(false);
    }

    private async Task Talk(HttpListenerContext context)
    {
        // Browsers say from which page they come, and no page has anything to do here.
        if (context.Request.Headers["Origin"] is not null || context.Request.Url!.AbsolutePath != "/socket.io/")
        {
            context.Response.StatusCode = 403;
            context.Response.Close();
            return;
        }

        var accepted = await context.AcceptWebSocketAsync(null).ConfigureAwait(false);
        await talk(accepted.WebSocket).ConfigureAwait(false);
    }

    private async Task<(int Status, Reply? Reply)> Answer(HttpListenerRequest request)
    {
        // A page in a browser can't send this type to another site without being allowed to.
        if (request.HttpMethod != "POST" || request.ContentType?.StartsWith("application/json", StringComparison.Ordinal) != true)
            return (400, null);
        if (request.ContentLength64 is < 0 or > MaxBodySize)
            return (413, null);

        JsonData? body;
        try
        {
            using var reader = new StreamReader(request.InputStream, Encoding.UTF8);
            body = VornJsonMapper.ToObject(await reader.ReadToEndAsync().ConfigureAwait(false));
        }
        catch (JsonException)
        {
            return (400, null);
        }

        try
        {
            var path = request.Url!.AbsolutePath;
            var reply = path.StartsWith("/api/", StringComparison.Ordinal) ? answer(Read(request, path["/api/".Length..], body)) : null;
            return reply is null ? (404, null)
                : ReferenceEquals(reply, Reply.Lost) ? (504, null)
                : (200, reply);
        }
        catch (Exception e)
        {
            // The client tries again, and then tells the player.
            CommonLogger.Log(LogLevel.Error, $"The server failed at {request.Url!.AbsolutePath}: {e}");
            return (500, null);
        }
    }

    private Request Read(HttpListenerRequest request, string path, JsonData? body) =>
        new(
            path,
            body,
            request.Headers[headerPrefix + "SESSION_TOKEN"] ?? "",
            ReadNumber(request, "PACKET_SN") ?? 0,
            ReadNumber(request, "TZ_OFFSET_SEC") is { } offset and > -DaySeconds and < DaySeconds ? offset : null
        );

    private int? ReadNumber(HttpListenerRequest request, string name) =>
        int.TryParse(request.Headers[headerPrefix + name], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number
            : null;
}
