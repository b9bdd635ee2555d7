#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotPackageCardGroupPresenter : Presenter<int, int>
{
    [Part]
    private readonly Image? iconImage;

    [Part]
    private readonly Image[] frameImages = [];

    [Part]
    private readonly Label? cardCountText;

    [Part]
    private readonly TextSetter? cardNameText;

    [Part]
    private readonly TextSetter? disableCardNameText;

    protected override void OnSetup(int value, int value2) => throw new NotImplementedException();
}
