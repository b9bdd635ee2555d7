#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_Option_Change_Language")]
public sealed class WindowChangeLanguagePresenter : WindowPresenter
{
    [Part]
    private readonly Template slotAssetReference = null!;

    [Part]
    private readonly SceneObject slotLanguageNode = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
