namespace Vorn.Tiel.Host.Tests.Simulation;

using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;

public class HitTests
{
    /// <summary>
    /// Aimed at the third of four mobs, 60000 apart; the fourth is nearest to the tower. Until the hit they walk on by 10000.
    /// </summary>
    [Theory]
    [InlineData(TargetType.Mob, DamageAreaType.MobSingle, 0, 0, 1000, 0)]
    [InlineData(TargetType.Mob, DamageAreaType.MobArea, 0, 1000, 1000, 1000)]
    [InlineData(TargetType.Mob, DamageAreaType.MobChain, 490, 700, 1000, 0)]
    [InlineData(TargetType.Mob, DamageAreaType.MobAll, 1000, 1000, 1000, 1000)]
    [InlineData(TargetType.Pos, DamageAreaType.PosArea, 0, 1000, 1000, 0)]
    public void A_projectile_hits_what_its_kind_covers(TargetType targetType, DamageAreaType area, params int[] lost)
    {
        var battle = new QuietBattle();
        var mobs = battle.AddMobs(100_000, 160_000, 220_000, 280_000);
        var constProj = QuietBattle.CreateProjectile();
        constProj.TargetType = targetType;
        constProj.DamageAreaType = area;
        constProj.DamageArea = 65_000;
        constProj.ChainCount = 3;
        constProj.ChainDamageReduceBp = 3000;

        battle.Shoot(constProj, targetType == TargetType.Pos ? mobs[2].Pos : mobs[2].SnMob, 1000);
        battle.Step();

        Assert.Equal(lost, mobs.Select(mob => (int)(mob.GetMaxHp() - mob.Hp)));
    }

    [Fact]
    public void A_hit_that_takes_a_share_of_a_mobs_health_says_how_much_that_was()
    {
        var battle = new QuietBattle();
        var mob = battle.AddMob(100_000);
        long told = 0;
        mob.OnAttacked += (_, _, damage, _, _) => told = damage;
        var constProj = QuietBattle.CreateProjectile();
        constProj.DamageType = DamageType.PercentDamage;
        battle.Shoot(constProj, mob.SnMob, 300, static shot => shot.DamageResultType = DamageResultType.ModifiedDamage);
        battle.Step();

        Assert.Equal((3000, 3000), (told, mob.GetMaxHp() - mob.Hp));
    }

    [Fact]
    public void Damage_prepared_for_the_aimed_mob_is_worked_out_anew_for_all_others()
    {
        var battle = new QuietBattle();
        var weak = battle.AddMob(100_000);
        var target = battle.AddMob(100_000);
        weak.AddBuffState(1, BuffType.DebuffWeak, 5000, 0);
        var constProj = QuietBattle.CreateProjectile();
        constProj.DamageAreaType = DamageAreaType.MobAll;
        battle.Shoot(constProj, target.SnMob, 1000, shot => (shot.Damage, shot.DamageResultType) = (777, DamageResultType.ModifiedDamage));
        battle.Step();

        Assert.Equal((777, 1500), (target.GetMaxHp() - target.Hp, weak.GetMaxHp() - weak.Hp));
    }

    [Fact]
    public void A_splash_over_the_poisoned_hits_everybody_near_once_and_splashes_no_further()
    {
        var battle = new QuietBattle();
        var mobs = battle.AddMobs(100_000, 100_000, 400_000);
        foreach (var mob in mobs)
            mob.AddBuffState(1, BuffType.DebuffPoison, 0, 0);
        var constProj = QuietBattle.CreateProjectile();
        constProj.ProjExtraActionOnHitMob = new ProjExtraActionOnHitMob
        {
            ProjExtraActionType = ProjExtraActionType.Hit,
            ProjExtraActionBehaveType = ProjExtraActionBehaveType.SplashAttack,
            BuffType = BuffType.DebuffPoison,
            SplashArea = 100_000,
            DamageBp = 2500,
        };
        battle.Shoot(constProj, mobs[0].SnMob, 1000);
        battle.Step();

        Assert.Equal([1250, 250, 0], mobs.Select(mob => mob.GetMaxHp() - mob.Hp));
    }

    [Fact]
    public void A_needle_poisons_whom_it_hits_but_not_whom_it_splashes()
    {
        var battle = new QuietBattle();
        var mobs = battle.AddMobs(100_000, 100_000);
        battle.Shoot(ConstCard.GetData(RuleType.Single, 13020, 11)!.Projectile, mobs[0].SnMob, 1000, shot => shot.BuffValue = 30);
        battle.Step();

        Assert.Equal([1500, 500], mobs.Select(mob => mob.GetMaxHp() - mob.Hp));
        Assert.Equal([true, false], mobs.Select(mob => mob.HasBuffType(BuffType.DebuffPoison)));
    }

    [Fact]
    public void Some_of_what_an_ember_kills_leaves_a_fire_that_burns_who_walks_through()
    {
        var battle = new QuietBattle();
        var constProj = ConstCard.GetData(RuleType.Single, 15005, 11)!.Projectile;
        var mobs = battle.AddMobs([.. Enumerable.Range(1, 10).Select(i => i * 200_000)]);
        foreach (var mob in mobs)
            battle.Shoot(constProj, mob.SnMob, 200_000);
        battle.Step();

        var fires = battle.Road.GetObstacleLocalDataEnumerable();
        Assert.InRange(fires.Length, 1, mobs.Length - 1);
        var walker = battle.AddMob(fires[0].Pos);
        battle.Step(500);
        Assert.True(walker.HasBuffType(BuffType.DebuffFire));
    }

    [Fact]
    public void What_a_lantern_has_frozen_is_the_best_prey_for_a_heron()
    {
        var battle = new QuietBattle();
        var (lantern, heron) = (GetProjectile(13018), GetProjectile(12013));
        var mobs = battle.AddMobs(100_000, 100_000, 100_000, 100_000);
        mobs[1].AddBuffState(1, BuffType.DebuffSlow, 0, 0);
        mobs[2].AddBuffState(1, BuffType.DebuffPoison, 0, 0);
        mobs[3].AddBuffState(1, BuffType.DebuffSlow, 0, 0);
        for (var i = 0; i < 100 && !mobs[3].HasBuffType(BuffType.Freeze); i++)
        {
            battle.Shoot(lantern, mobs[3].SnMob, 0);
            battle.Step();
        }

        var before = mobs.Select(mob => mob.Hp).ToArray();
        foreach (var mob in mobs)
            battle.Shoot(heron, mob.SnMob, 1000, shot => shot.CriticalDmg = 1000);
        battle.Step();
        Assert.Equal([1000, 1300, 1200, 1400], mobs.Zip(before, (mob, hp) => hp - mob.Hp));

        static ConstProjectile GetProjectile(int idCard) => ConstCard.GetData(RuleType.Single, idCard, 11)!.Projectile;
    }

    [Fact]
    public void A_curse_that_heals_takes_the_hit_away_and_gives_the_booked_damage_back()
    {
        var battle = new QuietBattle();
        var mob = battle.AddMob(100_000);
        mob.PreAttacked(1000);
        battle.Shoot(
            QuietBattle.CreateProjectile(),
            mob.SnMob,
            1000,
            shot => shot.EnchantList.Add(Enchant(BuffType.CurseHeal, 2000, 10000))
        );
        battle.Step();

        Assert.Equal((mob.GetMaxHp() + 200, mob.GetMaxHp() + 200), (mob.Hp, mob.PredictHp));
    }

    [Fact]
    public void Units_spare_no_mob_because_of_a_volley_that_flew_at_others()
    {
        const int cherub = 14027;
        var battle = new QuietBattle(new BattlePlan { Cards = BattlePlan.FillDeck([cherub]) });
        var mobs = battle.AddMobs([.. Enumerable.Range(1, 20).Select(static place => place * 80_000)]);
        battle.Rule.SummonCardByCard(battle.Player, 7, cherub, 1, battle.Tick + 100, 0);
        battle.Step(20_000);
        battle.Player.World.Board.GetUnit(7)!.AddBuffState(BuffType.Freeze, 0, 0);
        battle.Step(2000);

        Assert.All(mobs, mob => Assert.True(mob.PredictHp >= mob.Hp));
        Assert.Contains(mobs, mob => mob.Hp < mob.GetMaxHp());
    }

    [Fact]
    public void Critical_pushes_throw_normal_and_big_mobs_back_but_no_boss()
    {
        var battle = new QuietBattle(new BattlePlan { Cards = [12005, 11001, 11007, 11008, 11009] });
        var card = ConstCard.GetData(RuleType.Single, 12005, 11)!;
        int[] kinds = [1001, 3001, 4001];
        var thrown = kinds.Select(idMob =>
        {
            var mob = battle.AddMob(500_000, idMob);
            battle.Shoot(card.Projectile, mob.SnMob, 10, shot => (shot.CriticalRate, shot.CriticalDmg) = (10000, 10));
            battle.Step();
            return mob.Pos < 500_000;
        });

        Assert.Equal([true, true, false], thrown);
    }

    [Fact]
    public void What_a_shield_stopped_flies_on_to_another_unit_with_a_rune_and_only_once()
    {
        const int IdCard = 13023;
        var battle = new QuietBattle(
            new BattlePlan { Mode = GameMode.pvp_random, Cards = [11001, 11007, 11008, 11009, IdCard] },
            state =>
            {
                var runes = new RuneSyncData();
                runes.Runes.Add((int)RuneBuffKey.rune_sp_ricochet_shield, 10000);
                state.Player02.CardRunes.Add(IdCard, runes);
                foreach (var cell in new[] { 3, 8 })
                {
                    state.Player01.World.Board.Cells[cell].IdCard = 11001;
                    state.Player01.World.Board.Cells[cell].Star = 2;
                }
            }
        );
        var board = battle.Player.World.Board;
        foreach (var cell in new[] { 3, 8 })
            board.GetCells(cell)!.AddBuffState(BuffType.ShieldImmune, 0, 0);
        var thrown = new List<int>();
        battle.Player.World.OnHostProjNew += projectile => thrown.Add(projectile.Target);

        var constProj = ConstCard.GetData(RuleType.Pvp, IdCard, 11)!.CombineAction.Projectile;
        battle.Player.World.PushHostProjectile(0, true, 3, battle.Tick, 100, 0, TeamType.Team02, constProj, 1);
        battle.Step(5000);

        Assert.Equal([3, 8], thrown);
    }

    [Fact]
    public void With_its_rune_a_tower_is_charged_by_kills_from_the_cells_that_it_strengthens()
    {
        const int IdTower = 23003;
        var battle = new QuietBattle(
            new BattlePlan { Tower = IdTower },
            state =>
            {
                var runes = new RuneSyncData();
                runes.Runes.Add((int)RuneBuffKey.rune_sp_charge_skill_cost, 300);
                state.Player01.CardRunes.Add(IdTower, runes);
            }
        );
        var strengthened = battle.Player.World.Board.ReinforceCellIndexes;
        var plain = Enumerable.Range(0, 15).First(cell => !strengthened.Contains(cell));
        foreach (var cell in new[] { strengthened[0], plain, strengthened[1] })
            battle.Shoot(QuietBattle.CreateProjectile(), battle.AddMob(100_000).SnMob, 100_000, shot => shot.CellIndex = cell);
        battle.Step();

        Assert.Equal(600, battle.Player.World.Tower.TowerGauge);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(10_000, true)]
    public void Fangs_that_a_unit_lends_bite_as_often_as_its_rune_says(int runeValue, bool defeats)
    {
        const int Lender = 14042;
        var battle = new QuietBattle(
            new BattlePlan { Cards = [11001, 11002, 11003, 11004, Lender] },
            state =>
                state.Player01.CardRunes[Lender] = new RuneSyncData { Runes = { [(int)RuneBuffKey.rune_near_instant_death] = runeValue } }
        );
        foreach (var (cell, card) in new[] { (7, Lender), (8, 11001) })
            battle.Rule.SummonCardByCard(battle.Player, cell, card, 1, battle.Tick + 100, 0);
        var mob = battle.AddMob(100_000);
        while (mob.Hp == mob.GetMaxHp())
            battle.Step();

        Assert.Equal(defeats, mob.Hp <= 0);
    }

    private static ConstCard Enchant(BuffType type, int value, int chance)
    {
        var card = ConstCard.CreateDefault(11001, 11, 1, 1, RuleType.Single);
        (card.EnchantProjType, card.EnchantProjValue, card.EnchantProjRandom) = (type, value, chance);
        return card;
    }
}
