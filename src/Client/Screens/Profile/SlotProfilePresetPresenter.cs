#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class SlotProfilePresetPresenter : Presenter<IProfilePresenterModel>
{
    [Part]
    private readonly SlotTowerWidePresenter? towerPresenter;

    [Part]
    private readonly SlotProfileCardPresenter[] unitPresenters = [];

    [Part]
    private readonly Button? copyPresetButton;

    [Part]
    private readonly GrayScaleController? copyPresetButtonViewer;

    [Part]
    private readonly Button? masteryButton;

    protected override void OnSetup(IProfilePresenterModel profilePresenterModel) => throw new NotImplementedException();
}
