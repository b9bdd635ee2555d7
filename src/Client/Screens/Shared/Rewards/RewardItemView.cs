namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A reward's picture and how much of it there is, in the way that suits the kind of item.</summary>
[JoinsParts("RewardItem")]
public sealed class RewardItemView : Component
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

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
    private readonly Image runeImage = null!;

    [Part]
    private readonly Label runeCountText = null!;

    [Part]
    private readonly EmoteView emote = null!;

    /// <summary>What a reward is depends on the player's arena.</summary>
    /// <param name="errors">What is said of items that can't be shown.</param>
    public void Show(int rewardId, int count, RewardErrors errors)
    {
        Stage.Contexts.Inject(this);
        var itemId = tableFacade.GetRealItemId(rewardId, seasonModel.Arena.CurrentValue);
        var category = tableFacade.GetRealItemCategory(itemId);
        itemActivator.SetActive(category);
        switch (category)
        {
            case EItemCategory.card:
                Show(cardImage, cardCountText, itemId, RewardCount.ToTimes(count));
                break;
            case EItemCategory.rcard or EItemCategory.rdcard:
                if (RewardCount.InSurprise(tableFacade, category, itemId, count) is { } inside)
                    Show(cardImage, cardCountText, itemId, RewardCount.ToTimes(inside));
                else
                    Log.Error($"{(category == EItemCategory.rcard ? errors.NoCard : errors.NoDraftCard)} ({itemId})");
                break;
            case EItemCategory.emote:
                emote.Id = itemId;
                break;
            case EItemCategory.box or EItemCategory.battle_skin:
                Show(boxImage, null, itemId, "");
                break;
            case EItemCategory.rrune or EItemCategory.rdrune:
                Show(runeImage, runeCountText, itemId, RewardCount.ToTimes(tableFacade.GetRuneCount(itemId) * count));
                break;
            case EItemCategory.rune or EItemCategory.drune:
                Log.Error(errors.Rune);
                break;
            case EItemCategory.box_unlock_buff:
                Show(gameCoinImage, gameCoinCountText, itemId, RewardCount.ToTime(count));
                break;
            default:
                Show(gameCoinImage, gameCoinCountText, itemId, Numerals.Write(count));
                break;
        }
    }

    private void Show(Image image, Label? label, int itemId, string count)
    {
        image.SetSprite(spriteAssetContainer, tableFacade.GetItemIconRid(itemId));
        label.SetTextIfNotNull(count);
    }
}

/// <summary>What the log says of rewards that nobody can draw, so that it names who wanted to.</summary>
/// <param name="NoCard">A surprise card isn't in its table.</param>
/// <param name="NoDraftCard">The same for a choice of cards.</param>
/// <param name="Rune">Single runes are no reward here.</param>
public sealed record RewardErrors(string NoCard, string NoDraftCard, string Rune)
{
    public static RewardErrors Of(string owner) =>
        new($"[{owner}] Not found tc_rcard", $"[{owner}] Not found tc_rdcard", $"[{owner}] Runes can't be shown as a reward.");
}
