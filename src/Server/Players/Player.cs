namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using System.Security.Cryptography;
using System.Text;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>One player as the server keeps them: their records, and what it takes to go on after a broken line or a restart.</summary>
public sealed partial class Player : IStored
{
    public Player(int id, JsonData records)
        : this(id, records, new JsonData(JsonType.Object)) { }

    /// <summary>Reads what <see cref="ToJson"/> wrote.</summary>
    public Player(JsonData file)
        : this(file["records"]!["user"]!["id_user"]!.GetInt(), file["records"]!, file["notes"]!)
    {
        SessionHash = file["session"]?.GetString();
        if (file["last_call"] is { } last)
            LastCall = new Call(last["sn"]!.GetInt(), last["request"]!.GetString(), last["answer"]!.GetString());
    }

    private Player(int id, JsonData records, JsonData notes) => (Id, Records, Notes) = (id, new Records(records), new Records(notes));

    public int Id { get; }

    public string Nick => Records.GetText("user.nick");

    public Records Records { get; }

    /// <summary>What the client isn't told.</summary>
    public Records Notes { get; }

    /// <summary>Whether something isn't written down yet.</summary>
    public bool IsChanged
    {
        get => Records.IsChanged || Notes.IsChanged;
        set => (Records.IsChanged, Notes.IsChanged) = (value, value);
    }

    /// <summary>Gave the game up. Their account gets a new player when it comes back.</summary>
    public bool IsGone
    {
        get => Notes["gone"] > 0;
        set => Notes["gone"] = value ? 1 : 0;
    }

    /// <summary>Hasn't answered yet whether they are a person.</summary>
    public bool IsUnderSuspicion => Notes["human.number"] > 0;

    /// <summary>The last request that was answered, to answer it again if the answer got lost.</summary>
    public Call? LastCall { get; set; }

    /// <summary>What the session's token must give. The token itself is known to the client alone.</summary>
    private string? SessionHash { get; set; }

    /// <param name="SerialNumber">The number that the client quoted: of the last answer it had seen.</param>
    /// <param name="Request">Path and body, or their hash.</param>
    /// <param name="Answer">The whole answer.</param>
    public sealed record Call(int SerialNumber, string Request, string Answer);

    /// <summary>Whose token this says it is; 0 for nonsense.</summary>
    public static int GetId(string? sessionToken) => int.TryParse(sessionToken?.Split('.')[0], out var id) ? id : 0;

    /// <summary>Opens a session, which ends the one before.</summary>
    /// <returns>The token that proves it.</returns>
    public string OpenSession()
    {
        var token = $"{Id}.{RandomNumberGenerator.GetHexString(32, true)}";
        (SessionHash, LastCall, IsChanged) = (Hash(token), null, true);
        return token;
    }

    public void CloseSession() => (SessionHash, IsChanged) = (null, true);

    public bool IsSession(string sessionToken) =>
        SessionHash is { } hash
        && CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(hash), Encoding.ASCII.GetBytes(Hash(sessionToken)));

    /// <summary>Notes which clan is theirs now, and how it looks.</summary>
    internal void Enter(Clan? clan)
    {
        Records["user.id_clan"] = clan?.Id ?? 0;
        Records.Set("user.clan_name", clan?.Name ?? "");
        Records["user.clan_mark"] = clan?.Records["clan.clan_mark"] ?? 0;
        Records["user.clan_level"] = clan?.Records["clan.clan_level"] ?? 0;
    }

    /// <summary>Something happened without the player's doing. They hear of it with their next answer.</summary>
    public void Report(EOfflineEvent type, int now, JsonData about)
    {
        var news = Notes.Find("news") ?? new JsonData(JsonType.Array);
        news.Add(
            new JsonData
            {
                ["type"] = (int)type,
                ["event_time_u"] = now,
                ["data"] = about,
            }
        );
        Notes.Set("news", news);
    }

    /// <summary>Whether others did something that the player should know of.</summary>
    public bool HasNews => Notes.Find("news") is { Count: > 0 } || Notes["clan_changed"] > 0;

    /// <summary>What the player hasn't heard of yet; none if there is nothing.</summary>
    public JsonData? TakeNews()
    {
        if (Notes.Find("news") is not { Count: > 0 } news)
            return null;

        Notes.Set("news", new JsonData(JsonType.Array));
        return news;
    }

    /// <summary>Somebody was the first of the season to have so many crowns. The client hears of it with its next answer.</summary>
    public void TellCrownRecord(JsonData record)
    {
        var untold = Notes.Find("crown_records") ?? new JsonData(JsonType.Array);
        untold.Add(Records.Copy(record));
        Notes.Set("crown_records", untold);
    }

    /// <summary>Whether somebody was the first of this season already, told or not.</summary>
    public bool KnowsCrownRecord(int crown) =>
        Records
            .GetList("list_crown_record")
            .Concat(Notes.Find("crown_records")?.Items.Select(record => record!) ?? [])
            .Any(record => record.GetInt("season") == Season && record.GetInt("crown") == crown);

    /// <summary>Puts into the answer that is being given what <see cref="TellCrownRecord"/> has kept for it.</summary>
    public void TakeCrownRecords()
    {
        if (Notes.Find("crown_records") is not { Count: > 0 } untold)
            return;

        foreach (var record in untold.Items.Where(record => record!.GetInt("season") == Season))
            Records.Put("list_crown_record", record!);
        Notes.Set("crown_records", new JsonData(JsonType.Array));
    }

    public JsonData ToJson() =>
        new()
        {
            ["session"] = SessionHash,
            ["last_call"] = LastCall is null
                ? null
                : new JsonData
                {
                    ["sn"] = LastCall.SerialNumber,
                    ["request"] = LastCall.Request,
                    ["answer"] = LastCall.Answer,
                },
            ["records"] = Records.State,
            ["notes"] = Notes.State,
        };

    public static string Hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}
