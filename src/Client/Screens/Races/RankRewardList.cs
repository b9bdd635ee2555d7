namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using Vorn.Tiel.UI.Control;

/// <summary>A list of what a race brings.</summary>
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

    private sealed class RewardCell(RankReward reward) : CellDataInfo
    {
        public override string Identifier => "slot";

        public RankReward Reward => reward;
    }
}
