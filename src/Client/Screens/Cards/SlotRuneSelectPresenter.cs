#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Slot_Rune_Select")]
public sealed class SlotRuneSelectPresenter : Presenter<int, int>
{
    [Part]
    private readonly SlotRuneRewardPresenter? slotRunePresenter;

    [Part]
    private readonly ClipProgressPresenter progressPresenter = null!;

    [Part]
    private readonly SceneObject lockedGaugeRoot = null!;

    [Part]
    private readonly Label lockedGaugeCountText = null!;

    [Part]
    private readonly SceneObject newBadge = null!;

    protected override void OnSetup(int value, int value2) => throw new NotImplementedException();
}
