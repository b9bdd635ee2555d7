namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Numerics;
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

    /// <summary>Takes a component in; one that waits here already is left alone.</summary>
    public void Return(Component component)
    {
        if (!waiting.TryGetValue(component.GetType(), out var stack))
            waiting.Add(component.GetType(), stack = new Stack<Component>());
        if (component.IsDestroyed || !root.IsAlive() || (component.Transform.Parent == root && stack.Contains(component)))
            return;

        component.Transform.SetParent(root, false);
        (component.Transform.LocalPosition, component.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
        stack.Push(component);
        (component as IPoolItem)?.OnReturn();
    }

    public int GetCacheCount(Type type) => waiting.GetValueOrDefault(type)?.Count ?? 0;
}
