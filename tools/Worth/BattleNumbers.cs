namespace Vorn.Tiel.Worth;

using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;

/// <summary>All that a battle reads of a card, whatever its keywords have made of it: also what they keep in functions.</summary>
internal static class BattleNumbers
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> Fields = new();

    /// <summary>Numbers by the way that leads to them, of a unit as it is summoned.</summary>
    public static Dictionary<string, string> Read(RuleType rule, int cardId, int level)
    {
        var numbers = new Dictionary<string, string>();
        Read(ConstCard.CreateData(rule, cardId, level, 1, 1), "", numbers, new HashSet<object>(ReferenceEqualityComparer.Instance));
        return numbers;
    }

    private static void Read(object? value, string path, Dictionary<string, string> numbers, HashSet<object> seen)
    {
        switch (value)
        {
            case null:
                return;
            case string or Enum or IConvertible:
                numbers[path] = Convert.ToString(value, CultureInfo.InvariantCulture)!;
                return;
            case Delegate function:
                Read(function.Target, path, numbers, seen);
                return;
        }

        var type = value.GetType();
        if (!type.IsValueType && !seen.Add(value))
            return;

        if (value is IEnumerable many)
        {
            foreach (var (i, one) in many.Cast<object?>().Index())
                Read(one, $"{path}[{i}]", numbers, seen);
            return;
        }

        foreach (var field in Fields.GetOrAdd(type, FindFields))
            Read(field.GetValue(value), path == "" ? GetName(field) : $"{path}.{GetName(field)}", numbers, seen);
    }

    /// <summary>The level itself and the rows of tables are no gain.</summary>
    private static FieldInfo[] FindFields(Type type)
    {
        var fields = new List<FieldInfo>();
        for (var part = type; part is not null; part = part.BaseType)
            fields.AddRange(
                part.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                    .Where(static field => GetName(field) != nameof(ConstCard.Lv) && field.FieldType.Namespace != "Vorn.Table")
            );
        return [.. fields];
    }

    /// <summary>That of the property, if the compiler has made the field for one.</summary>
    private static string GetName(FieldInfo field) => field.Name.Split('<', '>') is [_, var property, _] ? property : field.Name;
}
