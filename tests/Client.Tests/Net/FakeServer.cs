namespace Vorn.Tiel.Http;

using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading;
using System.Threading.Tasks;

/// <summary>What a server got.</summary>
internal sealed record Call(string Path, Dictionary<string, string> Headers, string Body);

/// <summary>A server that answers as a test tells it to, also badly.</summary>
internal sealed class FakeServer : IDisposable
{
    /// <summary>In place of an answer: the line goes dead, or is cut, or what comes can't be unpacked or is in no known script.</summary>
    public const string Silence = "silence",
        Cut = "cut",
        Garbled = "garbled",
        Foreign = "foreign";

    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly CancellationTokenSource closing = new();

    public FakeServer()
    {
        listener.Start();
        Address = $"http://{listener.LocalEndpoint}/";
        _ = Serve();
    }

    public string Address { get; }

    /// <summary>Gives the text to answer with; "503 …" is an HTTP error. Runs on any thread.</summary>
    public Func<Call, string> Answer { get; set; } = _ => """{"code":0,"data":{},"extra_data":{}}""";

    public ConcurrentQueue<Call> Calls { get; } = new();

    public IEnumerable<string> Paths => Calls.Select(call => call.Path);

    public void Dispose()
    {
        closing.Cancel();
        listener.Dispose();
    }

    private async Task Serve()
    {
        while (true)
        {
            var client = await listener.AcceptTcpClientAsync();
            _ = Task.Run(() => Handle(client));
        }
    }

    private async Task Handle(TcpClient client)
    {
        using var _ = client;
        using var reader = new StreamReader(client.GetStream(), Encoding.UTF8);
        var path = (await reader.ReadLineAsync())!.Split(' ')[1];
        var headers = new Dictionary<string, string>();
        while (await reader.ReadLineAsync() is { Length: > 0 } line)
            headers.Add(line[..line.IndexOf(':')], line[(line.IndexOf(':') + 2)..]);

        var body = new char[int.Parse(headers["Content-Length"])];
        await reader.ReadBlockAsync(body);
        var call = new Call(path["/api/".Length..], headers, new string(body));
        Calls.Enqueue(call);

        var answer = Answer(call);
        if (answer == Silence)
            await Task.Delay(-1, closing.Token); // held by the token, or the line would be closed as garbage

        var status = answer.StartsWith('5') ? answer : "200 OK";
        var length = Encoding.UTF8.GetByteCount(answer) + (answer == Cut ? 100 : 0);
        var kind = answer switch
        {
            Garbled => "Content-Encoding: gzip\r\n",
            Foreign => "Content-Type: text/plain; charset=none\r\n",
            _ => "",
        };
        var text = $"HTTP/1.1 {status}\r\nContent-Length: {length}\r\n{kind}Connection: close\r\n\r\n{answer}";
        await client.GetStream().WriteAsync(Encoding.UTF8.GetBytes(text));
    }
}
