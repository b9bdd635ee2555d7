#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Window_Shop_Box_Info")]
public sealed class WindowPackageBoxInfoPresenter : WindowPresenter<HashSet<int>>
{
    [Part]
    private readonly SceneObject arenaNode = null!;

    [Part]
    private readonly TextSetter? arenaText;

    [Part]
    private readonly SceneObject slotNode = null!;

    [Part]
    private readonly Template slotAsset = null!;

    protected override void OnSetup(HashSet<int> value) => throw new NotImplementedException();
}
