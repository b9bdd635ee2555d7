namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;

/// <summary>A named thing of a scene: a place in the tree of <see cref="Transform"/>s and the components that make it something.</summary>
public sealed class SceneObject
{
    private readonly List<Component> components = [];
    private bool activeSelf = true;

    public SceneObject(string name = "")
    {
        Name = name;
        Transform = new Transform(this);
    }

    private SceneObject(string name, Func<SceneObject, Transform> transform)
    {
        Name = name;
        Transform = transform(this);
    }

    public string Name { get; set; }

    /// <summary>A number that groups objects for picking and drawing; see <see cref="Layers"/>.</summary>
    public int Layer { get; set; }

    public Transform Transform { get; }

    /// <summary>The area on the canvas. Only for objects that lie on a canvas.</summary>
    public Area Area => (Area)Transform;

    public bool IsDestroyed { get; private set; }

    /// <summary>The object's own switch. Switched off, it and all below it take no part.</summary>
    public bool ActiveSelf
    {
        get => activeSelf;
        set => SetActive(value);
    }

    /// <summary>Whether the object takes part: it and all above it are switched on, and the scene is open.</summary>
    public bool IsActive { get; private set; }

    public IReadOnlyList<Component> Components => components;

    internal Scene? Scene { get; set; }

    /// <summary>An object that lies on a canvas and has an <see cref="Area"/>.</summary>
    public static SceneObject OnCanvas(string name = "", Transform? parent = null)
    {
        var made = new SceneObject(name, static o => new Area(o));
        if (parent != null)
            made.Transform.SetParent(parent, false);
        return made;
    }

    public void SetActive(bool active)
    {
        if (activeSelf == active || IsDestroyed)
            return;

        activeSelf = active;
        (Transform as Area)?.Invalidate();
        RefreshActive();
    }

    public T AddComponent<T>()
        where T : Component, new() => AddComponent(new T());

    /// <summary>Adds a component whose fields are already filled.</summary>
    public T AddComponent<T>(T component)
        where T : Component
    {
        if (IsDestroyed)
            throw new InvalidOperationException($"\"{Name}\" is destroyed and takes no component.");

        components.Add(component);
        component.Attach(this);
        if (component is Graphic or CanvasGroup or Mask or Canvas or IMeasured or IArranger)
            (Transform as Area)?.RefreshGraphics();
        if (IsActive)
        {
            component.Wake();
            if (IsActive && component.Enabled)
                component.Switch(true);
        }

        return component;
    }

    /// <summary>The first component of this class or interface, or none.</summary>
    public T? GetComponent<T>()
        where T : class
    {
        foreach (var component in components)
            if (component is T found)
                return found;

        return null;
    }

    public T GetOrAddComponent<T>()
        where T : Component, new() => GetComponent<T>() ?? AddComponent<T>();

    /// <summary>Appends all components of this class or interface, in their order on the object.</summary>
    public void GetComponents<T>(List<T> into)
        where T : class
    {
        foreach (var component in components)
            if (component is T found)
                into.Add(found);
    }

    /// <summary>The first such component here or below, from the top down.</summary>
    public T? GetComponentInChildren<T>(bool includeInactive = false)
        where T : class
    {
        if (!includeInactive && !activeSelf)
            return null;

        if (GetComponent<T>() is { } own)
            return own;

        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.GetChild(i).Object.GetComponentInChildren<T>(includeInactive) is { } found)
                return found;

        return null;
    }

    /// <summary>Appends all such components here and below, from the top down.</summary>
    public void GetComponentsInChildren<T>(List<T> into, bool includeInactive = false)
        where T : class
    {
        if (!includeInactive && !activeSelf)
            return;

        GetComponents(into);
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform.GetChild(i).Object.GetComponentsInChildren(into, includeInactive);
    }

    public List<T> GetComponentsInChildren<T>(bool includeInactive = false)
        where T : class
    {
        var found = new List<T>();
        GetComponentsInChildren(found, includeInactive);
        return found;
    }

    /// <summary>The first such component here or above.</summary>
    public T? GetComponentInParent<T>()
        where T : class
    {
        for (var at = Transform; at != null; at = at.Parent)
            if (at.Object.GetComponent<T>() is { } found)
                return found;

        return null;
    }

    /// <summary>Destroys the object and all below it, at once: switched off, then destroyed, then gone from the tree.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;

        SetActive(false);
        DestroyTree();
        Transform.SetParent(null, false);
        Scene?.Remove(this);
    }

    public override string ToString() => Name;

    /// <summary>Brings <see cref="IsActive"/> of this object and all below up to date and runs the callbacks that follow from it.</summary>
    internal void RefreshActive()
    {
        var active = activeSelf && !IsDestroyed && (Transform.Parent is { } parent ? parent.Object.IsActive : Scene is { IsOpen: true });
        if (active == IsActive)
            return;

        IsActive = active;
        for (var i = 0; i < components.Count && IsActive == active; i++)
        {
            if (active)
                components[i].Wake();
            if (IsActive == active && i < components.Count)
                components[i].Switch(active && components[i].Enabled);
        }

        for (var i = 0; i < Transform.ChildCount && IsActive == active; i++)
            Transform.GetChild(i).Object.RefreshActive();
    }

    private void DestroyTree()
    {
        while (Transform.ChildCount > 0)
        {
            var child = Transform.GetChild(Transform.ChildCount - 1);
            child.Object.DestroyTree();
            child.SetParent(null, false);
        }

        IsDestroyed = true;
        for (var i = components.Count - 1; i >= 0; i--)
            components[i].Destroy();
    }
}
