namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>A reward on the ladder that waits to be taken.</summary>
public sealed class SlotReceivableRewardPresenter : Presenter<tc_crown_reward>
{
    [Part]
    private readonly ItemImageSetter itemImageSetter = null!;

    protected override void OnSetup(tc_crown_reward reward) => itemImageSetter.SetItemImage(reward.id_item);
}
