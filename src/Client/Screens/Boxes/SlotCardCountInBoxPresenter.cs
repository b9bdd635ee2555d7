#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class SlotCardCountInBoxPresenter : Presenter<int>
{
    [Part]
    private readonly ItemImageSetter? itemImageSetter;

    [Part]
    private readonly SceneObject? cardRoot;

    [Part]
    private readonly Label? countText;

    [Part]
    private readonly SceneObject? runeRoot;

    [Part]
    private readonly Label? runeCountText;

    [Part]
    private readonly Button? slotButton;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
