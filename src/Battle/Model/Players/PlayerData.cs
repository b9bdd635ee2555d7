namespace Vorn.Tiel.Host.GameData;

using System.Collections.Generic;
using Google.Protobuf.Collections;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>One side of a battle: its profile, bonuses, deck and world, and the mana that masteries pay every few seconds.</summary>
public sealed class PlayerData
{
    private const int ManaJobInterval = 5000;

    private readonly PlayerSyncData data;
    private readonly SharedGameData shared;
    private int lastUpdateTick;

    public PlayerData(PlayerSyncData data, SharedGameData shared, GameData upper)
    {
        this.data = data;
        this.shared = shared;
        Upper = upper;
        if (shared.HostMode && data.Usn == 0)
            data.Usn = shared.GetNewUsn();
        foreach (var (key, value) in data.Mastery)
            MasterySummary[(MasteryBuffKey)key] = value;

        Deck = new DeckData(data.Deck, shared, this);
        World = new WorldData(data.World, shared, this);

        LastJobTick = data.LastJobTick;
        Random = new ManagedRandom(data.RandomSeed, data.RandomUseCnt, shared);
        if (
            MasterySummary.ContainsKey(MasteryBuffKey.add_10_mana_per_n_sec)
            || MasterySummary.ContainsKey(MasteryBuffKey.add_n_mana_per_5_sec)
        )
            JobInterval = ManaJobInterval;
        foreach (var runes in data.CardRunes.Values)
        {
            if (runes.GetRuneValue(RuneBuffKey.rune_sp_boss_dmg_up_on_fire, out var value))
                BossOrBigDmgUpOnFire += value;
        }

        IsInitialized = true;
    }

    public delegate void JobDelegate(PlayerData player);

    public event JobDelegate? OnJob;

    public GameData Upper { get; }
    public DeckData Deck { get; }
    public WorldData World { get; }
    public bool IsInitialized { get; }
    public Dictionary<MasteryBuffKey, int> MasterySummary { get; } = [];
    public ManagedRandom Random { get; }

    /// <summary>How late the player's requests arrive; delayed actions start that much earlier.</summary>
    public int NetworkDelay { get; set; }

    public int LastJobTick { get; set; }

    /// <summary>Ticks from one payment of mana to the next; 0 for none.</summary>
    public int JobInterval { get; set; }

    /// <summary>Basis points that the road's fire burns big mobs and bosses more.</summary>
    public int BossOrBigDmgUpOnFire { get; set; }

    public int IdUser => data.IdUser;
    public string Nick => data.Nick;
    public int Level => data.Level;
    public int IdClan => data.IdClan;
    public string ClanName => data.ClanName;
    public int ClanMark => data.ClanMark;
    public int Trophy => data.Trophy;
    public int Pass => data.Pass;
    public int IdBattleSkin => data.IdBattleSkin;
    public string AiName => data.AiName;
    public int RandomSeed => data.RandomSeed;
    public TeamType Team => (TeamType)data.Team;
    public int Score => data.Score;
    public MapField<int, RuneSyncData> CardRunes => data.CardRunes;

    public PlayerSyncData GetSyncData() => data;

    public bool IsHostMode() => shared.HostMode;

    public DeckData GetDeck() => Deck;

    public WorldData GetWorld() => World;

    /// <summary>Players act for as long as their tower stands.</summary>
    public bool CanAction() => World.Tower.Hp > 0;

    public int GetMasteryPoint(MasteryBuffKey key) => MasterySummary.GetValueOrDefault(key);

    public int GetManaOnPlayerJob() =>
        GetMasteryPoint(MasteryBuffKey.add_n_mana_per_5_sec) + (MasterySummary.ContainsKey(MasteryBuffKey.add_10_mana_per_n_sec) ? 10 : 0);

    /// <summary>-1 without a job.</summary>
    public int GetNextJobTick() => JobInterval < 1 ? -1 : LastJobTick + JobInterval;

    public void ProcessJob()
    {
        OnJob?.Invoke(this);
        LastJobTick += JobInterval;
    }

    public void Update()
    {
        if (lastUpdateTick >= shared.Tick)
            return;

        Deck.Update();
        World.Update();
        lastUpdateTick = shared.Tick;
    }

    public void OnDataMerged(PlayerDiffData diff)
    {
        if (diff.Deck != null)
            Deck.OnDataMerged(diff.Deck);
        if (diff.World != null)
            World.OnDataMerged(diff.World);
        if (diff.RandomUseCnt != 0)
            Random.Sync(data.RandomSeed, data.RandomUseCnt, Upper.Tick);
    }

    public void SaveLocalDataToSyncData(PlayerSyncData syncData)
    {
        Deck.SaveLocalDataToSyncData(syncData.Deck);
        World.SaveLocalDataToSyncData(syncData.World);
        syncData.RandomUseCnt = Random.UseCount;
        syncData.LastJobTick = LastJobTick;
        syncData.Score = data.Score;
    }
}
