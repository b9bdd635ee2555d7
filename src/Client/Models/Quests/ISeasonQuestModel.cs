namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;

/// <summary>A ladder of quests for some days of a season. Each tier has a reward for all, and one for those with the pass.</summary>
public interface ISeasonQuestModel
{
    ReadOnlyReactiveProperty<int> Season { get; }

    /// <summary>Whether the player's level is high enough.</summary>
    ReadOnlyReactiveProperty<bool> Opened { get; }

    /// <summary>Whether there are any in this season.</summary>
    ReadOnlyReactiveProperty<bool> Active { get; }

    ReadOnlyReactiveProperty<DurationTimestamp> DurationTime { get; }

    ReadOnlyReactiveProperty<bool> Pass { get; }

    /// <summary>Tier 0 first.</summary>
    IReadOnlyList<SeasonQuestTierInfo> SeasonQuestTierInfos { get; }

    /// <summary>The reward to take next.</summary>
    ReadOnlyReactiveProperty<ReceivableInfo> ReceivableInfoValue { get; }

    /// <summary>The tier whose quest runs.</summary>
    ReadOnlyReactiveProperty<int> ProgressTier { get; }

    /// <summary>Which quest runs: when it was drawn. Whoever is asked about it names it, so that nobody pays for the next one.</summary>
    ReadOnlyReactiveProperty<int> QuestTime { get; }

    ReadOnlyReactiveProperty<bool> IsEnableChangeFree { get; }

    /// <summary>Whether the quest can still be changed today, for an advert if need be.</summary>
    ReadOnlyReactiveProperty<bool> IsEnableChange { get; }

    ReadOnlyReactiveProperty<int> ChangeCount { get; }

    /// <returns>None when the server refused.</returns>
    Task<List<ItemInfo>?> RequestReceiveReward(int tier, bool pass);

    /// <summary>Pays for the quest instead of doing it.</summary>
    Task<bool> RequestForceComplete(int questTime, bool useGem);

    Task<bool> RequestChange(int questTime, string adUnitId);

    /// <summary>The quest is being paid for.</summary>
    bool IsInForceComplete { get; }
}
