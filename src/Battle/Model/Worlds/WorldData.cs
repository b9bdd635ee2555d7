namespace Vorn.Tiel.Host.GameData;

using Google.Protobuf.Collections;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>One player's half of the battle: mana, board, road and tower, items and everything in flight.</summary>
public sealed partial class WorldData
{
    private const int SyncManaDelay = 500;

    private readonly WorldSyncData data;
    private readonly SharedGameData shared;
    private int lastUpdateTick;

    public WorldData(WorldSyncData data, SharedGameData shared, PlayerData upper)
    {
        this.data = data;
        this.shared = shared;
        Upper = upper;
        if (shared.HostMode)
        {
            for (var i = 0; i < data.MaxUsableCount; i++)
            {
                if (!data.Usables.ContainsKey(i))
                    data.Usables.Add(i, new UsableSyncData());
            }
        }

        // The tower first: units ask it while they are built.
        Tower = new TowerData(data.Tower, shared, this);
        Road = new RoadData(data.Road, shared, this);
        Board = new BoardData(data.Board, shared, this);
        foreach (var (index, usable) in data.Usables)
            usables.Add(index, new UsableData(index, usable, shared, this));
        LoadProjectiles();
        IsInitialized = true;
    }

    public delegate void GainManaOnHitDelegate(int mana, int snMob, int distance);

    public delegate void SyncedDelegate(WorldData world, WorldDiffData diff);

    /// <summary>A hit brought mana; the rules pay it out.</summary>
    public event GainManaOnHitDelegate? OnGainManaOnHit;

    public event SyncedDelegate? OnSynced;

    public PlayerData Upper { get; }
    public BoardData Board { get; }
    public RoadData Road { get; }
    public TowerData Tower { get; }
    public bool IsInitialized { get; }

    public int Mana => data.Mana;
    public int MaxUsableCount => data.MaxUsableCount;
    public TeamType Team => Upper.Team;
    public MapField<int, RuneSyncData> CardRunes => Upper.CardRunes;

    public WorldSyncData GetSyncData() => data;

    public bool IsHostMode() => shared.HostMode;

    public BoardData GetBoard() => Board;

    public RoadData GetRoad() => Road;

    public TowerData GetTower() => Tower;

    /// <summary>
    /// Damage may depend on mana, but clients see mana late. So everybody reads a snapshot that becomes valid at a tick
    /// which has not come yet on any client.
    /// </summary>
    public void UpdateMana(int currentTick)
    {
        if (data.NextSyncManaTick >= currentTick || data.NextSyncMana == data.Mana)
            return;

        data.SyncMana = data.NextSyncMana;
        data.NextSyncMana = data.Mana;
        data.NextSyncManaTick = currentTick + SyncManaDelay;
    }

    public int GetSyncMana(int currentTick) => currentTick < data.NextSyncManaTick ? data.SyncMana : data.NextSyncMana;

    public void GainManaOnHit(int mana, int snMob, int distance) => OnGainManaOnHit?.Invoke(mana, snMob, distance);

    public void Update()
    {
        if (lastUpdateTick >= shared.Tick)
            return;

        Board.Update();
        Road.Update();
        Tower.Update();
        lastUpdateTick = shared.Tick;
    }

    public void OnDataMerged(WorldDiffData diff)
    {
        if (diff.Board != null)
            Board.OnDataMerged(diff.Board);
        if (diff.Road != null)
            Road.OnDataMerged(diff.Road);
        if (diff.Tower != null)
            Tower.OnDataMerged(diff.Tower);
        MergeUsables(diff);
        MergeProjectiles(diff);
        OnSynced?.Invoke(this, diff);
    }

    /// <summary>Only the host writes its own record: on a client the next difference would be added on top.</summary>
    public void SaveLocalDataToSyncData()
    {
        if (shared.HostMode)
            SaveLocalDataToSyncData(data);
    }

    public void SaveLocalDataToSyncData(WorldSyncData syncData)
    {
        Board.SaveLocalDataToSyncData(syncData.Board);
        Road.SaveLocalDataToSyncData(syncData.Road);
        Tower.SaveLocalDataToSyncData(syncData.Tower);
        SaveProjectiles(syncData);
    }
}
