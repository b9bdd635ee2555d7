namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Net;
using System.Net.Http;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;

public sealed class CheatTests : ServerTest
{
    protected override bool AllowsCheats => true;

    [Fact]
    public void Developers_change_themselves_and_the_time()
    {
        var player = new Member(this, "one");
        player.Do("cheat/crown/set", """{"crown":1234}""");
        player.Do("cheat/card/addCard", """{"id_card":14015,"cnt":3}""");
        player.Do("cheat/levelPass/set", """{"level":9}""");
        player.Change(one => Assert.Equal((1234, 3, 9), (one.Crown, one.Cards[14015].Count, one.User.LevelPass)));

        var season = player.Records.Get<RMSeasonSchedule>().Season;
        player.Do("cheat/skipTimeForward", """{"skip_time":2419200}""");
        player.Do("season/info");
        Assert.Equal(season + 1, player.Records.Get<RMSeasonSchedule>().Season);

        var racers = player.Do("shortTermRace/extraInfo")["extra_data"]!.GetInt("short_term_race_group_user_cnt");
        player.Do("cheat/shortTermRace/curAddDummyUser", """{"cnt":7}""");
        player.Do("shortTermRace/fullInfo");
        Assert.Equal(racers + 7, player.Records.Get<RMShortTermRace>().Container.Count);

        Assert.DoesNotContain("security_number", player.Do("battle/security/check")["extra_data"]!.Members.Keys);
        player.Do("cheat/accusation/set", """{"cnt":3}""");
        Assert.Contains("security_number", player.Do("battle/security/check")["extra_data"]!.Members.Keys);
    }

    [Fact]
    public void Every_cheat_is_done_or_refused_and_leaves_records_that_clients_can_read()
    {
        var player = new Member(this, "one");
        List<string> unknown = [];
        foreach (
            var type in typeof(IDeveloperRequest)
                .Assembly.GetTypes()
                .Where(static t => t.IsClass && t.IsAssignableTo(typeof(IDeveloperRequest)))
        )
        {
            var maker = type.GetConstructors()[0];
            object?[] values = [.. maker.GetParameters().Select(static p => Make(p.ParameterType))];
            var request = (HttpRequestForJsonData)maker.Invoke(values);
            if (request is RequestCheatDestroyResponse)
                continue;

            try
            {
                player.Do(request.ServerApi, request.GetRequestBody());
            }
            catch (HttpRequestException e) when (e.StatusCode == HttpStatusCode.NotFound)
            {
                unknown.Add(type.Name);
            }
        }

        Assert.Empty(unknown);

        static object? Make(Type type) =>
            type == typeof(string) ? "inf_wave"
            : type.IsGenericType ? Array.CreateInstance(type.GetGenericArguments()[0], 0)
            : Activator.CreateInstance(type);
    }
}

public sealed class NoCheatTests : ServerTest
{
    [Fact]
    public void Players_have_no_cheats()
    {
        var player = new Member(this, "one");
        Assert.Equal(ApiCode.NotPossible, player.Do("cheat/crown/set", """{"crown":1234}""").GetInt("code"));
        player.Change(static one => Assert.Equal(0, one.Crown));
    }
}
