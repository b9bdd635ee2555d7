namespace Vorn.Tiel.Platform.Layouts;

using System;
using System.Collections.Generic;
using System.Linq;

/// <summary>An object whose fields the lines below it fill: a component, a record of one, or one whose class isn't written yet.</summary>
internal sealed class FieldOwner(object? target, int line)
{
    private readonly HashSet<string> filled = [];
    private readonly Dictionary<string, List<object>> lists = [];

    public object? Target => target;

    public int Line => line;

    /// <summary>Nothing for a class that isn't written yet: then any name will do.</summary>
    public PartFields? Fields { get; } = target is null ? null : PartFields.Of(target.GetType());

    /// <summary>Where to put parts for the fields that no line fills, if the layout wants that.</summary>
    public (SceneObject Parent, int Index, bool IsAll)? Rest { get; set; }

    public bool Has(string name) => Fields is null || Fields.Parts.ContainsKey(name);

    /// <summary>Puts a part into a field; answers whether there was still room.</summary>
    public bool Put(string name, object part)
    {
        if (Fields is null)
            return true;

        var field = Fields.Parts[name];
        if (field.IsList)
        {
            if (!lists.TryGetValue(name, out var list))
                lists[name] = list = [];
            list.Add(part);
            return true;
        }

        if (!filled.Add(name))
            return false;

        field.Set(target!, part);
        return true;
    }

    /// <summary>The fields that are still empty, with their names.</summary>
    public IEnumerable<KeyValuePair<string, PartField>> Empty() =>
        Fields is null ? [] : Fields.Parts.Where(f => !f.Value.IsPlain && !filled.Contains(f.Key) && !lists.ContainsKey(f.Key));

    /// <summary>Turns the parts of one name into the array of their field.</summary>
    public void CloseLists()
    {
        foreach (var (name, items) in lists)
        {
            var list = Array.CreateInstance(Fields!.Parts[name].Item, items.Count);
            for (var i = 0; i < items.Count; i++)
                list.SetValue(items[i], i);
            Fields.Parts[name].Set(target!, list);
        }
    }
}
