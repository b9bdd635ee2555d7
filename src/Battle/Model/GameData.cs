namespace Vorn.Tiel.Host.GameData;

using System;
using System.Collections.Generic;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// The root of a battle's model: wraps the whole state of one battle, steps it 100 ticks at a time and, on clients, merges
/// what the host sends.
/// </summary>
public sealed partial class GameData
{
    /// <summary>Ticks from one step of the battle to the next.</summary>
    public const int StepTick = 100;

    private readonly GameSyncData data;
    private readonly SharedGameData shared;
    private readonly PlayerData[] players;
    private int lastSnMob;
    private int lastUpdateTick;

    private GameData(GameSyncData data, SharedGameData shared)
    {
        this.data = data;
        this.shared = shared;
        // Everything below registers with the root while it is built.
        shared.Root = this;
        shared.MaxPos = data.RoadDistance;

        var built = new List<PlayerData>(2);
        if (data.Player01 != null)
            built.Add(new PlayerData(data.Player01, shared, this));
        if (data.Player02 != null)
            built.Add(new PlayerData(data.Player02, shared, this));
        players = [.. built];

        lastUpdateTick = data.Tick;
        foreach (var player in players)
        {
            player.World.Road.RoadDistance = data.RoadDistance;
            player.World.Board.SetDeckInfo(player.Deck.CardStats);
        }

        foreach (var (serial, schedule) in data.Schedules)
        {
            schedules.Add(serial, new ScheduleData(serial, schedule));
            Enqueue(ScheduleLocalData.Create(serial, schedule));
        }

        shared.DirtyUnit = true;
        shared.DirtyPower = true;
        // Fire burns on after the units that lit it have gone.
        shared.DirtyRoadBuff = true;
        RefreshUnits();
        IsInitialized = true;
    }

    public delegate void GameDelegate(GameData game);

    public delegate void PlayerDelegate(int idUser);

    public delegate void SyncedDelegate(GameData game, GameDiffData diff);

    /// <summary>Raised at the end of every merge.</summary>
    public event SyncedDelegate? OnSynced;

    public bool IsInitialized { get; }
    public SharedGameData SharedData => shared;

    /// <summary>The host's last finished tick; the running one is the shared context's.</summary>
    public int Tick => data.Tick;
    public int Wave => data.Wave;
    public int WaveStartTick => data.WaveStartTick;
    public int NextIdBoss => data.NextIdBoss;
    public int RoadOwnerPlayerId => data.RoadOwnerPlayerId;
    public int RoadOwnerChangeTick => data.RoadOwnerChangeTick;
    public int IdBattle => data.IdBattle;
    public RuleType RuleType => (RuleType)data.RuleType;
    public int IdBand => data.IdBand;
    public GameMode GameMode => (GameMode)data.GameMode;
    public int IdWaveSet => data.IdWaveSet;
    public int RoadDistance => data.RoadDistance;
    public int RandomSeed => data.RandomSeed;
    public int RuleParam01 => data.RuleParam01;
    public int MobKillManaRate => data.MobKillManaRate;
    public int DeathOverTime => data.DeathOverTime;

    /// <summary>Builds the model over a battle's record, which it goes on changing.</summary>
    public static GameData Create(GameSyncData data, bool hostMode)
    {
        var shared = new SharedGameData
        {
            HostMode = hostMode,
            GameMode = (GameMode)data.GameMode,
            Tick = data.Tick,
            StarDownOverTime = data.StarDownOverTime,
            DeathOverTime = data.DeathOverTime,
        };
        return new GameData(data, shared);
    }

    /// <summary>Builds a client's model from the state that the host exported.</summary>
    public static GameData Create(ByteString bytes) => Create(GameSyncData.Parser.ParseFrom(bytes), false);

    /// <summary>The players in the record's order.</summary>
    public ReadOnlySpan<PlayerData> GetPlayerEnumerable() => players;

    public PlayerData? GetPlayer(int idUser)
    {
        foreach (var player in players)
        {
            if (player.IdUser == idUser)
                return player;
        }

        return null;
    }

    public PlayerData? GetPlayer(TeamType team)
    {
        var record = team switch
        {
            TeamType.Team01 => data.Player01,
            TeamType.Team02 => data.Player02,
            _ => null,
        };
        foreach (var player in players)
        {
            if (player.GetSyncData() == record)
                return player;
        }

        return null;
    }

    public int GetNewSnMob() => ++lastSnMob;

    public bool IsHostMode() => shared.HostMode;

    public GameSyncData GetSyncData() => data;

    /// <summary>First thing in a host's step: what clients see of the mana follows with a delay.</summary>
    public void UpdateMana()
    {
        foreach (var player in players)
            player.World.UpdateMana(shared.Tick);
    }

    /// <summary>Steps everything to the shared tick, then does the refreshes that the step asked for.</summary>
    public void Update()
    {
        var currentTick = shared.Tick;
        if (lastUpdateTick >= currentTick)
            return;

        foreach (var player in players)
            player.Update();

        if (currentTick - lastUpdateTick != StepTick)
            HostLogger.Log(LogLevel.Error, $"GameData.Update() tick 단위가 다름(diff: {currentTick - lastUpdateTick})");

        RefreshDirty();
        lastUpdateTick = currentTick;
    }

    /// <summary>Takes over what changed on the host. The record comes first, then every object follows it.</summary>
    public void Merge(GameDiffData? diff)
    {
        if (diff == null)
            return;

        SyncDataUtils.MergeDiff(data, diff);
        foreach (var player in players)
        {
            var playerDiff = player.GetSyncData() == data.Player01 ? diff.Player01 : diff.Player02;
            if (playerDiff != null)
                player.OnDataMerged(playerDiff);
        }

        MergeSchedules(diff);
        OnSynced?.Invoke(this, diff);
    }

    public void SaveLocalDataToSyncData() => SaveLocalDataToSyncData(data);

    /// <summary>Writes what only the objects know into a record of this battle.</summary>
    public void SaveLocalDataToSyncData(GameSyncData syncData)
    {
        foreach (var player in players)
            player.SaveLocalDataToSyncData(player.GetSyncData() == data.Player01 ? syncData.Player01 : syncData.Player02);
    }

    public void SetNextBossId(int round, int bossId)
    {
        data.NextIdBoss = bossId;
        data.BossList[round] = bossId;
    }

    /// <summary>The boss of a round, also while the next one is known already. Modes with a single boss have no list of them.</summary>
    public int GetBossId(int round) => data.BossList.TryGetValue(round, out var boss) ? boss : data.NextIdBoss;

    /// <summary>The bosses of the rounds that are over, first round first.</summary>
    public IEnumerable<int> GetClearBossIds()
    {
        var (round, _) = GameRuleHelper.CountRounds(RuleType, Wave, GameRuleHelper.GetWavePerRound(GameMode));
        var rounds = new List<int>(data.BossList.Keys);
        rounds.Sort();
        foreach (var cleared in rounds)
        {
            if (cleared <= round - 1)
                yield return data.BossList[cleared];
        }
    }
}
