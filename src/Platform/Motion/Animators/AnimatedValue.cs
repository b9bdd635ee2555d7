namespace Vorn.Tiel.Platform;

using System;
using System.Numerics;
using System.Reflection;

/// <summary>One number of an object that an animator changes.</summary>
internal sealed class AnimatedValue
{
    private readonly Action<float> write;

    private AnimatedValue(Func<float> read, Action<float> write) => (AtRest, this.write) = (read(), write);

    /// <summary>The value that was there before any animation.</summary>
    public float AtRest { get; }

    public void Write(float value) => write(value);

    /// <param name="path">
    /// Names of objects on the way down, each anywhere below the one before, then a dot and x, y, z, scale, scaleX, scaleY,
    /// turn, alpha, on, or a number of one of the object's components. Without a dot it is no path.
    /// </param>
    public static AnimatedValue? Find(Transform root, string path)
    {
        var dot = path.LastIndexOf('.');
        if (dot < 0)
            return null;

        var at = root;
        foreach (var name in path[..dot].Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            if (FindBelow(at, name) is not { } below)
                return null;

            at = below;
        }

        return Of(at, path[(dot + 1)..]);
    }

    private static Transform? FindBelow(Transform above, string name)
    {
        if (above.Find(name) is { } child)
            return child;

        for (var i = 0; i < above.ChildCount; i++)
            if (FindBelow(above.GetChild(i), name) is { } found)
                return found;

        return null;
    }

    private static AnimatedValue? Of(Transform on, string name) =>
        name switch
        {
            "x" => new(() => on.LocalPosition.X, v => on.LocalPosition = on.LocalPosition with { X = v }),
            "y" => new(() => on.LocalPosition.Y, v => on.LocalPosition = on.LocalPosition with { Y = v }),
            "z" => new(() => on.LocalPosition.Z, v => on.LocalPosition = on.LocalPosition with { Z = v }),
            "scale" => new(() => on.LocalScale.X, v => on.LocalScale = new Vector3(v, v, on is Area ? 1 : v)),
            "scaleX" => new(() => on.LocalScale.X, v => on.LocalScale = on.LocalScale with { X = v }),
            "scaleY" => new(() => on.LocalScale.Y, v => on.LocalScale = on.LocalScale with { Y = v }),
            "turn" when on is Area area => new(() => area.Turn, v => area.Turn = v),
            "alpha" => Alpha(on.Object.GetOrAddComponent<CanvasGroup>()),
            "on" => new(() => on.Object.ActiveSelf ? 1 : 0, v => on.Object.SetActive(v >= 0.5f)),
            _ => OfComponent(on.Object, name),
        };

    private static AnimatedValue Alpha(CanvasGroup group) => new(() => group.Alpha, v => group.Alpha = v);

    private static AnimatedValue? OfComponent(SceneObject on, string name)
    {
        foreach (var component in on.Components)
            if (
                component.GetType().GetProperty(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase)
                    is { CanRead: true, SetMethod.IsPublic: true } property
                && property.PropertyType == typeof(float)
            )
                return new(
                    property.GetMethod!.CreateDelegate<Func<float>>(component),
                    property.SetMethod.CreateDelegate<Action<float>>(component)
                );

        return null;
    }
}
