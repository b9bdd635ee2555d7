namespace Vorn.CommonData.Json;

using System;

/// <summary>Gives a public field another name in JSON.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class JsonKeyAttribute(string? key = null) : Attribute
{
    public string? Key { get; } = key;
}
