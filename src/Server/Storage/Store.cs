namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Vorn.CommonData.Json;

/// <summary>Something that lies in a file of its own.</summary>
internal interface IStored
{
    int Id { get; }

    /// <summary>Whether something isn't written down yet.</summary>
    bool IsChanged { get; set; }

    JsonData ToJson();
}

/// <summary>How much of a file is there.</summary>
internal enum FileState
{
    /// <summary>Nothing that could be read.</summary>
    Lost,

    /// <summary>Some values are gone, or something else than they should be.</summary>
    Damaged,

    /// <summary>It lacks something, as one of an earlier version does.</summary>
    Incomplete,
    Whole,
}

/// <summary>All players, or all clans.</summary>
/// <param name="data">Where they lie.</param>
/// <param name="kind">The name of their folder.</param>
internal abstract class Store<T>(DataFolder data, string kind)
    where T : class, IStored
{
    private readonly Dictionary<int, T> held = [];
    private int lastId = data.GetNames(kind).Select(GetId).DefaultIfEmpty(0).Max();

    /// <summary>Whoever ever was, from the first on.</summary>
    public IEnumerable<T> All => Enumerable.Range(1, lastId).Select(Find).OfType<T>();

    /// <summary>Whether there is somebody of this id, without reading who.</summary>
    public bool Has(int id) => held.ContainsKey(id) || data.Has(GetName(id));

    /// <summary>None for an id that nobody has, and for one of whom nothing is left.</summary>
    public T? Find(int id)
    {
        if (held.TryGetValue(id, out var found))
            return found;
        if (id < 1 || !Has(id) || Load(id) is not { } loaded)
            return null;

        return held[id] = loaded;
    }

    /// <summary>Adds the files of those who changed.</summary>
    public void CollectChanges(Dictionary<string, string> files)
    {
        foreach (var changed in held.Values.Where(one => one.IsChanged))
            files.Add(GetName(changed.Id), changed.ToJson().ToJson());
    }

    /// <summary>All changes are on the disk.</summary>
    public void Confirm()
    {
        foreach (var changed in held.Values.Where(one => one.IsChanged))
            changed.IsChanged = false;
    }

    /// <summary>Forgets what was changed and not written.</summary>
    public void Restore()
    {
        foreach (var changed in held.Values.Where(one => one.IsChanged).ToArray())
            held.Remove(changed.Id);
    }

    /// <summary>Makes as much of a file as there is; of a lost one what takes its place, if anything can.</summary>
    protected abstract (T? One, FileState State) Read(int id, JsonData? file);

    /// <summary>Notes that a file was damaged, and what was left.</summary>
    protected virtual void Note(T saved, FileState left) { }

    protected T Add(Func<int, T> create)
    {
        var added = create(++lastId);
        held.Add(added.Id, added);
        return added;
    }

    private static int GetId(string name) => int.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out var id) ? id : 0;

    private string GetName(int id) => string.Create(CultureInfo.InvariantCulture, $"{kind}/{id}.json");

    /// <summary>In the place of a damaged file comes its copy, or what is left of either.</summary>
    private T? Load(int id)
    {
        var name = GetName(id);
        var (one, state) = Read(id, data.Read(name));
        if (state == FileState.Whole)
            return one;

        var (before, stateBefore) = Read(id, data.ReadCopy(name));
        if (state == FileState.Incomplete && stateBefore <= state)
            return one;

        var (saved, left) = stateBefore > state ? (before, stateBefore) : (one, state);
        if (saved is not null)
            Note(saved, left);
        data.Replace(name, saved?.ToJson().ToJson());
        return saved;
    }
}
