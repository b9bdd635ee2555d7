namespace Vorn.Tiel.Server;

using System.Linq;
using Vorn.Tiel.Api;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Rules;

/// <content>Coming to a clan, going, and who may do what in it.</content>
internal sealed partial class PlayerApi
{
    protected override ApiAnswer ClanRequestJoin(int idClan, string? requestMsg)
    {
        if (Clan is not null || server.Clans.Find(idClan) is not { IsOver: false } clan || clan.Members.Count >= ClanRules.MaxMembers)
            return Refuse(ApiCode.NotPossible);
        if (player.Crown < clan.Info.JoinLimit)
            return Refuse(ApiCode.NotEnough);
        if (!server.Manners.MayApproach(player.Id, clan.Members.MinBy(member => member.MemberGrade)!.UserId))
            return Refuse(ApiCode.TooManyTries); // all members hear of each who comes or goes

        switch (clan.Info.JoinMethod)
        {
            case EClanJoinMethod.Everybody:
                WithdrawApplication();
                Admit(clan, player);
                return TellClan();
            case EClanJoinMethod.ConfirmedOnly when clan.Applicants.Count < Common.GetInt("clan_standby_max"):
                WithdrawApplication();
                clan.Apply(player.Id, Now);
                TellMembers(clan);
                return TellClan();
            default:
                return Refuse(ApiCode.NotPossible);
        }
    }

    protected override ApiAnswer ClanAcceptRequestJoin(int idUser)
    {
        if (FindApplicant(idUser) is not { } applicant || Clan!.Members.Count >= ClanRules.MaxMembers)
            return Refuse(ApiCode.NotPossible);

        // Somebody may have found another clan in the meantime.
        if (applicant.User.ClanId > 0)
            return ClanRejectRequestJoin(idUser);

        Admit(Clan, applicant);
        Report(applicant, EOfflineEvent.ClanRequestJoinAccepted);
        return TellClan(withApplicants: true);
    }

    protected override ApiAnswer ClanRejectRequestJoin(int idUser)
    {
        if (FindApplicant(idUser) is not { } applicant)
            return Refuse(ApiCode.NotPossible);

        Clan!.Reject(idUser);
        applicant.Notes.ClanChanged = true;
        TellMembers(Clan);
        Report(applicant, EOfflineEvent.ClanRequestJoinRejected);
        return TellClan(withApplicants: true);
    }

    protected override ApiAnswer ClanGetStandbyMemberInfo() => TellClan(withApplicants: IsElder);

    protected override ApiAnswer ClanLeave()
    {
        if (Clan is not { } clan)
            return Refuse(ApiCode.NotPossible);

        Write(clan, EClanMessageType.Leave, about: player);
        Dismiss(clan, player);
        return TellClan();
    }

    protected override ApiAnswer ClanBanMember(int idUser)
    {
        if (Clan is not { } clan || !IsElder || clan.GetGrade(idUser) != EClanMemberGrade.Normal || idUser == player.Id)
            return Refuse(ApiCode.NotPossible);

        var member = server.GetPlayer(idUser);
        Report(member, EOfflineEvent.ClanBanned);
        Write(clan, EClanMessageType.BanMember, about: member);
        Dismiss(clan, member);
        return TellClan();
    }

    protected override ApiAnswer ClanChangeMemberGrade(int idUser, EClanMemberGrade grade)
    {
        if (Clan is not { } clan || idUser == player.Id || !ClanRules.MayChange(Grade, clan.GetGrade(idUser), grade))
            return Refuse(ApiCode.NotPossible);

        var (member, old) = (server.GetPlayer(idUser), clan.GetGrade(idUser));
        clan.FindMember(idUser)!.MemberGrade = grade;
        if (grade == EClanMemberGrade.Master)
        {
            clan.FindMember(player.Id)!.MemberGrade = EClanMemberGrade.SubMaster;
            Write(clan, EClanMessageType.ChangeMaster, about: member);
        }
        else
        {
            Write(clan, EClanMessageType.ChangeMemberGrade, about: member, grades: (old, grade));
        }

        TellMembers(clan);
        Report(member, EOfflineEvent.ClanChangeMemberGrade, old, grade);
        return TellClan();
    }

    /// <summary>Draws somebody's attention to the clan. Whether they come is up to them.</summary>
    protected override ApiAnswer ClanInvite(int idUser)
    {
        if (!IsElder || server.Players.Find(idUser) is not { } other || other.User.ClanId > 0)
            return Refuse(ApiCode.NotPossible);
        if (!server.Manners.MayApproach(player.Id, idUser))
            return Refuse(ApiCode.TooManyTries);

        Report(other, EOfflineEvent.ClanInvite);
        return answer;
    }

    /// <summary>Notes with a player which clan is theirs now.</summary>
    private void Enter(Player member, Clan? clan)
    {
        member.Enter(clan);
        new Friends(server, member).Tell();
        if (clan is not null)
            new Progress(member, Tables, Now).Add("join_clan", 1);
        if (member != player)
            member.Notes.ClanChanged = true;
        server.Afterwards(() => server.Chat.Move(member, clan?.Id ?? 0));
    }

    /// <summary>Nobody gives cards to somebody who is gone, or comes to a battle with them.</summary>
    private void Dismiss(Clan clan, Player member)
    {
        var wishes = clan
            .Requests.Where(request => request.UserId == member.Id && request.ExpireTime >= Now)
            .Where(static request => (EClanMessageType)request.RequestType is EClanMessageType.CardRequest or EClanMessageType.Battle)
            .ToArray();
        foreach (var wish in wishes)
        {
            wish.ExpireTime = Now - 1;
            Tell(clan, wish, "list_clan_req");
        }

        TellRequests(wishes);
        new Calendar(server, member).Refresh(); // whoever is sent away may not have looked in since a season's end
        Leftovers.Find(server, member)?.HandOverClan(Calendar.GetPeriod("weekly"));
        clan.Dismiss(member.Id, server.LivesHere);
        TellMembers(clan);
        Enter(member, null);
    }

    private void Admit(Clan clan, Player member)
    {
        clan.Admit(member.Id, EClanMemberGrade.Normal, Now);
        Enter(member, clan);
        Write(clan, EClanMessageType.Join, about: member);
        TellMembers(clan);
    }

    /// <summary>Whoever finds another clan waits no longer: elders would welcome somebody who doesn't come.</summary>
    private void WithdrawApplication()
    {
        if (Applied is not { } clan)
            return;

        clan.Reject(player.Id);
        TellMembers(clan);
    }

    /// <summary>Lets the others know who belongs to the clan now, and who wants to.</summary>
    private void TellMembers(Clan clan)
    {
        foreach (var id in clan.Members.Select(member => member.UserId).Where(id => id != player.Id))
            server.GetPlayer(id).Notes.ClanChanged = true;
    }

    private Player? FindApplicant(int idUser) =>
        IsElder && Clan!.Applicants.Any(applicant => applicant.UserId == idUser) ? server.GetPlayer(idUser) : null;

    private void Report(Player member, EOfflineEvent type, EClanMemberGrade old = 0, EClanMemberGrade grade = 0) =>
        member.Report(
            type,
            Now,
            new NewsDataRecord
            {
                ClanId = Clan!.Id,
                ClanName = Clan.Name,
                ClanMark = Clan.Info.ClanMark,
                OldMemberGrade = old,
                NewMemberGrade = grade,
            }
        );
}
