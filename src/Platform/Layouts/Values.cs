namespace Vorn.Tiel.Platform.Layouts;

using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using System.Reflection;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <summary>
/// Plain values as layouts write them: 12, 0.5, true, Centre, #RRGGBB, Gold for a sign, clan for a colour of the theme, 10,20
/// for a pair, lists with commas. Any type that .NET can parse from text will do.
/// </summary>
public static class Values
{
    private static readonly SortedDictionary<string, object> Hues = new(
        typeof(Theme)
            .GetFields(BindingFlags.Public | BindingFlags.Static)
            .Where(static f => f.FieldType == typeof(Hue))
            .ToDictionary(static f => f.Name, static f => f.GetValue(null)!),
        StringComparer.OrdinalIgnoreCase
    )
    {
        ["common"] = Theme.Grades[1],
        ["rare"] = Theme.Grades[2],
        ["epic"] = Theme.Grades[3],
        ["legendary"] = Theme.Grades[4],
        ["champion"] = Theme.Grades[5],
    };

    private static readonly Dictionary<Type, Func<string, object>> Readers = new()
    {
        [typeof(string)] = static text => text,
        [typeof(bool)] = static text => bool.TryParse(text, out var value) ? value : throw new FormatException("true or false"),
        [typeof(SKColor)] = static text => Colours.Parse(text) ?? throw new FormatException("a colour: #RRGGBB, #RRGGBBAA or a name"),
        [typeof(Icon)] = static text => Icons.Find(text) ?? throw new FormatException("the name of a sign"),
        [typeof(Sprite)] = static text => SpriteAtlas.Signs.GetSprite(text) ?? throw new FormatException("the name of a sign"),
        [typeof(Hue)] = static text =>
            Hues.TryGetValue(text, out var hue) ? hue : throw new FormatException($"one of {string.Join(", ", Hues.Keys)}"),
        [typeof(Vector2)] = static text =>
            Parse(typeof(float[]), text) is float[] { Length: 2 } pair
                ? new Vector2(pair[0], pair[1])
                : throw new FormatException("two numbers"),
        [typeof(Vector3)] = static text =>
            Parse(typeof(float[]), text) is float[] { Length: 3 } three
                ? new Vector3(three[0], three[1], three[2])
                : throw new FormatException("three numbers"),
    };

    private static readonly ConcurrentDictionary<Type, Func<string, object>?> Known = new(Readers!);

    public static bool CanParse(Type type) => FindReader(type) != null;

    /// <exception cref="FormatException">Says what was expected.</exception>
    public static object Parse(Type type, string text) =>
        (FindReader(type) ?? throw new ArgumentException($"No text can be turned into {type.Name}."))(text);

    private static Func<string, object>? FindReader(Type type) => Known.GetOrAdd(type, MakeReader);

    private static Func<string, object>? MakeReader(Type type)
    {
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return FindReader(inner);

        if (type.IsEnum)
            return text =>
                Enum.TryParse(type, text, true, out var value) && (Enum.IsDefined(type, value) || type.IsDefined(typeof(FlagsAttribute)))
                    ? value
                    : throw new FormatException($"one of {string.Join(", ", Enum.GetNames(type))}");

        if (type.IsArray)
            return FindReader(type.GetElementType()!) is { } item ? text => ParseList(type.GetElementType()!, item, text) : null;

        if (!type.GetInterfaces().Any(i => i.IsGenericType && i.GetGenericTypeDefinition() == typeof(IParsable<>)))
            return null;

        return typeof(Values)
            .GetMethod(nameof(Read), BindingFlags.NonPublic | BindingFlags.Static)!
            .MakeGenericMethod(type)
            .CreateDelegate<Func<string, object>>();
    }

    private static object Read<T>(string text)
        where T : IParsable<T> =>
        T.TryParse(text, CultureInfo.InvariantCulture, out var value)
            ? value
            : throw new FormatException(typeof(T).IsPrimitive ? "a number" : $"a {typeof(T).Name}");

    private static Array ParseList(Type type, Func<string, object> read, string text)
    {
        var items = text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var list = Array.CreateInstance(type, items.Length);
        for (var i = 0; i < items.Length; i++)
            list.SetValue(read(items[i]), i);
        return list;
    }
}
