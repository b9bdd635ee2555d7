namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Several cards or runes, of which the player keeps one. The piece of the same name draws them.</summary>
[JoinsParts("RewardOffers")]
public sealed class RewardOffers : Component
{
    /// <summary>Two have more room than many.</summary>
    private const float ScaleOfTwo = 1.4f;

    /// <summary>The chosen one stays for a moment longer than the others.</summary>
    private static readonly TimeSpan Farewell = TimeSpan.FromSeconds(0.35);

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    [Part]
    private readonly SceneObject slotNode = null!;

    /// <returns>The chosen one.</returns>
    /// <param name="count">How many of it.</param>
    /// <exception cref="OperationCanceledException">The clip has gone without a choice.</exception>
    public async Task<int> Choose(PresenterBase clip, int[] offers, int count, CancellationToken showing)
    {
        Stage.Contexts.Inject(this);
        slotNode.Area.Scale = offers.Length > 2 ? 1 : ScaleOfTwo;
        var slots = new Dictionary<int, SlotRewardOfferPresenter>();
        var answer = new Answer<int>();
        foreach (int itemId in offers)
            if (await poolingPresenterFactory.Create<SlotRewardOfferPresenter>(slotNode.Transform, showing) is { } slot)
            {
                slots[itemId] = slot;
                slot.ReturnToPoolOnHide(poolingPresenterFactory).HideOnHide(clip).Show(itemId, count, answer.OnNext);
            }

        int chosen = await answer.First.WaitAsync(showing);
        foreach (var (itemId, slot) in slots)
            if (itemId == chosen)
                slot.Area.Play(Movement.Jump);
            else
                slot.Hide();
        await Task.Delay(Farewell, Stage.TimeProvider, showing);
        slots[chosen].Hide();
        return chosen;
    }
}
