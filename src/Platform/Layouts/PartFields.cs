namespace Vorn.Tiel.Platform.Layouts;

using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;

/// <summary>What a layout may fill of one class, found once by reflection.</summary>
public sealed class PartFields
{
    private static readonly ConcurrentDictionary<Type, PartFields> Known = new();

    private readonly Dictionary<string, PropertyInfo> properties = new(StringComparer.OrdinalIgnoreCase);

    private PartFields(Type type)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var nullability = new NullabilityInfoContext();
        for (var level = type; level != null && level != typeof(Component); level = level.BaseType)
            foreach (var field in level.GetFields(Own))
                if (field.IsDefined(typeof(PartAttribute)))
                    Parts.TryAdd(field.Name, new PartField(field, nullability.Create(field).WriteState == NullabilityState.Nullable));

        foreach (var property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public))
            if (property.SetMethod is { IsPublic: true } && Values.CanParse(property.PropertyType))
                properties.TryAdd(Plain(property.Name), property);
    }

    public Dictionary<string, PartField> Parts { get; } = [];

    public IEnumerable<string> Settings => properties.Keys.Concat(Parts.Where(static p => p.Value.IsPlain).Select(static p => p.Key));

    public static PartFields Of(Type type) => Known.GetOrAdd(type, static t => new PartFields(t));

    /// <summary>"IsQuiet" reads "quiet" in a layout.</summary>
    private static string Plain(string name) =>
        name.StartsWith("Is", StringComparison.Ordinal) ? char.ToLowerInvariant(name[2]) + name[3..]
        : name.StartsWith("Has", StringComparison.Ordinal) ? char.ToLowerInvariant(name[3]) + name[4..]
        : char.ToLowerInvariant(name[0]) + name[1..];

    /// <summary>Sets a plain value by its name in the layout; answers whether there is one of that name.</summary>
    public bool TrySet(object target, string name, string text)
    {
        if (Parts.TryGetValue(name, out var field) && field.IsPlain)
        {
            field.Set(target, Values.Parse(field.Type, text));
            return true;
        }

        if (!properties.TryGetValue(name, out var property))
            return false;

        property.SetValue(target, Values.Parse(property.PropertyType, text));
        return true;
    }
}

/// <summary>One field marked with <see cref="PartAttribute"/>.</summary>
public sealed class PartField(FieldInfo info, bool isNullable)
{
    public Type Type => info.FieldType;

    /// <summary>The type of one part: in arrays that of an item.</summary>
    public Type Item { get; } = info.FieldType.IsArray ? info.FieldType.GetElementType()! : info.FieldType;

    public bool IsList => info.FieldType.IsArray;

    /// <summary>Whether a setting fills it, not a part.</summary>
    public bool IsPlain { get; } = Values.CanParse(info.FieldType);

    public bool IsOptional => isNullable || IsPlain;

    /// <summary>Whether its class has parts of its own without being a component.</summary>
    public bool IsRecord { get; } =
        Nested(info.FieldType) is { IsClass: true } item
        && !item.IsSubclassOf(typeof(Component))
        && item.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Any(static f => f.IsDefined(typeof(PartAttribute)));

    /// <summary>How a component comes onto parts that lack it; none if only certain parts have it.</summary>
    public JoinsPartsAttribute? Joining { get; } = Nested(info.FieldType).GetCustomAttribute<JoinsPartsAttribute>(true);

    public void Set(object target, object? value) => info.SetValue(target, value);

    private static Type Nested(Type type) => type.IsArray ? type.GetElementType()! : type;
}
