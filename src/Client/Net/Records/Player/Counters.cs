namespace Vorn.Tiel.ApiServerResponseMap;

using Vorn.ApiServerResponseMap;

public sealed partial class RMDailyCounter
{
    public void Reset() => pushRandomWinCount.Value = pushRandomRewardCount.Value = 0;
}

public sealed partial class RMLocalDailyCounter
{
    /// <summary>A new day has begun; the server tells nothing by itself.</summary>
    public void Reset()
    {
        changeQuestCount.Value = 0;
        cardDonatePoint.Value = 0;
        gameTicketAdChargeCount.Value = 0;
        changeQuestByAdCount.Value = 0;
        seasonQuestChangeCount.Value = 0;
        refreshDailyPkgCount.Value = 0;
        gameTicketCostChargeCount.Value = 0;
    }
}

public sealed partial class RMWeeklyCounter
{
    /// <summary>A new week has begun; the server tells nothing by itself.</summary>
    public void Reset() => raidToken.Value = raceTrackScore.Value = raceTrackScoreReward.Value = 0;
}

public sealed partial class RMRaid
{
    /// <summary>From now on raids bring something again.</summary>
    public void ResetWeeklyPlayCount() => weeklyPlayCount.Value = 0;
}

/// <summary>What is counted over the season, under keys such as "event_burst:7".</summary>
public sealed class RMSeasonCounter : DynamicKeyContainer;

/// <summary>Purchases, by the kind of period, the product and the period's start.</summary>
public sealed partial class RMShopCounter : AssociatedList<RMShopCounter.Data, string, int, int>;
