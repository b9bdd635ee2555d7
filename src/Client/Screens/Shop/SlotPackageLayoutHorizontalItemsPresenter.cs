#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public class SlotPackageLayoutHorizontalItemsPresenter : SlotPackageLayoutPresenter
{
    [Part]
    private readonly SceneObject itemNode = null!;

    [Part]
    private readonly Template boxAsset = null!;

    [Part]
    private readonly Template cardAsset = null!;

    [Part]
    private readonly Template cardGroupAsset = null!;

    [Part]
    private readonly Template itemAsset = null!;

    [Part]
    private readonly Template battleSkinAsset = null!;

    [Part]
    private readonly Template runeAsset = null!;

    [Part]
    private readonly Template runeGroupAsset = null!;

    [Part]
    private readonly Template rdRuneAsset = null!;

    [Part]
    private readonly Template rdCardAsset = null!;

    [Part]
    private readonly Template separatorAsset = null!;

    protected override void OnSetup(List<(int, int)> value, bool isSo, ReactiveProperty<bool> isSo2) => throw new NotImplementedException();
}
