namespace Vorn.Tiel.UI;

using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>The deck of a player, with its masteries. Those who have all its cards can copy it.</summary>
public sealed class SlotProfilePresetPresenter : Presenter<IProfilePresenterModel>
{
    [Inject]
    private readonly IUserInfo userInfo = null!;

    [Inject]
    private readonly ICardDeckQuery cardDeckQuery = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly TooltipManager tooltipManager = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly SlotProfileCardPresenter towerPresenter = null!;

    [Part]
    private readonly SlotProfileCardPresenter[] unitPresenters = [];

    [Part]
    private readonly Button copyPresetButton = null!;

    [Part]
    private readonly Button masteryButton = null!;

    protected override void OnSetup(IProfilePresenterModel profile)
    {
        var deck = profile.CardPreset;
        ShowCard(towerPresenter, deck.TowerCardInfo);
        foreach (var (place, slot) in unitPresenters.Index())
            ShowCard(slot, deck.UnitCardInfos.ElementAtOrDefault(place));

        copyPresetButton.SetActive(profile.UserInfo.UserId != userInfo.UserId);
        copyPresetButton.Object.GetOrAddComponent<GrayScaleController>().SetGrayScale(!EnableCopyDeck(deck));
        copyPresetButton.BindToOnClick(() => OnClickCopy(deck, profile.MasteryPreset)).DisposeOnHide(this);

        masteryButton
            .BindToOnClick(() =>
                rootCanvasPresenterFactory.Open<WindowMasteryInfoPresenter>(window =>
                    window.Show(profile.MasteryPreset.GetMasteries(), false)
                )
            )
            .DisposeOnHide(this);

        void ShowCard(SlotProfileCardPresenter slot, CardInfo? card)
        {
            if (card is null)
                slot.Hide();
            else
                slot.HideOnHide(this).Show(card, profile.Rune.GetRuneModels(card.Id), EWindowCardInfoMode.InfoOnly);
        }
    }

    private bool EnableCopyDeck(ICardPresetInfo deck) =>
        deck.TowerCardInfo is { } tower && deck.UnitCardInfos.Prepend(tower).All(card => cardDeckQuery.IsOwnedCard(card.Id));

    private async Task OnClickCopy(ICardPresetInfo deck, IMasteryPresetInfo masteries)
    {
        if (EnableCopyDeck(deck))
            await tooltipManager.Show<TooltipCopyDeckPresenter>(
                copyPresetButton.Area,
                EAnchorEdge.Bottom,
                tooltip => tooltip.Show(deck, masteries, false),
                this
            );
        else
            systemMessage.ShowMessage("battle_deck_copy_failed_msg");
    }
}
