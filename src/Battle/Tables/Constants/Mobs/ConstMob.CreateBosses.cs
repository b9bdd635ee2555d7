namespace Vorn.Tiel.Host.ConstTable;

using System;
using Vorn.Tiel.Host.Enum;
using static ConstCommon;

/// <summary>The numbers of the bosses are global constants; here each boss gets its own.</summary>
public sealed partial class ConstMob
{
    private static BossParam? CreateBossParam(int idMob) =>
        idMob switch
        {
            4002 => new FreezerBossParam
            {
                TimeControl = new()
                {
                    Interval = freezer_freeze_interval,
                    FirstSkillDelay = freezer_freeze_first,
                    PreBossSkillDelay = freezer_freeze_01,
                    SkillDelay = freezer_freeze_delay,
                    PostBossSkillDelay = freezer_freeze_02,
                },
                FreezeDuration = freezer_freeze_duration,
            },
            4003 => new MadClownBossParam
            {
                TimeControl = new()
                {
                    Interval = mad_clown_skill_tick,
                    FirstSkillDelay = mad_clown_first_skill_tick,
                    PreBossSkillDelay = mad_clown_skill_delay_01,
                    SkillDelay = mad_clown_skill_delay_02,
                    PostBossSkillDelay = mad_clown_skill_delay_03,
                },
                TransformUnitDelay = mad_clown_transform_delay,
            },
            4004 => new PurpleHeartKingBossParam
            {
                TimeControl = new()
                {
                    Interval = purple_heart_king_skill_tick,
                    FirstSkillDelay = purple_heart_king_first_skill_tick,
                    SkillDelay = purple_heart_king_delay,
                },
                IdProj = purple_heart_king_throw_proj,
                StarChangeTime = purple_heart_king_star_change_tick,
                SummonUnit = purple_heart_king_summon_unit,
                StarWeight = array_purple_heart_king_weight,
                ProjTime = purple_heart_king_proj_tick,
            },
            4005 => new JanusCubeBossParam
            {
                TimeControl = new()
                {
                    Interval = janus_cube_skill_tick,
                    FirstSkillDelay = janus_cube_first_skill_tick,
                    PreBossSkillDelay = janus_cube_delay_01,
                    SkillDelay = janus_cube_delay_02,
                    PostBossSkillDelay = janus_cube_delay_03,
                },
                SummonUnit = janus_cube_summon_unit,
                TransformUnitDelay = janus_cube_transform_delay,
            },
            4006 => new SniperQueenBossParam
            {
                TimeControl = new()
                {
                    Interval = sniper_queen_skill_tick,
                    FirstSkillDelay = sniper_queen_first_skill_tick,
                    PreBossSkillDelay = sniper_queen_shoot_delay_03,
                    PostBossSkillDelay = sniper_queen_shoot_delay_01 - sniper_queen_shoot_delay_03,
                },
                HeadShotChance = sniper_queen_headshot_chance,
                IdProj = sniper_queen_proj_01,
                ProjSpd = Tables.Proj[sniper_queen_proj_01].spd,
                HeadShotProjId = sniper_queen_proj_02,
                HeadShotProjSpd = Tables.Proj[sniper_queen_proj_02].spd,
            },
            4007 => new BurningSphereBossParam
            {
                TimeControl = new()
                {
                    Interval = burning_sphere_skill_tick,
                    FirstSkillDelay = burning_sphere_first_skill_tick,
                    PreBossSkillDelay = burning_sphere_delay_01,
                    SkillDelay = burning_sphere_delay_02,
                    PostBossSkillDelay = burning_sphere_delay_03 - burning_sphere_delay_01,
                },
                StarDownDelay = burning_sphere_star_down_delay,
                TargetCount = burning_sphere_skill_count,
                IdProj = burning_sphere_id_proj,
                ProjSpd = Tables.Proj[burning_sphere_id_proj].spd,
            },
            4008 => CreatePurpleHeartQueen(on_queen_die_spawn_mob_id, on_queen_die_spawn_count),
            5301 => CreatePurpleHeartQueen(on_queen_normal_die_spawn_mob_id, on_queen_normal_die_spawn_count),
            4009 => new HourGrassFreezeBossParam
            {
                TargetCount = hour_glass_freeze_target,
                FreezeDuration = hour_glass_freeze_duration,
                FreezeDelay = hour_glass_freeze_delay,
                TargetSelectType = hour_glass_freeze_random == 1 ? TargetSelectType.RandomUnit : TargetSelectType.MaxStarUnit,
            },
            4101 => CreateRedStar(red_star_summon_easy_pattern_1, red_star_summon_easy_pattern_2, red_star_summon_easy_pattern_3),
            4102 => CreateRedStar(red_star_summon_normal_pattern_1, red_star_summon_normal_pattern_2, red_star_summon_normal_pattern_3),
            4103 => CreateRedStar(red_star_summon_hard_pattern_1, red_star_summon_hard_pattern_2, red_star_summon_hard_pattern_3),
            7001 => new DestroyerBossParam
            {
                TimeControl = new()
                {
                    Interval = destroyer_charge_tick + destroyer_dash_tick,
                    FirstSkillDelay = destroyer_charge_tick - 300,
                    PreBossSkillDelay = 300,
                    SkillDelay = 300,
                    PostBossSkillDelay = destroyer_dash_tick,
                },
                DashDistance = destroyer_dash_range,
                AddDistancePerDash = destroyer_add_range_per_dash,
                DashStunDuration = destroyer_dash_stun_duration,
            },
            PushBoss => new BossPushParam
            {
                DpsToSpeeds = array_push_spd_cap_per_dps,
                MaxDps = array_push_spd_cap_per_dps[^1].DpsTo,
                MaxSpd = array_push_spd_cap_per_dps[^1].SpdTo,
                ReqDpsFor1Spd = push_spd_inc_per_dps,
                SpdIncLimit = Math.Max(1, push_spd_inc_limit * 100 / 1000),
            },
            _ => null,
        };

    private static RaidBossParam? CreateRaidBossParam(int idMob) =>
        idMob switch
        {
            6001 => new LokiBossParam
            {
                TimeControls =
                [
                    CreatePhase(loki_phase_01_first_skill_tick, loki_phase_01_skill_tick),
                    CreatePhase(loki_phase_02_first_skill_tick, loki_phase_02_skill_tick),
                    CreatePhase(loki_phase_03_first_skill_tick, loki_phase_03_skill_tick),
                ],
                SkillTimeControls =
                [
                    CreateSkill(loki_skill_01_delay_01, loki_skill_01_delay_02, loki_skill_01_delay_03),
                    CreateSkill(loki_skill_02_delay_01, loki_skill_02_delay_02, loki_skill_02_delay_03),
                ],
                Phase02HpBp = raid_phase_1_bp,
                Phase03HpBp = raid_phase_2_bp,
                PhaseDuration = raid_phase_trans_delay,
                SummonUnit = loki_summon_unit,
                TransformUnitDelay = loki_transform_delay,
            },
            6002 => new OlgaBossParam
            {
                TimeControls =
                [
                    CreatePhase(olga_phase_01_first_skill_tick, olga_phase_01_skill_tick),
                    CreatePhase(olga_phase_02_first_skill_tick, olga_phase_02_skill_tick),
                    CreatePhase(olga_phase_03_first_skill_tick, olga_phase_03_skill_tick),
                ],
                SkillTimeControls =
                [
                    CreateSkill(olga_skill_01_delay_01, olga_skill_01_delay_02, olga_skill_01_delay_03),
                    CreateSkill(olga_skill_02_delay_01, olga_skill_02_delay_02, olga_skill_02_delay_03),
                ],
                Phase02HpBp = raid_phase_1_bp,
                Phase03HpBp = raid_phase_2_bp,
                PhaseDuration = raid_phase_trans_delay,
                BuffDuration = olga_star_down_delay,
            },
            _ => null,
        };

    private static PurpleHeartQueenBossParam CreatePurpleHeartQueen(int idSpawnMob, int spawnMobCount) =>
        new()
        {
            TimeControl = new() { Interval = purple_heart_queen_skill_tick, FirstSkillDelay = purple_heart_queen_first_skill_tick },
            IdProj = purple_heart_queen_throw_proj,
            SummonUnit = purple_heart_queen_summon_unit,
            StarWeight = array_purple_heart_queen_weight,
            ProjTime = purple_heart_queen_proj_tick,
            StarChangeTime = purple_heart_queen_star_change_tick,
            SpawnMobTick = purple_heart_queen_split_tick,
            SpawnMobPosVar = purple_heart_queen_spawn_mob_pos_var,
            IdSpawnMob = idSpawnMob,
            SpawnMobCount = spawnMobCount,
        };

    private static RedStarBossParam CreateRedStar(params string[] patterns)
    {
        var area = IntegerList.Parse(red_star_mob_spawn_area);
        return new()
        {
            TimeControl = new()
            {
                Interval = red_star_summon_tick,
                FirstSkillDelay = red_star_first_summon,
                PreBossSkillDelay = red_star_summon_01,
                SkillDelay = red_star_summon_02,
                PostBossSkillDelay = red_star_summon_03,
            },
            SpawnActive = red_star_mob_spawn_active,
            SpawnAreaBegin = area[0],
            SpawnAreaEnd = area[1],
            Pattern = Array.ConvertAll(patterns, IntegerList.Parse),
        };
    }

    private static TimeControl CreatePhase(int firstSkill, int interval) => new() { FirstSkillDelay = firstSkill, Interval = interval };

    private static TimeControl CreateSkill(int wholeTime, int untilEffect, int windUp) =>
        new()
        {
            PreBossSkillDelay = windUp,
            SkillDelay = untilEffect,
            PostBossSkillDelay = wholeTime - windUp,
        };
}
