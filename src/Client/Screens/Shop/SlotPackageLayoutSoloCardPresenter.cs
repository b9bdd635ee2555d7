#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotPackageLayoutSoloCardPresenter : SlotPackageLayoutPresenter
{
    [Part]
    private readonly SceneObject itemNode = null!;

    [Part]
    private readonly Template cardAsset = null!;

    [Part]
    private readonly Template runeAsset = null!;

    [Part]
    private readonly TextSetter? cardNameText;

    [Part]
    private readonly TextSetter? disableCardNameText;

    [Part]
    private readonly Label? countText;

    [Part]
    private readonly Image? cardImage;

    protected override void OnSetup(List<(int, int)> value, bool isSo, ReactiveProperty<bool> isSo2) => throw new NotImplementedException();
}
