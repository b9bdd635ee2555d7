#:project ../src/Server/Server.csproj
// Lets many clients log in, fetch the tables and idle, and says how busy they keep the server: dotnet run -c Release tools/crowd.cs [CLIENTS] [SECONDS]
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Vorn.CommonData.Json;
using Vorn.Tiel.CommonPacket;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.Utils;
using Vorn.Tiel.Server;
using Vorn.Tiel.Sockets;

if (args is ["serve", var home])
{
    using var server = new GameServer(new ServerOptions(home) { Port = 21_000 });
    Console.WriteLine(server.Address);
    Console.ReadLine();
    return;
}

var count = args.Length > 0 ? int.Parse(args[0]) : 1000;
var seconds = args.Length > 1 ? int.Parse(args[1]) : 120;
var folder = Directory.CreateTempSubdirectory("crowd-").FullName;

// A process of its own, so that the clients' work isn't counted.
var program = new ProcessStartInfo(Environment.ProcessPath!, ["serve", folder])
{
    RedirectStandardInput = true,
    RedirectStandardOutput = true,
};
using var process = Process.Start(program)!;
var address = process.StandardOutput.ReadLine()!;
using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false, AutomaticDecompression = DecompressionMethods.GZip });

var (start, before) = (Stopwatch.GetTimestamp(), process.TotalProcessorTime);
var clients = new (string Token, FrameLink Lobby)[count];
await Parallel.ForAsync(0, count, new ParallelOptions { MaxDegreeOfParallelism = 50 }, async (i, _) => clients[i] = await Enter(i));
Tell($"{count} clients came");

(start, before) = (Stopwatch.GetTimestamp(), process.TotalProcessorTime);
await Task.WhenAll(clients.Select(client => Idle(client.Token, client.Lobby)));
Tell("they idled");
process.StandardInput.WriteLine();
process.WaitForExit();
Directory.Delete(folder, true);

void Tell(string what)
{
    process.Refresh();
    var passed = Stopwatch.GetElapsedTime(start);
    Console.WriteLine(
        $"{what}: {passed.TotalSeconds:F1} s, {(process.TotalProcessorTime - before) / passed:P1} of a core, {process.WorkingSet64 >> 20} MB"
    );
}

async Task<(string, FrameLink)> Enter(int i)
{
    var login = await Ask("login", $$"""{"id_platform":80,"id_platform_account":"a guest from the crowd {{i}}"}""", "");
    var token = login["extra_data"]!["session_token"]!.GetString();
    var names = (await Ask("consts/getHashList", "{}", token))["data"]!["list_hash"]!.Items.Select(row => row!["name"]!.ToJson());
    await Ask("consts/getTable", $$"""{"table":[{{string.Join(',', names.Select(name => $$"""{"name":{{name}}}"""))}}]}""", token);
    await Ask("user/getInfo", "{}", token);
    var lobbyAddress = (await Ask("lobby/info/addr", "{}", token))["extra_data"]!["nklist_lobby_addr"]![0]!.GetString();

    var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
    await socket.ConnectAsync(IPEndPoint.Parse(lobbyAddress));
    var lobby = new FrameLink(socket);
    _ = lobby.Run(_ => { });
    var body = new List<byte>();
    PacketUtils.Write(body, token);
    lobby.Send(SendPacket.Create(LoginMsgType.VersionInfo, [ProtocolVersion.Number]));
    lobby.Send(SendPacket.Create(LoginMsgType.LoginInfo, [.. body]));
    return (token, lobby);
}

async Task Idle(string token, FrameLink lobby)
{
    // As clients do: a heartbeat every 15 seconds, a validation every 90.
    await Task.Delay(Random.Shared.Next(15_000));
    for (var passed = 0; passed < seconds; passed += 15)
    {
        lobby.Send(SendPacket.Create(CommonMsgType.Heartbeat));
        if (passed % 90 == 0)
            await Ask("session/validate", "{}", token);
        await Task.Delay(15_000);
    }
}

async Task<JsonData> Ask(string path, string body, string token)
{
    using var request = new HttpRequestMessage(HttpMethod.Post, $"{address}api/{path}")
    {
        Content = new StringContent(body, Encoding.UTF8, "application/json"),
        Headers = { { "X-GAME-SESSION_TOKEN", token } },
    };
    using var response = await http.SendAsync(request);
    response.EnsureSuccessStatusCode();
    var text = await response.Content.ReadAsStringAsync();
    return path == "consts/getTable" ? new JsonData() : VornJsonMapper.ToObject(text)!;
}
