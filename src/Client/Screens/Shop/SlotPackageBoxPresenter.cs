#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotPackageBoxPresenter : Presenter<int, bool>
{
    [Part]
    private readonly Image? boxImage;

    [Part]
    private readonly TextSetter? arenaText;

    [Part]
    private readonly TextSetter? boxName;

    [Part]
    private readonly Image? effectImage;

    protected override void OnSetup(int value, bool isSo) => throw new NotImplementedException();
}
