namespace Vorn.Tiel.Rules;

using System;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>The rules of clans that no table holds.</summary>
public static class ClanRules
{
    public const int MaxMembers = 50;

    /// <summary>Seconds for which whoever is new gives no cards.</summary>
    public const int DonateDelay = 10800;

    /// <summary>Seconds between two letters of the leader to all members.</summary>
    public const int LeaderMailCooldown = 43200;

    /// <summary>Seconds for which a member waits for an opponent.</summary>
    public const int BattleWait = 180;

    /// <summary>The only day on which members ask for epic cards, once.</summary>
    public const DayOfWeek EpicRequestDay = DayOfWeek.Sunday;

    /// <summary>Grades move by one step, below one's own. Only the master hands the clan over, to the next in rank.</summary>
    public static bool MayChange(EClanMemberGrade own, EClanMemberGrade from, EClanMemberGrade to) =>
        to == EClanMemberGrade.Master
            ? (own, from) == (EClanMemberGrade.Master, EClanMemberGrade.SubMaster)
            : own is EClanMemberGrade.Master or EClanMemberGrade.SubMaster
                && from > own
                && to > own
                && to <= EClanMemberGrade.Normal
                && Math.Abs(to - from) == 1;

    /// <summary>Who lets people in and sends them away.</summary>
    public static bool IsElder(EClanMemberGrade grade) =>
        grade is EClanMemberGrade.Master or EClanMemberGrade.SubMaster or EClanMemberGrade.Elder;
}
