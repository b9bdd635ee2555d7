namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Collections.Generic;
using global::System.Numerics;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Controller;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>Makes mobs and bosses. What only one boss does lies beside it as a controller.</summary>
internal static class MobTemplate
{
    private const int PushBoss = 8001;

    /// <summary>How long before it acts a boss begins to arrive, and when it shows its hit points and swallows the others, in seconds.</summary>
    private const float BossArrival = 1.2f;
    private const float BossLanding = 0.5f;

    private static readonly Dictionary<int, Func<Component>> Skills = new()
    {
        [4002] = static () => new BossFreezerController { VFXFreezeId = "Boss_Freeze_Notice", VFXFreezeDuration = 1.5f },
        [4003] = static () =>
            new BossMadClownController
            {
                ColumnVFXId = "Boss_Clown_Column",
                RowVFXId = "Boss_Clown_Row",
                SkillHitVFXId = "Boss_Clown_Hit",
            },
        [4004] = static () => new BossPurpleHeartKingController(),
        [4005] = static () => new BossJanusCubeController { VFXSkillId = "Boss_Change_Notice", VFXSkillDuration = 1.5f },
        [4006] = static () =>
            new BossSniperQueenController { ForecastVFX = "Boss_Sniper_Notice", ForecastHeadShotVFX = "Boss_Sniper_Kill_Notice" },
        [4007] = static () => new BossBurningSphereController { ProjId = ConstCommon.burning_sphere_id_proj, StayTickUntilShoot = 300 },
        [4008] = static () => new BossPurpleHeartKingController(),
        [5301] = static () => new BossPurpleHeartKingController(),
        [6001] = static () => new LokiController { ForecastVFXSkill01 = "Boss_Change_Notice" },
        [6002] = static () => new OlgaController { Skill01Param = new(400, 300, 400), Skill02Param = new(600, 300, 600) },
    };

    public static SceneObject Build(int id)
    {
        var type = (MobType)(Tables.IsInitialized() ? Tables.Mob.GetValue(id, false)?.type ?? 0 : 0);
        var isBoss = type is MobType.Boss or MobType.RaidBoss;
        var components = new List<Component>
        {
            new MobEntity
            {
                BodySize = type switch
                {
                    MobType.Big => 0.85f,
                    MobType.Boss or MobType.RaidBoss => 0.9f,
                    _ => 0.7f,
                },
                CoopBodySize = type switch
                {
                    MobType.Big => 0.5f,
                    MobType.Boss or MobType.RaidBoss => 0.6f,
                    _ => 0.3f,
                },
                FloatingUIOffset = type switch
                {
                    _ when id == PushBoss => new Vector3(0, 2.4f, 0), // no hit points lie between
                    MobType.Big => new Vector3(0, 1.8f, 0),
                    MobType.Boss => new Vector3(0, 3.5f, 0),
                    MobType.RaidBoss => new Vector3(0.95f, 0.8f, 0), // beside him: over his head stand the partner's units
                    _ => new Vector3(0, 1.35f, 0),
                },
                AvoidanceDistance = isBoss ? 80000 : 10000,
                HPBarType =
                    isBoss ? EHPUIType.Boss
                    : type == MobType.Big ? EHPUIType.Big
                    : EHPUIType.Small,
                HideHpBar = id == PushBoss,
                LockPositionOffset = type == MobType.RaidBoss || id == PushBoss,
                ShowRewardMana = true,
            },
            id == PushBoss ? new BossPushController() : new MobAnimatorController(),
            new MobPositionController(),
            new MobBombController { HitVfxId = "Bomb_Explosion" },
            new VFXStatePlayer(),
        };
        if (type == MobType.Boss && id != PushBoss)
            components.Add(
                new BossMobTimeLineController
                {
                    SpawnDuration = BossArrival,
                    HPEvent = BossArrival - 0.2f,
                    ConsumeEventDuration = BossLanding,
                }
            );
        components.Add(
            isBoss
                ? new MobShowController { ArrivalVFXId = "Boss_Arrival", FallVFXId = "Boss_Fall" }
                : new MobShowController { FallVFXId = "Mob_Fall" }
        );
        if (id == PushBoss)
            components.Add(new SideRing());
        if (Skills.TryGetValue(id, out var make))
            components.Add(make());
        if (components[^1] is BossPurpleHeartKingController)
            components.Add(new StarMark { Height = 1.1f });

        return FigureTemplate.Build(
            $"mob {id}",
            "mob",
            (body, muzzle) =>
                new MobFigure
                {
                    Id = id,
                    Body = body,
                    Muzzle = muzzle,
                    Size = type switch
                    {
                        MobType.Big => 0.95f,
                        MobType.Boss => 1.5f,
                        MobType.RaidBoss => 2.2f,
                        _ => 0.68f,
                    },
                },
            components.ToArray()
        );
    }
}
