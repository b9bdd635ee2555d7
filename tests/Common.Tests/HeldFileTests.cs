namespace Vorn.CommonData;

using System;
using System.IO;
using System.Threading.Tasks;
using Vorn.Tiel;

public sealed class HeldFileTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("held").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task A_file_that_somebody_has_open_changes_as_soon_as_they_are_done()
    {
        var path = Path.Join(folder, "file");
        CopiedFile.Write(path, "first");
        CopiedFile.Write(path, "second");
        var reader = new Reader(folder);
        var writing = Task.Run(() => CopiedFile.Write(path, "third"), TestContext.Current.CancellationToken);
        Assert.NotEqual(writing, await Task.WhenAny(writing, Task.Delay(100, TestContext.Current.CancellationToken)));
        reader.Dispose();
        await writing;
        Assert.Equal(("third", "second"), (File.ReadAllText(path), File.ReadAllText(path + ".before")));
    }

    [Fact]
    public void A_cache_file_that_somebody_has_open_keeps_nobody_waiting()
    {
        var file = new CacheFileReference(folder, "option_sound");
        file.Write("old");
        File.WriteAllText($"{file}.tmp", "left by a crash");
        using (new Reader(folder))
        {
            file.Write("new");
            file.Write("newest");
            Assert.Equal("newest", file.Read());
            Assert.Equal("old", File.ReadAllText(file.ToString()));
        }

        Patience.WaitUntil(() => !File.Exists($"{file}.tmp") && File.ReadAllText(file.ToString()) == "newest");
        Assert.Equal("newest", file.Read());
    }
}
