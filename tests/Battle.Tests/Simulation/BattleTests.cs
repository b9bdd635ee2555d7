namespace Vorn.Tiel.Host.Tests.Simulation;

using System;
using System.Collections.Generic;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Whole battles with the clients level with the host, and two steps ahead of it. Nothing may be logged as a fault.</summary>
[Collection(nameof(HostLogger))]
public sealed class BattleTests : IDisposable
{
    private readonly List<string> faults = [];

    public BattleTests() => HostLogger.SetLogger(Collect, (level, _, line) => Collect(level, line));

    [Theory]
    [InlineData(0)]
    [InlineData(200)]
    public void A_battle_that_nobody_plays_ends_with_the_last_tower_hit(int lead)
    {
        var battle = new LockstepBattle(new BattlePlan().CreateState(), lead);
        battle.Play(600_000);

        Assert.NotNull(battle.Host.Result);
        Assert.Equal(0, battle.Host.GetGameData().GetPlayer(1)!.World.Tower.Hp);
        Assert.Equal(battle.Hash, battle.Replay());
        Assert.Empty(battle.Breaches);
    }

    [Fact]
    public void A_summoned_unit_aims_and_kills_the_first_mob()
    {
        var hashes = new HashSet<string>();
        foreach (var lead in new[] { 0, 200 })
        {
            var battle = new LockstepBattle(new BattlePlan().CreateState(), lead);
            var road = battle.Host.GetGameData().GetPlayer(1)!.World.Road;
            var kills = 0;
            road.OnMobDie += (mob, _, _, _) => kills += mob.Hp <= 0 ? 1 : 0;
            battle.Clients[0].SendPacket(HostMsgType.RequestSummonCard, new RequestSummonCard().ToByteString());
            battle.Play(20_000);

            Assert.Equal((1, 0), (battle.Requests, battle.Refusals));
            Assert.True(kills > 0);
            Assert.Empty(battle.Breaches);
            hashes.Add(battle.Hash);
        }

        Assert.Single(hashes);
    }

    public void Dispose()
    {
        HostLogger.SetLogger(null, null);
        Assert.Empty(faults);
    }

    private void Collect(LogLevel level, string line)
    {
        if (level >= LogLevel.Warning)
            faults.Add(line);
    }
}
