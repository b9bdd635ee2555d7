namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform.Layouts;

/// <summary>
/// All runes of a card: the runes, what the player can do with the card, who hears that they leave for more gold, and whether the last levels are
/// shown.
/// </summary>
public sealed class SlotRuneInfoPresenter : Presenter<IEnumerable<IRuneModel>, EWindowCardInfoMode, Action?, bool>
{
    private readonly ReactiveProperty<bool> lockUpdate = new();

    [Part]
    private readonly SlotRuneLevelPresenter[] slotRuneLevelPresenters = [];

    protected override void OnSetup(IEnumerable<IRuneModel> runes, EWindowCardInfoMode mode, Action? onCharge, bool forceMaxLevel) =>
        PresenterUtility.ShowWithModels(
            slotRuneLevelPresenters,
            runes.Where(static rune => rune.RuneDevState == ERuneDevState.Release),
            (slot, rune) => slot.HideOnHide(this).Show(rune, lockUpdate, mode, onCharge, forceMaxLevel)
        );

    protected override void OnDestroy()
    {
        base.OnDestroy();
        lockUpdate.Dispose();
    }
}
