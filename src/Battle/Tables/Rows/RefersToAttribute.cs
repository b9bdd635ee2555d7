namespace Vorn.Table;

using System;

/// <summary>
/// Names the table whose rows a column points at. A number or a text without ";" holds one key (0 and empty point nowhere), other
/// texts a list of keys.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RefersToAttribute(string table) : Attribute
{
    public string Table { get; } = table;
}
