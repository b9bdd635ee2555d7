namespace Vorn.Tiel.Platform;

using System;
using System.IO;
using System.Threading;

public sealed class StorageTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    private string PreferencesFile => Path.Combine(folder, "preferences.json");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Preferences_outlive_a_run_and_keep_their_kind()
    {
        using (var first = new Preferences(PreferencesFile))
        {
            first.Set("name", "안녕 \"Tiel\"");
            first.Set("count", 3);
            first.Set("volume", 1f);
            first.Set("gone", 1);
            first.Remove("gone");
            Patience.WaitUntil(() => File.Exists(PreferencesFile)); // written while the game runs
            first.Set("count", 4);
        }

        using var second = new Preferences(PreferencesFile);
        Assert.Equal(("안녕 \"Tiel\"", 4, 1f), (second.GetText("name"), second.GetInt("count"), second.GetFloat("volume")));
        Assert.Equal(("none", -1, -1f), (second.GetText("count", "none"), second.GetInt("gone", -1), second.GetFloat("name", -1)));
    }

    [Fact]
    public void Preferences_that_could_not_be_saved_are_saved_without_another_change()
    {
        var obstacle = Directory.CreateDirectory(PreferencesFile + ".tmp");
        using var preferences = new Preferences(PreferencesFile);
        using var refusal = new ManualResetEventSlim();
        Log.Written += Notice;
        preferences.Set("count", 3);
        refusal.Wait(TestContext.Current.CancellationToken);
        Log.Written -= Notice;
        obstacle.Delete();
        Patience.WaitUntil(() => File.Exists(PreferencesFile));

        void Notice(LogLine line)
        {
            if (line.Text.Contains(PreferencesFile))
                refusal.Set();
        }
    }

    [Fact]
    public void Damaged_preferences_are_kept_aside_and_their_copy_knows_even_a_guest_who_has_just_come()
    {
        File.WriteAllText(PreferencesFile, "{\"count\": 3");
        using (var preferences = new Preferences(PreferencesFile))
        {
            Assert.Equal((0, true), (preferences.GetInt("count"), preferences.AreLost));
            preferences.Set("count", 1);
        }

        Assert.Equal("{\"count\": 3", File.ReadAllText(PreferencesFile + ".damaged"));
        using (var next = new Preferences(PreferencesFile))
            next.Set("guest", "somebody");
        File.WriteAllBytes(PreferencesFile, new byte[20]);
        using var last = new Preferences(PreferencesFile);
        Assert.Equal((1, "somebody", false), (last.GetInt("count"), last.GetText("guest"), last.AreLost));
    }

    [Fact]
    public void A_folder_that_cannot_be_written_is_replaced_for_this_run_with_a_sentence_for_the_player()
    {
        var chosen = Path.Combine(folder, "player 2");
        Assert.Equal((chosen, null), (UserFolder.Open(chosen).Path, UserFolder.Open(chosen).Problem));
        Assert.Empty(Directory.GetFileSystemEntries(chosen));

        if (!OperatingSystem.IsWindows())
            Assert.Equal((UnixFileMode)0b111_000_000, File.GetUnixFileMode(chosen)); // other users of the machine

        var blocked = Path.Combine(folder, "file");
        File.WriteAllText(blocked, "");
        var other = UserFolder.Open(blocked);
        Assert.Contains(blocked, other.Problem);
        Assert.Contains(UserFolder.Setting, other.Problem);
        File.WriteAllText(Path.Combine(other.Path, "a"), "");
        Assert.Equal(other.Path, UserFolder.Open(blocked).Path); // or whoever looks for a replay finds none
    }
}
