#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotPackageRunePresenter : Presenter<int, bool>
{
    [Part]
    private readonly Image? cardImage;

    [Part]
    private readonly StateActivator typeStateActivator = null!;

    [Part]
    private readonly SceneObject nameRoot = null!;

    [Part]
    private readonly TextSetter? nameText;

    [Part]
    private readonly TextSetter? disableNameText;

    [Part]
    private readonly SoftMask? cardImageGrayScaler;

    protected override void OnSetup(int value, bool isSo) => throw new NotImplementedException();
}
