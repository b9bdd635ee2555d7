namespace Vorn.Tiel.Host.Tests.Constants.Cards;

using System;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;

/// <summary>A card is built from a few rows of a test's own; the numbers are worked out by hand.</summary>
public sealed class CardTests : OwnTables
{
    private const int IdCard = 11001;

    [Theory]
    [InlineData(1000, 1, 500, 8, 1400)]
    [InlineData(100, 1, 1500, 1, 114)] // 1.15 is a little less than that
    [InlineData(100, 1, 333, 3, 109)]
    [InlineData(1000, 2, 1000, 2, 1210)]
    [InlineData(1000, 3, 20, -2, 960)]
    [InlineData(1000, 4, 20, 2, 960)]
    [InlineData(-1001, 5, 10000, 1, -500)]
    [InlineData(1000, 0, 500, 8, 1000)]
    public void A_value_grows_by_steps_and_loses_its_fraction(int basis, int type, int amount, int steps, int value)
    {
        tc_card_attr byLevel = new()
        {
            basis = basis,
            lv_type = type,
            lv_amt = amount,
        };
        tc_card_attr byPower = new()
        {
            basis = basis,
            power_type = type,
            power_amt = amount,
        };
        tc_card_attr byStar = new()
        {
            basis = basis,
            star_type = type,
            star_amt = amount,
        };

        Assert.Equal(value, ConstCard.ModifyBasisValue(3 + steps, 1, 1, byLevel, startLv: 3));
        Assert.Equal(value, ConstCard.ModifyBasisValue(3, 1, 1 + steps, byPower, startLv: 3));
        Assert.Equal(value, ConstCard.ModifyBasisValue(3, 1 + steps, 1, byStar, startLv: 3));
    }

    [Fact]
    public void Rows_shape_both_attacks_until_the_second_has_a_target()
    {
        var card = Build(Attr("atk_proj", 30, 7), Attr("proj_type", 2), Attr("atk_proj", 50, 8), Attr("spd_atk", 1200, 2500));

        Assert.Equal((50, 8, 800), (card.Projectile.Damage, card.Projectile.IdProj, card.Projectile.ProjectileSpeed));
        Assert.Equal((30, 7, 700), (card.Projectile02.Damage, card.Projectile02.IdProj, card.Projectile02.ProjectileSpeed));
        Assert.Equal(DamageAreaType.MobArea, card.Projectile02.DamageAreaType);
        Assert.Equal((1200, 300, 900), (card.AttackTotalTime, card.AttackCastingTime, card.AttackCoolTime));
    }

    [Fact]
    public void A_second_attack_that_copies_the_first_follows_later_rows()
    {
        var timeBlocks = Attr("unique_jacheongbi", 550, 0, 7);

        Assert.Equal(90, Build(timeBlocks, Attr("atk_proj", 90, 8)).Projectile02.Damage);
        Assert.Equal(
            40,
            Build(Attr("atk_proj", 40, 8), timeBlocks, Attr("rune_sp_freeze_wisp"), Attr("atk_proj", 90, 8)).Projectile02.Damage
        );

        var shield = Build(
            Attr("unique_athena", 15000, 0, 0, 0, 7, Attr("atk_proj", 1000, 7)),
            Attr("debuff_poison", 25),
            Attr("range_3x3")
        );
        Assert.Equal(
            (1500, DamageType.DOT, 25),
            (shield.Projectile02.Damage, shield.Projectile02.DamageType, shield.Projectile02.BuffValue)
        );
        Assert.Equal(700, shield.ReflectAttack.ReflectionProjSpeed);
    }

    [Fact]
    public void Enchants_add_up_but_once_for_each_row()
    {
        var speed = Attr("buff_spd_atk_up", 300);
        var card = Build(Attr("enchant_buff_near", 0, speed), Attr("unique_verdelet", 0, 0, Attr("buff_dmg_add", 20)));

        Assert.Equal(
            [(BuffType.BuffSpeedUp, 300), (BuffType.BuffDmgAdd, 20)],
            card.EnchantInfos.Select(info => (info.BuffType, info.Value))
        );
        Assert.Equal(EnchantApplyType.OddLeftHorizEvenRightHoriz, card.EnchantApplyType);
    }

    [Fact]
    public void Rows_of_a_card_use_further_rows()
    {
        var buff = Attr("buff_dmg_up", 100);
        var merge = Build(
            Attr("combine_mona", 0, 7, Attr("range_5x5"), Attr("target_ally_random"), buff, Attr("duration", 4000))
        ).CombineAction;
        Assert.Equal((AttackRangeType.Cell5X5, TargetSelectType.RandomUnit), (merge.AttackRangeType, merge.TargetSelectType));
        Assert.Equal(
            (100, BuffType.BuffDmgUp, 4000),
            (merge.Projectile.BuffValue, merge.ShieldOnceBrokenBuffType, merge.ShieldOnceBrokenBuffDuration)
        );

        var odd = Build(Attr("spd_atk", 1000), Attr("unique_pietas", 0, 0, Attr("interval", 250)));
        Assert.Equal((2500, UnitBuffType.Attack2OnStarSumOnBoardIsOdd), (odd.AttackTimeChangeRate, odd.UnitBuffType));

        var steps = Build(Attr("passive_buff_dmg_up_step", 10, 3, buff, 5, 0, 3, Attr("buff_strong", 7))).BoardPassiveBuff;
        Assert.Equal(
            [(5, BuffType.None, 0), (3, BuffType.BuffDmgUp, 100), (3, BuffType.BuffStrong, 7), (1, BuffType.BuffDmgUpTower, 10)],
            Assert.IsType<MaxIdCardCountOnBoardParam>(steps.Param).CardCountToBuff
        );
    }

    [Fact]
    public void Formulas_of_single_keywords_round_as_the_battle_expects()
    {
        Assert.Equal(1, Build(Attr("unique_davi_mana", 14999)).CriticalActionArg1);
        Assert.Equal(2, Build(Attr("unique_davi_mana", 15000)).CriticalActionArg1);
        Assert.Equal(7692, Build(Attr("unique_abaddon", 0, 0, 0, 0, 3000)).AttackTimeChangeRate);
        Assert.Equal(4999, Build(Attr("mine_multiple", 3333, 0, 0, Attr("interval", 15000))).Projectile.Damage);
        Assert.Equal(0, Build(Attr("unique_rita", 0, 0, 0, Attr("interval", 5000))).GrowUpArg);
    }

    [Fact]
    public void An_unknown_keyword_is_passed_over_but_a_missing_row_fails()
    {
        Assert.Equal(30, Build(Attr("ATK_PROJ", 50, 8), Attr("atk_proj", 30, 7), 0).Projectile.Damage);
        Assert.Throws<NotFoundTableDataException>(() => Build(777));
        Assert.Equal(-75287, Assert.Throws<HostException>(() => Build(Attr("unique_yuna", 0, Attr("debuff_fire_star_down")))).Code);
        Assert.Equal(-75052, Assert.Throws<GameTableException>(() => Build(Attr("proj_type", 10))).Code);
    }

    [Fact]
    public void Keys_lead_back_to_the_card_and_to_what_it_owns()
    {
        Build(Attr("atk_proj", 30, 7));
        var card = ConstCard.GetData(RuleType.Coop, IdCard, 9, 3, 2);

        Assert.NotNull(card);
        Assert.Equal(IdCard * 4294967296 + 0x090323, card.Key());
        Assert.Same(card, ConstCard.GetData(card.Key()));
        Assert.Null(ConstCard.GetData(RuleType.Invalid, 0, 9));

        foreach (
            var attack in Enum.GetValues<ProjAttackNum>().Where(num => num is not (ProjAttackNum.None or ProjAttackNum.PassiveObstacle))
        )
        {
            var projectile = ConstProjectile.GetData(RuleType.Coop, IdCard, 9, 3, 2, attack);
            Assert.Equal(IdCard * 4294967296 + 0x09030203 + ((int)attack << 4), projectile?.Key());
            Assert.Same(card, projectile?.GetConstCard());
            Assert.Same(projectile?.ConstObstacle, ConstObstacle.GetData(projectile!.Key()));
        }

        Assert.Same(card.PassiveObstacle, ConstObstacle.GetData(card.PassiveObstacle.Key()));
        Assert.Equal(-75076, Assert.Throws<HostException>(() => ConstProjectile.GetData(card.Projectile.Key() - 16)).Code);
    }

    [Fact]
    public void Walls_that_stand_from_the_start_are_found_by_their_id()
    {
        Map.common_host.Insert(new() { k = "push_obstacle_02", v = "1007;500;1" });
        Use();

        var wall = ConstObstacle.GetData(1007);
        Assert.Equal((ObstacleType.Wall, 500, MobFilter.Any), (wall?.ObstacleType, wall?.Hp, wall?.TriggerFilter));
        Assert.Same(wall, ConstObstacle.GetData(1007));
    }

    [Fact]
    public void Modifiers_know_the_mobs_that_they_are_for()
    {
        var card = Build(Attr("dmg_up_mob_type", 500, 1, 0, 5), Attr("dmg_up_hp_less", 800, 3000));
        var byType = card.Projectile.DamageUpMobType!;
        var byHp = card.Projectile.DamageUpHpLess!;

        Assert.Equal([MobType.Normal, MobType.Boss], Enum.GetValues<MobType>().Where(byType.IsMobTarget));
        Assert.True(byHp.IsHpLess(3000));
        Assert.False(byHp.IsHpLess(3001) || byType.IsHpLess(0));
    }

    /// <summary>Adds a row and gives its id.</summary>
    private int Attr(string type, int basis = 0, int x1 = 0, int x2 = 0, int x3 = 0, int x4 = 0, int x5 = 0, int x6 = 0)
    {
        var id = Map.card_attr.RowCount + 1;
        Map.card_attr.Insert(
            new()
            {
                id_card_attr = id,
                type = type,
                basis = basis,
                x1 = x1,
                x2 = x2,
                x3 = x3,
                x4 = x4,
                x5 = x5,
                x6 = x6,
            }
        );
        return id;
    }

    /// <summary>A card of these attributes at the level of its grade, with one star and the first power.</summary>
    private ConstCard Build(params int[] attributes)
    {
        var logic = string.Join(";", attributes);
        Map.card.Clear();
        Map.card.Insert(
            new()
            {
                id_card = IdCard,
                grade = 1,
                card_attr_logic_pvp = logic,
                card_attr_logic_coop = logic,
            }
        );
        if (Map.proj.RowCount == 0)
        {
            Map.proj.Insert(new() { id_proj = 7, spd = 700 });
            Map.proj.Insert(new() { id_proj = 8, spd = 800 });
        }

        Use();
        return ConstCard.CreateData(RuleType.Pvp, IdCard, 1, 1, 1);
    }
}
