#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class SlotPackageItemPresenter : Presenter<int, int>
{
    [Part]
    private readonly Image? iconImage;

    [Part]
    private readonly Label? countText;

    [Part]
    private readonly SceneObject? effectObject;

    [Part]
    private readonly Image? effectImage;

    protected override void OnSetup(int value, int value2) => throw new NotImplementedException();
}
