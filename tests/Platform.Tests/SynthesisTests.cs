namespace Vorn.Tiel.Platform.Audio.Synthesis;

using System;
using System.IO;
using System.Linq;
using System.Threading.Tasks;

public sealed class SynthesisTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public SynthesisTests()
    {
        Directory.CreateDirectory(Path.Combine(folder, "music"));
        Write("instruments.txt", "bell\n  bars 1/1/.2\n");
        Write("effects.txt", "ping\n  bell c\n");
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task Every_sound_of_the_game_can_be_made_and_has_no_flaw()
    {
        var library = new SoundLibrary(Path.Combine(AppContext.BaseDirectory, "content", "sounds"));
        string[] names = [.. library.Names];
        var sounds = await Task.WhenAll(names.Select(name => Task.Run(() => library.Render(name))));

        Assert.Equal(names.Distinct(), names);
        Assert.Equal(
            [],
            names
                .Zip(sounds, (name, waves) => $"{name}: {waves.Select(w => w.FindFlaw()).FirstOrDefault(f => f != null)}")
                .Where(s => !s.EndsWith(": "))
        );
    }

    [Theory]
    [InlineData("effects.txt", "# all\npong\n  bell c\n\nping\n  bel c", "effects.txt:6: ", "\"bel\"")]
    [InlineData("effects.txt", "ping\n  bell c stp=1", "effects.txt:2: ", "\"stp=\"")]
    [InlineData("effects.txt", "ping\n  bell c ?", "effects.txt:2: ", "\"?\"")]
    [InlineData("effects.txt", "ping db=loud\n  bell c", "effects.txt:1: ", "\"loud\"")]
    [InlineData("effects.txt", "ping like=pong", "effects.txt:1: ", "\"pong\"")]
    [InlineData("effects.txt", "ping", "effects.txt:1: ", "\"ping\"")]
    [InlineData("effects.txt", "  bell c", "effects.txt:1: ", "head")]
    [InlineData("instruments.txt", "bell\n  bars 1/1", "instruments.txt:2: ", "\"1/1\"")]
    [InlineData("music/ping.txt", "form A\nA\n  chords C | G\n  bell c8", "ping.txt:4: ", "1 bars where the chords have 2")]
    [InlineData("music/ping.txt", "form A\nA\n  chords C | G\n  bell c8 | c7", "ping.txt:4: ", "bar 2 has 7 units")]
    [InlineData("music/ping.txt", "form A\nA\n  chords C | H\n  bell ~1", "ping.txt:3: ", "\"H\"")]
    [InlineData("music/ping.txt", "form A B\nA\n  chords C\n  bell ~1", "ping.txt:1: ", "\"B\"")]
    [InlineData("music/ping.txt", "form A\nA\n  chords C\n  bell ~1\n  horn ~1", "ping.txt:5: ", "\"horn\"")]
    public void A_slip_is_named_with_its_file_and_line(string file, string text, string place, string what)
    {
        if (file.StartsWith("music"))
            Write("effects.txt", "");
        Write(file, text);
        var failure = Assert.ThrowsAny<FormatException>(() => new SoundLibrary(folder).Render("ping"));
        Assert.StartsWith(place, failure.Message);
        Assert.Contains(what, failure.Message);
    }

    [Fact]
    public async Task A_slip_silences_only_what_uses_it()
    {
        Write("effects.txt", "bad\n  bell ?\n\nworse like=bad\n\nping\n  bell c\n");
        var library = new SoundLibrary(folder);
        Assert.Null(await library.GetAsync("bad"));
        Assert.Null(await library.GetAsync("worse"));
        var ping = await library.GetAsync("ping");
        Assert.NotNull(ping);
        Assert.Same(ping, await library.GetAsync("ping"));
    }

    [Fact]
    public async Task A_finished_sound_is_read_again_unless_it_is_damaged_or_its_text_has_changed()
    {
        var storage = Path.Combine(folder, "storage");
        var made = await Get();
        var file = Assert.Single(Directory.GetFiles(storage, "*", SearchOption.AllDirectories));
        var written = File.GetLastWriteTimeUtc(file);
        Assert.Equal(made, await Get());
        Assert.Equal(written, File.GetLastWriteTimeUtc(file));

        var whole = File.ReadAllBytes(file);
        byte[] changed = [.. whole];
        changed[^100] ^= 1;
        foreach (
            var damaged in (byte[][])
                [
                    [],
                    whole[..20],
                    whole[..^1],
                    changed,
                    new byte[whole.Length],
                ]
        )
        {
            File.WriteAllBytes(file, damaged);
            Assert.Equal(made, await Get());
            Assert.Equal(whole, File.ReadAllBytes(file));
        }

        Write("effects.txt", "ping\n  bell c''\n");
        Assert.NotEqual(made, await Get());
        Assert.NotEqual(file, Assert.Single(Directory.GetFiles(storage, "*", SearchOption.AllDirectories)));

        async Task<byte[]> Get()
        {
            var library = new SoundLibrary(folder);
            library.KeepIn(storage);
            return (await library.GetAsync("ping"))!.Sounds[0].Bytes.ToArray();
        }
    }

    private void Write(string file, string text) => File.WriteAllText(Path.Combine(folder, file), text);
}
