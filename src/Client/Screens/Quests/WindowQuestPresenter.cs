#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_Quest")]
public sealed class WindowQuestPresenter : WindowPresenter
{
    [Part]
    private readonly SlotQuestPointBoxPresenter slotQuestPointBoxPresenter = null!;

    [Part]
    private readonly SlotQuestDailyGiftPresenter slotQuestDailyGiftPresenter = null!;

    [Part]
    private readonly SlotQuestPresenter[] slotQuestPresenters = [];

    [Part]
    private readonly ScrollView? scrollRect;

    protected override void OnSetup() => throw new NotImplementedException();
}
