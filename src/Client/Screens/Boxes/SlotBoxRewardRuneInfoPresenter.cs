#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;
using Vorn.Tiel.Platform.Layouts;

public sealed class SlotBoxRewardRuneInfoPresenter : Presenter<tc_box>
{
    [Part]
    private readonly SlotBoxRewardContainsRuneInfoPresenter? slotContainsRune;

    [Part]
    private readonly SlotBoxRewardContainableSpecialRuneInfoPresenter? slotContainableSpecial;

    protected override void OnSetup(tc_box tc_box) => throw new NotImplementedException();
}
