namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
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

    /// <summary>None for an id that nobody has.</summary>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public T? Find(int id)
    {
        if (held.TryGetValue(id, out var found))
            return found;
        if (id < 1 || data.Read(GetName(id)) is not { } file)
            return null;

        return held[id] = Read(VornJsonMapper.ToObject(file) ?? throw new InvalidDataException($"{GetName(id)} is empty"));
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

    protected abstract T Read(JsonData file);

    protected T Add(Func<int, T> create)
    {
        var added = create(++lastId);
        held.Add(added.Id, added);
        return added;
    }

    private static int GetId(string name) => int.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out var id) ? id : 0;

    private string GetName(int id) => string.Create(CultureInfo.InvariantCulture, $"{kind}/{id}.json");
}
