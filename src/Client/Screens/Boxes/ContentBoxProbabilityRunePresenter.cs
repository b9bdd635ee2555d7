#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class ContentBoxProbabilityRunePresenter : Presenter<tc_box, int>
{
    [Part]
    private readonly TextSetter? arenaText;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    protected override void OnSetup(tc_box tc_box, int value) => throw new NotImplementedException();
}
