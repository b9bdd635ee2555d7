namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Collections.Generic;
using global::System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Connects the views to the battle's data, and tells them what comes from the host.</summary>
public sealed partial class HRMain
{
    private readonly ReactiveProperty<bool> disconnected = new();
    private readonly ReactiveProperty<bool> fastMode = new();
    private readonly List<IInGameDataInitListener> dataInitListeners = [];

    [Inject]
    private IInGameModel inGameModel = null!;

    [Inject]
    private ISeasonModel? seasonModel; // none where nobody is logged in

    [Inject]
    private MobEntityFactory mobEntityFactory = null!;

    /// <summary>What bots may do; without it they may do everything.</summary>
    public AIConfig? AIConfig { get; set; }

    public void AddDataInitListener(IInGameDataInitListener dataInitListener) => dataInitListeners.Add(dataInitListener);

    /// <summary>The battle's first state has come: connects the views to it and loads what they need.</summary>
    public async Task OnDataInit()
    {
        var gameData = game.GameData!;
        var extGameData = game.ExtGameData!;
        gameData.OnSynced += OnSynced;
        gameData.OnRefreshUnit += OnRefreshUnit;
        extGameData.OnSynced += OnExtSynced;

        foreach (var data in gameData.GetPlayerEnumerable().ToArray())
        {
            var faction = data.IdUser == game.PlayerUserId ? FactionType.Ally : FactionType.Enemy;
            if ((gameData.RuleType == RuleType.Single && faction != FactionType.Ally) || GetPlayerEntity(faction) is not { } player)
                continue;

            player.Connect(data);
            await player.OnConnectionComplete();
        }

        bossSpawnInWave = gameData.RuleType is not (RuleType.Raid or RuleType.Racetrack or RuleType.Push);
        OnSynced(gameData, null);
        OnExtSynced(extGameData, null);

        foreach (var player in players)
            await player.PreLoad();
        if (gameData.RuleType == RuleType.Raid)
            await mobEntityFactory.PreloadMob(ConstRaid.GetData(gameData.GameMode.GetAttr_Int(GameModeAttr.id_raid)).IdMob, 1);

        LimitBots();
        inGameModel.OnDataInit();
        foreach (var listener in dataInitListeners)
            listener.OnDataInit(gameData);
        dataInit = true;
    }

    /// <summary>The battle that was shown is gone. Another state of it may be connected afterwards.</summary>
    public void Disconnect()
    {
        if (game.IsClientRunning)
        {
            foreach (var player in players)
                player.Disconnect();
            if (game.GameData is { } gameData)
            {
                gameData.OnSynced -= OnSynced;
                gameData.OnRefreshUnit -= OnRefreshUnit;
            }

            if (game.ExtGameData is { } extGameData)
                extGameData.OnSynced -= OnExtSynced;
        }

        (dataInit, ready, hasPlayed, tick) = (false, false, false, 0);
        (isBoss, isSuddenDeath, bossAppearTick) = (false, false, -1);
        (round.Value, wave.Value, bossId.Value) = (0, 0, 0);
        hostState.Value = GameState.Waiting;
        gameReady.Value = false;
        mobSystem.OnDisconnect();
        projectileSystem.OnDisconnect();
        cardActionSystem?.OnDisconnect();
        obstacleSystem.OnDisconnect();
    }

    /// <summary>The connection is lost, or there again. Lost, nothing moves until new data is connected.</summary>
    public void SetDisconnected(bool disconnected)
    {
        if (disconnected)
            dataInit = false;
        this.disconnected.Value = disconnected;
        HrLogger.d($"[RCH] SetDisconnected : {disconnected}");
    }

    public void DisconnectFromHost() => game.DisconnectFromHost();

    /// <summary>Tells the views how the battle has ended.</summary>
    /// <param name="winnerId">The user; -1 when all have won a raid.</param>
    public void OnGameEnd(RuleType ruleType, int winnerId)
    {
        foreach (var player in players)
        {
            var win = player.Id == winnerId || ruleType == RuleType.Racetrack || (ruleType == RuleType.Raid && winnerId == -1);
            player.WorldEntity?.BoardEntity.OnGameEnd(ruleType, win);
            player.WorldEntity?.TowerEntity?.OnGameEnd(ruleType, win);
        }

        var winner = GetPlayer(winnerId)?.Faction ?? FactionType.Invalid;
        HREventSystem.Instance?.RaiseEvent(new HREventGameEnd(tick, ruleType, winner));
    }

    private void OnSynced(GameData gameData, GameDiffData? diff)
    {
        if (diff != null)
        {
            foreach (var (key, schedule) in diff.SchedulesInsert)
            {
                var faction = GetFaction((ScheduleType)schedule.ScheduleType, schedule.DestUsn);
                if (faction != FactionType.Invalid)
                    HREventSystem.Instance?.RaiseEvent(new HREventOnSyncScheduleData(tick, gameData.GetSchedules(key)!, faction));
            }
        }

        fastMode.Value = gameData.GetSyncData().FastMode != 0;
    }

    private void OnRefreshUnit(GameData gameData) => refreshUnitTick = gameData.SharedData.Tick;

    private void OnExtSynced(ExtGameData extGameData, ExtGameDiffData? diff) => hostState.Value = extGameData.GameState;

    /// <summary>Whose the target of a planned event is.</summary>
    private FactionType GetFaction(ScheduleType scheduleType, int usn)
    {
        if (scheduleType == ScheduleType.Mob)
            return mobSystem.FindByUsn(usn)?.Faction ?? FactionType.Invalid;

        foreach (var player in players)
        {
            if (player.WorldEntity is not { } world)
                continue;

            var isTarget = scheduleType switch
            {
                ScheduleType.Unit => world.BoardEntity.FindCellByUsn(usn) != null,
                ScheduleType.Board => world.BoardEntity.Usn == usn,
                ScheduleType.Road => world.RoadEntity.Usn == usn,
                ScheduleType.Tower => world.TowerEntity?.Usn == usn,
                _ => throw new ArgumentOutOfRangeException(nameof(scheduleType), scheduleType, null),
            };
            if (isTarget)
                return player.Faction;
        }

        return FactionType.Invalid;
    }

    /// <summary>Weak players meet weak bots. A failure leaves them strong.</summary>
    private void LimitBots()
    {
        if (AIConfig == null)
            return;

        try
        {
            var crown = seasonModel?.Crown.CurrentValue ?? GetPlayer(FactionType.Ally)?.Crown ?? 0;
            var arena = crown < 1 ? 0 : GameRuleHelper.GetArena(crown);
            foreach (var player in players)
            {
                player.SetAIPowerUpLimit(AIConfig.GetPowerUpLimit(arena));
                player.SetAIEnableTowerSkill(AIConfig.GetEnableTowerSkill(arena));
            }
        }
        catch (Exception e)
        {
            HrLogger.e(e.ToString());
        }
    }
}
