namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;

public sealed class BadLineTests : ServerTest
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_battle_goes_on_when_garbage_comes_or_everything_twice(bool isGarbage)
    {
        var player = Enter("one");
        var host = Run(player.Match());
        using var line = new BadLine(host.EndPoint!, Clock, TimeSpan.FromMilliseconds(20))
        {
            Spoil = piece => isGarbage ? [0xBA, 0xDB, 0xAD, .. piece] : [.. piece, .. piece],
        };
        Run(player.Play(host with { EndPoint = line.EndPoint }, endurance: 30_000));
    }

    [Fact]
    public void A_battle_whose_line_is_slow_and_then_cut_is_joined_again_and_played_to_its_end()
    {
        var player = Enter("one");
        var host = Run(player.Match());
        var witness = new Witness(Server.Battles.Find(host.BattleId)!, Clock);
        witness.Join();

        using var line = new BadLine(host.EndPoint!, Clock, TimeSpan.FromMilliseconds(200));
        List<string> states = [];
        var cuts = 0;
        var playing = player.Play(host with { EndPoint = line.EndPoint }, Watch, 65_000);
        RunUntil(() => playing.IsCompleted, witness.Watch);
        Run(playing);

        Assert.Equal(1, cuts);
        Assert.All(states, state => Assert.True(witness.HasSeen(state), $"Nobody else saw the battle like this: {state}"));
        Assert.InRange(states.Distinct().Count(), 200, int.MaxValue);

        void Watch()
        {
            var state = player.Game.GameData!.GetSyncData();
            states.Add(Witness.Print(state));
            if (state.Tick < 60_000 || cuts > 0)
                return;

            cuts++;
            _ = line.Cut(TimeSpan.FromSeconds(5));
        }
    }
}
