namespace Vorn.Tiel.Server;

using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;

/// <summary>A list of which clients are told only the entries that change. To set a value of an entry is enough.</summary>
/// <param name="place">Where it stands.</param>
/// <param name="create">Makes the view of an entry.</param>
/// <param name="keys">The values that tell its entries apart.</param>
internal sealed class RecordList<T>(RecordPlace place, Func<RecordPlace, T> create, params string[] keys)
    : RecordView(place),
        IReadOnlyList<T>
    where T : RecordView
{
    private const string Load = "@load";
    private const string Insert = "@insert";
    private const string Update = "@update";
    private const string Delete = "@delete";

    public int Count => Rows.Count;

    private IReadOnlyList<JsonData?> Rows => Place.Read(Load)?.Items ?? [];

    public T this[int index] => create(new Row(this, Rows[index]!));

    /// <summary>Walks the entries as they are now; the list may change meanwhile.</summary>
    public IEnumerator<T> GetEnumerator() => Rows.ToArray().Select(row => create(new Row(this, row!))).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Adds an entry, or changes of the one that is there what is written in this one.</summary>
    public void Put(T entry)
    {
        var written = entry.ToJson();
        var held = Rows.FirstOrDefault(row => IsSame(row!, written));
        if (held is null)
            GetRows(Place.Open(), Load).Add(entry.ToJson());
        else
            foreach (var (name, value) in written.Members)
                held[name] = RecordPlace.Copy(value);

        if (Place.OpenAnswer() is { } told)
            GetRows(told, held is null ? Insert : Update).Add(written);
        Place.MarkChanged();
    }

    /// <summary>Takes an entry out, if it is there. Only its keys matter.</summary>
    public void Drop(T entry)
    {
        var (key, whole) = (new JsonData(JsonType.Object), entry.ToJson());
        foreach (var name in keys)
            key[name] = whole[name];
        if (Rows.FirstOrDefault(row => IsSame(row!, key)) is not { } held)
            return;

        Place.Open()[Load] = RecordPlace.ToArray([.. Rows.Where(row => row != held)]);
        if (Place.OpenAnswer() is { } told)
            GetRows(told, Delete).Add(key);
        Place.MarkChanged();
    }

    public void Clear()
    {
        foreach (var note in (string[])[Insert, Update, Delete])
            _ = Place.OpenAnswer()?.Remove(note);
        Place.Write(Load, new JsonData(JsonType.Array));
    }

    /// <summary>Nobody finds entries without their keys again.</summary>
    protected override bool MendValues()
    {
        var isSound = Place.Holds(Load, JsonType.Array);
        foreach (var entry in this)
            isSound &= entry.Mend();
        var sound = Rows.Where(row => row is { IsObject: true } && Array.TrueForAll(keys, key => row.GetValue(key) is not null)).ToArray();
        if (sound.Length == Rows.Count)
            return isSound;

        Place.Open()[Load] = RecordPlace.ToArray(sound);
        Place.MarkChanged();
        return false;
    }

    private bool IsSame(JsonData row, JsonData other) => Array.TrueForAll(keys, key => row[key]!.ToJson() == other[key]!.ToJson());

    private static JsonData GetRows(JsonData list, string note)
    {
        if (list.GetValue(note) is not { IsArray: true } rows)
            list[note] = rows = new JsonData(JsonType.Array);
        return rows;
    }

    /// <summary>An entry of the list. The answer tells it as a whole, once.</summary>
    private sealed class Row(RecordList<T> list, JsonData row) : RecordPlace
    {
        internal override JsonData Kept => row;

        internal override JsonData Open() => row;

        internal override JsonData? OpenAnswer()
        {
            if (list.Place.OpenAnswer() is not { } answer)
                return null;

            var told = ((string[])[Insert, Update])
                .SelectMany(note => answer.GetValue(note)?.Items ?? [])
                .FirstOrDefault(other => list.IsSame(row, other!));
            if (told is null)
                GetRows(answer, Update).Add(told = Copy(row));
            return told;
        }

        internal override void MarkChanged() => list.Place.MarkChanged();
    }
}
