namespace Vorn.Table;

using System;
using System.Collections;
using System.IO;
using System.Linq;
using System.Reflection;
using Vorn.CommonData;
using Vorn.CommonData.Enum;

/// <summary>The tables that come with the game: what the table service hands out, and what tests and tools play with.</summary>
/// <remarks>Their files leave out columns that are 0 or empty, and hold a row a line.</remarks>
public static class ContentTables
{
    private static string DefaultDirectory => Path.Join(AppContext.BaseDirectory, "content", "tables");

    /// <summary>Reads every table; the first fault ends it, naming the file.</summary>
    public static TableMap Load() => Load(DefaultDirectory);

    public static TableMap Load(string directory)
    {
        var tableMap = new TableMap();
        Fill(tableMap, directory, static fault => throw fault);
        return tableMap;
    }

    /// <summary>Reads every table into a map that is still empty, as a patch would fill it. One that can't be read is logged and has no rows.</summary>
    public static void Fill(ITableMap tableMap) =>
        Fill(tableMap, DefaultDirectory, static fault => CommonLogger.Log(LogLevel.Error, fault.Message));

    private static void Fill(ITableMap tableMap, string directory, Action<InvalidDataException> report)
    {
        var loader = new TableLoader();
        foreach (var name in tableMap.GetTableNames())
        {
            var path = Path.Join(directory, $"{name}.json");
            var table = tableMap.GetTableByName(name);
            try
            {
                table.Load(loader, File.ReadAllText(path));
            }
            catch (Exception exception)
            {
                report(new InvalidDataException($"{path}: {exception.Message}", exception));
                table.Load(loader, "[]");
            }

            FillTexts((IEnumerable)table);
        }

        FillPackages(tableMap);
    }

    /// <summary>What a package shows is what it holds.</summary>
    private static void FillPackages(ITableMap tableMap)
    {
        var contents = tableMap.GetTable<TableItemSet>().ToLookup(row => row.id_item_set, Describe);
        foreach (var product in tableMap.GetTable<TableShopProduct>())
            if (product.meta_inspect.Length == 0 && contents.Contains(product.id_item))
                product.meta_inspect = $"{{\"list_item\":[{string.Join(',', contents[product.id_item])}]}}";

        static string Describe(tc_item_set row) => $"{{\"id_item\":{row.id_item},\"cnt_min\":{row.cnt},\"cnt_max\":{row.cnt}}}";
    }

    private static void FillTexts(IEnumerable rows)
    {
        FieldInfo[]? texts = null;
        foreach (var row in rows)
        {
            texts ??= Array.FindAll(row.GetType().GetFields(), column => column.FieldType == typeof(string));
            foreach (var text in texts)
                if (text.GetValue(row) is null)
                    text.SetValue(row, "");
        }
    }
}
