namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;

/// <summary>Remembers ids: of cards that were seen, of friends that are favourites, and so on.</summary>
public sealed class IdCollectionSererCache(EServerCacheType type) : ServerCacheData<IdCollectionSererCache.Data>(type)
{
    public IReadOnlyReactiveList<int> IdList => InnerData.IdList;

    /// <summary>Leaves the list alone when it holds these already, whatever their order.</summary>
    public void SetIds(IEnumerable<int> ids)
    {
        List<int> wanted = [.. ids];
        if (InnerData.IdList.ToHashSet().SetEquals(wanted))
            return;

        InnerData.Replace(wanted);
        Save();
    }

    public void AddId(int id)
    {
        if (InnerData.IdList.Contains(id))
            return;

        InnerData.IdList.Add(id);
        Save();
    }

    /// <summary>Adds all of them, also those that are there.</summary>
    public void AddIds(IEnumerable<int> ids)
    {
        var isAny = false;
        foreach (var id in ids.ToArray())
        {
            InnerData.IdList.Add(id);
            isAny = true;
        }

        if (isAny)
            Save();
    }

    public void RemoveId(int id)
    {
        if (InnerData.IdList.Remove(id))
            Save();
    }

    public void RemoveIds(IEnumerable<int> ids)
    {
        var isAny = false;
        foreach (var id in ids.ToArray())
        {
            InnerData.IdList.Remove(id);
            isAny = true;
        }

        if (isAny)
            Save();
    }

    public void ClearIds()
    {
        if (InnerData.IdList.Count == 0)
            return;

        InnerData.IdList.Clear();
        Save();
    }

    public sealed class Data : IUpdatableFromJson, ISavableToJson
    {
        public ReactiveList<int> IdList { get; } = [];

        public void UpdateFromJson(JsonData? json)
        {
            if (json is { IsArray: true })
                Replace([.. json.ReadInts()]);
        }

        public JsonData ToJsonData() => IdList.ToJsonArray();

        public void Replace(List<int> ids)
        {
            IdList.Clear();
            foreach (var id in ids)
                IdList.Add(id);
        }
    }
}
