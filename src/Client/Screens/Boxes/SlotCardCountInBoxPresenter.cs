namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>A box, and how many cards and runes are in it. A tap tells the rest.</summary>
[ResourceKey("Slot_Box_Contents")]
public sealed class SlotCardCountInBoxPresenter : Presenter<int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly TooltipManager tooltipManager = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Part]
    private readonly ItemImageSetter itemImageSetter = null!;

    [Part]
    private readonly SceneObject cardRoot = null!;

    [Part]
    private readonly Label countText = null!;

    [Part]
    private readonly SceneObject runeRoot = null!;

    [Part]
    private readonly Label runeCountText = null!;

    [Part]
    private readonly Button slotButton = null!;

    protected override void OnSetup(int boxId)
    {
        if (tableFacade.GetBox(boxId) is not { } box)
            return;

        var runes = box.CountRunes();
        itemImageSetter.SetItemImage(boxId);
        cardRoot.SetActive(box.card_total > 0);
        countText.Text = RewardCount.ToTimes(box.card_total);
        runeRoot.SetActive(runes > 0);
        runeCountText.Text = RewardCount.ToTimes(runes);
        slotButton
            .BindToOnClick(() =>
                tooltipManager.Show<TooltipBoxInfoPresenter>(
                    slotButton.Area,
                    EAnchorEdge.Top,
                    tooltip => tooltip.Show(boxId, seasonModel.Strike.CurrentValue),
                    this
                )
            )
            .DisposeOnHide(this);
    }
}
