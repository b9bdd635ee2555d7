namespace Vorn.Tiel.ApiServerResponseMap;

/// <summary>What a member can have of the clan's last race.</summary>
public enum RacetrackClanRewardState
{
    None = 0,
    Calculating = 1,
    Ready = 2,
    Done = 3,
}
