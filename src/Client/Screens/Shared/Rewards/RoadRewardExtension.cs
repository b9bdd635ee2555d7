namespace Vorn.Tiel.UI;

using Vorn.Tiel.Model;
using Vorn.Tiel.Table;
using Vorn.Tiel.UI.Control;

internal static class RoadRewardExtension
{
    /// <summary>Shows a reward of a road for as long as its owner shows: an emoticon as it moves, anything else as its picture.</summary>
    public static void ShowItem(
        this PresenterBase owner,
        ItemInfo reward,
        EItemCategory category,
        ItemImageSetter picture,
        SlotEmoticonPresenter emoticon
    )
    {
        var isEmoticon = category == EItemCategory.emote;
        picture.SetActive(!isEmoticon);
        if (isEmoticon)
        {
            (emoticon.RaycastTarget, emoticon.LoopPlay) = (false, true); // taps are for the reward
            emoticon.HideOnHide(owner).Show(reward.ItemId, true);
            return;
        }

        emoticon.Hide();
        picture.SetItemImage(reward.ItemId);
    }
}
