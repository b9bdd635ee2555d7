namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;

/// <summary>Something in a package, how many of it, and whether there is room for its name: that of a card, a box, or a choice.</summary>
[ResourceKey("Slot_Package_Item")]
public sealed class SlotPackageItemPresenter : Presenter<int, int, bool>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    /// <summary>Parts it from things of another kind.</summary>
    [Part]
    private readonly SceneObject separator = null!;

    [Part]
    private readonly SlotRewardPresenter rewardPresenter = null!;

    [Part]
    private readonly TextSetter nameText = null!;

    /// <summary>Where a box is from.</summary>
    [Part]
    private readonly TextSetter arenaText = null!;

    public void SetSeparator(bool isFirstOfKind) => separator.SetActive(isFirstOfKind);

    protected override void OnSetup(int itemId, int count, bool hasName)
    {
        var isBox = tableFacade.IsBox(itemId);
        rewardPresenter.HideOnHide(this).Show(itemId, count);
        arenaText.SetActive(hasName && isBox);
        if (hasName && isBox)
            arenaText.SetArena(tableFacade, itemId);
        nameText.SetActive(hasName && ShowName(itemId, isBox));
    }

    /// <returns>Not for coins and the like: their picture and number say all.</returns>
    private bool ShowName(int itemId, bool isBox)
    {
        var category = tableFacade.GetRealItemCategory(itemId);
        var cardId = category == EItemCategory.rune ? tableFacade.GetTable<TableRune>().GetValue(itemId, false)?.id_card ?? 0 : itemId;
        if (tableFacade.GetTable<TableCard>().GetValue(cardId, false) is { } card)
            nameText.SetText(card.sid_name, text => card.GetCardGrade().InColour(text));
        else if (isBox)
            nameText.SetText(tableFacade.GetBoxSid(itemId));
        else if (
            category
            is EItemCategory.rcard
                or EItemCategory.rdcard
                or EItemCategory.dcard
                or EItemCategory.rrune
                or EItemCategory.rdrune
                or EItemCategory.drune
        )
            nameText.SetText(tableFacade.GetItemNameSid(itemId));
        else
        {
            if (category == EItemCategory.card)
                Log.Error($"-76373|invalid card id {cardId}");
            else if (category == EItemCategory.rune)
                Log.Error(cardId == 0 ? $"-76381|Not exist tc_rune ({itemId})" : $"-76391|Not exist tc_card ({cardId})");
            return false;
        }

        return true;
    }
}
