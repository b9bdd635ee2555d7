namespace Vorn.Tiel.Host.Tests.Constants;

using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Exception;

public sealed class MobTests : OwnTables
{
    [Theory]
    [InlineData(GameMode.pvp_random, 1, 1501, 5)] // 1001 times 1.5
    [InlineData(GameMode.pvp_random, 10, 1636, 14)]
    [InlineData(GameMode.pvp_random, 11, 3000, 5)] // second round
    [InlineData(GameMode.pvp_random, 25, 3210, 19)] // no third round: the second grows on
    [InlineData(GameMode.inf_random, 10, 109, 15)]
    [InlineData(GameMode.inf_hard_random, 5, 1004, 11)]
    [InlineData(GameMode.racetrack_random, 5, 104, 10)]
    public void Hit_points_and_mana_follow_mode_and_wave(GameMode mode, int wave, int hp, int mana)
    {
        AddMob(1);
        Map.band.Insert(new() { id_band = 4, mob_hp_multiple_pvp = 15000 });
        AddVital(1, round: 1, pvpHp: 1001);
        AddVital(1, round: 2, pvpHp: 2000);
        Use();

        var mob = ConstMob.GetData(mode, 1, wave, 4);
        Assert.Equal((hp, mana), (mob.Hp, mob.Mana));
        Assert.Same(mob, ConstMob.GetData(mode, 1, wave, 4));
    }

    [Fact]
    public void Missing_rows_fail()
    {
        AddMob(1);
        AddVital(1, round: 1, pvpHp: 10);
        Use();

        Assert.Throws<NotFoundTableDataException>(() => ConstMob.GetData(GameMode.inf_random, 2, 1, 1));
        Assert.Throws<NotFoundTableDataException>(() => ConstMob.GetData(GameMode.pvp_random, 1, 1, 77)); // its band
        Assert.Equal(-75067, Assert.Throws<GameTableException>(() => ConstMob.GetData(GameMode.inf_random, 1, 21, 1)).Code);
    }

    [Fact]
    public void The_id_makes_a_boss_except_in_raids_which_have_their_own()
    {
        AddBoss(4002, type: 1);
        AddBoss(4008, type: 3);
        AddBoss(5301, type: 3);
        AddBoss(4102, type: 3);
        AddBoss(8001, type: 3);
        AddBoss(6001, type: 4);
        AddBoss(4003, type: 4);
        AddBoss(6002, type: 3);
        Use();

        Assert.Equal(6500, Assert.IsType<ConstMob.FreezerBossParam>(BossOf(4002)).TimeControl?.FirstSkillDelay);
        Assert.Equal(5301, Assert.IsType<ConstMob.PurpleHeartQueenBossParam>(BossOf(4008)).IdSpawnMob);
        Assert.Equal(5302, Assert.IsType<ConstMob.PurpleHeartQueenBossParam>(BossOf(5301)).IdSpawnMob);
        Assert.Equal([1001, 5105, 5102], Assert.IsType<ConstMob.RedStarBossParam>(BossOf(4102)).Pattern[1]);
        Assert.Equal(
            (20000000000, 200, 1),
            BossOf(8001) is ConstMob.BossPushParam push ? (push.MaxDps, push.MaxSpd, push.SpdIncLimit) : default
        );
        Assert.Equal(int.MaxValue, ConstMob.GetData(GameMode.inf_random, 8001, 1, 1).Hp);

        var loki = Assert.IsType<ConstMob.LokiBossParam>(BossOf(6001));
        Assert.Equal((5500, 2000), (loki.GetInterval(1), loki.GetFirstSkillDelay(1)));
        Assert.Equal(2500, loki.PreBossSkillDelay(0) + loki.PostBossSkillDelay(0));
        Assert.Null(BossOf(4003));
        Assert.Null(BossOf(6002));
    }

    [Fact]
    public void Bosses_come_by_band_and_round()
    {
        Map.mob.Insert(
            new()
            {
                id_mob = 4001,
                type = 3,
                id_band_min = 3,
                round_min = 2,
                inf_min = 5,
            }
        );
        Map.mob.Insert(
            new()
            {
                id_mob = 4002,
                type = 3,
                id_band_max = 4,
                round_min = 1,
            }
        );
        Map.mob.Insert(new() { id_mob = 1001, type = 1 });
        Use();

        Assert.Equal([4001], ConstTableHelper.GetListIdBoss(10, 2));
        Assert.Equal([4001, 4002], ConstTableHelper.GetListIdBoss(3, 2));
        Assert.Equal([4002], ConstTableHelper.GetListIdBossInf(3, 2));
        Assert.Empty(ConstTableHelper.GetListIdBoss(10, 1));
    }

    private static ConstMob.BossParam? BossOf(int idMob) => ConstMob.GetData(GameMode.inf_random, idMob, 1, 1).Boss;

    private void AddBoss(int idMob, int type)
    {
        AddMob(idMob, type);
        AddVital(idMob, round: 1, pvpHp: 10);
    }

    private void AddMob(int idMob, int type = 1) => Map.mob.Insert(new() { id_mob = idMob, type = type });

    private void AddVital(int idMob, int round, int pvpHp) =>
        Map.mob_vital.Insert(
            new()
            {
                id_mob = idMob,
                round = round,
                hp_basis_pvp = pvpHp,
                hp_wave_amt_pvp = 10,
                hp_basis_coop = 100,
                hp_wave_amt_coop = 1,
                hp_basis_inf_hard = 1000,
                hp_wave_amt_inf_hard = 1,
                mana_basis_pvp = 5,
                mana_basis_coop = 6,
                mana_basis_inf_hard = 7,
                mana_wave_amt = 1,
            }
        );
}
