namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Table;

/// <summary>The rewards along the season's crowns.</summary>
public interface IArenaModel
{
    /// <summary>How many can be taken now.</summary>
    ReadOnlyReactiveProperty<int> ReceivableRewardCount { get; }

    /// <summary>The first of them.</summary>
    ReadOnlyReactiveProperty<tc_crown_reward?> ReceivableReward { get; }

    /// <summary>The next one to reach in the player's band.</summary>
    ReadOnlyReactiveProperty<tc_crown_reward?> ObjectiveReward { get; }

    /// <returns>None when the server refuses.</returns>
    Task<List<ItemInfo>?> RequestReceive(int crown);

    /// <summary>Until then boxes are unlocked faster.</summary>
    ReadOnlyReactiveProperty<int> BoostTimeU { get; }
}
