namespace Vorn.Tiel.Server;

using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>Something has happened to the files while no server ran.</summary>
public sealed class DamageTests : ServerTest
{
    private const string Guest = """{"id_platform":80,"id_platform_account":"guest of this test"}""";
    private const string Club =
        """{"clan_name":"Hedgehogs","clan_mark":3,"join_method":0,"join_limit":0,"clan_banner":"","clan_notice":""}""";
    private readonly string file;

    public DamageTests()
    {
        var id = LogIn();
        var player = Server.Do(() => Server.GetPlayer(id));
        file = Path.Join(Folder, "players", $"{player.Id}.json");
        Server.Do(() => (player.User.Nick, player.User.Gold, player.Cards[11001].Level) = ("Eva", 7000, 5));
        Server.Do(() => player.User.Exp = 3);
    }

    [Theory]
    [InlineData("(?s).*", "")]
    [InlineData("(?s).*", "null")]
    [InlineData("(?s).*", "\0\0\0")]
    [InlineData("(?s).{3000}$", "")]
    [InlineData("\"gold\":7000", "\"gold\":\"seven\"")]
    [InlineData("\"gold\":7000,", "")]
    [InlineData("\"@load\":\\[\\]", "\"@load\":null")]
    [InlineData("\"season_schedule\":", "\"x\":")]
    [InlineData("\"notes\":", "\"x\":")]
    public void A_damaged_player_goes_on_from_before_the_last_change_and_is_told_so_once(string what, string instead)
    {
        var whole = File.ReadAllText(file);
        var damaged = new Regex(what).Replace(whole, instead, 1);
        Assert.NotEqual(whole, damaged);
        Restart(() => File.WriteAllText(file, damaged));

        Assert.Equal(("Eva", 7000, 5, ApiCode.ProgressRestored), Look());
        Assert.Equal(("Eva", 7000, 5, 0), Look());
        Assert.Equal(damaged, File.ReadAllText(file + ".damaged"));
    }

    [Fact]
    public void A_server_that_has_ended_leaves_the_files_to_the_next()
    {
        Server.Dispose();
        Server.Do(() => Server.GetPlayer(1).User.Gold++); // a line that ends late; it is forgotten, and read again
        var whole = File.ReadAllText(file);
        File.WriteAllText(file, "");
        Server.Do(() => Server.GetPlayer(1));
        Assert.Equal("", File.ReadAllText(file));
        File.WriteAllText(file, whole);
    }

    [Fact]
    public void Without_a_copy_all_that_can_be_read_is_saved_and_whoever_has_lost_everything_begins_anew()
    {
        Restart(() =>
        {
            File.WriteAllText(file, File.ReadAllText(file).Replace("\"nick\":\"Eva\"", "\"nick\":[]"));
            File.Delete(file + ".before");
        });
        Assert.Equal(("Tiel1", 7000, 5, ApiCode.ProgressDamaged), Look());

        Restart(() =>
        {
            foreach (var one in Directory.GetFiles(Folder, "1.json*", SearchOption.AllDirectories))
                File.WriteAllText(one, "{");
        });
        Assert.Equal(("Tiel1", 1000, 1, ApiCode.ProgressLost), Look());
    }

    [Fact]
    public void Whatever_else_is_damaged_its_copy_takes_its_place()
    {
        var clan = new Member(this, "founder");
        clan.Change(player => player.User.Gold = 100_000);
        clan.Do("clan/createNewClan", Club);
        var beginning = Server.Beginning;
        Clock.Advance(1_000_000_000);
        Restart(() =>
        {
            File.WriteAllText(Path.Join(Folder, "unfinished.json"), "{\"players/1.json\":");
            foreach (var one in Directory.GetFiles(Folder, "*", SearchOption.AllDirectories).Where(name => !name.EndsWith(".before")))
                File.WriteAllBytes(one, [0xff, 0]);
        });
        Assert.Equal(("Eva", 7000, 5, ApiCode.ProgressRestored), Look());
        Assert.Equal(("Hedgehogs", beginning), (Assert.Single(Server.Do(() => Server.Clans.All.ToArray())).Name, Server.Beginning));
    }

    [Fact]
    public void What_players_do_counts_though_somebody_has_their_files_open()
    {
        var other = new Member(this, "other");
        using (new Reader(Folder))
        {
            Server.Do(() => (Server.GetPlayer(1).User.Gold, Server.GetPlayer(other.Id).User.Gold) = (2, 1));
            Server.Do(() => Server.GetPlayer(other.Id).User.Gold = 3); // what the first one did still waits
            Server.Dispose(); // or the machine
        }

        Server = StartServer();
        Assert.Equal((2, 3), Server.Do(() => (Server.GetPlayer(1).User.Gold, Server.GetPlayer(other.Id).User.Gold)));
        Assert.False(File.Exists(Path.Join(Folder, "unfinished.json")));
    }

    [Fact]
    public void Whoever_is_gone_from_the_disk_is_gone_from_their_clan()
    {
        var founder = new Member(this, "founder");
        founder.Change(player => player.User.Gold = 100_000);
        founder.Do("clan/createNewClan", Club);
        Restart(() =>
        {
            foreach (var one in Directory.GetFiles(Path.Join(Folder, "players"), $"{founder.Id}.json*"))
                File.Delete(one);
        });
        var token = Ask("login", Guest)["extra_data"]!["session_token"]!.GetString();
        Assert.Empty(Ask("clan/ranking/chart", "{}", token)["extra_data"]!["nklist_clan_ranking_chart"]!.Items);
    }

    [Fact]
    public void A_server_that_fails_says_so()
    {
        var founder = new Member(this, "founder");
        founder.Change(player => player.User.Gold = 100_000);
        founder.Do("clan/createNewClan", Club);
        Server.Do(() => Server.Clans.All.First().Admit(99, EClanMemberGrade.Normal, 0)); // whom nobody knows
        Assert.Equal(ApiCode.Failed, founder.Do("user/getInfo").GetInt("code"));
    }

    private int LogIn() => Ask("login", Guest)["extra_data"]!.GetInt("id_user");

    /// <summary>What the client sees of the player, and what it is told of damage.</summary>
    private (string Nick, int Gold, int Level, int Damage) Look()
    {
        var info = Ask("user/getInfo", "{}", Ask("login", Guest)["extra_data"]!["session_token"]!.GetString());
        var (user, damage) = (info["data"]!["user"]!, 0);
        info.GetValue("extra_data")?.TryGetInt("damage", ref damage);
        return (user["nick"]!.GetString(), user.GetInt("gold"), info["data"]!["card"]!["p|11001"]!.GetInt("lv"), damage);
    }

    private void Restart(System.Action meanwhile)
    {
        Server.Dispose();
        meanwhile();
        Server = StartServer();
    }
}
