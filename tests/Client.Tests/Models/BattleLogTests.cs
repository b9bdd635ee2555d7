namespace Vorn.Tiel.Model;

using System.IO;
using System.Linq;
using R3;
using Vorn.ApiServerResponseMap;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

public sealed class BattleLogTests : ModelTest
{
    private const int Me = 7;
    private readonly UserInfo user;
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("tiel-");

    public BattleLogTests()
    {
        user = new UserInfo(Records, Tables);
        Tell($$"""{"user":{"id_user":{{Me}},"nick":"Eva"} }""");
    }

    public override void Dispose()
    {
        base.Dispose();
        folder.Delete(true);
    }

    [Fact]
    public void The_last_fifty_battles_stay_and_the_server_is_asked_for_later_ones_only()
    {
        using var preferences = new Preferences(Path.Join(folder.FullName, "preferences.json"));
        using var log = new BattleLogModel(user, Tables, Records, preferences);
        Answer("battle/log", $$"""{"battle":{ {{string.Join(',', Enumerable.Range(850, 51).Select(id => Battle(id)))}} } }""");
        var battles = Run(log.GetBattleLogPresenterModels())!;
        Assert.Equal(Enumerable.Range(851, 50).Reverse(), battles.Select(battle => battle.BattleId));
        Assert.Equal((50, 50), (log.Count(), Records.Get<RMBattleLog>().Container.Count));

        Run(log.GetBattleLogPresenterModels());
        using var lost = new ServerResponseMap(new RecordCache("nowhere", "0123456789abcdef")); // a damaged file counts as none
        using var begunAnew = new BattleLogModel(user, Tables, lost, preferences);
        Run(begunAnew.GetBattleLogPresenterModels());
        Assert.Equal(["0", "900", "0"], Asked.Select(request => string.Concat(request.Where(char.IsAsciiDigit))));
    }

    [Fact]
    public void The_player_sees_their_own_side_of_a_battle()
    {
        Tell($$"""{"battle":{ {{Battle(3, "inf_random")}} } }""");
        var battle = new BattleLogPresenterModel(Tables, Me, 3, Records.Get<RMBattleLog>().GetValue(3));
        Assert.Equal((-12, false, 99), (battle.Crown, battle.IsWin, battle.OtherPlayer.UserInfo.UserId));
    }

    [Theory]
    [InlineData("inf_random", 86_300, true)]
    [InlineData("inf_random", 86_400, false)]
    [InlineData("inf_hard_random", 10, false)]
    [InlineData("a_mode_of_tomorrow", 10, false)]
    public void Partners_can_be_reported_for_a_day_and_only_once(string mode, int secondsAgo, bool isPossible)
    {
        Tell($$"""{"battle":{ {{Battle(3, mode, Now - secondsAgo)}} } }""");
        var battle = new BattleLogPresenterModel(Tables, Me, 3, Records.Get<RMBattleLog>().GetValue(3));
        using var accusations = new AccusationModel(Cache, Time);
        Assert.Equal(isPossible, accusations.CanAccusable(battle));

        Assert.True(Run(accusations.RequestAccusationAsBattleId(3)));
        Assert.True(accusations.IsAccused(3));
        accusations.RefineAccusedIds([battle]);
        Assert.Equal(isPossible, accusations.IsAccused(3)); // what can't be reported any more needs no memory
    }

    private static string Battle(int id, string mode = "pvp_random", int endTime = 0) =>
        $$"""
            "p|{{id}}": {
                "game_mode": "{{mode}}", "id_p1": 99, "id_p2": {{Me}}, "id_winner": 99, "crown_diff_p1": 14, "crown_diff_p2": -12,
                "end_time_u": {{endTime}}, "snapshot_p1": { "user": { "id_user": 99 } }, "snapshot_p2": { "user": { "id_user": {{Me}} } }
            }
            """;
}
