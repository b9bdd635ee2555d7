namespace Vorn.Tiel.Rules;

using System;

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
}
