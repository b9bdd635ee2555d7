#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;

public sealed class SlotAdditionalBoxRewardCardInfoPresenter : Presenter<int>
{
    [Part]
    private readonly SlotBoxRewardContainsCardInfoPresenter layout1 = null!;

    [Part]
    private readonly SlotBoxRewardContainableCardInfoPresenter layout2 = null!;

    [Part]
    private readonly SlotBoxRewardContainsCardInfoPresenter layout3 = null!;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
