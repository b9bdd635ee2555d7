namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;

/// <summary>Whom the player has brought into the game, and what that is worth.</summary>
public interface IInviteEntryModel
{
    IReadOnlyReactiveList<IInviteEntryInfo> InviteEntryInfos { get; }

    /// <summary>Rewards for how many they are, the lowest number first.</summary>
    IEnumerable<InviteCountRewardInfo> InviteCountRewardInfos { get; }

    InviteDailyRewardInfo InviteDailyRewardInfo { get; }

    ReadOnlyReactiveProperty<int> InviteEntryCount { get; }

    /// <summary>The number up to which rewards were taken; below 0 there is no daily reward.</summary>
    ReadOnlyReactiveProperty<int> RewardEntryCount { get; }

    ReadOnlyReactiveProperty<int> ReceivableInviteCountRewardCount { get; }

    /// <summary>Rewards of all kinds that can be taken now.</summary>
    ReadOnlyReactiveProperty<int> ReceivableAllRewardCount { get; }

    /// <param name="entryCount">The number that is rewarded.</param>
    /// <returns>None when the server refused.</returns>
    Task<List<ItemInfo>?> RequestInviteReward(int entryCount);

    /// <summary>Takes the reward for what one of them has reached.</summary>
    /// <returns>None when the server refused.</returns>
    Task<List<ItemInfo>?> RequestInviteHostReward(int entryUserId, int bandId);

    /// <returns>None when the server refused.</returns>
    Task<List<ItemInfo>?> RequestDailyInviteReward();

    /// <summary>Fetches who they are, as far as that isn't known or is old.</summary>
    Task RequestInviteProfile(IEnumerable<int> userIds);
}
