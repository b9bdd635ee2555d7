#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class SlotPackageLayoutSingleCardPresenter : SlotPackageLayoutHorizontalItemsPresenter
{
    [Part]
    private readonly Image? cardImage;

    protected override void OnSetup(List<(int, int)> value, bool isSo, ReactiveProperty<bool> isSo2) => throw new NotImplementedException();
}
