#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;

public sealed class SlotBoxRewardContainableCardInfoPresenter : SlotBoxRewardContainsCardInfoPresenter
{
    [Part]
    private readonly SlotGetCardGradeAndCountPresenter containableCardInfo = null!;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
