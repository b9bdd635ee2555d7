namespace Vorn.Tiel.Model;

using Vorn.Tiel.ApiServerResponseMap;
using static global::TableExtension;

/// <summary>What a battle brings. Gold and gems include what an event adds to them.</summary>
public record struct InGameRewardInfo
{
    /// <summary>Below 0 for a loss.</summary>
    public int Crown { get; set; }
    public int Soul { get; set; }
    public int Gold { get; set; }
    public int Gem { get; set; }

    /// <summary>The item of the box, 0 for none.</summary>
    public int BoxId { get; set; }

    /// <summary>How long the box takes to unlock; 0 for one that opens at once.</summary>
    public int BoxSeconds { get; set; }
    public EEventBurstRewardType EventBurstRewardType { get; set; }
    public int EventBurstRewardCount { get; set; }
    public int RaidToken { get; set; }

    /// <summary>Why it brings nothing, where it might have brought something.</summary>
    public ENoReward NoReward { get; set; }

    public readonly int EventBurstCrownBonus => GetBonus(EEventBurstRewardType.Crown);

    public readonly int EventBurstSoulBonus => GetBonus(EEventBurstRewardType.Soul);

    public readonly int EventBurstGoldBonus => GetBonus(EEventBurstRewardType.Gold);

    public readonly int EventBurstGemBonus => GetBonus(EEventBurstRewardType.Gem);

    public void SetEventBurstReward(EEventBurstRewardType type, int count) => (EventBurstRewardType, EventBurstRewardCount) = (type, count);

    private readonly int GetBonus(EEventBurstRewardType type) => EventBurstRewardType == type ? EventBurstRewardCount : 0;
}
