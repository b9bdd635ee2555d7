namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;

/// <summary>Reveals to the player what they have got, one thing after the other. Tasks end when they have seen it.</summary>
public interface IRewardSequenceProcessor
{
    /// <param name="count">How many boxes it was, for those that are opened together.</param>
    /// <param name="showLevelUp">Whether a new level of the player is celebrated at the end. Otherwise it waits for its turn.</param>
    Task PlayRewardSequence(List<ItemInfo> receiveItemInfos, int count = 1, bool showLevelUp = true);

    /// <param name="skipLevelPassAd">Whether to say nothing of the pass that rewards levels.</param>
    /// <returns>Whether the player wants to see that pass.</returns>
    Task<bool> PlayLevelUpSequenceIfNecessary(bool skipLevelPassAd = false);
}
