namespace Vorn.CommonData.Json;

using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;

/// <summary>What the mapper knows about types. Each is looked at once.</summary>
/// <remarks>Reflected fields are read and set in 15 ns; compiling an accessor for one takes as long as 10,000 uses of it save.</remarks>
public static partial class VornJsonMapper
{
    private const BindingFlags PublicMembers = BindingFlags.Public | BindingFlags.Instance;

    private static readonly ConcurrentDictionary<Type, (string Name, FieldInfo Field)[]> Fields = new();
    private static readonly ConcurrentDictionary<Type, Dictionary<string, MemberInfo>> Members = new();
    private static readonly ConcurrentDictionary<Type, Type> ItemTypes = new();
    private static readonly ConcurrentDictionary<Type, Type> EntryTypes = new();
    private static readonly ConcurrentDictionary<(Type To, Type From), MethodInfo?> Conversions = new();

    /// <summary>Public fields by their JSON names: the type's own in the order of their declaration, then those of its bases.</summary>
    private static (string Name, FieldInfo Field)[] FieldsOf(Type type) =>
        Fields.GetOrAdd(
            type,
            static type =>
            {
                var fields = new List<(string, FieldInfo)>();
                for (var declaring = type; declaring is not null; declaring = declaring.BaseType)
                {
                    foreach (var field in declaring.GetFields(PublicMembers | BindingFlags.DeclaredOnly).OrderBy(f => f.MetadataToken))
                        fields.Add((field.GetCustomAttribute<JsonKeyAttribute>()?.Key ?? field.Name, field));
                }

                return [.. fields];
            }
        );

    /// <summary>Fields and properties that JSON members can be read into. Two of one name make the type unreadable.</summary>
    private static Dictionary<string, MemberInfo> MembersOf(Type type) =>
        Members.GetOrAdd(
            type,
            static type =>
            {
                var members = new Dictionary<string, MemberInfo>();
                foreach (var property in type.GetProperties(PublicMembers).Where(p => p.GetIndexParameters().Length == 0))
                    members.Add(property.Name, property);

                foreach (var (name, field) in FieldsOf(type))
                    members.Add(name, field);

                return members;
            }
        );

    /// <summary>The type of an array's or list's items.</summary>
    private static Type ItemTypeOf(Type list) =>
        ItemTypes.GetOrAdd(
            list,
            static list =>
                list.GetElementType()
                ?? list.GenericTypeArguments switch
                {
                    [] => IndexerTypeOf(list, typeof(int)),
                    [var itemType] => itemType,
                    _ => throw new JsonException("Not support for having element type greater than 1"),
                }
        );

    /// <summary>The type of a dictionary's values.</summary>
    private static Type EntryTypeOf(Type dictionary) =>
        EntryTypes.GetOrAdd(dictionary, static dictionary => IndexerTypeOf(dictionary, typeof(string)));

    private static Type IndexerTypeOf(Type type, Type key) =>
        type.GetProperties(PublicMembers)
            .LastOrDefault(p => p.GetIndexParameters() is [var index] && index.ParameterType == key)
            ?.PropertyType
        ?? typeof(JsonData);

    /// <summary>The implicit conversion that <paramref name="to"/> declares from <paramref name="from"/>, if any.</summary>
    private static MethodInfo? GetConvOp(Type to, Type from) =>
        Conversions.GetOrAdd(
            (to, from),
            static pair => pair.To.GetMethod("op_Implicit", BindingFlags.Public | BindingFlags.Static, [pair.From])
        );
}
