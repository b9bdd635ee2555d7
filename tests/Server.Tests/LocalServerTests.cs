namespace Vorn.Tiel.Server;

using System;
using System.IO;
using System.Threading.Tasks;

[Collection("Server")] // whose clock waits until nobody does anything
public sealed class LocalServerTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("tiel-server-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void Windows_share_the_server_of_the_first_and_take_over_when_it_ends()
    {
        var options = new ServerOptions(folder) { Port = 20_000 + Random.Shared.Next(30_000) };
        var first = LocalServer.Join(options);
        using var second = LocalServer.Join(options with { Port = 1 });
        Assert.Equal((first.Address, true, false), (second.Address, first.IsRunning, second.IsRunning));

        first.Dispose();
        Patience.WaitUntil(() => second.IsRunning);
        Assert.Equal(first.Address, second.Address);
    }

    [Fact]
    public async Task Whoever_only_looks_into_the_files_of_the_last_server_is_none()
    {
        var options = new ServerOptions(folder) { Port = 20_000 + Random.Shared.Next(30_000) };
        LocalServer.Join(options).Dispose();
        var reader = new Reader(folder);
        var joining = Task.Run(() => LocalServer.Join(options), TestContext.Current.CancellationToken);
        await Task.Delay(100, TestContext.Current.CancellationToken);
        reader.Dispose();
        using var server = await joining;
        Assert.True(server.IsRunning);
    }
}
