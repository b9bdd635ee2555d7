namespace Vorn.Tiel.Server;

using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.Api;
using Vorn.Tiel.Host.ServerData;

/// <summary>The game's tables as the server plays by them and hands them out. They are read while the first server starts.</summary>
/// <param name="folder">Keeps the battles' tables of every version that was handed out, for replays.</param>
internal sealed class PublishedContent(string folder)
{
    /// <summary>How the data of an answer begin that went well.</summary>
    private const string Beginning = "{\"code\":0,\"data\":";
    private static readonly PreparedData Start = new(Beginning + "{\"map_table\":{");
    private static readonly PreparedData Comma = new(",");
    private static readonly PreparedData End = new("}}");
    private static readonly Lazy<Task<(TableMap Map, PublishedTables Published)>> Loading = new(static () => Task.Run(Load));

    /// <summary>What is the same for all servers of this program is packed once.</summary>
    private static readonly ConcurrentDictionary<string, PreparedData> Packed = new();
    private static readonly Lazy<string> ForReplays = new(static () =>
        Loading.Value.Result.Published.GetTable(TableMap.hostTables.Select(static name => new TableNameHash(name, ""))).ToJson()
    );

    private readonly TableSetting recorded = new(folder, "") { LocalCacheDirectory = "tables" };
    private PreparedData? hashList;
    private Dictionary<int, JsonData>? presetDecks;
    private IReadOnlyList<(int Arena, int League, DeckServerData Deck)>? opponentDecks;
    private Dictionary<string, JsonData>? coupons;
    private readonly Task<(TableMap Map, PublishedTables Published)> loading = Loading.Value;

    public TableMap Map => loading.GetAwaiter().GetResult().Map;

    /// <summary>The decks with which challenges begin, by their number. Clients never see this table.</summary>
    public IReadOnlyDictionary<int, JsonData> PresetDecks => presetDecks ??= ReadPresetDecks();

    /// <summary>What computer players bring into battles, and from which arena and league on.</summary>
    public IReadOnlyList<(int Arena, int League, DeckServerData Deck)> OpponentDecks =>
        opponentDecks ??= [
            .. Read("server", "opponent-decks.json")
                .Select(row => (row.GetInt("arena"), row.GetValue("league")?.GetInt() ?? 0, Opponents.ReadDeck(row))),
        ];

    /// <summary>What may be typed in for presents.</summary>
    public IReadOnlyDictionary<string, JsonData> Coupons => coupons ??= ReadCoupons();

    /// <summary>The answer that tells every table's version.</summary>
    public PreparedData HashList
    {
        get
        {
            if (hashList is null)
            {
                Record();
                hashList = new($$"""{{Beginning}}{"list_hash":{{VornJsonMapper.ToJson(Published.GetHashList().list_hash)}}}""");
            }

            return hashList;
        }
    }

    /// <summary>One hash over the tables that battles are computed from.</summary>
    public string BattleHash =>
        TableMapBase.CombineHashes(
            from row in Published.GetHashList().list_hash
            where TableMap.hostTables.Contains(row.name)
            select new TableNameHash(row.name, row.hash)
        );

    private PublishedTables Published => loading.GetAwaiter().GetResult().Published;

    /// <summary>The answer that holds the tables asked for. Each is packed once, whatever others it is asked for with.</summary>
    /// <exception cref="InvalidTableNameException">There is no such table.</exception>
    public PreparedData GetTables(List<TableNameHash> table)
    {
        var pieces = new List<PreparedData> { Start };
        foreach (var asked in table)
        {
            if (pieces.Count > 1)
                pieces.Add(Comma);
            pieces.Add(Packed.GetOrAdd(asked.name ?? "", Pack));
        }

        pieces.Add(End);
        return new PreparedData(pieces);

        PreparedData Pack(string name) =>
            new($"\"{name}\":{Published.GetTable([new TableNameHash(name, "")])["map_table"]![name]!.ToJson()}");
    }

    /// <summary>Tables of battles as they were under an earlier main hash; none when this server never handed them out.</summary>
    public JsonData? GetRecordedTables(string mainHash, List<string> names)
    {
        Record();
        if (
            !TableSetting.IsMainHash(mainHash)
            || CopiedFile.ReadAlone(GetRecordedFile(mainHash), static text => VornJsonMapper.ToObject(text)?.GetValue("map_table"))
                is not { } tables
        )
            return null;

        var asked = new JsonData(JsonType.Object);
        foreach (var name in names)
            if (tables.TryGetMember(name, out var table))
                asked[name] = table;
        return asked;
    }

    private string GetRecordedFile(string mainHash) => recorded.GetRecordedPath(mainHash) + ".json";

    /// <summary>Keeps the tables of today. Players can play without that.</summary>
    private void Record()
    {
        var file = GetRecordedFile(Map.Hash!);
        try
        {
            lock (recorded)
                if (!File.Exists(file))
                    StoredFile.Write(file, ForReplays.Value);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            CommonLogger.Log(LogLevel.Warning, $"Replays of today can't be watched after the next update: {e.Message}");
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
        published.NameVersion(map);
        if (!Host.ConstTable.Tables.IsInitialized())
            Host.ConstTable.Tables.Replace(map);
        return (map, published);
    }
}
