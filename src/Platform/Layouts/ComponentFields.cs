namespace Vorn.Tiel.Platform.Layouts;

using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Reflection;
using SkiaSharp;

/// <summary>What a layout may fill of one component class, found once by reflection.</summary>
public sealed class ComponentFields
{
    private static readonly ConcurrentDictionary<Type, ComponentFields> Known = new();

    private readonly Dictionary<string, PropertyInfo> properties = new(StringComparer.OrdinalIgnoreCase);

    private ComponentFields(Type type)
    {
        var nullability = new NullabilityInfoContext();
        for (Type? level = type; level != null && level != typeof(Component); level = level.BaseType)
        {
            const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
            foreach (var field in level.GetFields(Own))
                if (field.IsDefined(typeof(PartAttribute)))
                    Parts.TryAdd(field.Name, new PartField(field, nullability.Create(field).WriteState == NullabilityState.Nullable));
        }

        foreach (var property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public))
            if (property.SetMethod is { IsPublic: true } && Values.CanParse(property.PropertyType))
                properties.TryAdd(property.Name, property);
    }

    public Dictionary<string, PartField> Parts { get; } = [];

    public IEnumerable<string> Settings => properties.Keys.Concat(Parts.Where(p => Values.CanParse(p.Value.Type)).Select(p => p.Key));

    public static ComponentFields Of(Type type) => Known.GetOrAdd(type, static t => new ComponentFields(t));

    /// <summary>Sets a plain value by its name in the layout; answers whether there is one of that name.</summary>
    public bool TrySet(Component component, string name, string text)
    {
        if (Parts.TryGetValue(name, out var field) && Values.CanParse(field.Type))
        {
            field.Set(component, Values.Parse(field.Type, text));
            return true;
        }

        if (!properties.TryGetValue(name, out var property))
            return false;

        property.SetValue(component, Values.Parse(property.PropertyType, text));
        return true;
    }

    /// <summary>One field marked with <see cref="PartAttribute"/>.</summary>
    public sealed class PartField(FieldInfo info, bool isOptional)
    {
        public Type Type => info.FieldType;

        public bool IsOptional => isOptional || info.FieldType.IsValueType;

        public void Set(Component component, object? value) => info.SetValue(component, value);

        public object? Get(Component component) => info.GetValue(component);
    }
}

/// <summary>Plain values as layouts write them: 12, 0.5, true, Centre, #RRGGBB, #RRGGBBAA, lists with commas.</summary>
public static class Values
{
    public static bool CanParse(Type type) =>
        type == typeof(string)
        || type == typeof(int)
        || type == typeof(float)
        || type == typeof(bool)
        || type == typeof(SKColor)
        || type.IsEnum
        || (type.IsArray && CanParse(type.GetElementType()!));

    public static object Parse(Type type, string text)
    {
        if (type == typeof(string))
            return text;
        if (type == typeof(int))
            return int.Parse(text, CultureInfo.InvariantCulture);
        if (type == typeof(float))
            return float.Parse(text, CultureInfo.InvariantCulture);
        if (type == typeof(bool))
            return bool.Parse(text);
        if (type == typeof(SKColor))
            return ParseColour(text);
        if (type.IsEnum)
            return Enum.Parse(type, text, true);

        var element = type.GetElementType()!;
        string[] items = text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var list = Array.CreateInstance(element, items.Length);
        for (int i = 0; i < items.Length; i++)
            list.SetValue(Parse(element, items[i]), i);
        return list;
    }

    public static SKColor ParseColour(string text)
    {
        if (text.Length is not (7 or 9) || text[0] != '#' || !uint.TryParse(text.AsSpan(1), NumberStyles.HexNumber, null, out uint rgba))
            throw new FormatException("a colour reads #RRGGBB or #RRGGBBAA");

        return text.Length == 7 ? new SKColor(rgba | 0xFF000000) : new SKColor((rgba >> 8) | (rgba << 24));
    }
}
