namespace Vorn.Tiel.Server;

using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.Api;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Rules;

/// <content>The player's clan as a whole, and how it is told.</content>
internal sealed partial class PlayerApi
{
    private Clan? Clan => server.Clans.Find(player.User.ClanId);

    /// <summary>The clan that the player waits for.</summary>
    private Clan? Applied => server.Clans.All.FirstOrDefault(clan => clan.Applicants.Any(applicant => applicant.UserId == player.Id));

    private EClanMemberGrade Grade => Clan?.GetGrade(player.Id) ?? EClanMemberGrade.None;

    private bool IsElder => ClanRules.IsElder(Grade);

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
        if (Clan is not null || PlayerTexts.Clean(clanName) is not { Length: > 0 } name)
            return Refuse(ApiCode.NotPossible);
        if (!Pay(cost[0], cost[1]))
            return Refuse(ApiCode.NotEnough);

        var clan = server.Clans.Create(Now);
        clan.Info.ClanName = name;
        clan.Info.Country = "";
        SetClanInfo(clan, clanMark, joinMethod, joinLimit, clanBanner, clanNotice);
        WithdrawApplication();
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
            Enter(server.GetPlayer(member.UserId), clan);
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
            || player.LastTimestamp.ClanLeaderMsgTimeU + ClanRules.LeaderMailCooldown > Now
        )
            return Refuse(ApiCode.NotPossible);

        player.LastTimestamp.ClanLeaderMsgTimeU = Now;
        foreach (var member in clan.Members)
            server.Post.Send(server.GetPlayer(member.UserId), player, PlayerTexts.Clean(title), PlayerTexts.Clean(msg, hasLines: true));
        return answer;
    }

    private static void SetClanInfo(Clan clan, int mark, EClanJoinMethod joinMethod, int joinLimit, string? banner, string? notice)
    {
        clan.Info.ClanMark = mark;
        clan.Info.JoinMethod = joinMethod;
        clan.Info.JoinLimit = joinLimit;
        clan.Info.ClanBanner = PlayerTexts.Clean(banner);
        clan.Info.ClanNotice = PlayerTexts.Clean(notice);
    }

    /// <summary>Tells the player's clan and its members as they are now. Whoever has none hears which clan they have asked to let them in.</summary>
    private ApiAnswer TellClan(bool withApplicants = false)
    {
        var clan = Clan;
        answer.Data["clan"] = Describe(clan ?? Applied).ToJson();
        answer.Data["list_clan_member"] = Load(clan is null ? [] : clan.Members.Select(Describe));
        if (withApplicants || clan is null)
            answer.Data["list_clan_standby_member"] = Load(clan is null ? [] : clan.Applicants.Select(Describe));
        return answer;
    }

    private static JsonData Load(IEnumerable<RecordView> rows) => new() { ["@load"] = ToArray(rows) };

    private static JsonData ToArray(IEnumerable<RecordView> rows) => RecordPlace.ToArray(rows.Select(row => row.ToJson()));

    private ClanRecord Describe(Clan? clan) =>
        clan is null
            ? new ClanRecord { ClanId = 0 }
            : new ClanRecord(clan.Info.ToJson())
            {
                Crown = clan.Members.Sum(member => server.GetPlayer(member.UserId).Crown),
                MemberCount = clan.Members.Count,
                StandbyMemberCount = clan.Applicants.Count,
                RaceTrackScore = ClanRaces.GetScore(clan, Week),
            };

    private ClanMemberRecord Describe(ClanMemberRecord member)
    {
        var other = server.GetPlayer(member.UserId);
        return new ClanMemberRecord(member.ToJson())
        {
            Nick = other.Nick,
            FavoriteCardId = other.User.FavoriteCardId,
            PassSeason = other.PassSeason,
            Crown = other.Crown,
            BandId = other.ThisSeason.BandId,
            LoginTime = other.Notes.LoginTime,
            RaceTrackScore = server.Clans.Find(other.User.ClanId) is { } clan ? ClanRaces.GetScore(clan, other.Id, Week) : 0,
        };
    }
}
