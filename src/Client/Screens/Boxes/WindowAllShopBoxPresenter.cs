#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Shop_Box_Probability")]
public sealed class WindowAllShopBoxPresenter : WindowPresenter
{
    [Part]
    private readonly PrevNextIntView? changeArenaView;

    [Part]
    private readonly TextSetter? arenaText;

    [Part]
    private readonly SceneObject slotNode = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
