namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Security.Cryptography;
using System.Text;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.Api;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>One player as the server keeps them: their records, and what it takes to go on after a broken line or a restart.</summary>
internal sealed partial class Player : IStored
{
    public Player(int id, JsonData records)
        : this(id, records, new JsonData(JsonType.Object)) { }

    private Player(int id, JsonData records, JsonData notes) => (Id, Records, Notes) = (id, new Records(records), new PlayerNotes(notes));

    public int Id { get; }

    /// <summary>What chance decides for the player.</summary>
    public Random Random { get; init; } = Random.Shared;

    public string Nick => User.Nick;

    /// <summary>What the client isn't told.</summary>
    public PlayerNotes Notes { get; }

    /// <summary>The answer to the player themselves, while one is being given. It tells whatever changes.</summary>
    public ApiAnswer? Answer
    {
        get => Records.Answer;
        set => Records.Answer = value;
    }

    /// <summary>Whether something isn't written down yet.</summary>
    public bool IsChanged
    {
        get => Records.IsChanged || Notes.IsChanged;
        set => (Records.IsChanged, Notes.IsChanged) = (value, value);
    }

    /// <summary>Gave the game up. Their account gets a new player when it comes back.</summary>
    public bool IsGone
    {
        get => Notes.IsGone;
        set => Notes.IsGone = value;
    }

    /// <summary>Hasn't answered yet whether they are a person.</summary>
    public bool IsUnderSuspicion => Notes.Human.Number > 0;

    /// <summary>The last request that was answered, to answer it again if the answer got lost.</summary>
    public Call? LastCall { get; set; }

    /// <summary>What the session's token must give. The token itself is known to the client alone.</summary>
    private string? SessionHash { get; set; }

    private Records Records { get; }

    /// <param name="SerialNumber">The number that the client quoted: of the last answer it had seen.</param>
    /// <param name="Request">Path and body, or their hash.</param>
    /// <param name="Answer">The whole answer.</param>
    public sealed record Call(int SerialNumber, string Request, string Answer);

    /// <summary>Reads what <see cref="ToJson"/> wrote. Without a session or the last call, the client logs in again.</summary>
    public static Player Read(int id, JsonData file, Random random) =>
        new(id, file["records"]!, file.GetValue("notes") is { IsObject: true } notes ? notes : new JsonData(JsonType.Object))
        {
            Random = random,
            SessionHash = file.GetValue("session") is { IsString: true } session ? session.GetString() : null,
            LastCall =
                file.GetValue("last_call") is { } last
                && last.GetValue("sn") is { IsInt: true } number
                && last.GetValue("request") is { IsString: true } request
                && last.GetValue("answer") is { IsString: true } answer
                    ? new Call(number.GetInt(), request.GetString(), answer.GetString())
                    : null,
        };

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
        User.ClanId = clan?.Id ?? 0;
        User.ClanName = clan?.Name ?? "";
        User.ClanMark = clan?.Info.ClanMark ?? 0;
        User.ClanLevel = clan?.Info.ClanLevel ?? 0;
    }

    /// <summary>Something happened without the player's doing. They hear of it with their next answer; of each invitation once.</summary>
    public void Report(EOfflineEvent type, int now, NewsDataRecord about)
    {
        if (
            type is EOfflineEvent.ClanInvite or EOfflineEvent.FriendInvite
            && Notes.News.Any(one => (one.Type, one.Data.ClanId, one.Data.FriendIdUser) == (type, about.ClanId, about.FriendIdUser))
        )
            return;

        Notes.News =
        [
            .. Notes.News,
            new NewsRecord
            {
                Type = type,
                EventTimeU = now,
                Data = about,
            },
        ];
    }

    /// <summary>Lets boxes unlock faster for so many seconds more.</summary>
    public void HastenBoxes(int now, int seconds) =>
        LastTimestamp.BuffUnlockBoxTimeU = Math.Max(now, LastTimestamp.BuffUnlockBoxTimeU) + seconds;

    /// <summary>Whether others did something that the player should know of.</summary>
    public bool HasNews => Notes.News.Count > 0 || Notes.ClanChanged;

    /// <summary>What the player hasn't heard of yet; none if there is nothing.</summary>
    public JsonData? TakeNews()
    {
        if (Notes.News is not { Count: > 0 } news)
            return null;

        Notes.News = [];
        return RecordPlace.ToArray(news.Select(one => one.ToJson()));
    }

    /// <summary>Somebody was the first of the season to have so many crowns. The client hears of it with its next answer.</summary>
    public void TellCrownRecord(CrownRecord record) => Notes.CrownRecords = [.. Notes.CrownRecords, record];

    /// <summary>Who was the first to have so many crowns, told or not.</summary>
    public IEnumerable<CrownRecord> KnownCrownRecords => CrownRecords.Concat(Notes.CrownRecords);

    /// <summary>Whether somebody was the first of this season already.</summary>
    public bool KnowsCrownRecord(int crown) => KnownCrownRecords.Any(record => record.Season == Season && record.Crown == crown);

    /// <summary>Puts into the answer that is being given what <see cref="TellCrownRecord"/> has kept for it.</summary>
    public void TakeCrownRecords()
    {
        if (Notes.CrownRecords is not { Count: > 0 } untold)
            return;

        foreach (var record in untold.Where(record => record.Season == Season))
            CrownRecords.Put(record);
        Notes.CrownRecords = [];
    }

    /// <summary>When the player's own day began: midnight where they are.</summary>
    public int GetDay(int now) => now - Calendar.Modulo(now + User.TimeZoneOffsetSecond, Calendar.Day);

    /// <summary>How far the player is in some lessons; none before they begin.</summary>
    public LessonRecord? FindLesson(EContentKey key) => Lessons.FirstOrDefault(lesson => lesson.ContentKey == $"{key}");

    /// <summary>The player's tickets for a group of modes; none where none are needed.</summary>
    public TicketRecord? FindTicket(string? group) => GameTickets.FirstOrDefault(ticket => ticket.GameModeGroup == group);

    /// <summary>The tickets with which each day begins.</summary>
    public int GetMostTickets(tc_game_mode_group group) => ThisSeason.Pass ? group.ticket_cnt_pass : group.ticket_cnt_basis;

    /// <summary>Takes out what is of another kind than it should be, as after damage to the disk.</summary>
    /// <returns>Whether all was in order.</returns>
    public bool Mend() => MendRecords() & Notes.Mend();

    /// <summary>Puts all records into the answer.</summary>
    public void Tell() => Records.Tell();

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
            ["notes"] = Notes.ToJson(),
        };

    public static string Hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}
