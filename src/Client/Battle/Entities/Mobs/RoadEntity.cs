namespace Vorn.Tiel.HostRender.Entity;

using global::System.Collections.Generic;
using global::System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <summary>Shows a player's road, and makes the views of what is on it as it comes.</summary>
public partial class RoadEntity : HRDataEntityBehaviour<RoadData>
{
    private VFXPlayer? roadBuffVfxPlayer;
    private ChainVFXPlayer? chainVFXPlayer;
    private CommonVFXPlayer? commonVFXPlayer;

    [Inject]
    private MobEntityFactory mobEntityFactory = null!;

    [Inject]
    private MobSystem mobSystem = null!;

    [Inject]
    private ObstacleSystem obstacleSystem = null!;

    [Inject]
    private ProjectileFactory projectileFactory = null!;

    [Inject]
    private VFXSystem vfxSystem = null!;

    [Inject]
    private IWorldObserver worldObserver = null!;

    public RoadData? RoadData => Data;

    public int Usn => Data?.Usn ?? 0;

    /// <summary>Set by whoever builds the scene.</summary>
    public RoadViewData RoadViewData { get; init; } = null!;

    /// <summary>Mobs that a card made don't count.</summary>
    public bool HasAliveMob() => Data?.HasAliveMob(static mob => mob.CreateType == MobCreateType.CardAction) == true;

    protected override void OnAwake()
    {
        base.OnAwake();
        roadBuffVfxPlayer = RoadViewData.Object.GetComponent<VFXPlayer>();
        chainVFXPlayer = vfxSystem.Object.GetComponentInChildren<ChainVFXPlayer>(true);
        commonVFXPlayer = vfxSystem.Object.GetComponentInChildren<CommonVFXPlayer>(true);
    }

    protected override void OnConnected(RoadData data)
    {
        base.OnConnected(data);
        OnSynced(data, null);
        data.OnSynced += OnSynced;
        data.OnMobChainAttacked += OnMobChainAttacked;
        data.OnMobDie += OnMobDie;
        data.OnMobAddAttacked += OnMobAddAttacked;
        data.OnObstacleNew += OnObstacleNew;
        data.OnObstacleTrigger += OnObstacleTrigger;
        data.OnObstacleExpire += OnObstacleExpire;
        data.OnDoBuffSummary += OnBuffSummary;
    }

    protected override void OnDisconnected(RoadData data)
    {
        base.OnDisconnected(data);
        data.OnSynced -= OnSynced;
        data.OnMobChainAttacked -= OnMobChainAttacked;
        data.OnMobDie -= OnMobDie;
        data.OnMobAddAttacked -= OnMobAddAttacked;
        data.OnObstacleNew -= OnObstacleNew;
        data.OnObstacleTrigger -= OnObstacleTrigger;
        data.OnObstacleExpire -= OnObstacleExpire;
        data.OnDoBuffSummary -= OnBuffSummary;
        StopBuffVFX();
    }

    /// <param name="diff">None for all that is there already.</param>
    private void OnSynced(RoadData data, RoadDiffData? diff) =>
        HrLogger.Guard(
            -76442,
            (Road: this, data, diff),
            static e =>
            {
                if (e.diff == null)
                    e.Road.ShowAll(e.data);
                else
                    e.Road.ShowChanges(e.data, e.diff);
            }
        );

    private void ShowAll(RoadData data)
    {
        foreach (var mob in data.GetMobDataEnumerable())
            if (mob.Hp > 0)
                ShowMob(mob).FireAndForget();
        foreach (var obstacle in data.GetObstacleLocalDataEnumerable())
            obstacleSystem.Create(obstacle.Sn, obstacle, Faction, false);
    }

    private void ShowChanges(RoadData data, RoadDiffData diff)
    {
        foreach (var key in diff.MobsInsert.Keys)
            if (data.GetMobs(key) is { Hp: > 0 } mob)
                ShowMob(mob).FireAndForget();
        foreach (var sn in diff.MobsDelete)
            if (mobSystem.Find(sn) is { } view)
                view.End();
            else
                mobSystem.AddSkipMobSn(sn);
    }

    private async Task ShowMob(MobData mob)
    {
        if (await mobEntityFactory.CreateMob(mob, null, Faction) is not { } view)
        {
            HrLogger.e($"-76055|failed to create mob (mob sn : {mob.SnMob} mob id : {mob.IdMob})");
            return;
        }

        if (!RoadViewData.GetWorldPosition(mob.Pos, view.PositionController!.GetLane(view), out var place, out _))
            return;

        view.Transform.Position = place; // who comes at short notice shows where before the next step
        if (mob.CreateType == MobCreateType.MobSpawn && mobSystem.Find(mob.Spawner) is { } spawner)
            projectileFactory
                .CreateProjectileWithTick(
                    ConstCommon.on_mob_die_spawn_projectile,
                    spawner.GetAnchorNode(AnchorType.Head, 0).Transform.Position,
                    place,
                    0,
                    mob.ActiveTick - HrUtility.GetTickFromSeconds(HostRenderConst.MobSpawnDuration),
                    0,
                    null,
                    null,
                    Faction,
                    false
                )
                .FireAndForget();
    }

    private void OnMobChainAttacked(int cellIndex, int cardId, IReadOnlyList<int> snMobs) =>
        HrLogger.Guard(
            -76443,
            (Road: this, cellIndex, cardId, snMobs),
            static e => e.Road.chainVFXPlayer?.Play(e.cellIndex, e.cardId, e.snMobs, e.Road.Faction)
        );

    /// <summary>Some masteries bring mana for critical kills.</summary>
    private void OnMobDie(MobData mob, bool critical, TeamType attackerTeam, int attackerUsn)
    {
        if (critical)
            HrLogger.Guard(-76444, (Road: this, mob.SnMob, attackerTeam), static e => e.Road.ShowManaOfKill(e.SnMob, e.attackerTeam));
    }

    /// <summary>It is the killer's alone, on whosever road the mob was.</summary>
    private void ShowManaOfKill(int mobSn, TeamType attackerTeam)
    {
        var killer = worldObserver.GetFaction(attackerTeam);
        if (killer == FactionType.Invalid)
            return;

        var mana = worldObserver.GetMasteryValue(MasteryBuffKey.add_mana_on_kill_by_critical, killer);
        if (mana >= 1)
            mobSystem.Find(mobSn)?.ShowMana(mana, killer == FactionType.Ally);
    }

    private void OnMobAddAttacked(int cardId, int position) =>
        HrLogger.Guard(
            -76445,
            (Road: this, cardId, position),
            static e =>
            {
                if (e.Road.RoadViewData.GetWorldPosition(e.position, RoadViewData.CentreLane, out var place, out _))
                    e.Road.commonVFXPlayer?.PlayMobAddAttackVFX(e.cardId, place);
            }
        );

    private void OnObstacleNew(ObstacleLocalData obstacle) =>
        HrLogger.Guard(
            -76446,
            (Road: this, obstacle),
            static e => e.Road.obstacleSystem?.Create(e.obstacle.Sn, e.obstacle, e.Road.Faction, true)
        );

    private void OnObstacleTrigger(ObstacleLocalData obstacle) =>
        HrLogger.Guard(-76447, (Road: this, obstacle.Sn), static e => e.Road.obstacleSystem?.OnTrigger(e.Sn, e.Road.Faction));

    private void OnObstacleExpire(ObstacleLocalData obstacle) =>
        HrLogger.Guard(-76448, (Road: this, obstacle.Sn), static e => e.Road.obstacleSystem?.Expired(e.Sn, e.Road.Faction));
}
