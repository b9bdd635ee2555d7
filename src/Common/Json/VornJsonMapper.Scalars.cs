namespace Vorn.CommonData.Json;

using System;
using System.Globalization;
using System.Linq;
using System.Reflection;

/// <summary>How a JSON scalar becomes a value of the type that is asked for.</summary>
public static partial class VornJsonMapper
{
    private static object? ReadScalar(object json, Type type, object? inst, bool fill)
    {
        var target = Nullable.GetUnderlyingType(type) ?? type;
        var pair = (json.GetType(), target);
        if (target.IsInstanceOfType(json))
            return json;

        if (Importers.TryGetValue(pair, out var importer))
            return importer(json);

        if (fill && ImportersEx.TryGetValue(pair, out var importerEx))
            return importerEx(inst, json);

        return (target.IsEnum ? ToEnum(json, target) : ToScalar(json, target))
            ?? GetConvOp(target, json.GetType())?.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [json], null)
            ?? throw new JsonException($"Can't assign value '{json}' (type {json.GetType()}) to type {type}");
    }

    /// <summary>The conversions that lose nothing; a number out of range fails.</summary>
    private static object? ToScalar(object json, Type type)
    {
        var converts = (json, Type.GetTypeCode(type)) switch
        {
            (long, TypeCode.Int32) => false,
            (int or long, >= TypeCode.SByte and <= TypeCode.Double) => true,
            (double real, TypeCode.Single) => float.IsFinite((float)real),
            (double, TypeCode.Decimal) => true,
            (string, TypeCode.Char or TypeCode.DateTime) => true,
            _ => false,
        };
        return converts ? Convert.ChangeType(json, type, CultureInfo.InvariantCulture) : null;
    }

    private static object? ToEnum(object json, Type type) =>
        json switch
        {
            string name when !name.Split(", ").All(one => Enum.IsDefined(type, one)) => throw new ArgumentException(
                $"{type} has no member {name}"
            ),
            string name => Enum.Parse(type, name),
            int or long or ulong => Enum.ToObject(
                type,
                Convert.ChangeType(json, Enum.GetUnderlyingType(type), CultureInfo.InvariantCulture)
            ),
            _ => null,
        };
}
