#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class SlotPackageLayoutBoxesPresenter : SlotPackageLayoutPresenter
{
    [Part]
    private readonly SceneObject boxNode = null!;

    [Part]
    private readonly SceneObject itemNode = null!;

    [Part]
    private readonly Template boxAsset = null!;

    [Part]
    private readonly Template goldAsset = null!;

    [Part]
    private readonly Template gemAsset = null!;

    [Part]
    private readonly Template expAsset = null!;

    [Part]
    private readonly Template cardGroupAsset = null!;

    [Part]
    private readonly Template cardAsset = null!;

    [Part]
    private readonly Template runeAsset = null!;

    [Part]
    private readonly Template runeGroupAsset = null!;

    protected override void OnSetup(List<(int, int)> value, bool isSo, ReactiveProperty<bool> isSo2) => throw new NotImplementedException();
}
