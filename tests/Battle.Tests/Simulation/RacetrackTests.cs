namespace Vorn.Tiel.Host.Tests.Simulation;

using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;

public class RacetrackTests
{
    private readonly QuietBattle battle = new(new BattlePlan { Mode = GameMode.racetrack_random });

    [Fact]
    public void A_reverse_hands_the_road_with_its_mobs_to_the_partner_and_locks_further_ones()
    {
        battle.Step(1000);
        var front = battle.AddMob(200_000, 1001);
        battle.AddMob(100_000, 1002);
        battle.AddMob(1, 2001, 700);
        battle.AddMob(1, 3001, 5000);
        front.DoDamage(1000, false, TeamType.None, 11001);

        battle.Request(1, new RequestUseUsable { Sn = 1 });
        var used = battle.Tick;
        battle.Request(2, new RequestUseUsable { Sn = 1 });
        battle.Step(900);

        var partner = battle.Opponent.World.Road.GetMobDataEnumerable().ToArray();
        Assert.Equal([(1002, 1500), (1001, 2000), (2001, 2500), (3001, 3000)], partner.Select(mob => (mob.IdMob, mob.ActiveTick - used)));
        Assert.Equal((99_000, 100_000), (partner[1].Hp, partner[1].GetMaxHp()));
        Assert.DoesNotContain(battle.Road.GetMobDataEnumerable().ToArray(), mob => mob.MobState == MobState.Normal);
        Assert.Equal((0, 1), (battle.Player.World.GetUsables(0)!.Stack, battle.Opponent.World.GetUsables(0)!.Stack));

        var rule = (RacetrackGameRule)battle.Rule;
        Assert.Equal(1, rule.RoadOwnerPlayerId());
        battle.Step();
        Assert.Equal(2, rule.RoadOwnerPlayerId());
    }

    [Theory]
    [InlineData(1, new[] { 17 }, new[] { 16 })]
    [InlineData(2, new[] { 6 }, new[] { 7 })] // to the partner the road runs the other way
    [InlineData(2, new[] { 0, 3 }, new int[0])] // none has come far yet
    public void A_merge_slows_the_monsters_around_it_whoever_has_the_road(int idUser, int[] near, int[] far)
    {
        const int whale = 13028;
        var race = new QuietBattle(new BattlePlan { Mode = GameMode.racetrack_random, Cards = [whale, 11001, 11007, 11008, 11009] });
        var player = idUser == 1 ? race.Player : race.Opponent;
        race.Rule.SummonCardByCard(player, 0, whale, 1, race.Tick + 300, 0);
        race.Rule.SummonCardByCard(player, 1, whale, 1, race.Tick + 300, 0);
        race.Step(1000);
        var segment = race.Rule.RoadDistance / race.Rule.RoadSegment;
        var mobs = race.AddMobs([.. near.Concat(far).Select(at => at * segment + segment / 2)]);
        foreach (var mob in mobs)
            mob.AddBuffState(0, BuffType.Freeze, 0, 0);
        race.Request(idUser, new RequestCardAction { Source = 1, Target = 0 });
        race.Step(1500);

        Assert.Equal(near, mobs.Where(static mob => mob.HasBuffType(BuffType.DebuffSlow)).Select(mob => mob.Pos / segment));
    }

    [Fact]
    public void Towers_and_scores_are_one_and_harder_mobs_are_worth_more()
    {
        var lives = battle.Player.World.Tower.Hp;
        battle.AddMob(battle.Rule.RoadDistance - 1);
        var mob = battle.AddMob(1000);
        mob.AddBuffState(0, BuffType.BuffMobScoreBp, 5000, 0);
        mob.DoDamage(mob.Hp, false, TeamType.None, 11001);
        battle.Step(1000);
        Assert.Equal((lives - 1, lives - 1), (battle.Player.World.Tower.Hp, battle.Opponent.World.Tower.Hp));

        while (battle.Result == null)
            battle.Step();
        Assert.Equal((94_100, 15), (battle.Result.EndTick, battle.Result.RacetrackScore));
    }
}
