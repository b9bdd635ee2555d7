namespace Vorn.Tiel.Http;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;

[Collection("HTTP")]
public sealed class RequestTests : IDisposable
{
    private readonly Session session = new();

    public void Dispose() => session.Dispose();

    [Fact]
    public void Requests_are_sent_one_after_the_other_and_quote_the_serial_number_of_the_last_answer()
    {
        var serial = 6;
        session.Server.Answer = _ => $$$"""{"code":0,"data":{},"extra_data":{"sn":{{{++serial}}},"server_time_u":2000000000}}""";

        session.Run(Task.WhenAll(new Ask("first").Request(), new Ask("second").Request(), new Ask("third").Request()));

        Assert.Equal(["first", "second", "third"], session.Server.Paths);
        Assert.Equal(["7", "8"], session.Server.Calls.Skip(1).Select(call => call.Headers["X-GAME-PACKET_SN"]));
        Assert.InRange(ApiServerTime.GetServerUnixTimestamp(), 2000000000, 2000000010);
        Assert.Equal(["lock", "unlock", "code 0"], session.Asked.Take(3));
        ApiServerTime.SyncServerUnixTimestamp(ApiServerTime.GetClientUnixTimestamp());
    }

    [Theory]
    [InlineData(FakeServer.Silence, "retry 0", "shut down", "shut down")]
    [InlineData(FakeServer.Cut, "retry 1", "shut down", "shut down")]
    [InlineData("503 Busy", "retry 1", "shut down", "shut down")]
    [InlineData(FakeServer.Garbled, "retry 1", "shut down", "shut down")]
    [InlineData(FakeServer.Foreign, "retry 1", "shut down", "shut down")]
    [InlineData("<html>", "shut down", "shut down silently")]
    [InlineData("[]", "shut down", "shut down silently")]
    [InlineData("""{"data":{}}""", "shut down", "shut down silently")]
    [InlineData("""{"code":"none"}""", "shut down", "shut down silently")]
    public void A_server_that_gives_no_proper_answer_ends_the_game_and_everybody_who_waits_hears_of_it(string answer, params string[] asked)
    {
        session.Server.Answer = _ => answer;
        var request = new Ask("first");
        if (answer == FakeServer.Silence)
            (request.RequestTimeoutSec, HttpSetting.Instance.SkipSilentRetryIfOverResponseTimeMSec) = (1, 900);
        var next = new Ask("second");

        session.Run(Task.WhenAll(request.Request(), next.Request()));

        Assert.True(request.IsError && next.IsError);
        Assert.Equal(asked, session.Asked.Where(what => what is not ("lock" or "unlock")));
    }

    [Fact]
    public void Quick_failures_are_repeated_without_asking_then_the_application_decides()
    {
        var attempts = 0;
        session.Server.Answer = _ => ++attempts == 3 ? "{\"code\":5}" : "500 Broken";
        var patient = new Ask("patient");
        session.Run(patient.Request());
        Assert.Equal((5, false, 3), (patient.Code, patient.IsError, attempts));
        Assert.DoesNotContain(session.Asked, what => what.StartsWith("retry"));

        attempts = 10;
        session.Retries.Enqueue(ERetryResult.Retry);
        session.Retries.Enqueue(ERetryResult.DontShutDown);
        var hopeless = new Ask("hopeless");
        session.Run(hopeless.Request());
        Assert.Equal(["retry 1", "retry 2"], session.Asked.Where(what => what.StartsWith("retry")));
        Assert.True(hopeless.IsError);

        attempts = 2;
        var next = new Ask("next");
        session.Run(next.Request());
        Assert.False(next.IsError);
    }

    [Fact]
    public void A_stop_answers_all_callers_and_what_comes_late_does_not_disturb_the_next_session()
    {
        session.Server.Answer = _ => FakeServer.Silence;
        Ask[] old = [new("sent"), new("waiting")];
        var calls = Task.WhenAll(old.Select(request => request.Request()));
        session.RunUntil(() => !session.Server.Calls.IsEmpty);
        HttpManager.Instance.Stop();
        var refused = new Ask("refused");
        session.Run(Task.WhenAll(calls, refused.Request()));
        Assert.All([.. old, refused], request => Assert.True(request.IsError));

        session.Server.Answer = _ => """{"code":0}""";
        session.Start();
        var fresh = new Ask("fresh");
        session.Run(fresh.Request());
        Assert.False(fresh.IsError);
        Assert.Equal(["lock", "unlock", "lock", "unlock", "code 0"], session.Asked);
    }

    [Fact]
    public void Who_waits_behind_a_request_that_nobody_sees_is_shown_that_the_game_waits()
    {
        session.Server.Answer = _ => FakeServer.Silence;
        _ = new Ask("by itself", ECustomFlag.HideIndicator).Request();
        session.RunUntil(() => !session.Server.Calls.IsEmpty);
        Assert.Equal(["lock silently"], session.Asked);
        _ = new Ask("tapped").Request();
        Assert.Equal(["lock silently", "lock"], session.Asked);
    }

    [Fact]
    public void Names_of_devices_in_any_script_reach_the_server_in_one_line()
    {
        StaticHttpHeaders.SetDevice("1\n", "Gráfica™ 한국\n9000\n");
        StaticHttpHeaders.AddRequestHeader("SHOP", "any\nwhere");
        session.Run(new Ask("any").Request());
        var headers = session.Server.Calls.Single().Headers;
        Assert.Equal(
            ("Gráfica™ 한국9000", "1", "anywhere"),
            (headers["X-GAME-GRAPHIC_DEVICE_NAME"], headers["X-GAME-DEVICE_UUID"], headers["SHOP"])
        );
    }

    [Theory]
    [InlineData("""{"password":"a\"b","x":1}""", """{"password":***,"x":1}""")]
    [InlineData("""{"v":"{\"session_token\":\"a\\\"b\",\"x\":1}"}""", """{"v":"{\"session_token\":***,\"x\":1}"}""")]
    [InlineData("""{"platform_token" : 17}""", """{"platform_token" : ***}""")]
    [InlineData("""{"id_platform":80,"id_platform_account":"7f3a"}""", """{"id_platform":80,"id_platform_account":***}""")]
    [InlineData("""{"account":"jan.k@mail.example.org"}""", """{"account":"***"}""")]
    public void Secrets_do_not_get_into_the_log(string sent, string logged) => Assert.Equal(logged, HttpLog.Mask(sent));

    private sealed class Ask(string path, ECustomFlag flag = default) : HttpRequestForJsonData
    {
        public override ECustomFlag Flag => flag;

        public override string ServerAddress => ApiServerAddress.InitServerAPI;

        public override string ServerApi => path;

        public override IReadOnlyDictionary<string, string> Header => StaticHttpHeaders.SessionHeaders;
    }
}
