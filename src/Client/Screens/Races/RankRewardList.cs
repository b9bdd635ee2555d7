namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI.Control;

/// <summary>What a race brings, and what it has brought.</summary>
internal static class RankRewardList
{
    /// <param name="ownRank">Below 1 for none.</param>
    public static void ShowRewards(this SimpleScrollerDataProvider list, PresenterBase owner, IEnumerable<RankReward> rewards, int ownRank)
    {
        list.Bind<SlotRankRewardPresenter, RewardCell>(
            owner,
            (slot, row) =>
                slot.Show(
                    row.Reward,
                    ownRank > 0 && !row.Reward.IsShare && row.Reward.RankStart <= ownRank && ownRank <= row.Reward.RankEnd
                )
        );
        list.CellDataInfos.Clear();
        list.CellDataInfos.AddRange(rewards.Select(static reward => new RewardCell(reward)));
        list.Refresh().FireAndForget();
    }

    /// <summary>What the player has won.</summary>
    /// <param name="noReward">Says that it is nothing.</param>
    public static void ShowRewards(
        this SlotRewardPresenter[] slots,
        PresenterBase owner,
        IReadOnlyList<ItemInfo>? rewards,
        SceneObject noReward
    )
    {
        noReward.SetActive(rewards is not { Count: > 0 });
        foreach (var (place, slot) in slots.Index())
            if (place < rewards?.Count)
                slot.HideOnHide(owner).Show(rewards[place].ItemId, rewards[place].ItemCount);
            else
                slot.Hide();
    }

    private sealed class RewardCell(RankReward reward) : CellDataInfo
    {
        public override string Identifier => "slot";

        public RankReward Reward => reward;
    }
}
