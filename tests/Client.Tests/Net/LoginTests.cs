namespace Vorn.Tiel.Http;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using R3;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;
using Vorn.Tiel.Api;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

[Collection("HTTP")]
public sealed class LoginTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("tiel-").FullName;
    private readonly Session session = new();
    private readonly Preferences preferences;
    private readonly AuthProcessObserver observer = new();
    private readonly GameServer server = new();

    public LoginTests()
    {
        preferences = new Preferences(Path.Join(folder, "preferences"));
        session.Server.Answer = call => server.Answer(call.Path, VornJsonMapper.ToObject(call.Body))!.ToJson(1, 1700000000);
        server.Address = session.Server.Address;
    }

    public void Dispose()
    {
        session.Dispose();
        preferences.Dispose();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void A_login_opens_a_session_whose_token_is_renewed_until_the_logout()
    {
        using var auth = Create();
        List<(long, bool)> told = [];
        using var listening = MessageBroker
            .Default.Receive<OnSuccessLoginGameServer>()
            .Subscribe(message => told.Add((message.UserId, auth.IsSessionLogin)));
        Assert.Equal(ELoginGameServerResultType.Success, Login(auth, "jan"));
        Assert.Equal([(7, false)], told);
        Assert.True(auth.IsSessionLogin);
        Assert.Equal("token 1", HttpSessionValidator.SessionToken);

        session.Step(89);
        session.Step(2);
        session.RunUntil(() => HttpSessionValidator.SessionToken == "token 2");
        var validation = session.Server.Calls.Last();
        Assert.Equal(
            ("session/validate", "token 1", "1"),
            (validation.Path, Header(validation, "SESSION_TOKEN"), Header(validation, "PACKET_SN"))
        );

        session.Step(91);
        session.RunUntil(() => session.Server.Paths.Count(path => path == "session/validate") == 2);
        auth.Logout();
        session.Run(new SessionValidateRequest().Request()); // the answer before it comes after the logout

        Assert.Equal("", HttpSessionValidator.SessionToken);
        Assert.False(auth.IsInitComplete);
    }

    [Theory]
    [InlineData("blocked", ELoginGameServerResultType.ErrorBlockedAccount)]
    [InlineData("nobody", ELoginGameServerResultType.Error)]
    public void A_refused_login_opens_nothing(string account, ELoginGameServerResultType result)
    {
        using var auth = Create();
        Assert.Equal(result, Login(auth, account));
        Assert.False(auth.IsSessionLogin);
        Login(auth, account);
        var attempts = session.Server.Calls.Where(call => call.Path == "login").Select(call => VornJsonMapper.ToObject(call.Body)!);
        Assert.Equal([1, 0], attempts.Select(body => body.GetInt("installed")));
    }

    [Fact]
    public void Kept_records_come_back_for_their_player_only_and_the_server_hears_which_did_not()
    {
        using (var auth = Create())
        using (var map = new ServerResponseMap(new RecordCache(folder, "0123456789abcdef")))
        {
            Login(auth, "jan");
            map.UpdateFromJson(
                VornJsonMapper.ToObject(
                    """
                    {
                        "list_emote":{"@load":[{"id_emote":3}]},
                        "list_content":{"@load":[{"content_key":"tutorial_main","step":4}]},
                        "list_mail":{"@load":[{"id_mail":5,"received":1,"custom_title":"한국","meta":{"nick":"Eva"}}]},
                        "list_response_hash":{"@load":[
                            {"key_path":"list_emote","hash":"a"},{"key_path":"list_content","hash":"b"},{"key_path":"coin","hash":"c"}]}
                    }
                    """
                )
            );
        }

        File.WriteAllText(Path.Join(folder, "Caches", "7_list_emote"), "damaged");
        using (var auth = Create())
        using (var map = new ServerResponseMap(new RecordCache(folder, "0123456789abcdef")))
        {
            Login(auth, "jan");
            var mail = map.Get<RMMailBox>().Single();
            Assert.Equal(("한국", true, "Eva"), (mail.CustomTitle, mail.Received.Value, mail.GetMetaData<MetaSimpleUser>()!.NickName));
            Assert.Equal(4, map.Get<RMContent>().GetValue("tutorial_main").Step.Value);
            Assert.Equal(
                [("list_emote", null), ("list_content", "b")],
                map.Get<RMResponseHash>().Select(entry => (entry.key_path, entry.hash))
            );

            map.UpdateFromJson(VornJsonMapper.ToObject("""{"list_game_ticket":{"@load":[{"game_mode_group":"inf","ticket":3}]}}"""));
            auth.Logout();
            Login(auth, "eva");
            Assert.Empty(map.Get<RMMailBox>());
            Assert.Empty(map.Get<RMGameTicketList>()); // it isn't kept, but belonged to the player before all the same
            map.UpdateFromJson(VornJsonMapper.ToObject("""{"list_mail":{"@load":[]}}"""));
            Assert.True(File.Exists(Path.Join(folder, "Caches", "8_mail_box")));
        }
    }

    private AuthProcessor Create()
    {
        HttpManager.Instance.Stop();
        return new AuthProcessor(session, session, session, session, observer, observer, preferences);
    }

    private ELoginGameServerResultType Login(AuthProcessor auth, string account) =>
        session.Run(auth.StartLogin(0, new PlatformLoginResult(EPlatformLoginResultType.Success, account, "proof", ""))).Result;

    private static string Header(Call call, string name) => call.Headers["X-GAME-" + name];

    private sealed class GameServer : GameApi
    {
        private int tokens;

        public string Address { get; set; } = "";

        protected override ApiAnswer Init() => new() { ExtraData = { ["url_base"] = new JsonData { ["api"] = Address } } };

        protected override ApiAnswer Login(
            int idPlatform,
            string? idPlatformAccount,
            string? platformToken,
            int installed,
            string? adid,
            int loadingTime
        ) =>
            idPlatformAccount switch
            {
                "jan" or "eva" => new()
                {
                    ExtraData = { ["id_user"] = idPlatformAccount == "jan" ? 7 : 8, ["session_token"] = $"token {++tokens}" },
                },
                "blocked" => new(-10104),
                _ => new(-1),
            };

        protected override ApiAnswer SessionValidate() => new() { Data = { ["session_token"] = $"token {++tokens}" } };
    }
}
