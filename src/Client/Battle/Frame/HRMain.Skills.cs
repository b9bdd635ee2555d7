namespace Vorn.Tiel.HostRender.System;

using global::System.Numerics;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;

/// <summary>What views pass on to the systems of the scene.</summary>
public sealed partial class HRMain
{
    /// <summary>Seconds that a thrown thing lies before its mob comes out.</summary>
    private const float SpawnSeconds = 0.5f;

    public bool GetPositionFromRoad(int distance, float horizontalOffset, FactionType faction, out Vector3 worldPosition)
    {
        worldPosition = Vector3.Zero;
        var owner = game.GameData is { RoadOwnerPlayerId: not 0 and var userId } ? GetPlayer(userId) : null;
        owner ??= GetPlayerEntity(faction);
        return owner != null
            && owner.WorldEntity.RoadEntity.RoadViewData.GetWorldPosition(distance, horizontalOffset, out worldPosition, out _);
    }

    public void BossConsumeEvent(MobEntity mobEntity, FactionType faction) => mobSystem.OnConsumed(mobEntity, faction);

    public void RedStarSpawnMob(MobEntity redStar, int index, int shotTick, int spawnActiveTick, FactionType faction) =>
        mobSystem.OnRedStarSpawnMob(redStar, index, shotTick, spawnActiveTick, faction);

    public void BossSkillEnd(FactionType faction) => mobSystem.BossSkillEnd(faction);

    public void OnBossDied(MobEntity mobEntity) => mobSystem.OnBossDied(mobEntity);

    public void TowerSkillSpawnMob(TowerEntity tower, int shotTick, int hitTick, FactionType faction)
    {
        if (GetRoadViewData(faction) is { } road && tower.ConstCard?.TowerSkill.Projectile is { } projectile)
            Throw(tower, projectile.IdProj, road.GetStartPosition(RoadViewData.CentreLane), hitTick, faction);
    }

    public void UnitSkill(UnitEntity unit, int projId, int shotTick, int hitTick, TargetType targetType, int target, FactionType faction)
    {
        if (
            targetType == TargetType.Pos
            && GetRoadViewData(faction) is { } road
            && road.GetWorldPosition(target, RoadViewData.CentreLane, out var end, out _)
        )
            Throw(unit, projId, end, hitTick, faction);
    }

    private void Throw(IHREntityBehaviour from, int projId, Vector3 end, int hitTick, FactionType faction) =>
        projectileFactory
            .CreateProjectileWithTick(
                projId,
                from.GetAnchorNode(AnchorType.Shoot, 0).Transform.Position,
                end,
                0,
                hitTick - HrUtility.GetTickFromSeconds(SpawnSeconds),
                0,
                null,
                null,
                faction,
                true
            )
            .FireAndForget();
}
