namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Numerics;
using global::System.Threading.Tasks;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <content>The ways to a projectile: of a unit's attack, of the rules, of a skill, and for show.</content>
public partial class ProjectileFactory
{
    /// <summary>The place of projectiles that no cell fires, but the tower.</summary>
    private const int TowerCell = -2;

    /// <summary>A unit's projectile, made ahead of its shot; the unit shoots it.</summary>
    public void CreateProj(int projId, int projSn, int refSn, int hitTick, int createTick, int damageArea, int target, FactionType faction)
    {
        if (refSn == 0)
            worldObserver.ProjectileSystem.Reserve(projSn, faction);
        Create().FireAndForget();

        async Task Create()
        {
            if (await GetProjectileFromTable(projId, false) is not { } projectile)
                return;

            projectile.Setup(projId, projSn, refSn, hitTick, createTick, target, faction);
            projectile.SetDamageArea(damageArea);
            AddProjectileToSystem(projectile);
        }
    }

    /// <summary>A projectile that the rules fire outside of a unit's attack.</summary>
    public void CreateHostProj(ProjectileLocalData projLocalData, int sn, int shotTick, int target, FactionType faction)
    {
        if (projLocalData.ConstProj.IdProj != 0)
            ShootHostProj(projLocalData, sn, shotTick, target, faction).FireAndForget();
    }

    /// <summary>For show, in the time of the frames.</summary>
    /// <param name="speed">In metres a second.</param>
    public void CreateProjectileWithSpeed(
        int projId,
        string assetName,
        Vector3 startPosition,
        Vector3 endPosition,
        float speed,
        SceneObject? followTarget,
        SceneObject? target,
        FactionType faction
    )
    {
        Create().FireAndForget();

        async Task Create()
        {
            if (await GetProjectileFromAssetName(assetName, false) is not { } projectile)
                return;

            projectile.Setup(faction, projId);
            AddProjectileToSystem(projectile);
            var way = HrUtility.IgnoreHeight(endPosition - startPosition).Length();
            projectile.Shoot(startPosition, endPosition, Math.Max(way, 0.1f) / speed, followTarget, target, 0);
        }
    }

    /// <summary>For what has no row in the table of projectiles.</summary>
    public void CreateProjectileWithTick(
        int projId,
        string assetName,
        Vector3 startPosition,
        Vector3 endPosition,
        int shotTick,
        int hitTick,
        SceneObject? followTarget,
        SceneObject? target,
        FactionType faction
    )
    {
        Create().FireAndForget();

        async Task Create()
        {
            if (await GetProjectileFromAssetName(assetName, false) is not { } projectile)
                return;

            projectile.Setup(faction, projId);
            AddProjectileToSystem(projectile);
            projectile.Shoot(startPosition, endPosition, Math.Max(shotTick, tickObserver.Tick), hitTick, 0, followTarget, target, 0);
        }
    }

    /// <summary>The way of skills and of all that isn't a plain attack.</summary>
    public async Task<ProjectileEntity?> CreateProjectileWithTick(
        int projId,
        Vector3 startPosition,
        Vector3 endPosition,
        int shotTick,
        int hitTick,
        int foreNoticeTick,
        SceneObject? followTarget,
        SceneObject? target,
        FactionType faction,
        bool ignoreMaxProj
    )
    {
        if (await GetProjectileFromTable(projId, ignoreMaxProj) is not { } projectile)
            return null;

        projectile.Setup(faction, projId);
        var start = Math.Max(tickObserver.Tick, shotTick);
        projectile.Shoot(startPosition, endPosition, start, hitTick, foreNoticeTick, followTarget, target, 0);
        AddProjectileToSystem(projectile);
        projectile.NewTick = shotTick;
        return projectile;
    }

    private async Task ShootHostProj(ProjectileLocalData data, int sn, int shotTick, int target, FactionType faction)
    {
        var constProj = data.ConstProj;
        if (await GetProjectileFromTable(constProj.IdProj, true) is not { } projectile)
            return;

        projectile.Setup(constProj.IdProj, sn, 0, data.HitTick, 0, target, faction);
        projectile.SetDamageArea(constProj.DamageArea);
        AddProjectileToSystem(projectile);
        projectile.Shoot(
            FindStart(projectile, data, faction),
            constProj.TargetType,
            TargetType.None,
            data.FromOpponent,
            data.Target,
            shotTick,
            data.HitTick,
            0,
            data.ForeNoticeTick,
            worldObserver,
            0
        );
    }

    /// <summary>The unit that shoots is told; one that has come to its cell since is left alone.</summary>
    private Vector3 FindStart(ProjectileEntity projectile, ProjectileLocalData data, FactionType faction)
    {
        if (data.CellIndex == TowerCell)
        {
            var tower = worldObserver.GetTower(faction);
            projectile.VisualBinder?.SetColorSet(tower?.Object.GetComponent<IHasColorSet>()?.ColorSet);
            return tower?.GetAnchorNode(projectile.ShootAnchorType, 0).Transform.Position ?? Vector3.Zero;
        }

        if (worldObserver.FindCell(data.CellIndex, faction) is not { } cell)
            return Vector3.Zero;

        if (cell.UnitEntity is not { } unit || unit.UnitData?.IdCard != data.ConstProj.IdCard)
            return cell.Position;

        unit.OnShootHostProjectile(data.ConstProj, data.Target, data.FromOpponent);
        projectile.VisualBinder?.SetColorSet(unit.HasColorSet?.ColorSet);
        return unit.GetAnchorNode(projectile.ShootAnchorType, 0).Transform.Position;
    }
}
