#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Mailbox")]
public sealed class WindowMailPresenter : WindowPresenter
{
    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly Label? mailCountText;

    [Part]
    private readonly Button? deleteButton;

    [Part]
    private readonly GrayScaleController? deleteButtonViewer;

    [Part]
    private readonly SceneObject? noneText;

    protected override void OnSetup() => throw new NotImplementedException();
}
