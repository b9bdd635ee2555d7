namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Controller;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;

/// <content>Bosses: they keep off each other, swallow and summon mobs, and leave something when they fall.</content>
public partial class MobSystem
{
    /// <summary>Mobs shrink back before a boss draws them in.</summary>
    private const float FrightSeconds = 0.2f;

    private readonly List<MobEntity> bosses = [];

    /// <summary>The youngest boss of each side.</summary>
    private readonly FactionInstance<int> bossMobSn = new();

    /// <summary>What a boss has summoned since its last skill ended.</summary>
    private readonly FactionCollection<List<int>> bossSpawnMobSn = new();

    /// <summary>From this distance on the two roads are one; 0 where they never are.</summary>
    public static int GetMobJoint(IWorldObserver worldObserver) =>
        worldObserver.RuleType == RuleType.Coop ? ConstCommon.road_joint_coop_mode : 0;

    /// <summary>The length of a road.</summary>
    public static int GetMaxRoadPosition(IWorldObserver worldObserver) =>
        worldObserver.RuleType switch
        {
            RuleType.Single => ConstCommon.road_distance_single_mode,
            RuleType.Pvp => ConstCommon.road_distance_pvp_mode,
            RuleType.Coop => ConstCommon.road_distance_coop_mode,
            RuleType.Raid => ConstCommon.road_distance_raid_mode,
            RuleType.Racetrack => ConstCommon.road_distance_racetrack_mode,
            RuleType.Push => ConstCommon.road_distance_push_mode,
            _ => 0,
        };

    /// <summary>The nearest living boss further along, on the same road or behind the joint.</summary>
    public static MobEntity? GetPrev(int current, FactionType faction, IReadOnlyList<MobEntity> mobs, int mobJoint)
    {
        for (var i = current - 1; i >= 0; i--)
            if (mobs[i].Hp > 0 && IsOnRoad(mobs[i], faction, mobJoint))
                return mobs[i];

        return null;
    }

    /// <summary>The nearest boss behind, also when it has no hit points left.</summary>
    public static MobEntity? GetNext(int current, FactionType faction, IReadOnlyList<MobEntity> mobs, int mobJoint)
    {
        for (var i = current + 1; i < mobs.Count; i++)
            if (IsOnRoad(mobs[i], faction, mobJoint))
                return mobs[i];

        return null;
    }

    public MobEntity? GetBossMobEntity(FactionType faction) => Find(bossMobSn.Get(faction));

    /// <summary>A boss swallows the mobs that are left of the wave.</summary>
    public void OnConsumed(MobEntity boss, FactionType faction)
    {
        var mouth = boss.GetAnchorNode(AnchorType.Hit, 0).Transform.Position;
        var shotTick = worldObserver.TickValue.CurrentValue + HrUtility.GetTickFromSeconds(FrightSeconds);
        foreach (var mob in mobEntities)
        {
            if ((MobState)mob.State.CurrentValue != MobState.Consumed || mob.Faction != faction)
                continue;

            var body = mob.GetAnchorNode(AnchorType.Hit, 0).Transform.Position;
            var way = Math.Max(0.1f, HrUtility.IgnoreHeight(mouth - body).Length());
            worldObserver.ProjectileFactory.CreateProjectileWithTick(
                -1,
                HostRenderConst.BossConsumeProjAssetName,
                body,
                mouth,
                shotTick,
                shotTick + HrUtility.GetTickFromSeconds(way / HostRenderConst.BossConsumeProjSpeed),
                boss.Object,
                boss.Object,
                faction
            );
            mob.GetController<MobAnimatorController>()
                ?.SetTrigger(AnimTrigger.Consumed, SetTriggerArg.Force | SetTriggerArg.Final | SetTriggerArg.ResetTriggers);
        }
    }

    /// <summary>A red star throws one of the mobs that it summons to its place.</summary>
    public void OnRedStarSpawnMob(MobEntity redStar, int index, int shotTick, int spawnActiveTick, FactionType faction)
    {
        var summoned = bossSpawnMobSn.Get(faction);
        summoned.Sort();
        if (index >= summoned.Count || Find(summoned[index]) is not { } mob)
            return;

        worldObserver.ProjectileFactory.CreateProjectileWithTick(
            -2,
            HostRenderConst.BossSpawnProjAssetName,
            redStar.GetAnchorNode(AnchorType.Head, 0).Transform.Position,
            mob.Transform.Position,
            0,
            spawnActiveTick - HrUtility.GetTickFromSeconds(HostRenderConst.MobSpawnDuration),
            null,
            null,
            faction
        );
    }

    public void BossSkillEnd(FactionType faction) => bossSpawnMobSn.Get(faction).Clear();

    /// <summary>Where two play together, the last boss to fall leaves a reward.</summary>
    public void OnBossDied(MobEntity boss)
    {
        bosses.Remove(boss);
        if (
            worldObserver is not { RuleType: RuleType.Coop, IsPaid: true }
            || bosses.Count > 0
            || vfxSystem?.Object.GetComponentInChildren<CommonVFXPlayer>() is not { } player
        )
            return;

        HrLogger.d($"Play Gold Drop VFX sn:{boss.MobSn}, faction:{boss.Faction}");
        var round = worldObserver.Round.CurrentValue;
        player.Play(HostRenderConst.BossDropCoinVFXId, boss.Object, VFXPlayerParameter.Empty);
        if (round == worldObserver.GetInfVictoryBoxRound())
            player.Play(
                HostRenderConst.BossDropBoxVFXId,
                new VFXPlayerParameter { Param = VFXPlayerParam.Position, Position = boss.Transform.Position }
            );
        if (worldObserver.GetInfRaidCoin(round) >= 1)
            player.Play(HostRenderConst.BossDropRaidCoinVFXId, boss.Object, VFXPlayerParameter.Empty);
    }

    private static bool IsOnRoad(MobEntity mob, FactionType faction, int mobJoint) =>
        mob.Faction == faction || (mobJoint != 0 && mob.Position >= mobJoint);

    private void AddToBosses(MobEntity mob)
    {
        if (mob.IsBoss)
        {
            bossMobSn.Set(mob.Faction, mob.MobSn);
            bosses.Add(mob);
        }

        if (mob.CreateType == MobCreateType.BossSpawn)
            bossSpawnMobSn.Get(mob.Faction).Add(mob.MobSn);
    }

    private void SpaceBosses()
    {
        if (bosses.Count == 1)
            bosses[0].PositionController!.ClearReposition();
        if (bosses.Count <= 1)
            return;

        bosses.Sort(static (a, b) => a.Position != b.Position ? b.Position.CompareTo(a.Position) : a.MobSn.CompareTo(b.MobSn));
        var joint = GetMobJoint(worldObserver);
        var max = GetMaxRoadPosition(worldObserver);
        for (var i = 0; i < bosses.Count; i++)
            bosses[i]
                .PositionController!.Reposition(
                    bosses[i],
                    GetPrev(i, bosses[i].Faction, bosses, joint),
                    GetNext(i, bosses[i].Faction, bosses, joint),
                    max
                );
    }
}
