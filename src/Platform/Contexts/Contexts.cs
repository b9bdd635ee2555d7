namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;

/// <summary>
/// Marks a field that is filled from the context which serves the object, before it wakes. A nullable field says that the
/// service may be missing; for the others its lack is logged.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class InjectAttribute : Attribute;

/// <summary>Says which context serves the objects of a branch.</summary>
public abstract class HierarchyContext : Component
{
    public abstract Context? GetContext();
}

/// <summary>All contexts of a stage, and the filling of fields and constructors from them.</summary>
public sealed class Contexts
{
    /// <summary>Fields to fill, and whether they may stay empty.</summary>
    private static readonly ConcurrentDictionary<Type, (FieldInfo Field, bool MayBeMissing)[]> Marked = new();
    private readonly List<Context> named = [];

    /// <summary>Names that components refer to by index.</summary>
    public IReadOnlyList<string> Names { get; } = ["default", "login", "outgame", "ingame", "replay"];

    /// <summary>The youngest named context: the scene's own.</summary>
    public Context? Current => named.LastOrDefault();

    public Context Create(string name)
    {
        if (Find(name) != null)
            throw new InvalidOperationException($"There is a context \"{name}\" already.");

        var context = new Context(this, name);
        named.Add(context);
        return context;
    }

    /// <summary>A context that only its maker knows.</summary>
    public Context CreateLocal() => new(this, null);

    public Context Get(string name) =>
        Find(name)
        ?? throw (Stage.IsEnding ? new ObjectDisposedException(name) : new KeyNotFoundException($"There is no context \"{name}\"."));

    public Context? Find(string name) => named.Find(c => c.Name == name);

    public Context? Find(int index) => Find(Names[index]);

    /// <summary>Fills the marked fields of a component. Without a context above it, the youngest named one serves: the scene's own.</summary>
    public void Inject(Component component)
    {
        var fields = Marked.GetOrAdd(component.GetType(), static t => [.. FindMarked(t)]);
        if (fields.Length == 0)
            return;

        var context = component.Object.GetComponentInParent<HierarchyContext>()?.GetContext() ?? Current;
        if (context is null)
        {
            if (fields.Any(static f => !f.MayBeMissing))
                Log.Warning($"No context serves {component.GetType().Name} of \"{component.Object.Name}\".");
            return;
        }

        foreach (var (field, mayBeMissing) in fields)
            field.SetValue(component, mayBeMissing ? context.Find(field.FieldType) : context.Resolve(field.FieldType));
        context.Serve(component.Object);
    }

    /// <summary>The first ones take those below them along.</summary>
    internal void EndAll()
    {
        while (named.Count > 0)
            named[0].Destroy();
    }

    internal void Forget(Context context) => named.Remove(context);

    /// <summary>Makes an object with the constructor that takes most, its arguments resolved; what is missing is none or its default.</summary>
    internal object Create(Type type, Context context)
    {
        var constructor = FindConstructor(type);
        object?[] arguments =
        [
            .. constructor
                .GetParameters()
                .Select(p => p.HasDefaultValue ? context.Find(p.ParameterType) ?? p.DefaultValue : context.Resolve(p.ParameterType)),
        ];
        return constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }

    /// <summary>The same with some values given, and without an object when a service is missing.</summary>
    internal object? Make(Type type, Context context, ReadOnlySpan<object> given)
    {
        var constructor = FindConstructor(type);
        var parameters = constructor.GetParameters();
        var arguments = new object?[parameters.Length];
        for (var i = 0; i < parameters.Length; i++)
        {
            var parameter = parameters[i];
            if (given.Length > 0 && parameter.ParameterType == given[0].GetType())
            {
                arguments[i] = given[0];
                given = given[1..];
                continue;
            }

            arguments[i] = context.Find(parameter.ParameterType);
            if (arguments[i] != null || parameter.HasDefaultValue)
                continue;

            Log.Warning($"There is no {type.Name}: it needs {parameter.ParameterType.Name}, which isn't registered.");
            return null;
        }

        return constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }

    private static ConstructorInfo FindConstructor(Type type) =>
        type.GetConstructors().MaxBy(c => c.GetParameters().Length)
        ?? throw new InvalidOperationException($"{type.Name} has no public constructor.");

    private static IEnumerable<(FieldInfo Field, bool MayBeMissing)> FindMarked(Type type)
    {
        var nullability = new NullabilityInfoContext();
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var level = type; level != null && level != typeof(Component); level = level.BaseType)
            foreach (var field in level.GetFields(Own))
                if (field.IsDefined(typeof(InjectAttribute)))
                    yield return (field, nullability.Create(field).WriteState == NullabilityState.Nullable);
    }
}
