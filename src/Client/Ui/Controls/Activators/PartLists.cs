namespace Vorn.Tiel.UI.Control;

using System.Collections.Generic;
using System.Linq;
using Vorn.Tiel.Platform;

/// <summary>Parts of a layout by the state in which they show. One part may belong to several.</summary>
internal sealed class PartLists<TKey>
    where TKey : notnull
{
    private readonly Dictionary<TKey, List<SceneObject>> lists = [];
    private TKey? first;

    /// <summary>Until code chooses a state, the first one shows.</summary>
    public void Add(TKey key, SceneObject part)
    {
        if (lists.Count == 0)
            first = key;
        if (!lists.TryGetValue(key, out var list))
            lists.Add(key, list = []);
        list.Add(part);
        part.SetActive(lists[first!].Contains(part));
    }

    public IEnumerable<SceneObject> this[TKey key] => lists.GetValueOrDefault(key) ?? Enumerable.Empty<SceneObject>();

    /// <summary>Shows the parts of one state; a state without parts leaves none.</summary>
    public void Show(TKey key)
    {
        var chosen = lists.GetValueOrDefault(key);
        foreach (var list in lists.Values)
            if (list != chosen)
                foreach (var part in list)
                    if (chosen?.Contains(part) != true)
                        part.SetActiveIfNotNull(false);
        if (chosen != null)
            foreach (var part in chosen)
                part.SetActiveIfNotNull(true);
    }

    public void ShowAll(bool active)
    {
        foreach (var list in lists.Values)
        foreach (var part in list)
            part.SetActiveIfNotNull(active);
    }
}
