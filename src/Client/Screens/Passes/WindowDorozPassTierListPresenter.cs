#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class WindowDorozPassTierListPresenter : Presenter<IDorozPassTierListForceScrollTo, PresenterBase>
{
    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly SlotNextObjectiveTierPresenter? nextObjective;

    protected override void OnSetup(IDorozPassTierListForceScrollTo dorozPassTierListForceScrollTo, PresenterBase presenterBase) =>
        throw new NotImplementedException();
}
