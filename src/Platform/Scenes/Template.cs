namespace Vorn.Tiel.Platform;

using System;

/// <summary>Something that can be made any number of times: a window, a slot, an effect. Building it anew takes the place of copying objects.</summary>
/// <param name="carries">Answers whether its root will have a component of this class, where that is known beforehand.</param>
public sealed class Template(string key, Func<SceneObject> build, Func<Type, bool>? carries = null)
{
    public string Key { get; } = key;

    /// <summary>Whether an object made of it may have a component of this class on its root.</summary>
    public bool MayCarry(Type component) => carries?.Invoke(component) ?? true;

    /// <summary>Makes the object with all its fields filled; under a parent of an open scene it wakes at once.</summary>
    public SceneObject Instantiate(Transform? parent = null)
    {
        var made = build();
        if (parent != null)
            made.Transform.SetParent(parent, false);
        return made;
    }

    public T Instantiate<T>(Transform? parent = null)
        where T : class =>
        Instantiate(parent).GetComponent<T>()
        ?? throw new InvalidOperationException($"Template \"{Key}\" has no {typeof(T).Name} on its root.");

    public override string ToString() => Key;
}
