namespace Vorn.Tiel.Platform.Layouts;

using System;
using System.Collections.Generic;
using System.Linq;

/// <summary>Makes the objects of one layout and fills the fields of the components that it names.</summary>
internal sealed class LayoutBuilder(Layouts layouts, LayoutFile file)
{
    /// <summary>Components whose fields the lines below them fill, the innermost last.</summary>
    private readonly List<Owner> owners = [];

    public Layouts Layouts => layouts;

    public SceneObject Build()
    {
        var root = Build(file.Root, null);
        root.Name = file.Root.Component.Length > 0 ? file.Root.Component : file.Name;
        return root;
    }

    /// <summary>Makes a template of lines that stand in this file.</summary>
    public Template Later(LayoutNode node) => new($"{file.Name}:{node.Line}", () => new LayoutBuilder(layouts, file).Build(node, null));

    private SceneObject Build(LayoutNode node, Transform? parent)
    {
        var made = char.IsUpper(node.Kind[0]) ? BuildOther(node) : SceneObject.OnCanvas(node.Name.Length > 0 ? node.Name : node.Kind);
        if (parent != null)
            made.Transform.SetParent(parent, false);

        var part = new Part(this, node, made);
        Owner? owner = null;
        try
        {
            if (!char.IsUpper(node.Kind[0]))
                FindPart(node)(part);
            if (node.Component.Length > 0)
                owners.Add(owner = new Owner(AddComponent(node, made), node.Line));
            if (node.TextId.Length > 0)
                layouts.TextBinder?.Invoke(made, node.TextId);
            foreach (var (name, value) in part.Unread())
                Set(node, made, name, value);
        }
        catch (Exception e) when (e is FormatException or ArgumentException or OverflowException)
        {
            throw new LayoutException(file.Name, node.Line, $"expected {e.Message}");
        }

        if (node.Name.Length > 0)
            Fill(node, made, part.Value, owner);
        if (!part.KeepsChildren)
            foreach (var child in node.Children)
                Build(child, part.Content.Transform);
        if (owner != null)
        {
            owners.Remove(owner);
            Finish(owner);
        }

        return made;
    }

    private SceneObject BuildOther(LayoutNode node) =>
        layouts.Contains(node.Kind)
            ? layouts.Build(node.Kind)
            : throw new LayoutException(file.Name, node.Line, $"there is no layout \"{node.Kind}\"");

    private PartBuilder FindPart(LayoutNode node) =>
        layouts.FindPart(node.Kind)
        ?? throw new LayoutException(
            file.Name,
            node.Line,
            $"\"{node.Kind}\" is no part; there are: {string.Join(", ", layouts.PartNames)}"
        );

    private Component AddComponent(LayoutNode node, SceneObject made)
    {
        var type =
            layouts.FindComponent(node.Component)
            ?? throw new LayoutException(file.Name, node.Line, $"there is no component class \"{node.Component}\"");
        return made.AddComponent((Component)Activator.CreateInstance(type, true)!);
    }

    private void Set(LayoutNode node, SceneObject made, string name, string value)
    {
        try
        {
            if (AreaSettings.TrySet(made, name, value))
                return;

            for (int i = made.Components.Count - 1; i >= 0; i--)
                if (ComponentFields.Of(made.Components[i].GetType()).TrySet(made.Components[i], name, value))
                    return;
        }
        catch (Exception e) when (e is FormatException or ArgumentException or OverflowException)
        {
            throw new LayoutException(file.Name, node.Line, $"{name}: expected {e.Message}, found \"{value}\"");
        }

        var known = made.Components.SelectMany(c => ComponentFields.Of(c.GetType()).Settings).Concat(AreaSettings.Names).Distinct().Order();
        throw new LayoutException(file.Name, node.Line, $"\"{name}\" is no setting of {node.Kind}; there are: {string.Join(", ", known)}");
    }

    /// <summary>Puts a part into the field of its name, in the nearest component around it that has one.</summary>
    private void Fill(LayoutNode node, SceneObject made, object? value, Owner? own)
    {
        for (int i = owners.Count - 1; i >= 0; i--)
        {
            var owner = owners[i];
            if (owner == own || !ComponentFields.Of(owner.Component.GetType()).Parts.TryGetValue(node.Name, out var field))
                continue;

            var wanted = field.Type.IsArray ? field.Type.GetElementType()! : field.Type;
            object found =
                Match(wanted, made, value)
                ?? throw new LayoutException(
                    file.Name,
                    node.Line,
                    $"expected a part with {wanted.Name} for \"{node.Name}\", found {node.Kind}"
                );
            if (field.Type.IsArray)
                owner.Add(node.Name, found);
            else if (owner.Filled.Add(node.Name))
                field.Set(owner.Component, found);
            else
                throw new LayoutException(file.Name, node.Line, $"expected \"{node.Name}\" once");
            return;
        }

        var names = owners.Where(o => o != own).SelectMany(o => ComponentFields.Of(o.Component.GetType()).Parts.Keys).Order();
        throw new LayoutException(file.Name, node.Line, $"\"{node.Name}\" is no field here; there are: {string.Join(", ", names)}");
    }

    private static object? Match(Type wanted, SceneObject made, object? value)
    {
        if (wanted.IsInstanceOfType(value))
            return value;
        if (wanted == typeof(SceneObject))
            return made;
        if (wanted.IsInstanceOfType(made.Transform))
            return made.Transform;

        foreach (var component in made.Components)
            if (wanted.IsInstanceOfType(component))
                return component;

        return null;
    }

    private void Finish(Owner owner)
    {
        var fields = ComponentFields.Of(owner.Component.GetType()).Parts;
        foreach (var (name, items) in owner.Lists)
        {
            var list = Array.CreateInstance(fields[name].Type.GetElementType()!, items.Count);
            for (int i = 0; i < items.Count; i++)
                list.SetValue(items[i], i);
            fields[name].Set(owner.Component, list);
        }

        var missing = fields
            .Where(f => !f.Value.IsOptional && f.Value.Get(owner.Component) is null)
            .Select(f => $"{f.Key} ({f.Value.Type.Name})");
        if (missing.Any())
            throw new LayoutException(
                file.Name,
                owner.Line,
                $"{owner.Component.GetType().Name} expected parts for its fields {string.Join(", ", missing.Order())}"
            );
    }

    private sealed class Owner(Component component, int line)
    {
        public Component Component => component;

        public int Line => line;

        public HashSet<string> Filled { get; } = [];

        public Dictionary<string, List<object>> Lists { get; } = [];

        public void Add(string name, object item)
        {
            if (!Lists.TryGetValue(name, out var list))
                Lists[name] = list = [];
            list.Add(item);
        }
    }
}
