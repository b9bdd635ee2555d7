namespace Vorn.Tiel.Model;

public enum EClanRewardType
{
    Invalid = 0,
    PrevSeasonRank = 1,
    FirstCrownRecord = 2,
}

/// <summary>Something that the player may take because a member of their clan was great.</summary>
/// <param name="UserId">Who was.</param>
/// <param name="Crown">Their crowns.</param>
/// <param name="Rank">Their place in the last season, 1 to 3; 0 for a record.</param>
/// <param name="PassSeason">Whether they have the season's pass.</param>
/// <param name="CardId">The card that stands for them.</param>
/// <param name="Reward">Gems.</param>
/// <param name="ExpireTime">When it is too late.</param>
public readonly record struct ClanRewardInfo(
    EClanRewardType RewardType,
    int Season,
    int UserId,
    string Nick,
    int Crown,
    int Rank,
    bool PassSeason,
    int CardId,
    int Reward,
    int ExpireTime
)
{
    public bool IsValid() =>
        RewardType != EClanRewardType.Invalid && UserId >= 1 && Season >= 1 && !string.IsNullOrEmpty(Nick) && Reward > 0;
}
