namespace Vorn.Table;

using System.Collections.Generic;
using System.Linq;
using System.Text;
using Vorn.CommonData.Json;

/// <summary>The table service's side of a patch: what it answers about the tables that it hands out.</summary>
public sealed class PublishedTables
{
    private readonly Dictionary<string, string> texts;
    private readonly GetTableHashesResponseBody hashes;

    /// <summary>Takes the tables as they are now; later changes are not published.</summary>
    public PublishedTables(TableMap tableMap)
    {
        var loader = new TableLoader();
        var hashGenerator = new TableMD5HashGenerator();
        texts = tableMap.GetTableNames().ToDictionary(name => name, name => tableMap.GetTableByName(name).Save(loader));
        hashes = new()
        {
            list_hash =
            [
                .. texts.Select(table => new GetTableHashesResponseBody.Row
                {
                    name = table.Key,
                    hash = hashGenerator.GenerateHash(table.Value),
                    size = Encoding.UTF8.GetByteCount(table.Value),
                }),
            ],
        };
    }

    public GetTableHashesResponseBody GetHashList() => hashes;

    /// <summary>Tells tables under which main hash they are handed out, as a patch would.</summary>
    public void NameVersion(ITableMap tableMap) =>
        tableMap.GenerateHash(hashes.list_hash.Select(row => new TableNameHash(row.name, row.hash)));

    /// <summary>The tables asked for, whole whatever the client has.</summary>
    public JsonData GetTable(IEnumerable<TableNameHash> table)
    {
        var tables = new JsonData(JsonType.Object);
        foreach (var asked in table)
        {
            if (hashes.list_hash.Find(row => row.name == asked.name) is not { } row)
                throw new InvalidTableNameException(asked.name);

            tables[row.name] = new JsonData
            {
                ["name"] = row.name,
                ["hash"] = row.hash,
                ["size"] = row.size!.Value,
                ["list_data"] = new JsonData { ["@load"] = VornJsonMapper.ToObject(texts[row.name]) },
            };
        }

        return new JsonData { ["map_table"] = tables };
    }
}
