namespace Vorn.Tiel.Platform;

using System.Collections.Generic;
using System.Threading.Tasks;

/// <summary>A named set of objects that come and go together.</summary>
public sealed class Scene
{
    private readonly List<SceneObject> roots = [];

    internal Scene(string name) => Name = name;

    public string Name { get; }

    /// <summary>Whether the scene's objects take part. False while it is built and after it was closed.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>What has to end before the scene counts as loaded; whoever builds it may set it.</summary>
    public Task Preparation { get; set; } = Task.CompletedTask;

    /// <summary>The topmost objects, in the order they were added.</summary>
    public IReadOnlyList<SceneObject> Roots => roots;

    /// <summary>Puts an object without parent into the scene; it takes part from now on.</summary>
    public SceneObject Add(SceneObject item)
    {
        if (item.Scene == this)
            return item;

        item.Transform.SetParent(null);
        item.Scene?.Remove(item);
        item.Scene = this;
        roots.Add(item);
        item.RefreshActive();
        return item;
    }

    /// <summary>The first component of this class or interface below the roots, or none.</summary>
    public T? GetComponent<T>(bool includeInactive = false)
        where T : class
    {
        foreach (var root in roots)
            if (root.GetComponentInChildren<T>(includeInactive) is { } found)
                return found;

        return null;
    }

    internal void Remove(SceneObject item)
    {
        if (item.Scene != this)
            return;

        roots.Remove(item);
        item.Scene = null;
        item.RefreshActive();
    }

    internal void Open()
    {
        IsOpen = true;
        var first = new List<Component>();
        foreach (var root in roots)
            root.GetComponentsInChildren(first);
        foreach (var component in first)
            if (component is IWakesFirst)
                component.Wake();

        for (var i = 0; i < roots.Count; i++)
            roots[i].RefreshActive();
    }

    internal void Close()
    {
        while (roots.Count > 0)
            roots[^1].Destroy();
        IsOpen = false;
    }
}
