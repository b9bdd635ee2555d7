namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Shows something that needs no show of its own: coins, an emoticon, a ticket.</summary>
[ResourceKey("Clip_Single_Reward_01")]
public sealed class ClipSingleRewardPresenter : Presenter<ItemInfo>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly EmoteView emoticonItemRoot = null!;

    /// <summary>Holds the picture of everything else.</summary>
    [Part]
    private readonly SceneObject itemRoot = null!;

    [Part]
    private readonly ItemImageSetter itemImageSetter = null!;

    [Part]
    private readonly Label countText = null!;

    [Part]
    private readonly TextSetter itemNameSetter = null!;

    protected override void OnSetup(ItemInfo item)
    {
        var category = tableFacade.GetRealItemCategory(item.ItemId);
        var isEmote = category == EItemCategory.emote;
        itemRoot.SetActive(!isEmote);
        emoticonItemRoot.SetActive(isEmote);
        if (isEmote)
            emoticonItemRoot.Id = item.ItemId;
        else
            itemImageSetter.SetItemImage(item.ItemId);
        countText.Text = category switch
        {
            EItemCategory.emote => "",
            EItemCategory.box_unlock_buff => RewardCount.ToTime(item.ItemCount),
            _ => RewardCount.ToTimes(item.ItemCount, 0),
        };
        itemNameSetter.SetText(tableFacade.GetItemNameSid(item.ItemId));
    }
}
