namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.Api;

/// <summary>
/// What the server knows of one player, in the shape in which clients read it. A change is written once and lands both here and in the
/// answer that is being given. Values are found by their path: "user.gold", "card.p|11001.lv"; a missing number reads as 0.
/// </summary>
internal class Records(JsonData state) : RecordPlace
{
    private const string Load = "@load";

    /// <summary>The lists that change entry by entry, each with what tells its entries apart.</summary>
    private static readonly Dictionary<string, string[]> Keys = new()
    {
        ["list_item"] = ["id_inventory"],
        ["list_mail"] = ["id_mail"],
        ["list_emote"] = ["id_emote"],
        ["list_battle_skin"] = ["id_battle_skin"],
        ["list_content"] = ["content_key"],
        ["list_client_cache"] = ["k"],
        ["list_game_ticket"] = ["game_mode_group"],
        ["list_friend"] = ["friend_id_user"],
        ["list_inv_entry"] = ["id_user", "entry_id_user"],
        ["list_crown_record"] = ["season", "crown"],
        ["list_clan_member"] = ["id_user"],
        ["list_clan_standby_member"] = ["id_user"],
        ["list_clan_msg"] = ["id_msg"],
        ["list_clan_req"] = ["req_sn"],
        ["list_short_term_race"] = ["id_user"],
    };

    public JsonData State => state;

    /// <summary>The answer to the player themselves, while one is being given.</summary>
    public ApiAnswer? Answer { get; set; }

    /// <summary>Whether something changed since this was last set to false.</summary>
    public bool IsChanged { get; set; }

    public int this[string path]
    {
        get => Find(path) is { IsInt: true } value ? value.GetInt() : 0;
        set => Set(path, value);
    }

    public new string GetText(string path) => Find(path) is { IsString: true } value ? value.GetString() : "";

    public JsonData? Find(string path)
    {
        JsonData? found = state;
        foreach (var name in path.Split('.'))
            if (found is null || !found.TryGetMember(name, out found))
                return null;

        return found;
    }

    /// <summary>Writes a value, also where it is the same: the client may have lost it.</summary>
    public void Set(string path, JsonData? value)
    {
        Write(state, path, value);
        if (Answer is not null)
            Write(Answer.Data, path, Copy(value));
        IsChanged = true;
    }

    /// <summary>The entries of a list. Whoever changes one hands it to <see cref="Put"/>.</summary>
    public IReadOnlyList<JsonData> GetList(string list) => [.. Rows(state, list, Load).Items.Select(row => row!)];

    public JsonData? Find(string list, Func<JsonData, bool> isWanted) => GetList(list).FirstOrDefault(isWanted);

    /// <summary>Adds an entry to a list, or changes the one that is there.</summary>
    public void Put(string list, JsonData entry)
    {
        var held = Find(list, row => IsSame(list, row, entry));
        if (held is null)
            Rows(state, list, Load).Add(Copy(entry));
        else
            foreach (var (name, value) in entry.Members.ToArray())
                held[name] = Copy(value);

        if (Answer is not null)
            Rows(Answer.Data, list, held is null ? "@insert" : "@update").Add(Copy(entry));
        IsChanged = true;
    }

    /// <summary>Takes an entry out of a list, if it is there.</summary>
    /// <param name="key">What tells the entry apart.</param>
    public void Drop(string list, JsonData key)
    {
        var rows = Rows(state, list, Load);
        if (Find(list, row => IsSame(list, row, key)) is not { } held)
            return;

        SetRows(state, list, Load, rows.Items.Where(row => row != held));
        if (Answer is not null)
            Rows(Answer.Data, list, "@delete").Add(Copy(key));
        IsChanged = true;
    }

    /// <summary>Tells the player a record as it stands, or all of it that the path names.</summary>
    public void Tell(string path) // TODO
    {
        if (Answer is not null)
            Write(Answer.Data, path, Copy(Find(path)));
    }

    internal override JsonData Kept => state;

    internal override JsonData Open() => state;

    internal override JsonData? OpenAnswer() => Answer?.Data;

    internal override void MarkChanged() => IsChanged = true;

    private static bool IsSame(string list, JsonData row, JsonData other) =>
        Array.TrueForAll(Keys[list], key => row[key]!.ToJson() == other[key]!.ToJson());

    private static void Write(JsonData root, string path, JsonData? value)
    {
        var names = path.Split('.');
        foreach (var name in names[..^1])
        {
            if (!root.TryGetMember(name, out var child) || child is not { IsObject: true })
                root[name] = child = new JsonData(JsonType.Object);
            root = child;
        }

        root[names[^1]] = value;
    }

    private static JsonData Rows(JsonData root, string list, string note)
    {
        if (!root.TryGetMember(list, out var record) || record is not { IsObject: true })
            root[list] = record = new JsonData(JsonType.Object);
        if (!record.TryGetMember(note, out var rows) || rows is not { IsArray: true })
            record[note] = rows = new JsonData(JsonType.Array);
        return rows;
    }

    private static void SetRows(JsonData root, string list, string note, IEnumerable<JsonData?> rows)
    {
        var left = new JsonData(JsonType.Array);
        foreach (var row in rows.ToArray())
            left.Add(row);
        root[list]![note] = left;
    }
}
