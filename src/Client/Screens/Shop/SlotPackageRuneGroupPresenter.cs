#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotPackageRuneGroupPresenter : Presenter<int, int>
{
    [Part]
    private readonly Image? cardImage;

    [Part]
    private readonly Image[] runeObjects = [];

    [Part]
    private readonly Label countText = null!;

    [Part]
    private readonly TextSetter? nameText;

    [Part]
    private readonly TextSetter? disableNameText;

    [Part]
    private readonly SoftMask? cardImageGrayScaler;

    [Part]
    private readonly StateActivator typeStateActivator = null!;

    protected override void OnSetup(int value, int value2) => throw new NotImplementedException();
}
