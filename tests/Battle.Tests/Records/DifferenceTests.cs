namespace Vorn.Tiel.Host.Tests.Records;

using System;
using System.Collections.Generic;
using Google.Protobuf;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;

public class DifferenceTests
{
    [Fact]
    public void Host_copy_and_client_follow_a_battle_through_the_wire()
    {
        for (var seed = 0; seed < 20; seed++)
        {
            var states = new RandomStates(seed);
            var live = states.Create<GameSyncData>();
            var hostCopy = live.Clone();
            var client = GameSyncData.Parser.ParseFrom(live.ToByteArray());
            for (var step = 0; step < 30; step++)
            {
                states.Change(live);
                var diff = SyncDataUtils.GetDiff(hostCopy, live);
                SyncDataUtils.MergeDiff(hostCopy, diff);
                if (diff != null)
                    SyncDataUtils.MergeDiff(client, GameDiffData.Parser.ParseFrom(diff.ToByteArray()));
                Assert.Equal(live, hostCopy);
                Assert.Equal(hostCopy, client);
                Assert.Null(SyncDataUtils.GetDiff(client, live));
            }
        }
    }

    [Fact]
    public void Equal_states_have_no_difference_and_finding_that_allocates_nothing()
    {
        var state = new RandomStates(5).Create<GameSyncData>();
        var copy = state.Clone();
        Assert.Null(SyncDataUtils.GetDiff(state, copy));

        Assert.Equal(0, Steady.Garbage(() => SyncDataUtils.GetDiff(state, copy)));
    }

    [Fact]
    public void A_merge_changes_records_in_place_and_puts_new_ones_last()
    {
        var earlier = new RoadSyncData
        {
            Mobs =
            {
                [4] = new(),
                [5] = new() { Pos = 100 },
                [6] = new(),
            },
        };
        var later = new RoadSyncData
        {
            Mobs =
            {
                [9] = new() { IdMob = 8001 },
                [6] = new(),
                [5] = new() { Pos = 250 },
            },
        };
        var mob = earlier.Mobs[5];

        var diff = SyncDataUtils.GetDiff(earlier, later)!;
        Assert.Equal([4], diff.MobsDelete);
        Assert.Equal(new MobDiffData { Pos = 150 }, Assert.Single(diff.MobsUpdate).Value);

        SyncDataUtils.MergeDiff(earlier, diff);
        Assert.Equal([5, 6, 9], earlier.Mobs.Keys);
        Assert.Same(mob, earlier.Mobs[5]);
        Assert.NotSame(diff.MobsInsert[9], earlier.Mobs[9]);
        Assert.Equal(later, earlier);
    }

    [Fact]
    public void A_list_travels_whole_even_when_it_is_empty_now()
    {
        var earlier = new BoardSyncData { ReinforceCellIndexes = { 2, 7 } };
        var diff = SyncDataUtils.GetDiff(earlier, new BoardSyncData());
        SyncDataUtils.MergeDiff(earlier, BoardDiffData.Parser.ParseFrom(diff!.ToByteArray()));
        Assert.Empty(earlier.ReinforceCellIndexes);
    }

    [Fact]
    public void States_and_differences_that_do_not_fit_together_are_refused()
    {
        var single = new GameSyncData { Player01 = new() };
        var pair = new GameSyncData { Player01 = new(), Player02 = new() };
        AssertCode(-75002, () => SyncDataUtils.GetDiff(single, pair));
        AssertCode(-75001, () => SyncDataUtils.MergeDiff(single, new GameDiffData { Player02 = new() { Score = 1 } }));

        var road = new RoadSyncData { Mobs = { [1] = new() } };
        Assert.Throws<ArgumentException>(() => SyncDataUtils.MergeDiff(road, new RoadDiffData { MobsInsert = { [1] = new() } }));
        Assert.Throws<KeyNotFoundException>(() => SyncDataUtils.MergeDiff(road, new RoadDiffData { MobsUpdate = { [2] = new() } }));
        SyncDataUtils.MergeDiff(road, new RoadDiffData { MobsDelete = { 2 } });
        SyncDataUtils.MergeDiff((RoadSyncData?)null, null);
        Assert.Single(road.Mobs);
    }

    private static void AssertCode(int code, Action action) => Assert.Equal(code, Assert.Throws<HostException>(action).Code);
}
