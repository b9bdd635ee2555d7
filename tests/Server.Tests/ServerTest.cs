namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Net.Http;
using System.Runtime.CompilerServices;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.CommonPacket.Utils;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.System.Client;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

/// <summary>A server with clients of its own on one stage. The clients' requests go through one queue, so these tests run one by one.</summary>
[Collection("Server")]
public abstract partial class ServerTest : IDisposable, IErrorCodeHandler, IShutDownHandler
{
    private const int FrameMilliseconds = 100;

    private static int nextPort = Random.Shared.Next(10_000, 30_000); // below those that the system gives away
    private readonly List<IDisposable> clients = [];
    private readonly HttpSessionValidator validator = new();
    private readonly Stillness others = new();
    private bool hasEnded;

    protected ServerTest()
    {
        ApiServerTime.Clock = Clock;
        Pings = new PingChecker(new Dictionary<string, string> { ["here"] = "here" }, Clock);
        Pings.Start(["here"], _ => Task.FromResult(1));
        Server = StartServer();
        ApiServerSetting.Instance.ApiServerList = [new() { server = EApiServer.Sandbox1, initServerAddress = Server.Address }];
        HttpSetting.Instance.SkipSilentRetryIfOverResponseTimeMSec = 60_000; // a busy machine isn't a slow server
        HttpManager.Instance.Start(null, null, this, this);
        Run(ApiServerAddress.Init());
        RunUntil(() => Pings.Initialized);
    }

    /// <summary>It begins at noon in the middle of a week: no day, week or season ends unless a test lets it.</summary>
    protected FrameClock Clock { get; } = new(new DateTimeOffset(2026, 3, 4, 12, 0, 0, TimeSpan.Zero));

    protected Stage Stage { get; } = new();

    protected string Folder { get; } = Directory.CreateTempSubdirectory("tiel-server-").FullName;

    protected GameServer Server { get; set; }

    protected PingChecker Pings { get; }

    /// <summary>Codes that the players would have been told.</summary>
    protected List<int> Errors { get; } = [];

    /// <summary>Where clients say that they are, in hours from Greenwich.</summary>
    protected double Zone { get; set; }

    public virtual void Dispose()
    {
        foreach (var client in clients)
            client.Dispose();
        validator.Stop();
        HttpManager.Instance.Stop();
        ResponseMapAccessor.ResponseMap = null;
        Pings.Stop();
        Server.Dispose();
        Stage.Dispose();
        others.Dispose();
        ReadAgain();
        Directory.Delete(Folder, true);
        ApiServerTime.Clock = TimeProvider.System;
        GC.SuppressFinalize(this);
    }

    /// <summary>Whatever a server knows is on the disk, and whole to the next one; otherwise that would take older copies in its place.</summary>
    private void ReadAgain()
    {
        var before = Directory.GetFiles(Folder, "*.damaged", SearchOption.AllDirectories);
        var data = new DataFolder(Folder);
        var known = Server.Do(() => Server.Players.All.ToDictionary(static player => player.Id, Write)); // some lines end late
        Assert.Equal(known, new PlayerStore(data, false, Random.Shared).All.ToDictionary(static player => player.Id, Write));
        _ = new ClanStore(data).All.Count();
        Assert.Equal(before, Directory.GetFiles(Folder, "*.damaged", SearchOption.AllDirectories));
    }

    /// <summary>All that a player is and has, without what answers lost calls.</summary>
    private static string Write(Player player)
    {
        var all = player.ToJson();
        return $"{all["records"]!.ToJson()} {all["notes"]!.ToJson()}";
    }

    /// <summary>Whether computer players live there.</summary>
    protected virtual bool HasResidents => false;

    protected virtual bool AllowsCheats => false;

    /// <param name="port">None for a server whom nobody looks for at the place of another.</param>
    protected GameServer StartServer(int? port = null) =>
        new(
            new ServerOptions(Folder)
            {
                Port = port ?? Interlocked.Increment(ref nextPort),
                Time = Clock,
                HasResidents = HasResidents,
                AllowsCheats = AllowsCheats,
            }
        );

    /// <summary>A guest who is in the lobby and free for a battle.</summary>
    private protected Visitor Enter(string name)
    {
        var visitor = new Visitor(this, name);
        validator.Start(visitor.Token); // the first one's: there is one for all requests
        clients.Add(visitor);
        return visitor;
    }

    /// <summary>Two players find each other, as both are in the lobby before either searches.</summary>
    private protected (HostInfo, HostInfo) Match(Visitor one, Visitor other, GameMode mode = GameMode.pvp_random)
    {
        foreach (var player in new[] { one, other })
            Run(player.Game.WaitForLobbyClientLogin(CancellationToken.None));
        var (first, second) = (one.Match(mode), other.Match(mode));
        return (Run(first), Run(second));
    }

    private protected void Befriend(int one, int other) =>
        Server.Do(() =>
        {
            foreach (var (owner, friend) in new[] { (one, other), (other, one) })
                Server.GetPlayer(owner).Friends.Put(new FriendRecord { UserId = friend, InviteState = EFriendInviteState.Friend });
        });

    /// <summary>Asks as a client does, but beside its queue.</summary>
    protected JsonData Ask(string path, string body, string token = "", int serialNumber = 0)
    {
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        using var request = new HttpRequestMessage(HttpMethod.Post, $"{Server.Address}api/{path}")
        {
            Content = new StringContent(body, Encoding.UTF8, "application/json"),
            Headers =
            {
                { "X-GAME-SESSION_TOKEN", token },
                { "X-GAME-PACKET_SN", $"{serialNumber}" },
                { "X-GAME-TZ_OFFSET_SEC", $"{(int)(Zone * 3600)}" },
            },
        };
        var before = Look();
        using var response = client.Send(request);
        response.EnsureSuccessStatusCode();
        using var reader = new StreamReader(response.Content.ReadAsStream());
        var answer = VornJsonMapper.ToObject(reader.ReadToEnd())!;
        if (answer.GetInt("code") != 0 && !HasResidents)
            Assert.Equal(before, Look()); // what is refused changes nothing
        return answer;

        string Look() => Server.Do(() => Server.FindSession(token) is { } player ? Write(player) : "");
    }

    protected T Run<T>(Task<T> task, [CallerArgumentExpression(nameof(task))] string awaited = "")
    {
        RunUntil(() => task.IsCompleted, null, awaited);
        return task.GetAwaiter().GetResult();
    }

    protected void Run(Task task, [CallerArgumentExpression(nameof(task))] string awaited = "")
    {
        RunUntil(() => task.IsCompleted, null, awaited);
        task.GetAwaiter().GetResult();
    }

    /// <summary>Time goes on only when client and server have nothing more to do.</summary>
    protected void RunUntil(Func<bool> isDone, Action? each = null, [CallerArgumentExpression(nameof(isDone))] string awaited = "") =>
        Patience.WaitUntil(
            isDone,
            () =>
            {
                Assert.False(hasEnded, "A request failed for good, and no other is sent after it.");
                others.Await();
                Clock.Advance(FrameMilliseconds);
                Stage.Step(FrameMilliseconds / 1000.0);
                each?.Invoke();
            },
            awaited: awaited
        );

    Task<bool> IErrorCodeHandler.HandleError(int code, bool handleUndefined)
    {
        if (code < 0)
            Errors.Add(code);
        return Task.FromResult(code < 0);
    }

    bool IErrorCodeHandler.IsFatal(int code) => false;

    Task IShutDownHandler.DoShutDownWithNoMessage() => End();

    Task IShutDownHandler.DoShutDownWithSid(string sid) => End();

    Task IShutDownHandler.DoShutDownWithDefaultMessage() => End();

    Task IShutDownHandler.DoShutDown(TextSetter.Setter? setter) => End();

    private Task End()
    {
        hasEnded = true;
        return Task.CompletedTask;
    }

    /// <summary>A player with a lobby connection and a battle session of their own.</summary>
    private protected sealed class Visitor : IUserStateModel, IDisposable
    {
        private readonly ReactiveProperty<UserReportedState> userState = new(UserReportedState.OutGame);
        private readonly ServerTest test;

        public Visitor(ServerTest test, string name)
        {
            this.test = test;
            var login = test.Ask("login", $$"""{"id_platform":80,"id_platform_account":"guest of this test {{name}}"}""")["extra_data"]!;
            (Id, Token) = (login["id_user"]!.GetInt(), login["session_token"]!.GetString());
            Lobby = new HRLobbyClient(test, this, null, test.Pings);
            Lobby.Start(Token);
            Game = new HRGame(test, test.Clock, Lobby);
        }

        public int Id { get; }

        public string Token { get; }

        public HRLobbyClient Lobby { get; }

        public HRGame Game { get; }

        public ReadOnlyReactiveProperty<UserReportedState> UserState => userState;

        public async Task<HostInfo> Match(GameMode mode = GameMode.pvp_random)
        {
            await Game.WaitForLobbyClientLogin(CancellationToken.None);
            return await Game.RequestMatching(mode, CancellationToken.None);
        }

        /// <summary>
        /// Lets a bot play for the player until the end of the battle, which may also come while the line is cut. Whoever stops before soon
        /// loses.
        /// </summary>
        public async Task Play(HostInfo host, Action? each = null, int endurance = int.MaxValue)
        {
            var game = Game;
            Assert.True((await game.StartGameAndWaitForDataInit(host, Id, false)).Success);
            game.SetReady();
            game.ReportClientReady(Id);
            var bot = game.CreateBot(Id);
            while (!game.CanFinishGame)
            {
                if (!game.IsConnected)
                {
                    if (!await Return())
                        return;
                    bot = game.CreateBot(Id);
                }

                game.Update(game.ExtGameData!.GetCurrentTick());
                if (game.GameData!.Tick < endurance)
                    bot.Update();
                each?.Invoke();
                await Stage.Current.NextFrame();
            }

            game.Update(game.ExtGameData!.GetCurrentTick());
        }

        /// <returns>Not when the battle is long over.</returns>
        private async Task<bool> Return()
        {
            for (; !Game.IsConnected || !Game.DataInit; await Stage.Current.NextFrame())
            {
                if (test.Errors.Contains(ApiCode.NoSuchBattle))
                    return false;
                if (Game.IsConnected)
                    continue;

                Game.StopGame(false);
                await Game.Reconnect();
            }

            Game.SetReady();
            Game.ReportClientReady(Id);
            return true;
        }

        public bool MailRequested { get; set; }

        public void ReportUserState(UserReportedState state) => userState.Value = state;

        public void Dispose()
        {
            Game.Dispose();
            Lobby.Dispose();
        }
    }
}
