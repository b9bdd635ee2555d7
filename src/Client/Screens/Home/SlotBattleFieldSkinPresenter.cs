#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Slot_Battle_Field")]
public sealed class SlotBattleFieldSkinPresenter : Presenter<int, bool, bool, bool, Action<int>>
{
    [Part]
    private readonly Image? skinImage;

    [Part]
    private readonly Button? slotButton;

    [Part]
    private readonly GrayScaleController? slotViewer;

    [Part]
    private readonly SceneObject? checkRootObject;

    [Part]
    private readonly SceneObject? checkObject;

    protected override void OnSetup(int value, bool isSo, bool isSo2, bool isSo3, Action<int> value2) =>
        throw new NotImplementedException();
}
