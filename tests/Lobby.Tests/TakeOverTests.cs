namespace Vorn.Tiel.Server;

using System.IO;
using System.Linq;
using System.Threading;
using Vorn.CommonData.Json;
using Vorn.Tiel.HostRender.System.Client;

/// <summary>A server ends while a battle runs, and another one comes.</summary>
public sealed class TakeOverTests : ServerTest
{
    private const int Moment = 25_000;

    private int asked;

    private string Diaries => Path.Join(Folder, "battles");

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_battle_outlives_its_server_and_whoever_comes_back_can_still_lose_it(bool saysGoodbye)
    {
        var player = Enter("one");
        var before = Begin(player);
        End(saysGoodbye);
        Clock.Advance(86_400_000);
        Server = StartServer(Server.Port);

        var after = Server.Battles.FindOf(player.Id)!;
        for (var frame = 0; frame < 1000; frame++)
            Clock.Advance(100); // a battle waits however long its player is away
        Assert.InRange(before.Host.LastLogicTick - after.Host.LastLogicTick, 0, saysGoodbye ? 0 : 1100);
        if (saysGoodbye)
            Assert.Equal(Print(before), Print(after));
        Assert.Equal(before.Describe().ToJson(), after.Describe().ToJson());

        player.Lobby.Start(player.Token);
        Run(player.Game.WaitForLobbyClientLogin(CancellationToken.None));
        var id = Look(player)["battle_info"]!.GetInt("id_battle");
        var host = Run(player.Game.RequestReconnectHost(id, CancellationToken.None));
        var crowns = Server.Do(() => Server.GetPlayer(player.Id).Crown);
        Run(player.Play(host, () => player.Game.RequestSurrender()));
        Assert.InRange(player.Game.GameData!.Tick, after.Host.LastLogicTick - 100, Moment + 5000);
        var (log, left) = Server.Do(() => (Server.GetPlayer(player.Id).Battles[id], Server.GetPlayer(player.Id).Crown));
        Assert.Equal((before.Players[1].Id, left - crowns), (log.WinnerId, log.DiffPlayerCrown1));
        RunUntil(() => Directory.GetFiles(Diaries).Length == 0);
    }

    [Fact]
    public void Two_who_play_each_other_go_on_and_whoever_stays_away_loses()
    {
        var (one, other) = (Enter("one"), Enter("other"));
        var (host, otherHost) = Match(one, other);
        var playing = one.Play(host);
        Leave(other, otherHost);
        End(saysGoodbye: true);
        Server = StartServer(Server.Port);
        var battle = Server.Battles.Find(host.BattleId)!;
        var (time, tick) = (Clock.GetTimestamp(), battle.Host.LastLogicTick);
        RunUntil(() => battle.Host.LastLogicTick > tick);
        Assert.InRange(Clock.GetElapsedTime(time).TotalSeconds, 0, 15);
        Run(playing);
        Assert.Equal(one.Id, one.Game.ExtGameData!.Winner);
    }

    [Theory]
    [InlineData("cut", true)]
    [InlineData("filled up with zeros", true)]
    [InlineData("damaged", false)]
    [InlineData("by other rules", false)]
    [InlineData("empty", false)]
    [InlineData("of a battle that has its result", false)]
    public void A_battle_goes_on_if_its_diary_can_be_read_and_otherwise_its_player_is_told_once(string state, bool goesOn)
    {
        var player = Enter("one");
        var battle = Begin(player);
        End(saysGoodbye: true);
        var path = Assert.Single(Directory.GetFiles(Diaries));
        var content = File.ReadAllBytes(path);
        switch (state)
        {
            case "cut":
                File.WriteAllBytes(path, content[..^3]);
                break;
            case "filled up with zeros": // by a power cut
                File.WriteAllBytes(path, [.. content, .. new byte[99]]);
                break;
            case "damaged":
                content[content.Length / 2] ^= 1;
                File.WriteAllBytes(path, content);
                break;
            case "by other rules":
                File.Delete(path);
                BattleDiary.Begin(Diaries, BattleDiary.GetRules("others"), battle).Close(Moment);
                break;
            case "empty":
                File.WriteAllBytes(path, []);
                break;
        }

        Server = StartServer(Server.Port);
        if (state == "of a battle that has its result")
        {
            Server.Do(() => Server.GetPlayer(player.Id).Battles[battle.ServiceId].WinnerId = 1);
            End(saysGoodbye: true);
            Server = StartServer(Server.Port);
        }

        Assert.Equal(goesOn, Server.Battles.FindOf(player.Id) is not null);
        var isTold = !goesOn && state != "of a battle that has its result";
        Assert.Equal(isTold ? ApiCode.BattleLost : 0, GetDamage(player));
        Assert.Equal(0, GetDamage(player));
        player.Lobby.Start(player.Token);
        Run(player.Game.WaitForLobbyClientLogin(CancellationToken.None));
        Assert.Equal(goesOn, Run(player.Match()).Invalid);
    }

    private static string Print(HostedBattle battle)
    {
        battle.Host.SaveLocalDataToSyncData();
        return battle.Host.GetGameData().GetSyncData().ToString();
    }

    private HostedBattle Begin(Visitor player)
    {
        var host = Run(player.Match());
        Leave(player, host);
        return Server.Battles.Find(host.BattleId)!;
    }

    /// <summary>Plays until the moment in which the window closes.</summary>
    private void Leave(Visitor player, HostInfo host)
    {
        var playing = player.Play(host, () => Assert.InRange(player.Game.GameData!.Tick, 0, Moment));
        RunUntil(() => playing.IsFaulted);
        player.Game.StopGame(true);
        player.Lobby.Stop(false);
    }

    /// <summary>A crash leaves on the disk what lay there.</summary>
    private void End(bool saysGoodbye)
    {
        var saved = Directory.GetFiles(Diaries).ToDictionary(path => path, File.ReadAllBytes);
        Server.Dispose();
        if (!saysGoodbye)
            foreach (var (path, content) in saved)
                File.WriteAllBytes(path, content);
    }

    private int GetDamage(Visitor player)
    {
        var damage = 0;
        Look(player).TryGetInt("damage", ref damage);
        return damage;
    }

    private JsonData Look(Visitor player) =>
        Ask("user/getInfo", "{}", player.Token, ++asked).GetValue("extra_data") ?? new JsonData(JsonType.Object);
}
