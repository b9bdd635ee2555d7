namespace Vorn.Tiel.Host.Tests.Simulation;

using System;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.Utils;

public class ModelToolTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(-77)]
    [InlineData(int.MaxValue)]
    [InlineData(int.MinValue)]
    public void The_battle_draws_the_numbers_of_the_standard_generator(int seed)
    {
        var expected = new Random(seed);
        var random = new ManagedRandom(seed, 0);
        for (var i = 0; i < 200; i++)
        {
            Assert.Equal(expected.Next(), random.Next());
            Assert.Equal(expected.Next(10001), random.Next(10001));
            Assert.Equal(expected.Next(-5, 16), random.Next(-5, 16));
        }

        Assert.Equal(random.Next(), new ManagedRandom(seed, random.UseCount - 1).Next());
    }

    [Fact]
    public void A_client_ahead_of_the_host_repeats_no_draw()
    {
        var expected = new Random(5);
        var client = new SharedGameData { HostMode = false, Tick = 100 };
        var random = new ManagedRandom(5, 0, client);
        Assert.Equal(expected.Next(), random.Next());
        client.Tick = 200;
        Assert.Equal(expected.Next(), random.Next());

        // At tick 100 the host had drawn once more than the client.
        random.Sync(5, 2, 100);
        expected.Next();
        Assert.Equal(expected.Next(), random.Next());
    }

    [Fact]
    public void A_list_that_was_read_may_change_while_the_reader_goes_on()
    {
        var list = new FastSortedList<int, string>();
        foreach (var key in new[] { 3, 1, 2 })
            list.Add(key, $"{key}");

        foreach (var key in list.Keys)
        {
            list.Remove(key);
            list.Add(key + 10, $"{key + 10}");
        }

        Assert.Equal([11, 12, 13], list.Keys.ToArray());
        Assert.Equal("12", list[12]);
        Assert.Equal(2, list.RemoveAll(static (key, _) => key != 12));
        Assert.Equal("12", Assert.Single(list.Values.ToArray()));
    }

    [Fact]
    public void Nobody_who_spends_mana_as_soon_as_it_comes_counts_as_idle()
    {
        var host = new Host(new BattlePlan().CreateState());
        host.GetGameRule().ProcessWave = false;
        var battle = host.GetGameData();
        var player = battle.GetPlayer(1)!;
        var watch = new IdleWatch(battle, player);
        for (var step = 1; step <= 100; step++)
        {
            host.Process(step * GameData.StepTick);
            battle.GetSyncData().Player01.World.Mana = step % 10 == 5 ? player.World.SummonPrice : 0;
            watch.Look();
        }

        Assert.InRange(watch.LongestTick, 1, 1000);
    }
}
