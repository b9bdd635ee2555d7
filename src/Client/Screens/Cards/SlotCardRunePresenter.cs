namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>A card and its runes. Runes that it doesn't have leave their places empty.</summary>
public sealed class SlotCardRunePresenter : Presenter<CardInfo, IEnumerable<IRuneModel>>
{
    private readonly ReactiveProperty<bool> lockUpdate = new();

    [Part]
    private readonly Button cardButton = null!;

    [Part]
    private readonly SlotCardPresenter slotCardPresenter = null!;

    [Part]
    private readonly SlotRuneLevelPresenter[] slotRuneLevelPresenters = [];

    public Observable<Unit> OnClickCardAsObservable() => cardButton.OnClick;

    /// <inheritdoc cref="SlotCardPresenter.ShowOwned"/>
    public void ShowOwned(bool isOwned) => slotCardPresenter.ShowOwned(isOwned);

    protected override void OnSetup(CardInfo card, IEnumerable<IRuneModel> runes)
    {
        slotCardPresenter.HideOnHide(this).Show(card);
        PresenterUtility.ShowWithModels(
            slotRuneLevelPresenters,
            runes,
            (slot, rune) =>
            {
                if (rune.RuneDevState == ERuneDevState.Release)
                    slot.HideOnHide(this).Show(rune, lockUpdate, EWindowCardInfoMode.DeckType, null, false);
                else
                    slot.Hide();
            }
        );
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        lockUpdate.Dispose();
    }
}
