namespace Vorn.Tiel.Server;

using System.Collections.Generic;
using System.IO;
using System.Threading.Tasks;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;

public sealed class MatchTests : ServerTest
{
    [Fact]
    public void Two_players_are_matched_and_play_each_other_to_the_end()
    {
        var (one, other) = (Enter("one"), Enter("other"));
        const string key = "0123456789abcdef";
        using var records = new ServerResponseMap(new RecordCache(Folder, key));
        ResponseMapAccessor.ResponseMap = records;
        Run(new RequestUserGetInfo(records.Get<RMResponseHash>()).Request());
        var (host, otherHost) = Match(one, other);
        Assert.Equal(host.BattleId, otherHost.BattleId);

        Run(Task.WhenAll(one.Play(host), other.Play(otherHost, endurance: 40_000)));
        Assert.Equal((one.Id, one.Id), (GetWinner(one), GetWinner(other)));

        var brought = new OutGameSceneParameter.LastBattleResultInfo();
        var result = new ServerBattleResult(
            one.Game.GameData!.IdBattle,
            GameMode.pvp_random,
            records,
            new TableFacade(new TableSetting("", key), null!)
        );
        Run(result.Request(brought));
        Assert.Equal((45, 180, 2), (result.Reward.Crown, result.Reward.Gold, result.Reward.Soul));
        Assert.Equal((true, 45, 180, 8, 1), (brought.IsWin, brought.Crown, brought.Gold, brought.Soul, brought.RewardBoxSlot));
        Assert.NotEqual(0, brought.RewardBoxId);
        Assert.True(records.Get<RMQuestGuide>().CondVal.CurrentValue > 0); // it counts what falls in battles

        static int GetWinner(Visitor player) => player.Game.ExtGameData!.GetSyncData().Winner;
    }

    [Fact]
    public void Computer_players_begin_with_the_first_wave_like_everybody_else()
    {
        var player = Enter("one");
        var host = Run(player.Match());
        var opponent = Server.Battles.Find(host.BattleId)!.Players[1].Id;
        HashSet<int> mana = [];
        Run(player.Play(host, BeginAndGiveUp, endurance: 0));
        Assert.Single(mana);

        void BeginAndGiveUp()
        {
            if (player.Game.GameData!.Wave == 0)
                mana.Add(player.Game.GameData.GetPlayer(opponent)!.World.Mana);
            else
                player.Game.RequestSurrender();
        }
    }

    [Fact]
    public void Newcomers_may_join_strangers_in_a_raid_which_the_game_offers_them_from_the_start()
    {
        var player = Enter("one");
        Assert.False(Run(player.Match(GameMode.raid_random_02)).Invalid);
    }

    [Fact]
    public void A_race_tells_of_all_used_items_also_to_those_who_left_and_came_back()
    {
        var (one, other) = (Enter("one"), Enter("other"));
        Server.Do(() => Server.GetPlayer(one.Id).User.Level = Server.GetPlayer(other.Id).User.Level = 6);
        var (host, otherHost) = Match(one, other, GameMode.racetrack_random);
        Assert.Equal(host.BattleId, otherHost.BattleId);
        var lastStep = 0;
        Run(Task.WhenAll(one.Play(host, UseLeaveAndGiveUp, 0), other.Play(otherHost, endurance: 0)));

        var log = new RMBattleLog.Data();
        var answer = Ask("battle/result", $$"""{"id_battle":{{host.BattleId}}}""", other.Token);
        log.UpdateFromJson(answer["data"]!["battle"]![$"p|{host.BattleId}"]);
        Assert.Equal([1], log.Meta.Data.UsedItems);

        void UseLeaveAndGiveUp()
        {
            if (one.Game.GameData!.Tick < (lastStep + 1) * 10_000)
                return;

            switch (++lastStep)
            {
                case 1:
                    one.Game.RequestUseUsable(0, 1, 0, 0);
                    break;
                case 2:
                    one.Game.DisconnectFromHost();
                    break;
                case 3:
                    one.Game.RequestSurrender();
                    break;
            }
        }
    }

    [Theory]
    [InlineData("asks again", 1)]
    [InlineData("plays on", 2)]
    [InlineData("ends the server", 1)]
    public void A_battle_that_ends_while_nothing_can_be_written_down_counts_once_when_it_can(string deed, int battles)
    {
        var player = Enter("one");
        var host = Run(player.Match());
        var obstacle = Directory.CreateDirectory(Path.Join(Folder, "players", "1.json.tmp"));
        Run(player.Play(host, endurance: 0));
        Assert.Equal(ApiCode.NotSaved, AskResult());
        player.Game.StopGame(true);
        var next = Run(player.Match());
        obstacle.Delete();
        if (deed == "plays on")
            Run(player.Play(host = next, endurance: 0));
        if (deed == "ends the server")
        {
            Server.Dispose();
            Server = StartServer(Server.Port);
        }

        Assert.Equal(0, AskResult());
        Assert.Equal(battles, Server.Do(() => Server.GetPlayer(player.Id).Notes.Done.PvpPlay));

        int AskResult() => Ask("battle/result", $$"""{"id_battle":{{host.BattleId}}}""", player.Token).GetInt("code");
    }

    [Fact]
    public void Whoever_gives_up_a_tug_of_war_stays_out_of_the_next_for_a_while()
    {
        var player = Enter("one");
        Assert.True(Run(player.Match(GameMode.push_random)).Invalid); // for those who have played for a while
        Server.Do(() => Server.GetPlayer(player.Id).User.Level = 6);
        Run(player.Play(Run(player.Match(GameMode.push_random)), () => player.Game.RequestSurrender()));
        RunUntil(() => Server.Battles.FindOf(player.Id) is null);
        player.Game.StopGame(true);
        Assert.True(Run(player.Match(GameMode.push_random)).Invalid);
        Clock.Advance(600_000);
        Assert.False(Run(player.Match(GameMode.push_random)).Invalid);
    }

    [Fact]
    public void Whoever_waits_alone_plays_with_a_computer_player_for_a_ticket_and_gold()
    {
        for (var day = 0; day < 14; day++)
            Clock.Advance(86_400_000); // to the days on which battles bring more
        var player = Enter("one");
        var host = Run(player.Match(GameMode.inf_random));
        Run(player.Play(host, endurance: 60_000));
        RunUntil(() => Server.Battles.FindOf(player.Id) is null);
        var answer = Ask("battle/result", $$"""{"id_battle":{{host.BattleId}}}""", player.Token);
        var data = answer["data"]!;
        Assert.Equal(4, data["list_game_ticket"]!["@load"]![0]!.GetInt("ticket"));
        Assert.True(data["diff"]!["user"]!.GetInt("gold") > 50);
        Assert.Equal(50, answer["extra_data"]!["burst_result"]!.GetInt("cnt"));
        Assert.Equal(1, data["season_counter"]!.GetInt("event_burst:1"));
    }
}
