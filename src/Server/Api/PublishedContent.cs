namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.Api;

/// <summary>The game's tables as the server plays by them and hands them out. They are read while the server starts.</summary>
internal sealed class PublishedContent
{
    private const int MaxAnswers = 20;

    private readonly Dictionary<string, PreparedData> answers = new();
    private PreparedData? hashList;
    private Dictionary<int, JsonData>? presetDecks;
    private Dictionary<string, JsonData>? coupons;
    private readonly Task<(TableMap Map, PublishedTables Published)> loading = Task.Run(Load);

    public TableMap Map => loading.GetAwaiter().GetResult().Map;

    /// <summary>The decks with which challenges begin, by their number. Clients never see this table.</summary>
    public IReadOnlyDictionary<int, JsonData> PresetDecks => presetDecks ??= ReadPresetDecks();

    /// <summary>What may be typed in for presents.</summary>
    public IReadOnlyDictionary<string, JsonData> Coupons => coupons ??= ReadCoupons();

    /// <summary>The answer that tells every table's version.</summary>
    public PreparedData HashList => hashList ??= new($$"""{"list_hash":{{VornJsonMapper.ToJson(Published.GetHashList().list_hash)}}}""");

    private PublishedTables Published => loading.GetAwaiter().GetResult().Published;

    /// <summary>The answer that holds the tables asked for. Clients ask for the same ones: those that are new to them.</summary>
    /// <exception cref="InvalidTableNameException">There is no such table.</exception>
    public PreparedData GetTables(List<TableNameHash> table)
    {
        var names = string.Join(' ', table.Select(asked => asked.name));
        lock (answers)
        {
            if (answers.TryGetValue(names, out var known))
                return known;

            var answer = new PreparedData(Published.GetTable(table).ToJson());
            if (answers.Count < MaxAnswers)
                answers.Add(names, answer);
            return answer;
        }
    }

    private static Dictionary<int, JsonData> ReadPresetDecks() =>
        Read("tables", "preset_deck.json").ToDictionary(deck => deck.GetInt("id_preset"));

    private static Dictionary<string, JsonData> ReadCoupons() =>
        Read("server", "coupons.json").ToDictionary(coupon => coupon["id_coupon"]!.GetString(), StringComparer.OrdinalIgnoreCase);

    private static IEnumerable<JsonData> Read(string folder, string file) =>
        VornJsonMapper.ToObject(File.ReadAllText(Path.Join(AppContext.BaseDirectory, "content", folder, file)))!.Items.Select(row => row!);

    private static (TableMap Map, PublishedTables Published) Load()
    {
        var map = ContentTables.Load();
        var published = new PublishedTables(map);
        map.GenerateHash(Array.ConvertAll([.. published.GetHashList().list_hash], row => new TableNameHash(row.name, row.hash)));
        if (!Host.ConstTable.Tables.IsInitialized())
            Host.ConstTable.Tables.Replace(map);
        return (map, published);
    }
}
