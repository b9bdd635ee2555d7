#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using R3;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class SlotPackageLayoutRDCardPresenter : SlotPackageLayoutHorizontalItemsPresenter
{
    [Part]
    private readonly StateActivator titleImageActivator = null!;

    protected override void OnSetup(List<(int, int)> value, bool isSo, ReactiveProperty<bool> isSo2) => throw new NotImplementedException();
}
