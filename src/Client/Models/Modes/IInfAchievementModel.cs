namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;

/// <summary>What the infinite mode gives for waves reached: once for each, and once a day.</summary>
public interface IInfAchievementModel
{
    /// <summary>The best wave that counts for first rewards.</summary>
    ReadOnlyReactiveProperty<int> FirstWave { get; }

    /// <summary>The waves whose first reward was taken.</summary>
    IReadOnlyReactiveList<int> FirstRewardWaves { get; }

    /// <returns>Gold; -1 for a wave without a reward.</returns>
    int GetInfFirstReward(int wave);

    bool IsAlreadyInfFirstRewarded(int wave);

    bool CanInfFirstReward(int wave);

    /// <summary>Whether all first rewards were taken.</summary>
    bool IsCompleteInfFirst();

    /// <summary>Whether one waits.</summary>
    bool ExistInfFirstReward();

    /// <returns>None when the server refuses.</returns>
    Task<List<ItemInfo>?> RequestInfFirst(int wave);

    bool IsAlreadyInfDailyRewarded();

    /// <summary>Whether today's reward is earned and wasn't taken.</summary>
    bool CanInfDailyReward();

    ReadOnlyReactiveProperty<bool> RewardedInfDaily { get; }

    /// <summary>The arena that decides about today's reward.</summary>
    ReadOnlyReactiveProperty<int> InfDailyArena { get; }

    /// <summary>The best wave of the day.</summary>
    ReadOnlyReactiveProperty<int> InfDailyWave { get; }

    /// <returns>None when the server refuses.</returns>
    Task<List<ItemInfo>?> RequestInfDaily();
}
