namespace Vorn.Tiel.Server;

using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Threading;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

public sealed class PlayerTests : ServerTest
{
    private const string Guest = """{"id_platform":80,"id_platform_account":"guest of this test"}""";

    [Fact]
    public void Nobody_gets_records_without_proving_who_they_are()
    {
        var token = LogIn(Guest);
        Assert.Equal("Tiel1", Ask("user/getInfo", "{}", token)["data"]!["user"]!["nick"]!.GetString());
        foreach (var other in new[] { "", "1", "1.", token[..^1], "99." + token, token.Replace("1.", "2.") })
            Assert.Equal(ApiCode.NoSession, Ask("user/getInfo", "{}", other).GetInt("code"));

        LogIn(Guest); // elsewhere
        Assert.Equal(ApiCode.NoSession, Ask("user/getInfo", "{}", token).GetInt("code"));
    }

    [Fact]
    public void What_a_guest_tells_one_server_is_worth_nothing_to_any_other()
    {
        const string Secret = "guest of this test";
        using var preferences = new Preferences(Path.Join(Folder, "preferences"));
        Assert.Equal(1, Visit("http://127.0.0.1:1/")); // one that passes on what it hears
        LogIn(Guest); // when all servers were told the plain secret
        Assert.Equal(2, Visit(Server.Address.ToUpperInvariant()));
        Assert.Equal(3, Visit("https://example.org/tiel"));
        Assert.Equal(2, Visit(Server.Address));
        var neighbours = new[] { "127.0.0.2", "[::1]", "localhost", "localhost." }; // others at the same port of this machine
        Assert.Equal([4, 5, 6, 7], neighbours.Select(host => Visit(Server.Address.Replace("127.0.0.1", host))));

        // Another guest was never told here by their plain secret, and then the server gets another port.
        Assert.Equal(8, Visit(Server.Address, "another guest"));
        Server.Dispose();
        Server = StartServer();
        Assert.Equal([8, 2], new[] { "another guest", Secret }.Select(secret => Visit(Server.Address, secret)));

        int Visit(string address, string secret = Secret)
        {
            var (derived, proofs) = new GuestPass(preferences).Show(secret, address);
            var login = new JsonData
            {
                ["id_platform"] = 80,
                ["id_platform_account"] = derived,
                ["platform_token"] = proofs,
            };
            return Player.GetId(LogIn(login.ToJson()));
        }
    }

    [Fact]
    public void Accounts_of_the_games_own_need_their_password()
    {
        const string account = """{"account":"Jan","password":"secret"}""";
        var id = Ask("platform/signup", account)["data"]!["id_account"]!.GetString();
        Assert.Equal(ApiCode.AccountTaken, Ask("platform/signup", account.Replace("Jan", " jan")).GetInt("code"));
        Assert.Equal(ApiCode.WrongAccount, Ask("platform/login", account.Replace("secret", "Secret")).GetInt("code"));
        Assert.Equal(id, Ask("platform/login", account)["data"]!["id_account"]!.GetString());
        Assert.Equal("1", LogIn($$"""{"id_platform":0,"id_platform_account":"{{id}}"}""").Split('.')[0]);
        Assert.Equal(
            ApiCode.WrongAccount,
            Ask("login", """{"id_platform":0,"id_platform_account":"made up by somebody"}""").GetInt("code")
        );
        Assert.DoesNotContain(
            Directory.GetFiles(Folder, "*", SearchOption.AllDirectories).Select(File.ReadAllText),
            text => text.Contains("secret")
        );
    }

    [Fact]
    public void Of_several_who_want_the_same_name_at_once_one_gets_it()
    {
        var answers = Enumerable
            .Range(0, 8)
            .AsParallel()
            .WithDegreeOfParallelism(8)
            .Select(i => Ask("platform/signup", $$"""{"account":"Jan","password":"secret {{i}}"}""").GetInt("code"));
        Assert.Single(answers.ToArray(), 0);
    }

    [Fact]
    public void Whoever_only_knows_a_players_number_takes_nothing_from_them()
    {
        var player = new Member(this, "one");
        for (var i = 0; i < Limits.RequestsPerTenSeconds + 10; i++)
            Ask("session/validate", "{}", $"{player.Id}.made-up");
        Assert.Equal(0, player.Do("quest/info").GetInt("code"));
    }

    [Fact]
    public void Whoever_tries_one_password_after_the_other_has_to_wait()
    {
        const string account = """{"account":"Jan","password":"secret"}""";
        Ask("platform/signup", account);
        for (var i = 0; i < Limits.PasswordsPerMinute; i++)
            Assert.Equal(ApiCode.WrongAccount, Ask("platform/login", account.Replace("secret", $"guess {i}")).GetInt("code"));

        // The owner may be among them, and gets in a little later.
        var begin = Stopwatch.GetTimestamp();
        Assert.Equal(0, Ask("platform/login", account).GetInt("code"));
        Assert.True(Stopwatch.GetElapsedTime(begin) >= Limits.PasswordPatience);
    }

    [Fact]
    public void What_proves_a_session_is_written_nowhere_and_ends_with_it()
    {
        var player = Enter("one");
        Run(player.Game.WaitForLobbyClientLogin(CancellationToken.None));
        using var chat = Run(Chat.Join(Server, player.Token));
        Run(chat.Expect("login_success"));
        Ask("session/validate", "{}", player.Token);
        Server.Do(() => Server.GetPlayer(player.Id).User.Gold += 5);
        Assert.DoesNotContain(
            Directory.GetFiles(Folder, "*", SearchOption.AllDirectories).Select(File.ReadAllText),
            text => text.Contains(player.Token.Split('.')[1])
        );

        Ask("login", """{"id_platform":80,"id_platform_account":"guest of this test one"}"""); // elsewhere
        Patience.WaitUntil(() => Server.Lobby.GetUserState(player.Id) == UserReportedState.Offline && !Server.Chat.GetPlayers().Any());
    }

    [Fact]
    public void Others_see_of_a_player_only_what_their_profile_shows()
    {
        LogIn(Guest);
        var stranger = new Member(this, "stranger");
        var user = stranger.Do("user/getProfile", """{"id_user":1}""")["data"]!["profile"]!["user"]!;
        Assert.Equal("Tiel1", user["nick"]!.GetString());
        Assert.DoesNotContain(user.Members.Keys, key => key is "gold" or "onyx" or "tz_offset_sec" or "host_id_user");
    }

    [Fact]
    public void Whoever_has_all_that_can_be_counted_gets_no_more()
    {
        LogIn(Guest);
        var player = Server.GetPlayer(1);
        player.User.Gold = int.MaxValue - 1;
        new Belongings(player, Server.Content.Map, Server.GetTime()).Give(Item.Gold, 5);
        Assert.Equal(int.MaxValue, player.User.Gold);
    }

    [Fact]
    public void A_player_and_their_session_outlive_the_server_and_nothing_is_done_twice()
    {
        var token = LogIn(Guest);
        var free = Rename("Eva", 5);
        Assert.Equal(0, free.GetInt("code"));

        // The answer got lost, and then the server died in the middle of writing.
        File.WriteAllText(Path.Join(Folder, "players", "1.json.tmp"), """{"records":{"user""");
        Server.Dispose();
        Server = StartServer();
        Clock.Advance(60_000);
        var again = Rename("Eva", 5);
        Assert.Equal(Server.GetTime(), again["extra_data"]!.GetInt("server_time_u")); // clients set their clock by it
        again["extra_data"]!["server_time_u"] = free["extra_data"]!["server_time_u"];
        Assert.Equal(free.ToJson(), again.ToJson());
        Assert.Equal(ApiCode.NotEnough, Rename("Eva", 6).GetInt("code"));

        JsonData Rename(string nick, int serialNumber) => Ask("user/updateNick", $$"""{"nick":"{{nick}}"}""", token, serialNumber);
    }

    [Fact]
    public void What_could_not_be_written_has_not_happened()
    {
        var token = LogIn(Guest);
        var obstacle = Directory.CreateDirectory(Path.Join(Folder, "players", "1.json.tmp"));
        Assert.Equal(ApiCode.NotSaved, Ask("user/updateNick", """{"nick":"Eva"}""", token).GetInt("code"));
        Assert.Equal("Tiel1", Ask("user/getInfo", "{}", token)["data"]!["user"]!["nick"]!.GetString());

        obstacle.Delete();
        Assert.Equal("Eva", Ask("user/updateNick", """{"nick":"Eva"}""", token)["data"]!["user"]!["nick"]!.GetString());
    }

    [Theory]
    [InlineData(7020, 0)]
    [InlineData(7040, ApiCode.NotEnough)]
    public void The_first_lessons_may_ask_for_a_name_twice(int step, int code)
    {
        var token = LogIn(Guest);
        Server.Players.Find(1)!.FindLesson(EContentKey.tutorial_main)!.Step = step;
        Assert.Equal(0, Ask("user/updateNick", """{"nick":"Eva"}""", token).GetInt("code"));
        Assert.Equal(code, Ask("user/updateNick", """{"nick":"Ada"}""", token).GetInt("code"));
    }

    [Theory]
    [InlineData(0, 1, "tutorial_card_lv_up")]
    [InlineData(2, 14, "tutorial_card_lv_up tutorial_mastery tutorial_league")]
    public void Players_of_the_time_before_lessons_get_those_about_what_they_have_not_met(int points, int band, string left)
    {
        LogIn(Guest);
        var player = Server.Players.Find(1)!;
        player.Notes.HasLessons = false;
        player.ThisSeason.BandId = band;
        player.Decks[2].Masteries[3] = points;
        foreach (var lesson in new[] { "card_lv_up", "mastery", "dorozpass", "league" })
            player.Lessons.Put(new() { ContentKey = $"tutorial_{lesson}", Step = 2010 });

        LogIn(Guest);
        var lessons = player.Lessons.Select(lesson => lesson.ContentKey);
        Assert.Equal(left, string.Join(' ', lessons.Where(key => key != "tutorial_main")));
    }

    private string LogIn(string body) => Ask("login", body)["extra_data"]!["session_token"]!.GetString();
}
