#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;
using Vorn.Tiel.Platform.Layouts;

public sealed class SlotBoxRewardContainableSpecialRuneInfoPresenter : Presenter<tc_box>
{
    [Part]
    private readonly SlotSimpleRunePresenter? containRuneInfo1;

    [Part]
    private readonly SlotSimpleRunePresenter? containRuneInfo2;

    [Part]
    private readonly SlotSimpleRunePresenter? containRuneInfo3;

    [Part]
    private readonly SlotSimpleRunePresenter? containableRuneInfo;

    protected override void OnSetup(tc_box tc_box) => throw new NotImplementedException();
}
