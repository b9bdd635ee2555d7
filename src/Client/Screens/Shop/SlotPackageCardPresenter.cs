#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotPackageCardPresenter : Presenter<int, int, bool>
{
    [Part]
    private readonly CardImageSetter? cardImageSetter;

    [Part]
    private readonly TextSetter? cardNameText;

    [Part]
    private readonly Image? effectImage;

    [Part]
    private readonly TextSetter? disableCardNameText;

    [Part]
    private readonly SceneObject cardNameRoot = null!;

    protected override void OnSetup(int value, int value2, bool isSo) => throw new NotImplementedException();
}
