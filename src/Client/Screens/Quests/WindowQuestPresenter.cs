namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The day's quests and gifts, and the box that they fill with points.</summary>
[ResourceKey("Window_Quest")]
public sealed class WindowQuestPresenter : WindowPresenter
{
    [Inject]
    private readonly IQuestModel questModel = null!;

    [Inject]
    private readonly IObtainResourceManager obtainResourceManager = null!;

    [Part]
    private readonly SlotQuestPointBoxPresenter slotQuestPointBoxPresenter = null!;

    [Part]
    private readonly SlotQuestDailyGiftPresenter slotQuestDailyGiftPresenter = null!;

    /// <summary>They are alone in their column.</summary>
    [Part]
    private readonly SlotQuestPresenter[] slotQuestPresenters = null!;

    protected override void OnSetup()
    {
        var leaving = new Answer<EQuestPurchaseResult>();
        HideAfter(leaving, Showing).FireAndForget();

        // the others look for the box of points
        slotQuestPointBoxPresenter.HideOnHide(this).Show();
        slotQuestDailyGiftPresenter.HideOnHide(this).Show();
        foreach (var slot in slotQuestPresenters)
            slot.HideOnHide(this).Show(leaving);

        var isLocked = obtainResourceManager.GetHandler(EObtainerType.WindowQuestPointBox)?.IsLocked ?? Observable.Return(false);
        Observable
            .CombineLatest([.. questModel.GetQuestSlotInfos().Select(static info => info.RewardTimeU.AsUnitObservable())])
            .CombineLatest(isLocked, static (_, locked) => locked)
            .Where(static locked => !locked)
            .Subscribe(this, static (_, window) => window.ReorderSlot())
            .DisposeOnHide(this);
    }

    private async Task HideAfter(Answer<EQuestPurchaseResult> leaving, CancellationToken showing)
    {
        if (await leaving.First.While(showing) != EQuestPurchaseResult.Cancel)
            Hide();
    }

    /// <summary>Quests first, then places that wait for one, then those that aren't open yet.</summary>
    private void ReorderSlot()
    {
        var order = questModel
            .GetQuestSlotInfos()
            .OrderBy(static info => info.QuestId.CurrentValue == 0)
            .ThenBy(static info => info.RewardTimeU.CurrentValue);
        foreach (var (i, info) in order.Index())
            if (Array.Find(slotQuestPresenters, slot => slot.Slot == info.Slot) is { } slot)
                slot.Transform.SiblingIndex = i;
    }
}
