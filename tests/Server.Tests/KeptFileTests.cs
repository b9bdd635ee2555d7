namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>The game ends, something happens to what it keeps, and it begins again.</summary>
public sealed class KeptFileTests : ServerTest
{
    private const string Clan =
        """{"clan_name":"Hedgehogs","clan_mark":3,"join_method":0,"join_limit":0,"clan_banner":"","clan_notice":""}""";

    private static readonly Dictionary<string, Func<byte[], byte[]?>> Fates = new()
    {
        ["gone"] = static _ => null,
        ["empty"] = static _ => [],
        ["cut in half"] = static whole => whole[..(whole.Length / 2)],
        ["half zeros"] = static whole => [.. whole[..(whole.Length / 2)], .. new byte[whole.Length - whole.Length / 2]],
        ["zeros"] = static whole => new byte[whole.Length],
    };

    private string token = "";

    private string[] Files => Directory.GetFiles(Folder, "*", SearchOption.AllDirectories);

    [Fact]
    public void Whatever_happens_to_one_file_nothing_is_lost()
    {
        Server.SkipTime(10_000_000);
        Change(30);
        Change(30); // or the copies would rightly say something else
        var before = Look();
        Server.Dispose();
        var files = Files.ToDictionary(static path => path, File.ReadAllBytes);
        var losses = new List<string>();
        foreach (var (path, whole) in files)
        foreach (var (fate, change) in Fates)
        {
            foreach (var left in Files)
                File.Delete(left);
            foreach (var (other, content) in files)
                if ((other == path ? change(content) : content) is { } now)
                    File.WriteAllBytes(other, now);
            Server = StartServer();
            if (Look() is var after && after != before)
                losses.Add($"{Path.GetRelativePath(Folder, path)}, {fate}: {after}");
            Server.Dispose();
        }

        Assert.True(losses.Count == 0, $"{before} became\n{string.Join('\n', losses)}");
    }

    [Fact]
    public void A_player_whose_account_is_lost_is_found_nevertheless()
    {
        Change(30);
        var before = Look();
        Server.Dispose();
        Directory.Delete(Path.Join(Folder, "accounts"), true);
        Server = StartServer();
        Assert.Equal(before, Look());
    }

    [Fact]
    public void What_was_given_up_does_not_come_back_from_a_copy()
    {
        Change(30);
        Ask("user/deactivate", "{}", token);
        using (var preferences = new Preferences(Path.Join(Folder, "preferences.json")))
            preferences.Remove("guest");
        Server.Dispose();
        foreach (var file in Files.Where(static file => !file.EndsWith(".before", StringComparison.Ordinal)))
            File.Delete(file);
        Server = StartServer();
        Assert.True(Server.Do(() => Server.GetPlayer(1).IsGone));
        using var next = new Preferences(Path.Join(Folder, "preferences.json"));
        Assert.Equal((30, ""), (next.GetInt("number"), next.GetText("guest")));
    }

    [Fact]
    public void What_came_back_write_protected_from_a_backup_can_be_changed()
    {
        Change(30);
        Server.Dispose();
        var kept = Directory.GetFileSystemEntries(Folder, "*", SearchOption.AllDirectories);
        foreach (var path in kept)
            File.SetAttributes(path, File.GetAttributes(path) | FileAttributes.ReadOnly);
        Server = StartServer();
        Change(60);
        Change(120);
        var changed = Look();
        Server.Dispose();
        Server = StartServer();
        Assert.Equal(changed, Look());
        Assert.StartsWith("120 120 120", changed);
        foreach (var path in kept)
            File.SetAttributes(path, File.GetAttributes(path) & ~FileAttributes.ReadOnly); // or they stay when the test is over
    }

    /// <summary>Earlier programs wrote the number without leading zeros.</summary>
    [Fact]
    public void Time_that_was_skipped_with_an_earlier_program_stays_skipped()
    {
        var before = Server.GetTime();
        Server.Dispose();
        File.WriteAllText(Path.Join(Folder, "skipped"), "86400");
        Server = StartServer();
        Assert.InRange(Server.GetTime() - before, 86400, 86500);
    }

    /// <summary>Changes whatever the game keeps.</summary>
    private void Change(int number)
    {
        using (var preferences = new Preferences(Path.Join(Folder, "preferences.json")))
        {
            preferences.Set("guest", "the guest of this device");
            preferences.Set("number", number);
        }

        using (var options = new GraphicOptionController(PerformanceSetting.Load(), UserFolder.Open(Folder)))
            options.ChangeFrameRate(number);
        Ask("consts/getHashList", "{}");
        Server.SkipTime(0);
        Look();
        Server.Do(() => Server.GetPlayer(1).User.Gold = 1_000_000);
        Ask("clan/createNewClan", Clan, token);
        Server.Do(() => Server.GetPlayer(1).User.Gold = number);
    }

    /// <summary>What the player finds.</summary>
    private string Look()
    {
        using var preferences = new Preferences(Path.Join(Folder, "preferences.json"));
        using var options = new GraphicOptionController(PerformanceSetting.Load(), UserFolder.Open(Folder));
        var guest = preferences.GetText("guest", "somebody who is new here");
        var login = Ask("login", new JsonData { ["id_platform"] = 80, ["id_platform_account"] = guest }.ToJson())["extra_data"]!;
        token = login["session_token"]!.GetString();
        var user = Ask("user/getInfo", "{}", token)["data"]!["user"]!;
        return $"{preferences.GetInt("number")} {options.FrameRate} {user.GetInt("gold")} {user["clan_name"]!.GetString()} {Server.Beginning} {Server.GetTime()}";
    }
}
