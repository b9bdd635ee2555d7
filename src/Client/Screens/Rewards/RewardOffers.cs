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

    /// <summary>The others have gone by then.</summary>
    private static readonly TimeSpan Farewell = TimeSpan.FromSeconds(0.35);

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    [Part]
    private readonly SceneObject slotNode = null!;

    /// <returns>The chosen one. It stays until its owner hides it.</returns>
    /// <param name="count">How many of it.</param>
    /// <param name="asks">Whether the window of a card or rune asks first; otherwise one tap chooses.</param>
    /// <exception cref="OperationCanceledException">The clip has gone without a choice.</exception>
    public async Task<SlotRewardOfferPresenter> Choose(PresenterBase clip, int[] offers, int count, bool asks, CancellationToken showing)
    {
        Stage.Contexts.Inject(this);
        slotNode.Area.Scale = offers.Length > 2 ? 1 : ScaleOfTwo;
        var slots = new List<SlotRewardOfferPresenter>();
        var answer = new Answer<SlotRewardOfferPresenter>();
        foreach (var itemId in offers)
            if (await poolingPresenterFactory.Create<SlotRewardOfferPresenter>(slotNode.Transform, showing) is { } slot)
            {
                slot.ReturnToPoolOnHide(poolingPresenterFactory).HideOnHide(clip).Show(itemId, count, asks, () => answer.OnNext(slot));
                slot.Wait(slots.Count * Movement.Jump.Seconds);
                slots.Add(slot);
            }

        var chosen = await answer.First.WaitAsync(showing);
        foreach (var slot in slots)
            if (slot != chosen)
                slot.Hide();
        chosen.Take();
        await Task.Delay(Farewell, Stage.TimeProvider, showing);
        return chosen;
    }
}
