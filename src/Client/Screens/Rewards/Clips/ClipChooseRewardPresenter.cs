namespace Vorn.Tiel.UI;

using System;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Platform.Layouts;

/// <summary>
/// Lets the player choose one of several cards or runes: which, how many of it, whether its window asks first, and who hears of the choice. The
/// chosen one stays until whoever has opened the clip hides it.
/// </summary>
[ResourceKey("Clip_Choose_Reward")]
public sealed class ClipChooseRewardPresenter : Presenter<int[], int, bool, IObserver<int>>
{
    [Part]
    private readonly RewardOffers rewardOffers = null!;

    protected override void OnSetup(int[] offers, int count, bool asks, IObserver<int> onChoose)
    {
        var answer = new OwedAnswer<int>(onChoose).DisposeOnHide(this);
        Offer(offers, count, asks, answer, Showing).FireAndForget();
    }

    private async Task Offer(int[] offers, int count, bool asks, IObserver<int> answer, CancellationToken showing) =>
        answer.OnNext((await rewardOffers.Choose(this, offers, count, asks, showing)).ItemId);
}
