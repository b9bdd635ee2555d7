namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;

/// <summary>
/// What is in a package. Each arrangement is a layout of its own, <c>package_layout_row</c> and so on, and the table of products says which one
/// suits: some have room for large pictures of the first cards.
/// </summary>
public sealed class SlotPackageLayoutPresenter : Presenter<IReadOnlyList<(int ItemId, int Count)>>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    /// <summary>For cards, and for the cards of runes.</summary>
    [Part]
    private readonly Image[]? cardImages;

    /// <summary>For emoticons, which move.</summary>
    [Part]
    private readonly EmoteView[]? emotes;

    [Part]
    private readonly SlotRewardPresenter[]? itemPresenters;

    protected override void OnSetup(IReadOnlyList<(int ItemId, int Count)> items)
    {
        // the dear things first
        var sorted = items
            .OrderBy(item => GetCard(item.ItemId) is null)
            .ThenBy(item => tableFacade.GetRealItemCategory(item.ItemId))
            .ToArray();
        foreach (var (view, emote) in (emotes ?? []).Zip(sorted))
            view.Id = emote.ItemId;
        PresenterUtility.ShowWithModels(
            itemPresenters ?? [],
            sorted,
            (slot, item) => slot.HideOnHide(this).Show(item.ItemId, item.Count, false, false, null)
        );
        PresenterUtility.ShowElementWithModel(
            cardImages ?? [],
            sorted.Select(item => GetCard(item.ItemId)).OfType<tc_card>(),
            (image, card) =>
            {
                image.SetActive(true);
                image.SetSprite(spriteAssetContainer, card.rid_img_shop);
            },
            static image => image.SetActive(false)
        );
    }

    private tc_card? GetCard(int itemId) =>
        tableFacade.GetRealItemCategory(itemId) switch
        {
            EItemCategory.card => tableFacade.GetTable<TableCard>().GetValue(itemId, false),
            EItemCategory.rune when tableFacade.GetTable<TableRune>().GetValue(itemId, false) is { } rune => tableFacade
                .GetTable<TableCard>()
                .GetValue(rune.id_card, false),
            _ => null,
        };
}
