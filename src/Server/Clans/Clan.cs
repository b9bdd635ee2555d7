namespace Vorn.Tiel.Server;

using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>A clan: who belongs to it, who wants to, and what was said on its board.</summary>
internal sealed class Clan(int id, JsonData state) : IStored
{
    public const int MaxMembers = 50;
    private const int MaxMessages = 300;
    private const string Member = "list_clan_member";
    private const string Applicant = "list_clan_standby_member";
    private const string Message = "list_clan_msg";
    private const string Request = "list_clan_req";

    public int Id => id;

    public Records Records { get; } = new(state);

    public bool IsChanged
    {
        get => Records.IsChanged;
        set => Records.IsChanged = value;
    }

    public string Name => Records.GetText("clan.clan_name");

    /// <summary>Nobody is left, and nobody finds it any more.</summary>
    public bool IsOver => Members.Count == 0;

    public IReadOnlyList<JsonData> Members => Records.GetList(Member);

    public IReadOnlyList<JsonData> Applicants => Records.GetList(Applicant);

    public IReadOnlyList<JsonData> Messages => Records.GetList(Message);

    public IReadOnlyList<JsonData> Requests => Records.GetList(Request);

    public JsonData ToJson() => Records.State;

    public EClanMemberGrade GetGrade(int idUser) => (EClanMemberGrade)(FindMember(idUser)?.GetInt("member_grade") ?? 0);

    public JsonData? FindMember(int idUser) => Records.Find(Member, row => row.GetInt("id_user") == idUser);

    public void Admit(int idUser, EClanMemberGrade grade, int now)
    {
        Reject(idUser);
        Records.Put(Member, Describe(idUser, EClanMemberState.Normal, grade, now));
    }

    /// <summary>Whoever leaves as the master hands the clan to the highest of the others.</summary>
    public void Dismiss(int idUser)
    {
        var wasMaster = GetGrade(idUser) == EClanMemberGrade.Master;
        Records.Drop(Member, GetKey(idUser));
        if (wasMaster && Members.MinBy(row => (row.GetInt("member_grade"), row.GetInt("clan_register_time_u"))) is { } heir)
            SetGrade(heir.GetInt("id_user"), EClanMemberGrade.Master);
    }

    public void SetGrade(int idUser, EClanMemberGrade grade) => Change(idUser, "member_grade", (int)grade);

    public void Apply(int idUser, int now) =>
        Records.Put(Applicant, Describe(idUser, EClanMemberState.WaitConfirm, EClanMemberGrade.None, now));

    public void Reject(int idUser) => Records.Drop(Applicant, GetKey(idUser));

    /// <summary>The member did so much for the others.</summary>
    public void Thank(int idUser, int points)
    {
        Change(idUser, "donate_pt", (FindMember(idUser)?.GetInt("donate_pt") ?? 0) + points);
        Records["clan.donate_pt"] += points;
    }

    /// <summary>Writes on the board. What has long been there makes room.</summary>
    public JsonData Write(Player writer, EClanMessageType type, int now, string text = "", JsonData? about = null)
    {
        var message = new JsonData
        {
            ["id_msg"] = ++Records["last.id_msg"],
            ["id_clan"] = id,
            ["id_user"] = writer.Id,
            ["grade"] = (int)GetGrade(writer.Id),
            ["nick"] = writer.Nick,
            ["id_card"] = writer.Records["user.id_card"],
            ["msg_type"] = (int)type,
            ["msg"] = text,
            ["meta"] = about ?? new JsonData(JsonType.Object),
            ["write_time_u"] = now,
        };
        message["meta"]!["has_pass"] = writer.PassSeason > 0 ? 1 : 0;
        Records.Put(Message, message);
        foreach (var old in Messages.SkipLast(MaxMessages))
            Records.Drop(Message, old);
        return message;
    }

    /// <summary>Asks the members for something. It comes off the list when its time is over.</summary>
    /// <param name="about">What is asked for, as clients read it.</param>
    /// <returns>The request.</returns>
    public JsonData Ask(Player asker, EClanMessageType type, int now, int end, JsonData about)
    {
        foreach (var old in Requests.Where(row => row.GetInt("expire_time_u") < now).ToArray())
            Records.Drop(Request, old);

        var serial = ++Records["last.req_sn"];
        var request = new JsonData
        {
            ["req_sn"] = serial,
            ["id_clan"] = id,
            ["id_user"] = asker.Id,
            ["req_type"] = (int)type,
            ["nick"] = asker.Nick,
            ["season"] = asker.Season,
            ["id_card"] = 0,
            ["change_id_card"] = 0,
            ["req_cnt"] = 0,
            ["res_cnt"] = 0,
            ["game_mode"] = "",
            ["id_room"] = 0,
            ["req_time_u"] = now,
            ["expire_time_u"] = end,
        };
        foreach (var (name, value) in about.Members)
            request[name] = Records.Copy(value);
        Records.Put(Request, request);
        return request;
    }

    public JsonData? FindRequest(int serial, EClanMessageType type, int now) =>
        Records.Find(
            Request,
            row => row.GetInt("req_sn") == serial && row.GetInt("req_type") == (int)type && row.GetInt("expire_time_u") >= now
        );

    /// <summary>How often a member has answered a request.</summary>
    public static int GetAnswers(JsonData request, int idUser) => request.GetValue("givers")?.GetValue($"{idUser}")?.GetInt() ?? 0;

    public void CountAnswer(JsonData request, int idUser)
    {
        var givers = request.GetValue("givers") ?? new JsonData(JsonType.Object);
        givers[$"{idUser}"] = GetAnswers(request, idUser) + 1;
        (request["givers"], request["res_cnt"]) = (givers, request.GetInt("res_cnt") + 1);
        Records.IsChanged = true;
    }

    private void Change(int idUser, string name, int value) => Records.Put(Member, new JsonData { ["id_user"] = idUser, [name] = value });

    private static JsonData GetKey(int idUser) => new() { ["id_user"] = idUser };

    private JsonData Describe(int idUser, EClanMemberState state, EClanMemberGrade grade, int now) =>
        new()
        {
            ["id_user"] = idUser,
            ["id_clan"] = id,
            ["member_state"] = (int)state,
            ["member_grade"] = (int)grade,
            ["donate_pt"] = 0,
            ["clan_register_time_u"] = now,
        };
}
