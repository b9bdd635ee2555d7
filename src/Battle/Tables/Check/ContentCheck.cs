namespace Vorn.Table;

using System;
using System.Collections;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Reflection;
using System.Runtime.CompilerServices;
using Vorn.CommonData.Json;

/// <summary>
/// Looks for what is wrong in the tables that come with the game. The game itself reads over it: a misspelt column keeps its
/// default, an id that leads nowhere shows up when a player gets there.
/// </summary>
public sealed partial class ContentCheck
{
    private readonly string directory;
    private readonly TableMap tables;
    private readonly List<string> faults = [];

    /// <summary>First parts of the keys of each table: what a column can point at.</summary>
    private readonly Dictionary<string, HashSet<object>> keys;

    private ContentCheck(string directory)
    {
        this.directory = directory;
        tables = ContentTables.Load(directory);
        keys = tables.GetTableNames().ToDictionary(name => name, name => Rows(name).Select(row => KeysOf(row)[0]).ToHashSet());
    }

    /// <summary>One line for each fault, naming table, row and column; none if all is well.</summary>
    public static List<string> Run(string directory)
    {
        var check = new ContentCheck(directory);
        foreach (var name in check.tables.GetTableNames())
        {
            check.CheckFile(name);
            foreach (var row in check.Rows(name))
                check.CheckReferences(name, row);
        }

        check.CheckItems();
        check.CheckConditions();
        check.CheckCards();
        check.CheckModes();
        return check.faults;
    }

    private IEnumerable<TableSchema> Rows(string table) => ((IEnumerable)tables.GetTableByName(table)).Cast<TableSchema>();

    private static object[] KeysOf(TableSchema row)
    {
        var key = row.GetType().GetMethod("GetKeyValue")!.Invoke(row, null)!;
        return key is ITuple tuple ? [.. Enumerable.Range(0, tuple.Length).Select(i => tuple[i]!)] : [key];
    }

    private void Fault(string table, TableSchema row, string column, string what) =>
        faults.Add($"{table} {string.Join(", ", KeysOf(row))}, {column}: {what}");

    /// <summary>Whether the file's columns are known and their values of the right type; the row readers skip all others.</summary>
    private void CheckFile(string table)
    {
        var rows = VornJsonMapper.ToObject(File.ReadAllText(Path.Join(directory, $"{table}.json")))!;
        var columns = Rows(table).FirstOrDefault()?.GetType().GetFields().ToDictionary(column => column.Name, column => column.FieldType);
        foreach (var (json, row) in rows.Items.Zip(Rows(table)))
        {
            foreach (var (name, value) in json?.Members ?? throw new InvalidDataException($"{table} has a row that is null."))
            {
                if (!columns!.TryGetValue(name, out var type))
                    Fault(table, row, name, "no such column");
                else if (!Fits(type, value))
                    Fault(table, row, name, $"{value?.ToJson() ?? "null"} is no {type.Name}");
            }
        }
    }

    private static bool Fits(Type column, JsonData? value) =>
        value is not null
        && (
            column == typeof(int) ? value.IsInt
            : column == typeof(float) ? value.IsSingle
            : value.IsString
        );

    private void CheckReferences(string table, TableSchema row)
    {
        foreach (var column in row.GetType().GetFields())
        {
            if (column.GetCustomAttribute<RefersToAttribute>() is { Table: var target })
                CheckReference(table, row, column.Name, target, column.GetValue(row));
        }
    }

    /// <summary>A text points at text keys as a whole and at numbers as a list; 0 and empty point nowhere, as they may.</summary>
    private void CheckReference(string table, TableSchema row, string column, string target, object? value)
    {
        var numbers = keys[target].FirstOrDefault() is int;
        object?[] parts = value is string text && numbers ? text.Split(';') : [value];
        foreach (var part in parts)
        {
            var key = numbers && int.TryParse(part as string, out var number) ? number : part;
            if (key is not (null or 0 or "") && !keys[target].Contains(key))
                Fault(table, row, column, $"there is no {target} {part}");
        }
    }
}
