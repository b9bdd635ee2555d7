namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using Vorn.Tiel.Model;

/// <summary>What a tap on a reward for invitations does: those that wait are taken, the others explain themselves.</summary>
public sealed class InviteRewardClaim(ObtainResourceProcessor obtainResourceProcessor, RewardTooltipHandler rewardTooltipHandler)
{
    /// <param name="slot">The reward flies from here.</param>
    /// <param name="request">Asks the server for it.</param>
    public Task Take(PresenterBase slot, ItemInfo reward, bool isReceivable, Func<Task<List<ItemInfo>?>> request) =>
        isReceivable
            ? obtainResourceProcessor.Process(slot, reward.ItemId, reward.ItemCount, request(), slot.Transform, false)
            : rewardTooltipHandler.Show(slot.Transform, EAnchorEdge.Top, reward);
}
