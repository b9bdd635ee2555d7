namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.UI.Control;

/// <summary>A reward on a road or a calendar: large, lit up while it can be taken, ticked once it was.</summary>
[JoinsParts("RewardEmphasis")]
public sealed class SlotRewardEmphasisPresenter : Presenter<ItemInfo, Observable<bool>?, Observable<bool>?>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly ISeasonModel? seasonModel;

    [Part]
    private readonly SceneObject? emphasisRoot;

    /// <summary>Shows the image and the count that suit the kind of item.</summary>
    [Part]
    private readonly ItemCategoryActivator itemActivator = null!;

    [Part]
    private readonly Image cardImage = null!;

    [Part]
    private readonly Label cardCountText = null!;

    [Part]
    private readonly Image gameCoinImage = null!;

    [Part]
    private readonly Label gameCoinCountText = null!;

    [Part]
    private readonly Image boxImage = null!;

    [Part]
    private readonly SceneObject? checkMarkRoot;

    [Part]
    private readonly Image? runeImage;

    [Part]
    private readonly Label? runeCountText;

    protected override void OnSetup(ItemInfo info, Observable<bool>? isEmphasis, Observable<bool>? received)
    {
        ShowItem(info);
        Follow(emphasisRoot, isEmphasis);
        Follow(checkMarkRoot, received);
    }

    private void Follow(SceneObject? mark, Observable<bool>? isShown)
    {
        mark.SetActiveIfNotNull(false);
        if (mark != null)
            isShown?.SubscribeToGameObjectActive(mark).DisposeOnHide(this);
    }

    /// <summary>What a reward is depends on the player's arena.</summary>
    private void ShowItem(ItemInfo info)
    {
        int itemId = tableFacade.GetRealItemId(info.ItemId, seasonModel?.Arena.CurrentValue ?? 0);
        var category = tableFacade.GetRealItemCategory(itemId);
        itemActivator.SetActive(category);
        switch (category)
        {
            case EItemCategory.card:
                Show(cardImage, cardCountText, itemId, $"x{info.ItemCount}");
                break;
            case EItemCategory.rcard or EItemCategory.rdcard:
                if (RewardCount.InSurprise(tableFacade, category, itemId) is { } count)
                    Show(cardImage, cardCountText, itemId, $"x{count}");
                else if (category == EItemCategory.rcard)
                    Log.Error($"-76457|[SlotRewardEmphasisPresenter] Not found tc_rcard ({itemId})");
                else
                    Log.Error($"-76473|[SlotRewardEmphasisPresenter] Not found tc_rdcard ({itemId})");
                break;
            case EItemCategory.box or EItemCategory.battle_skin:
                Show(boxImage, null, itemId, "");
                break;
            case EItemCategory.rrune or EItemCategory.rdrune:
                Show(runeImage, runeCountText, itemId, $"x{tableFacade.GetRuneCount(itemId)}");
                break;
            case EItemCategory.rune or EItemCategory.drune:
                Log.Error("-76484|Not support item category rune, drune in quest reward.");
                break;
            case EItemCategory.box_unlock_buff:
                Show(gameCoinImage, gameCoinCountText, itemId, RewardCount.ToTime(info.ItemCount));
                break;
            default:
                Show(gameCoinImage, gameCoinCountText, itemId, $"{info.ItemCount}");
                break;
        }
    }

    private void Show(Image? image, Label? label, int itemId, string count)
    {
        image.SetSprite(spriteAssetContainer, tableFacade.GetItemIconRid(itemId));
        label.SetTextIfNotNull(count);
    }
}
