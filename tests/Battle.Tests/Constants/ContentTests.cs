namespace Vorn.Tiel.Host.Tests.Constants;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;

/// <summary>What the game's tables say must be something that a battle can be made of.</summary>
public sealed class ContentTests : IDisposable
{
    private readonly List<string> faults = [];

    public void Dispose() => Assert.True(faults.Count == 0, string.Join("\n", faults));

    [Theory]
    [InlineData(GameMode.pvp_random)]
    [InlineData(GameMode.inf_random)]
    [InlineData(GameMode.inf_hard_random)]
    [InlineData(GameMode.raid_random_01)]
    [InlineData(GameMode.racetrack_random)]
    [InlineData(GameMode.push_random)]
    public void Every_mob_has_hit_points_in_every_wave(GameMode mode)
    {
        foreach (var mob in Tables.Mob)
        {
            foreach (var wave in Enumerable.Range(1, 100))
                Expect($"mob {mob.id_mob}, wave {wave}", () => ConstMob.GetData(mode, mob.id_mob, wave, 1) is { Hp: > 0, BodyRadius: > 0 });
        }
    }

    [Fact]
    public void Every_wave_set_goes_on_for_ever_with_mobs_that_come_in_every_arena()
    {
        foreach (var set in Tables.WaveSet.GroupBy(row => row.id_wave_set))
        {
            var wavePerRound = set.Count(row => row.infinity == 1);
            foreach (var wave in Enumerable.Range(1, 100))
                Expect($"wave set {set.Key}, wave {wave}", () => IsPlayable(ConstWave.GetData(set.Key, wave, wavePerRound)));
        }
    }

    [Fact]
    public void Every_band_has_a_boss_in_every_round()
    {
        foreach (var band in Tables.Band)
        {
            foreach (var round in Enumerable.Range(1, 10))
            {
                Expect($"band {band.id_band}, round {round}", () => ConstTableHelper.GetListIdBoss(band.id_band, round).Count > 0);
                Expect($"band {band.id_band}, co-op round {round}", () => ConstTableHelper.GetListIdBossInf(band.id_band, round).Count > 0);
            }
        }
    }

    [Fact]
    public void A_boss_comes_from_the_arena_on_that_announces_it()
    {
        foreach (var boss in Tables.Mob.Where(row => row is { type: (int)MobType.Boss, arena: > 0 }))
        {
            foreach (var band in Tables.Band)
            {
                var comes = ConstTableHelper.GetListIdBoss(band.id_band, boss.round_min).Contains(boss.id_mob);
                Expect($"boss {boss.id_mob}, band {band.id_band}", () => comes == band.arena >= boss.arena);
            }
        }
    }

    [Fact]
    public void Every_raid_has_its_boss_and_waves()
    {
        foreach (var row in Tables.Raid)
        {
            var raid = ConstRaid.GetData(row.id_raid);
            Expect(
                $"boss of raid {row.id_raid}",
                () => ConstMob.GetData(GameMode.raid_random_01, raid.IdMob, 1, 1).Boss is ConstMob.RaidBossParam
            );
            Expect(
                $"boss of raid {row.id_raid}, who ends a skill before the next",
                () =>
                    ConstMob.GetData(GameMode.raid_random_01, raid.IdMob, 1, 1).Boss is ConstMob.RaidBossParam boss
                    && boss.TimeControls.All(phase =>
                        phase.Interval == 0
                        || boss.SkillTimeControls.All(skill => phase.Interval >= skill.PreBossSkillDelay + skill.PostBossSkillDelay)
                    )
            );
            foreach (var set in (int[])[raid.IdWaveSet1, raid.IdWaveSet2, raid.IdWaveSet3])
                Expect($"wave set {set} of raid {row.id_raid}", () => IsPlayable(ConstWave.GetData(set, 1, 5)));
        }
    }

    [Fact]
    public void Every_item_and_every_rune_does_something()
    {
        foreach (var row in Tables.Usable)
            Expect($"item {row.id_usable}", () => ConstUsable.GetData(row.id_usable).UsableType != 0);

        foreach (var row in Tables.Rune)
            Expect($"rune {row.id_rune}", () => ConstRune.Get(row.id_rune, 1) is { IdCard: > 0, Value: > 0 });
    }

    [Fact]
    public void What_the_global_constants_name_exists()
    {
        foreach (var card in (int[])[ConstCommon.blank_id_card, ConstCommon.blank_id_tower, .. ConstCommon.rule_static_card_ids])
            Expect($"card {card}", () => Tables.Card[card].id_card == card);

        foreach (var mob in ConstCommon.array_move_immune_mob_id)
            Expect($"mob {mob}", () => Tables.Mob[mob].id_mob == mob);

        int[] projectiles =
        [
            ConstCommon.on_mob_die_spawn_projectile,
            ConstCommon.purple_heart_king_throw_proj,
            ConstCommon.purple_heart_queen_throw_proj,
        ];
        foreach (var projectile in projectiles)
            Expect($"projectile {projectile}", () => Tables.Proj[projectile].spd > 0);

        Expect("first item of the race track", () => ConstUsable.GetData(ConstCommon.racetrack_item_default).MaxStack > 0);
    }

    private static bool IsPlayable(ConstWave wave) =>
        wave.TimeTotal > 0
        && wave.Mobs.All(mob => mob.Tick >= 0 && mob.Tick < wave.TimeTotal && Tables.Mob.GetValue(mob.IdMob, false) is { id_band_min: 0 });

    /// <summary>Collects all faults of a test, so that one run shows them all.</summary>
    private void Expect(string what, Func<bool> isSound)
    {
        try
        {
            if (!isSound())
                faults.Add(what);
        }
        catch (Exception exception)
        {
            faults.Add($"{what}: {exception.Message}");
        }
    }

    /// <summary>Bodies set mines off, but a blast finds only those whose middle it reaches. Raid bosses hardly walk.</summary>
    [Fact]
    public void Every_mine_reaches_whoever_steps_on_it()
    {
        var widest = Tables.Mob.Where(mob => mob.type != (int)MobType.RaidBoss && mob.spd > 0).Max(mob => mob.body_radius);
        foreach (var row in Tables.Card)
        {
            var card = ConstCard.GetData(RuleType.Pvp, row.id_card, 11)!;
            foreach (var shot in new[] { card.Projectile, card.Projectile02 })
            {
                if (shot.ConstObstacle is { ObstacleType: ObstacleType.Mine } mine && mine.DamageArea < mine.SearchDistance + widest)
                    faults.Add($"{row.id_card}: {mine.DamageArea} of {mine.SearchDistance + widest}");
            }
        }
    }

    /// <summary>Many runes only raise what a card does anyway.</summary>
    [Fact]
    public void Every_rune_finds_something_of_its_card_to_change()
    {
        foreach (var row in Tables.Rune)
        {
            if (!Reaches(ConstCard.GetData(RuleType.Pvp, row.id_card, 11)!, System.Enum.Parse<RuneBuffKey>(row.buff_key!)))
                faults.Add($"{row.buff_key} of {row.id_card}");
        }
    }

    private static bool Reaches(ConstCard card, RuneBuffKey key) =>
        key switch
        {
            RuneBuffKey.rune_near_slow => card.EnchantProjType == BuffType.DebuffSlow,
            RuneBuffKey.rune_near_instant_death => card.EnchantProjType == BuffType.DebuffInstantDeath,
            RuneBuffKey.rune_near_spd_atk => Lends(card, BuffType.BuffSpeedUp),
            RuneBuffKey.rune_near_critical_rate => Lends(card, BuffType.BuffCriticalRateUp),
            RuneBuffKey.rune_near_dmg_add => Lends(card, BuffType.BuffDmgAdd),
            RuneBuffKey.rune_interval_down => card.JobInterval > 0,
            RuneBuffKey.rune_transform_time_down => card.PrepareTime > 0,
            RuneBuffKey.rune_interval_mana_add or RuneBuffKey.rune_sp_interval_mana_add => card.JobType == JobType.ProduceMana,
            RuneBuffKey.rune_combine_mana_add => card.ExpireActionType == ExpireActionType.IncreaseMana,
            RuneBuffKey.rune_critical_rate_add or RuneBuffKey.rune_sp_atk_critical_rate_up => !card.CriticalDisable,
            RuneBuffKey.rune_sp_target_transform_dmg_down => card.TowerSkillType == TowerSkillType.TransformUnit,
            RuneBuffKey.rune_sp_awaken_orb_replace => card is { JobType: JobType.SummonUnit, JobMaxCount: > 0 },
            RuneBuffKey.rune_sp_summon_dual => card.CombineActionType == CombineActionType.SummonUnit,
            RuneBuffKey.rune_sp_summon_self_rate => card.CombineActionType == CombineActionType.MobBuffSummonSelf,
            RuneBuffKey.rune_sp_expire_star_up_rate => card.SummonActionType == SummonActionType.Decay,
            RuneBuffKey.rune_sp_grow_up_dmg_up or RuneBuffKey.rune_sp_random_dmg_up => card.SummonActionType == SummonActionType.GrowUpUnit,
            RuneBuffKey.rune_sp_debuff_decrease => card.GrowUpBuffType != BuffType.None,
            RuneBuffKey.rune_sp_grow_time_decrease => card.GrowUpType == GrowUpType.RandomButNotSameStar,
            RuneBuffKey.rune_sp_proj_add => card.AwakenAction.AttackType == AwakenAttackType.AwakenMultipleAttack,
            RuneBuffKey.rune_sp_atk_multi_target => card.AttackBehindMobs,
            RuneBuffKey.rune_sp_add_mana_on_create_mob => card.JobType == JobType.CreateMob,
            RuneBuffKey.rune_sp_combine_star_up_rate => card.ActionType == CardActionType.CombineMean,
            _ => true,
        };

    private static bool Lends(ConstCard card, BuffType buff) => card.EnchantInfos.Exists(info => info.BuffType == buff);
}
