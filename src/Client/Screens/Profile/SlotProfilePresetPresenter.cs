namespace Vorn.Tiel.UI;

using System.Linq;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The deck of a player.</summary>
public sealed class SlotProfilePresetPresenter : Presenter<IProfilePresenterModel>
{
    [Part]
    private readonly SlotProfileCardPresenter towerPresenter = null!;

    [Part]
    private readonly SlotProfileCardPresenter[] unitPresenters = [];

    protected override void OnSetup(IProfilePresenterModel profile)
    {
        var deck = profile.CardPreset;
        ShowCard(towerPresenter, deck.TowerCardInfo);
        foreach (var (place, slot) in unitPresenters.Index())
            ShowCard(slot, deck.UnitCardInfos.ElementAtOrDefault(place));

        void ShowCard(SlotProfileCardPresenter slot, CardInfo? card)
        {
            if (card is null)
                slot.Hide();
            else
                slot.HideOnHide(this).Show(card, profile.Rune.GetRuneModels(card.Id), EWindowCardInfoMode.InfoOnly);
        }
    }
}
