namespace Vorn.Tiel.Host.Record;

using System.Collections.Generic;

/// <summary>What one player did in a battle. The names are those of the result's statistics.</summary>
public sealed class BattleRecord
{
    private readonly Dictionary<(string Key, int Number), string> numberedKeys = [];

    public int matching_delay { get; set; }
    public int summon_unit { get; set; }
    public int card_action { get; set; }
    public int use_tower_skill { get; set; }
    public int mana_total { get; set; }
    public int mana_use { get; set; }
    public int use_emote { get; set; }
    public int kill_mob { get; set; }
    public int kill_mob_boss { get; set; }
    public Dictionary<string, int> extra { get; } = [];

    public void IncrExtraRecord(string key, int cnt) => extra[key] = extra.GetValueOrDefault(key) + cnt;

    /// <summary>Counts one kind of many. Units come all the time, so each name is put together only once.</summary>
    public void IncrExtraRecord(string key, int number, int cnt)
    {
        if (!numberedKeys.TryGetValue((key, number), out var numberedKey))
            numberedKeys.Add((key, number), numberedKey = $"{key}:{number}");

        IncrExtraRecord(numberedKey, cnt);
    }

    public void OnNewUnit(int star) => IncrExtraRecord("unit_star", star, 1);
}

/// <summary>The records of all users of a battle, the bosses that it chose and the items that were used.</summary>
public sealed class BattleRecordManager
{
    private readonly Dictionary<int, BattleRecord> records = [];

    public List<int> boss_seq { get; } = [];

    public List<int> item_seq { get; } = [];

    public BattleRecord Get(int idUser)
    {
        if (!records.TryGetValue(idUser, out var record))
            records.Add(idUser, record = new BattleRecord());

        return record;
    }

    public void AddBoss(int idBoss) => boss_seq.Add(idBoss);

    public void AddItem(int idUsable) => item_seq.Add(idUsable);
}
