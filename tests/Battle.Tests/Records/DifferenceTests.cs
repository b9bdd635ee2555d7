namespace Vorn.Tiel.Host.Tests.Records;

using System;
using Google.Protobuf;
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

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            SyncDataUtils.GetDiff(state, copy);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
