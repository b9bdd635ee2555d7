namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>A reward under a line that says what it is for.</summary>
[ResourceKey("Slot_Reward_With_Text")]
public sealed class SlotRewardWithTextPresenter : Presenter<int, int, TextSetter.Setter, Func<Unit, Observable<Unit>>?>
{
    [Part]
    private readonly TextSetter? text;

    [Part]
    private readonly SlotRewardPresenter? slotRewardPresenter;

    protected override void OnSetup(int itemId, int itemCount, TextSetter.Setter setter, Func<Unit, Observable<Unit>>? onClickAction)
    {
        text?.Set(setter);
        slotRewardPresenter?.HideOnHide(this).Show(itemId, itemCount, false, false, onClickAction);
    }
}
