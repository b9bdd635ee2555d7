namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Collections.Generic;
using global::System.Threading.Tasks;
using Google.Protobuf;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Shows what belongs to a player on the field: road, board, tower, items, mana.</summary>
public class WorldEntity : HRDataEntityBehaviour<WorldData>
{
    /// <summary>A projectile that was shot longer ago isn't shown any more.</summary>
    private const int ProjTickTolerance = 1000;

    private readonly ReactiveProperty<ITowerHPModel?> towerHP = new();
    private readonly Dictionary<int, UsableEntity> usableEntities = [];

    /// <summary>Summons that the host has not confirmed: each makes the next one dearer.</summary>
    private readonly SyncValue<int> forecastSummons = new(HostRenderConst.SyncValueTick);

    [Inject]
    private ITickObserver tickObserver = null!;

    [Inject]
    private IWorldObserver worldObserver = null!;

    [Inject]
    private TowerEntityFactory towerEntityFactory = null!;

    [Inject]
    private ProjectileSystem projectileSystem = null!;

    [Inject]
    private IPlayerCommand command = null!;

    [Inject]
    private IInGameModel inGameModel = null!;

    [Inject]
    private IUsableObserver usableObserver = null!;

    [Inject]
    private ISystemMessage systemMessage = null!;

    /// <summary>Where the tower stands.</summary>
    public Transform TowerNode { get; init; } = null!;

    public BoardEntity BoardEntity { get; private set; } = null!;

    public RoadEntity RoadEntity { get; private set; } = null!;

    /// <summary>There from the completed connection on.</summary>
    public TowerEntity? TowerEntity { get; private set; }

    public SyncValue<int> Mana { get; } = new(HostRenderConst.SyncValueTick);

    public SyncValue<int> SummonCost { get; } = new(HostRenderConst.SyncValueTick);

    /// <summary>The tower as the windows show its hit points; none while there is no tower.</summary>
    public ReadOnlyReactiveProperty<ITowerHPModel?> TowerHP => towerHP;

    protected override bool UseSyncValue => true;

    public void Setup(FactionType faction)
    {
        Setup(faction, 0);
        RoadEntity = Object.GetComponentInChildren<RoadEntity>(true)!;
        RoadEntity.Setup(faction, 0);
        BoardEntity = Object.GetComponentInChildren<BoardEntity>(true)!;
        BoardEntity.Setup(faction, 0);
        Begin();
    }

    /// <summary>Makes the tower.</summary>
    public async Task OnConnectionComplete()
    {
        var data = Data!.Tower;
        if (await towerEntityFactory.CreateTower(data, TowerNode) is not { } tower)
            throw new InvalidOperationException($"Tower {data.IdTower} can't be shown, and a battle needs one.");

        tower.Setup(Faction, data.IdTower);
        tower.Connect(data);
        TowerEntity = tower;
        towerHP.Value = tower;
        tower.Begin();
    }

    public IUsable? GetUsable(int index) => usableEntities.GetValueOrDefault(index);

    public bool HasEmptyUsableSlot()
    {
        foreach (var usable in usableEntities.Values)
            if (usable.IsEmpty())
                return true;

        return false;
    }

    /// <summary>Shows what the host will make of a summon.</summary>
    public void ForecastSummon(int tick)
    {
        Mana.SetClientValue(Mana.Value - SummonCost.Value, tick);
        forecastSummons.SetClientValue(forecastSummons.Value + 1, tick);
        SummonCost.SetClientValue(Data!.GetSummonPrice(forecastSummons.Value), tick);
    }

    public override void OnMessageEvent(IMessage message)
    {
        base.OnMessageEvent(message);
        if (message is EventUseUsable usable && usable.IdUser == worldObserver.GetUserId(Faction))
            OnUsableUsed(usable);
        else if (message is EventChangeFastMode fastMode)
            systemMessage.ShowMessageFormat(
                fastMode.FastMode != 0 ? "inf_fast_on_msg" : "inf_fast_off_msg",
                worldObserver.GetPlayer(fastMode.IdUser == worldObserver.GetUserId(Faction) ? Faction : FactionType.Enemy)?.Nick ?? ""
            );
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        this.AddSyncValue(Mana);
        this.AddSyncValue(SummonCost);
        this.AddSyncValue(forecastSummons);
        forecastSummons.ValueAsObservable().Subscribe(count => BoardEntity.AwaitedUnits = count).DisposeOnDestroy(this);
    }

    protected override void OnConnected(WorldData data)
    {
        base.OnConnected(data);
        data.OnSynced += OnSynced;
        data.OnProjNew += OnProjNew;
        data.OnHostProjNew += OnHostProjNew;
        data.OnGainManaOnHit += OnGainManaOnHit;
        RoadEntity.Connect(data.Road);
        BoardEntity.Connect(data.Board);
        ConnectUsables(data);
        Mana.SetHostValue(data.Mana);
        TakePrice(data);
    }

    protected override void OnDisconnected(WorldData data)
    {
        base.OnDisconnected(data);
        data.OnSynced -= OnSynced;
        data.OnProjNew -= OnProjNew;
        data.OnHostProjNew -= OnHostProjNew;
        data.OnGainManaOnHit -= OnGainManaOnHit;
        RoadEntity.Disconnect();
        BoardEntity.Disconnect();
        TowerEntity?.End();
        TowerEntity = null;
        towerHP.Value = null;
        usableEntities.Clear();
    }

    protected override void OnTick(int tick)
    {
        base.OnTick(tick);
        RoadEntity.Tick(tick);
        BoardEntity.Tick(tick);
        TowerEntity?.Tick(tick);
        foreach (var usable in usableEntities.Values)
            usable.Tick(tick);
    }

    private void TakePrice(WorldData data)
    {
        SummonCost.SetHostValue(data.SummonPrice);
        forecastSummons.SetHostValue(0);
    }

    private void ConnectUsables(WorldData data)
    {
        for (var i = 0; i < data.MaxUsableCount; i++)
        {
            if (data.GetUsables(i) is not { } item)
                continue;

            var usable = new UsableEntity(command, worldObserver, systemMessage);
            usable.Setup(Faction, i);
            usable.Connect(item);
            usableEntities.Add(i, usable);
        }

        this.Hear<EventUseUsable>().DisposeOnDisconnect(this);
        if (Faction == FactionType.Ally)
            this.Hear<EventChangeFastMode>().DisposeOnDisconnect(this);
    }

    // what fails to be shown doesn't hold up the battle's step

    private void OnSynced(WorldData data, WorldDiffData diff) =>
        HrLogger.Guard(-76451, (World: this, data, diff), static e => e.World.TakeNews(e.data, e.diff));

    private void OnProjNew(ProjectileLocalData projectile) =>
        HrLogger.Guard(-76452, (World: this, projectile), static e => e.World.ShowShot(e.projectile));

    private void OnHostProjNew(ProjectileLocalData projectile) =>
        HrLogger.Guard(-76453, (World: this, projectile), static e => e.World.ShowHostShot(e.projectile));

    private void TakeNews(WorldData data, WorldDiffData diff)
    {
        if (diff.Mana != 0)
            Mana.SetHostValue(data.Mana);
        if (diff.NextCardCost != 0)
            TakePrice(data);
        foreach (var index in diff.UsablesUpdate.Keys)
            usableEntities.GetValueOrDefault(index)?.Refresh();
    }

    private void OnUsableUsed(EventUseUsable used)
    {
        var result = (UsableResult)used.Result;
        var failure = result switch
        {
            UsableResult.InsufficientItemCount or UsableResult.FailedStarUp => "error_usable_common",
            UsableResult.FailedSummon => "ingame_insufficient_board_msg",
            UsableResult.FailedResurrect => "error_usable_resurrection",
            _ => "",
        };
        if (failure.Length > 0 && Faction == FactionType.Ally)
            systemMessage.ShowMessage(failure);
        if (GetUsable(used.UsableIndex) is { } usable)
            usableObserver.OnUsableResponse(
                worldObserver.TickValue.CurrentValue,
                usable.UsableId.CurrentValue,
                (UsableType)used.UsableType,
                result,
                Faction
            );
    }

    private void OnGainManaOnHit(int mana, int snMob, int distance)
    {
        var isOwn = Faction == FactionType.Ally;
        if (worldObserver.FindMob(snMob) is { } mob)
            mob.ShowMana(mana, isOwn);
        else if (isOwn)
            inGameModel.ShowManaObtainTxt(mana);
    }

    private bool IsToBeShown(ProjectileLocalData projectile) =>
        tickObserver.Tick != 0 && tickObserver.TargetTick - projectile.ShotTick <= ProjTickTolerance;

    /// <summary>A unit has shot. Mostly the projectile is there since the aim, and only learns when it hits.</summary>
    private void ShowShot(ProjectileLocalData projectile)
    {
        if (!IsToBeShown(projectile) || projectile.ConstProj.ProjectileSpeed == 0)
            return;

        // some shoot at the other player's road, whose world then tells of the shot
        var shooter = worldObserver.GetFaction(projectile.AttackerTeam);
        if (projectileSystem.FindProjectile(projectile.Sn, shooter) is { } shown)
            shown.SetHitTick(projectile.HitTick);
        else if (worldObserver.FindUnit(projectile.CellIndex, shooter) is { ProjectileAttribute: not { CustomProjCreator: true } } unit)
            unit.CreateProj(
                tickObserver.Tick,
                projectile.ShotTick,
                projectile.Sn,
                projectile.ConstProj.IdProj,
                projectile.SnRef,
                projectile.HitTick,
                projectile.ConstProj.DamageArea,
                projectile.Target
            );
    }

    private void ShowHostShot(ProjectileLocalData projectile)
    {
        if (IsToBeShown(projectile))
            worldObserver.ProjectileFactory?.CreateHostProj(
                projectile,
                0,
                Math.Max(tickObserver.Tick, projectile.ShotTick),
                projectile.Target,
                projectile.FromOpponent ? HrUtility.GetOpponentFaction(Faction) : Faction
            );
    }
}
