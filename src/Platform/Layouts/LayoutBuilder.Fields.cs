namespace Vorn.Tiel.Platform.Layouts;

using System;
using System.Linq;

/// <content>Components of the layout's own, and the parts that fill their fields.</content>
internal sealed partial class LayoutBuilder
{
    private void AddComponents(LayoutNode node, SceneObject made)
    {
        foreach (var name in node.Components)
            if (layouts.FindComponent(name) is { } type)
                owners.Add(new FieldOwner(made.AddComponent((Component)Activator.CreateInstance(type, true)!), node.Line));
            else if (layouts.AllowsUnwritten)
                owners.Add(new FieldOwner(null, node.Line));
            else
                Complain(node, $"there is no component class \"{name}\"");
    }

    /// <summary>The nearest component around a line that has a field of its name.</summary>
    private FieldOwner? FindOwner(LayoutNode node)
    {
        for (var i = owners.Count - 1; i >= 0; i--)
            if (owners[i].Fields != null && owners[i].Has(node.Name))
                return owners[i];
        if (owners.FindLast(static o => o.Fields is null) is { } unwritten)
            return unwritten;

        var names = owners.SelectMany(static o => o.Fields!.Parts.Keys).Order();
        Complain(node, $"\"{node.Name}\" is no field here; there are: {string.Join(", ", names)}");
        return null;
    }

    /// <summary>Puts a part into its field. The field may bring a component along, or a record that the lines below fill.</summary>
    private void Fill(LayoutNode node, FieldOwner owner, SceneObject made)
    {
        if (owner.Fields?.Parts[node.Name] is not { } field)
            return;

        if (field.IsRecord)
        {
            var record = new FieldOwner(Activator.CreateInstance(field.Item, true)!, node.Line);
            owners.Add(record);
            Put(node, owner, record.Target!);
            return;
        }

        var found = Match(field.Item, made);
        if (found is null && field.Joining != null && !field.Item.IsAbstract)
        {
            var joined = made.AddComponent((Component)Activator.CreateInstance(field.Item, true)!);
            owners.Add(new FieldOwner(joined, node.Line));
            found = joined;
        }

        if (found is null)
            Complain(node, $"expected a part with {field.Item.Name} for \"{node.Name}\", found {node.Kind}");
        else
            Put(node, owner, found);
    }

    private void Put(LayoutNode node, FieldOwner owner, object part)
    {
        if (!owner.Put(node.Name, part))
            Complain(node, $"expected \"{node.Name}\" once");
    }

    private static object? Match(Type wanted, SceneObject made)
    {
        if (wanted == typeof(SceneObject))
            return made;
        if (wanted.IsInstanceOfType(made.Transform))
            return made.Transform;

        foreach (var component in made.Components)
            if (wanted.IsInstanceOfType(component))
                return component;

        return null;
    }

    /// <summary>Ends the innermost component or record: fills what is left, and misses what isn't there.</summary>
    private void Finish(Part part)
    {
        var owner = owners[^1];
        if (owner.Target is not (null or Component))
            TakePartItself(owner, part.Object);
        foreach (var (name, _) in owner.Empty().ToArray())
            if (part.Brought.TryGetValue(name, out var brought) && Match(owner.Fields!.Parts[name].Item, brought) is { } found)
                owner.Put(name, found);
        BuildRest(owner);
        owners.RemoveAt(owners.Count - 1);
        owner.CloseLists();
        var missing = owner.Empty().Where(static f => !f.Value.IsOptional).ToArray();
        if (missing.Length == 0)
            return;

        if (isIncomplete)
        {
            foreach (var (_, field) in missing.Where(static f => f.Value.IsList))
                field.Set(owner.Target!, Array.CreateInstance(field.Item, 0));
            return;
        }

        var names = string.Join(", ", missing.Select(static f => $"{f.Key} ({f.Value.Type.Name})").Order());
        Complain(part.Node, $"{owner.Target!.GetType().Name} expected parts for its fields {names}");
    }

    /// <summary>The part that a record belongs to also fills the fields that ask for its components, or else the first for an object.</summary>
    private static void TakePartItself(FieldOwner record, SceneObject made)
    {
        var isTaken = false;
        foreach (var (name, field) in record.Empty().ToArray())
            if (field.Item.IsSubclassOf(typeof(Component)) && Match(field.Item, made) is { } found)
                isTaken |= record.Put(name, found);
        foreach (var (name, field) in record.Empty().ToArray())
            if (!isTaken && Match(field.Item, made) is { } found)
                isTaken = record.Put(name, found);
    }
}
