namespace Vorn.Tiel.Server;

using System.Linq;
using System.Net.Http;
using System.Net.Sockets;
using System.Text;
using System.Threading;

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
        using var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        socket.Connect("127.0.0.1", Server.Port);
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
}
