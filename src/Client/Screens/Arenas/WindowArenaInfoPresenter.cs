#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Full_Arena_Info")]
public sealed class WindowArenaInfoPresenter : Presenter
{
    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly Button? arrowUpButton;

    [Part]
    private readonly Button? arrowDownButton;

    [Part]
    private readonly SlotArSeasonPresenter seasonTitlePresenter = null!;

    [Part]
    private readonly ButtonCrystalCrownPresenter crystalCrownPresenter = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
