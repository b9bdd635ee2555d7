namespace Vorn.Tiel.Server;

using System;
using System.Diagnostics;
using System.Linq;
using System.Net.Http;
using System.Net.Sockets;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;

public sealed class WebTests : ServerTest
{
    [Theory]
    [InlineData(200, "{}")]
    [InlineData(200, "")]
    [InlineData(400, "[[[[")]
    [InlineData(400, "{}", "text/plain")] // all that a page in a browser may send to another site without asking
    [InlineData(404, "{}", "application/json", "example.org")] // a name that somebody else has given to this machine
    [InlineData(404, "{}", "application/json", "127.0.0.1", "nothing")]
    [InlineData(413, null)]
    public void Only_requests_of_the_game_are_answered(
        int status,
        string? body,
        string type = "application/json",
        string host = "127.0.0.1",
        string path = "api/init"
    )
    {
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        using var request = new HttpRequestMessage(HttpMethod.Post, Server.Address + path)
        {
            Content = new StringContent(body ?? new string(' ', Limits.BodyBytes + 1), Encoding.UTF8, type),
            Headers = { Host = host },
        };
        using var response = client.Send(request, TestContext.Current.CancellationToken);
        Assert.Equal(status, (int)response.StatusCode);
    }

    [Fact]
    public void Requests_may_come_in_pieces_and_several_at_once()
    {
        var request = "POST /api/init?a HTTP/1.1\r\nhost: localhost\r\nCONTENT-TYPE: application/json\r\ncontent-length: 2\r\n\r\n{}";
        using var socket = Connect(Server.Port);
        foreach (var piece in (request + request + request.Replace("\r\n\r\n", "\r\nConnection: close\r\n\r\n")).Chunk(50))
        {
            socket.Send(Encoding.ASCII.GetBytes(piece));
            Thread.Sleep(1);
        }

        var answers = new StringBuilder();
        var buffer = new byte[4096];
        while (socket.Receive(buffer) is var count and > 0)
            answers.Append(Encoding.ASCII.GetString(buffer, 0, count));
        Assert.Equal(4, answers.ToString().Split("HTTP/1.1 200 OK").Length);
    }

    [Theory]
    [InlineData(400, "GET / HTTP/1.0")]
    [InlineData(400, "POST /api/init HTTP/1.1\r\nHost: localhost\r\nHost: localhost")]
    [InlineData(411, "POST /api/init HTTP/1.1\r\nHost: localhost\r\nContent-Type: application/json\r\nTransfer-Encoding: chunked")]
    public void Whoever_asks_in_another_way_is_told(int status, string head)
    {
        using var socket = Connect(Server.Port);
        Assert.StartsWith($"HTTP/1.1 {status} ", Ask(socket, $"{head}\r\n\r\n"));
    }

    [Fact]
    public void A_line_is_kept_for_the_next_request_longer_than_clients_keep_it()
    {
        var clock = new FrameClock(DateTimeOffset.UnixEpoch);
        using var server = new WebServer("", _ => new WebServer.Reply("{}"), _ => Task.CompletedTask, new Places(), clock);
        server.Start(Server.Port + 1);
        using var socket = Connect(server.Port);
        using var client = new SocketsHttpHandler();
        Thread.Sleep(50); // until the server waits
        clock.Advance((int)client.PooledConnectionIdleTimeout.TotalMilliseconds);
        Assert.StartsWith(
            "HTTP/1.1 200 ",
            Ask(socket, "POST /api/a HTTP/1.1\r\nHost: localhost\r\nContent-Type: application/json\r\nContent-Length: 2\r\n\r\n{}")
        );
        Patience.WaitUntil(
            () => socket.Poll(0, SelectMode.SelectRead) && socket.Receive(new byte[100]) == 0,
            () => clock.Advance((int)Limits.IdlePatience.TotalMilliseconds)
        );
    }

    [Fact]
    public void Whoever_asks_without_a_session_and_without_end_has_to_wait()
    {
        using var server = new WebServer(
            "",
            _ => new WebServer.Reply("{}"),
            _ => Task.CompletedTask,
            new Places(),
            new FrameClock(DateTimeOffset.UnixEpoch)
        );
        server.Start(Server.Port + 1);
        using var socket = Connect(server.Port);
        var begin = Stopwatch.GetTimestamp();
        var request = "POST /api/a HTTP/1.1\r\nHost: localhost\r\nContent-Type: application/json\r\nContent-Length: 2\r\n\r\n{}";
        var requests = Enumerable
            .Repeat(request, Limits.VisitorsRequestsPerSecond)
            .Append(request.Replace("\r\n\r\n", "\r\nConnection: close\r\n\r\n"));
        socket.Send(Encoding.ASCII.GetBytes(string.Concat(requests)));
        while (socket.Receive(new byte[4096]) > 0) { }
        Assert.True(Stopwatch.GetElapsedTime(begin) >= Limits.Rest);
    }

    private static Socket Connect(int port)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true, ReceiveTimeout = 60_000 };
        socket.Connect("127.0.0.1", port);
        return socket;
    }

    /// <returns>The beginning of the answer.</returns>
    private static string Ask(Socket socket, string request)
    {
        socket.Send(Encoding.ASCII.GetBytes(request));
        var buffer = new byte[4096];
        return Encoding.ASCII.GetString(buffer, 0, socket.Receive(buffer));
    }
}
