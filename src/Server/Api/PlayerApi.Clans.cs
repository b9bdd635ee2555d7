namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.Api;
using Vorn.Tiel.ApiServerResponseMap;

/// <content>The player's clan as a whole, and how it is told.</content>
internal sealed partial class PlayerApi
{
    private const int MaxClanTextLength = 200;
    private const int LeaderMailCooldown = 43200;

    private Clan? Clan => server.Clans.Find(Records["user.id_clan"]);

    /// <summary>The clan that the player waits for.</summary>
    private Clan? Applied => server.Clans.All.FirstOrDefault(clan => clan.Applicants.Any(row => row.GetInt("id_user") == player.Id));

    private EClanMemberGrade Grade => Clan?.GetGrade(player.Id) ?? EClanMemberGrade.None;

    /// <summary>A lower number is a higher grade, and none is 0.</summary>
    private bool IsElder => Grade is EClanMemberGrade.Master or EClanMemberGrade.SubMaster or EClanMemberGrade.Elder;

    protected override ApiAnswer CreateNewClan(
        string? clanName,
        int clanMark,
        EClanJoinMethod joinMethod,
        int joinLimit,
        string? clanBanner,
        string? clanNotice
    )
    {
        var cost = Common.GetInts("clan_create_cost_item");
        if (Clan is not null || Clean(clanName) is not { Length: > 0 } name)
            return Refuse(ApiCode.NotPossible);
        if (!Pay(cost[0], cost[1]))
            return Refuse(ApiCode.NotEnough);

        var clan = server.Clans.Create(Now);
        clan.Records.Set("clan.clan_name", name);
        clan.Records.Set("clan.clan_country", "");
        SetClanInfo(clan, clanMark, joinMethod, joinLimit, clanBanner, clanNotice);
        clan.Admit(player.Id, EClanMemberGrade.Master, Now);
        Enter(player, clan);
        Write(clan, EClanMessageType.Create);
        return TellClan();
    }

    protected override ApiAnswer ClanChangeInfo(
        int clanMark,
        EClanJoinMethod joinMethod,
        int joinLimit,
        string? clanBanner,
        string? clanNotice
    )
    {
        if (Clan is not { } clan || Grade is not (EClanMemberGrade.Master or EClanMemberGrade.SubMaster))
            return Refuse(ApiCode.NotPossible);

        SetClanInfo(clan, clanMark, joinMethod, joinLimit, clanBanner, clanNotice);
        foreach (var member in clan.Members)
            Enter(server.GetPlayer(member.GetInt("id_user")), clan);
        Write(clan, EClanMessageType.ChangeClanInfo);
        return TellClan();
    }

    protected override ApiAnswer GetEgoClanInfo()
    {
        if (Clan is { } clan)
            OfferGold(clan);
        return TellClan();
    }

    protected override ApiAnswer ClanSendMail(string? title, string? msg)
    {
        if (
            Clan is not { } clan
            || Grade != EClanMemberGrade.Master
            || Records["last_timestamp.clan_leader_msg"] + LeaderMailCooldown > Now
        )
            return Refuse(ApiCode.NotPossible);

        Records["last_timestamp.clan_leader_msg"] = Now;
        foreach (var member in clan.Members)
            server.Post.Send(server.GetPlayer(member.GetInt("id_user")), player, Clean(title), Clean(msg, hasLines: true));
        return answer;
    }

    private static string Clean(string? text, bool hasLines = false)
    {
        var clean = string.Concat((text ?? "").Where(character => !char.IsControl(character) || (hasLines && character == '\n'))).Trim();
        return clean[..Math.Min(clean.Length, MaxClanTextLength)];
    }

    private static void SetClanInfo(Clan clan, int mark, EClanJoinMethod joinMethod, int joinLimit, string? banner, string? notice)
    {
        clan.Records["clan.clan_mark"] = mark;
        clan.Records["clan.join_method"] = (int)joinMethod;
        clan.Records["clan.join_limit"] = joinLimit;
        clan.Records.Set("clan.clan_banner", Clean(banner));
        clan.Records.Set("clan.clan_notice", Clean(notice));
    }

    /// <summary>Tells the player's clan and its members as they are now. Whoever has none hears which clan they have asked to let them in.</summary>
    private ApiAnswer TellClan(bool withApplicants = false)
    {
        var clan = Clan;
        answer.Data["clan"] = Describe(clan ?? Applied);
        answer.Data["list_clan_member"] = Load(clan is null ? [] : clan.Members.Select(Describe));
        if (withApplicants || clan is null)
            answer.Data["list_clan_standby_member"] = Load(clan is null ? [] : clan.Applicants.Select(Describe));
        return answer;
    }

    private static JsonData Load(IEnumerable<JsonData> rows) => new() { ["@load"] = ToArray(rows) };

    private static JsonData ToArray(IEnumerable<JsonData> rows)
    {
        var array = new JsonData(JsonType.Array);
        foreach (var row in rows)
            array.Add(row);
        return array;
    }

    private JsonData Describe(Clan? clan)
    {
        if (clan is null)
            return new JsonData { ["id_clan"] = 0 };

        var told = Records.Copy(clan.Records.Find("clan"))!;
        told["crown"] = clan.Members.Sum(row => server.GetPlayer(row.GetInt("id_user")).Crown);
        told["member_cnt"] = clan.Members.Count;
        told["standby_member_cnt"] = clan.Applicants.Count;
        return told;
    }

    private JsonData Describe(JsonData member)
    {
        var (told, other) = (Records.Copy(member)!, server.GetPlayer(member.GetInt("id_user")));
        told["nick"] = other.Nick;
        told["id_card"] = other.Records["user.id_card"];
        told["pass_season"] = other.PassSeason;
        told["crown"] = other.Crown;
        told["id_band"] = other.Records[$"season.p|{other.Season}.id_band"];
        told["login_time_u"] = other.Notes["login_time_u"];
        return told;
    }
}
