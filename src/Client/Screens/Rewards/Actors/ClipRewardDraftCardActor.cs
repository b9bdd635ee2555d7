namespace Vorn.Tiel.UI;

using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Two cards that come out of a box together, of which the player keeps one.</summary>
public sealed class ClipRewardDraftCardActor : ClipRewardItemActor
{
    [Part]
    private readonly RewardOffers rewardOffers = null!;

    /// <summary>Offers them, and ends when the player has taken one.</summary>
    public async Task<int> Choose(PresenterBase clip, DraftItemInfo pair, CancellationToken showing)
    {
        var chosen = await rewardOffers.Choose(clip, [pair.LeftItemId, pair.RightItemId], pair.Count, false, showing);
        chosen.Hide();
        return chosen.ItemId;
    }

    protected override void OnSetup(int itemId, int itemCount, bool isNew, bool isLucky) { }

    protected override Task OnWait(CancellationToken token) => Task.CompletedTask;
}
