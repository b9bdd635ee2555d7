namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Collections.Generic;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Record;
using Vorn.Tiel.Host.SyncData.Utils;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// Resolves a battle. On the host it decides and writes the records; on a client the same code only keeps the predicted
/// model going until the host's word arrives.
/// </summary>
public abstract partial class BaseGameRule : IRuleController
{
    private readonly ManagedRandom? hostRandom;
    private readonly Reflections reflections;
    private readonly Stones stones;
    private bool hostInitOnFirstUpdate;

    /// <remarks>Calls no virtual member: the mode's own fields are not there yet.</remarks>
    protected BaseGameRule(GameData gameData, ManagedRandom? hostRandom)
    {
        GameData = gameData;
        this.hostRandom = hostRandom;
        HostMode = gameData.IsHostMode();
        Mode = gameData.RuleType;
        RoadDistance = gameData.RoadDistance;
        CurrentWave = gameData.Wave;
        CurrentWaveStartTick = gameData.WaveStartTick;
        LastTick = gameData.Tick;
        Masks = new Masks(this);
        reflections = new Reflections(this);
        stones = new Stones(this);

        var trophy = 0;
        foreach (var player in gameData.GetPlayerEnumerable())
        {
            trophy = Math.Max(trophy, player.Trophy);
            Subscribe(player);
            if (HostMode)
                SubscribeHost(player);
            PrepareBoard(player);
        }

        gameData.OnRefreshRoadBuff += idUser => OnRefreshRoadBuff(idUser);
        gameData.OnRefreshBoardBuff += idUser => OnRefreshBoardBuff(idUser);
        Arena = GameRuleHelper.GetArena(trophy);
        if (HostMode)
            gameData.GetSyncData().IdBand = GameRuleHelper.GetIdBand(trophy);
    }

    public delegate void SendMessageDelegate(HostMsgType type, ByteString message);

    public delegate void EndGameDelegate(IReadOnlyDictionary<GameResultKey, int> result);

    /// <summary>On the host: an event for all clients.</summary>
    public event SendMessageDelegate? DoSendMessage;

    public event EndGameDelegate? OnEndGame;

    public GameData GameData { get; }
    public bool HostMode { get; }
    public RuleType Mode { get; }
    public int RoadDistance { get; }

    /// <summary>Arena of the best player.</summary>
    public int Arena { get; }

    /// <summary>Tick of the last step that is done.</summary>
    public int LastTick { get; private set; }

    public bool IsEnded { get; private set; }
    public GameMode GameMode => GameData.GameMode;
    public RuleType RuleType => GameMode.ToRuleType();
    public int IdBand => GameData.SharedData.IdBand;

    /// <summary>Whether the boss of the first round is chosen at the start.</summary>
    public virtual bool NeedToSetNextBossId => true;

    public Masks Masks { get; }

    /// <summary>For decisions that only the host makes. Clients have none.</summary>
    protected ManagedRandom HostRandom =>
        hostRandom ?? throw new InvalidOperationException("Only the host's rule has a generator of its own.");

    public int CurrentTick => GameData.SharedData.Tick;

    /// <summary>Set before the first step of a host.</summary>
    protected BattleRecordManager RecordManager { get; private set; } = new();

    public ManagedRandom GetHostRandom() => HostRandom;

    public abstract PlayerData? GetPlayer(int idUser);

    public abstract PlayerData? GetOpPlayer(int idUser);

    /// <summary>The mobs that a player's units shoot at.</summary>
    public virtual MobSelector? GetMobSelector(int idUser) => null;

    /// <summary>Right after construction, on host and clients.</summary>
    public virtual void Initialize() => CheckWaveDurationTick(CurrentWave);

    /// <summary>On the host, once: start bonuses, card packs and the first boss.</summary>
    public void OnInit(BattleRecordManager manager)
    {
        RecordManager = manager;
        foreach (var player in GameData.GetPlayerEnumerable())
        {
            var world = player.World.GetSyncData();
            world.Mana += player.GetMasteryPoint(MasteryBuffKey.add_mana_on_start);
            if (player.MasterySummary.ContainsKey(MasteryBuffKey.free_skill_on_first))
                world.Tower.NextTowerSkillCost = 0;
            manager.Get(player.IdUser).mana_total = world.Mana;

            world.Board.PassiveShieldBp = player.World.Tower.ConstCard?.TowerSkill.PassiveShieldBp ?? 0;
            if (player.CardRunes.GetRuneValue(null, player.World.Tower.IdTower, RuneBuffKey.rune_sp_shield_on_spd_up, out var shieldTick))
                world.Board.PassiveShieldSpdUpTick = shieldTick;
            CreateStartCardPack(player);
        }

        var (round, _) = GameRuleHelper.WaveToRoundInfo(Mode, GameData.Wave, WavePerRound);
        if (NeedToSetNextBossId)
            GameData.SetNextBossId(round, SelectBoss(IdBand, round));
    }

    /// <summary>One step, after the model's.</summary>
    public void Process()
    {
        var tick = CurrentTick;
        if (tick <= LastTick || IsEnded)
            return;

        if (tick >= ConstCommon.force_stop_tick)
            EndGame();
        if (HostMode && !hostInitOnFirstUpdate)
        {
            hostInitOnFirstUpdate = true;
            HostInitOnFirstUpdate();
        }

        DoProcess(tick);
        if (ProcessWave)
            DoProcessWave(tick);
        LastTick = tick;
    }

    public void EndGame() => EndGame(GetWinnerIdUser(), 0);

    /// <summary>Ends the battle. It ends once.</summary>
    public void EndGame(int winnerId, int surrenderId)
    {
        if (IsEnded)
            return;

        HostLogger.Log(
            LogLevel.Info,
            $"End Game. (id_battle: {GameData.IdBattle}, {(HostMode ? "Host" : "Client")}, wave: {GameData.Wave}, "
                + $"tick: {CurrentTick}, winner: {winnerId})"
        );
        IsEnded = true;
        OnEndGame?.Invoke(GetGameResult(winnerId, surrenderId));
    }

    /// <summary>An observer can't give up for anybody.</summary>
    public virtual void Surrender(int idPlayer)
    {
        if (GameData.GetPlayer(idPlayer) != null)
            EndGame(0, idPlayer);
    }

    public void SetSchedule(int activeTick, int usn, ScheduleType scheduleType, IMessage message) =>
        GameData.PushSchedule(activeTick, usn, scheduleType, message);

    /// <summary>On the host, before its first step.</summary>
    protected virtual void HostInitOnFirstUpdate() { }

    /// <summary>The mode's own part of a step.</summary>
    protected abstract void DoProcess(int currentTick);

    protected abstract void OnTowerAttacked(PlayerData player, int oldHp, int newHp);

    protected virtual int GetWinnerIdUser() => 0;

    protected virtual Dictionary<GameResultKey, int> GetGameResult(int winnerId, int surrenderId) =>
        new() { [GameResultKey.Winner] = winnerId, [GameResultKey.Surrender] = surrenderId };

    /// <summary>Whose road gets the mobs that a card creates.</summary>
    protected virtual PlayerData? GetMobCreateTargetPlayer(int idUser, bool opBoard) => GetPlayer(idUser);

    /// <summary>Tells all clients. On a client nobody listens.</summary>
    protected void SendMessage(IMessage message) => DoSendMessage?.Invoke(SyncDataUtils.TypeToEnum(message), message.ToByteString());

    /// <summary>Pays mana out and counts it.</summary>
    protected void GainMana(PlayerData player, int mana)
    {
        player.World.GetSyncData().Mana += mana;
        RecordManager.Get(player.IdUser).mana_total += mana;
    }

    /// <summary>A delay that a player sees, shortened by how late that player's request came.</summary>
    protected static int PlayerCustomDelay(PlayerData player, int originDelay) => GameRuleHelper.PlayerCustomDelay(player, originDelay);

    private void OnPlayerJob(PlayerData player)
    {
        if (player.GetManaOnPlayerJob() is >= 1 and var mana)
            GainMana(player, mana);
    }
}
