#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotAttendanceEventRewardPresenter : Presenter<int, string, ItemInfo, Observable<bool>, Observable<bool>>
{
    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly SlotRewardEmphasisPresenter? slotRewardEmphasisPresenter;

    [Part]
    private readonly Area tooltipTransform = null!;

    protected override void OnSetup(int value, string text, ItemInfo itemInfo, Observable<bool> isSo, Observable<bool> isSo2) =>
        throw new NotImplementedException();
}
