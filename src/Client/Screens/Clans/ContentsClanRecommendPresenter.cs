#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Contents_Clan_Recommend")]
public sealed class ContentsClanRecommendPresenter : Presenter
{
    [Part]
    private readonly CanvasGroup showRootCanvasGroup = null!;

    [Part]
    private readonly SlotClanPresenter[] slotClanPresenters = [];

    [Part]
    private readonly Button refreshButton = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
