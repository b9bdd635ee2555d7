namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.CompilerServices;
using Vorn.Tiel.Platform;

/// <summary>A component that wants to know when it leaves its pool and when it comes back.</summary>
public interface IPoolItem
{
    void OnGet();

    void OnReturn();
}

/// <summary>Keeps objects that are likely to be needed again, out of sight. The last one to come is the first to go.</summary>
public sealed class ComponentPool
{
    private readonly Transform root;
    private readonly Dictionary<Type, Stack<Component>> waiting = [];
    private readonly ConditionalWeakTable<Component, Place> places = [];

    /// <param name="root">What is below it doesn't show.</param>
    public ComponentPool(Transform root)
    {
        this.root = root;
        root.Object.SetActive(false);
    }

    /// <summary>The newest one of exactly this class, or none.</summary>
    public T? Get<T>()
        where T : Component
    {
        if (!waiting.TryGetValue(typeof(T), out var stack))
            return null;

        while (stack.TryPop(out var item))
        {
            if (item.IsDestroyed)
                continue;

            item.Transform.LocalScale = Vector3.One;
            (item as IPoolItem)?.OnGet();
            return (T)item;
        }

        return null;
    }

    /// <summary>Remembers where its layout has put a new object. Whatever one user changes about that, the next one doesn't find.</summary>
    public void Remember(Component component)
    {
        if (component.Transform is Area area && !places.TryGetValue(component, out _))
            places.Add(component, new Place(area.Width, area.Height, area.Align, area.Margin, area.Floats));
    }

    /// <summary>Takes a component in; one that waits here already is left alone.</summary>
    public void Return(Component component)
    {
        if (!waiting.TryGetValue(component.GetType(), out var stack))
            waiting.Add(component.GetType(), stack = new Stack<Component>());
        if (component.IsDestroyed || !root.IsAlive() || (component.Transform.Parent == root && stack.Contains(component)))
            return;

        component.Transform.SetParent(root, false);
        var transform = component.Transform;
        (transform.LocalPosition, transform.LocalScale, transform.LocalRotation) = (Vector3.Zero, Vector3.One, Quaternion.Identity);
        if (places.TryGetValue(component, out var place))
            place.Restore((Area)transform);
        stack.Push(component);
        (component as IPoolItem)?.OnReturn();
    }

    public int GetCacheCount(Type type) => waiting.GetValueOrDefault(type)?.Count ?? 0;

    private sealed record Place(Extent Width, Extent Height, Vector2 Align, Edges Margin, bool Floats)
    {
        public void Restore(Area area) =>
            (area.Width, area.Height, area.Align, area.Margin, area.Floats) = (Width, Height, Align, Margin, Floats);
    }
}
