namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;

/// <summary>Says what a reward is: its picture, how many, and its name.</summary>
[ResourceKey("Tooltip_Single_Reward_Info")]
public sealed class TooltipSingleRewardPresenter : TooltipPresenter<int, int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    /// <summary>Holds the picture of all that is neither a card nor a surprise of cards.</summary>
    [Part]
    private readonly SceneObject itemNode = null!;

    [Part]
    private readonly SlotRewardPresenter slotRewardPresenter = null!;

    [Part]
    private readonly Image randomCardImage = null!;

    [Part]
    private readonly Image itemImage = null!;

    [Part]
    private readonly TextSetter itemNameText = null!;

    [Part]
    private readonly Label itemCountText = null!;

    protected override void OnSetup(int itemId, int count)
    {
        var category = tableFacade.GetTable<TableItem>().GetValue(itemId, false).GetItemCategory();
        var isCard = category == EItemCategory.card;
        var isSurprise = category is EItemCategory.rcard or EItemCategory.rdcard;
        itemNode.SetActive(!isCard && !isSurprise);
        randomCardImage.SetActive(isSurprise);
        itemCountText.SetActive(!isCard);
        slotRewardPresenter.SetActive(isCard);
        if (isCard)
            slotRewardPresenter.HideOnHide(this).Show(itemId, count);
        else
            (isSurprise ? randomCardImage : itemImage).SetSprite(spriteAssetContainer, IconOf(category, itemId));
        itemCountText.Text = WriteCount(category, itemId, count);
        itemNameText.SetText(tableFacade.GetItemNameSid(itemId));
    }

    private string IconOf(EItemCategory category, int itemId) =>
        category is EItemCategory.gold or EItemCategory.gem or EItemCategory.exp
            ? SpriteNameUtility.GetRewardTooltipIconName(category)
            : tableFacade.GetItemIconRid(itemId);

    private string WriteCount(EItemCategory category, int itemId, int count) =>
        category switch
        {
            EItemCategory.box_unlock_buff => RewardCount.ToTime(count),
            EItemCategory.rune => RewardCount.ToTimes(count),
            _ => RewardCount.InSurprise(tableFacade, category, itemId, count) is { } inside
                ? RewardCount.ToTimes(inside)
                : Numerals.Write(count),
        };
}
