namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>
/// Lets the player choose one of several cards or runes: which, how many of it, the box that they lie in, if any, and who hears of the choice.
/// </summary>
[ResourceKey("Clip_Choose_Reward")]
public sealed class ClipChooseRewardPresenter : Presenter<int[], int, int, IObserver<int>>
{
    /// <summary>Two have more room than many.</summary>
    private const float ScaleOfTwo = 1.4f;

    /// <summary>The chosen one stays for a moment longer than the others.</summary>
    private static readonly TimeSpan Farewell = TimeSpan.FromSeconds(0.35);

    private readonly Dictionary<int, SlotRewardOfferPresenter> slots = [];

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    [Part]
    private readonly SceneObject slotNode = null!;

    [Part]
    private readonly SlotBoxTitlePresenter slotBoxTitlePresenter = null!;

    protected override void OnSetup(int[] offers, int count, int boxId, IObserver<int> onChoose)
    {
        var answer = new OwedAnswer<int>(onChoose).DisposeOnHide(this);
        slotNode.Area.Scale = offers.Length > 2 ? 1 : ScaleOfTwo;
        if (boxId > 0)
            slotBoxTitlePresenter.HideOnHide(this).Show(boxId);
        else
            slotBoxTitlePresenter.Hide();
        slots.Clear();
        Fill(offers, count, itemId => Choose(itemId, answer, Showing).FireAndForget(), Showing).FireAndForget();
    }

    private async Task Fill(int[] offers, int count, Action<int> choose, CancellationToken showing)
    {
        foreach (int itemId in offers)
            if (await poolingPresenterFactory.Create<SlotRewardOfferPresenter>(slotNode.Transform, showing) is { } slot)
            {
                slots[itemId] = slot;
                slot.ReturnToPoolOnHide(poolingPresenterFactory).HideOnHide(this).Show(itemId, count, choose);
            }
    }

    private async Task Choose(int chosen, IObserver<int> answer, CancellationToken showing)
    {
        foreach (var (itemId, slot) in slots)
            if (itemId == chosen)
                slot.Area.Play(Movement.Jump);
            else
                slot.Hide();
        await Task.Delay(Farewell, Stage.TimeProvider, showing);
        answer.OnNext(chosen);
        Hide();
    }
}
