#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Slot_Emote_Icon")]
public sealed class SlotEmoticonPresenter : Presenter<int, bool>
{
    [Part]
    private readonly Image emptyImage = null!;

    [Part]
    private readonly ClipOutgameEmoticonPresenter? emoticonPresenter;

    [Part]
    private readonly Animator slotAnimator = null!;

    [Part]
    private readonly Image selectImage = null!;

    [Part]
    private readonly Image raycastTarget = null!;

    protected override void OnSetup(int value, bool isSo) => throw new NotImplementedException();
}
