namespace Vorn.Tiel.UI;

using Vorn.Tiel.ApiServerResponseMap;

/// <summary>What the head of a clan decides about it.</summary>
public sealed record ConfigClanInfo
{
    public string Name { get; set; } = "";
    public string Banner { get; set; } = "";

    /// <summary>From 1 on; 0 without any.</summary>
    public int ClanMark { get; set; }
    public EClanJoinMethod JoinMethod { get; set; }

    /// <summary>Crowns that it takes to join.</summary>
    public int LimitCrown { get; set; }

    /// <summary>By the server's clock, in seconds. The mark can't change again at once.</summary>
    public int LastChangeClanMarkTime { get; set; }
}

/// <summary>What the members of a clan are ranked by.</summary>
public enum ClanMemberTab
{
    Crown = 0,
    RaceTrackScore = 1,
}
