namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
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
    private const int MostWithNames = 4;
    private const float ScaleOfMany = 0.72f;
    private const float Room = 536;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    /// <summary>For cards, and for the cards of runes.</summary>
    [Part]
    private readonly Image[]? cardImages;

    /// <summary>For all that is in it.</summary>
    [Part]
    private readonly SceneObject? itemNode;

    /// <summary>For emoticons, which move.</summary>
    [Part]
    private readonly SceneObject[]? emoticonRows;

    [Part]
    private readonly Template? emoticonAsset;

    protected override void OnSetup(IReadOnlyList<(int ItemId, int Count)> items)
    {
        // the dear things first, and each once
        var sorted = items
            .GroupBy(static item => item.ItemId)
            .Select(static same => (ItemId: same.Key, Count: same.Sum(static item => item.Count)))
            .OrderBy(item => GetCard(item.ItemId) is null)
            .ThenBy(item => tableFacade.GetRealItemCategory(item.ItemId))
            .ToArray();
        if (emoticonRows is not null)
            ShowEmoticons([.. sorted.Select(static item => item.ItemId)]);
        if (itemNode is not null)
            ShowItems(sorted, Showing).FireAndForget();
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

    /// <summary>Many things stand in two rows, smaller and without their names.</summary>
    private async Task ShowItems((int ItemId, int Count)[] items, CancellationToken showing)
    {
        var hasNames = items.Length <= MostWithNames;
        var scale = hasNames ? 1 : ScaleOfMany;
        (itemNode!.Area.Scale, itemNode.Area.Width) = (scale, Room / scale);
        var kindBefore = 0;
        foreach (var (itemId, count) in items)
        {
            if (await poolingPresenterFactory.Create<SlotPackageItemPresenter>(itemNode.Transform, showing) is not { } slot)
                continue;

            var kind = GetKind(itemId);
            slot.ReturnToPoolOnHide(poolingPresenterFactory).HideOnHide(this).Show(itemId, count, hasNames);
            slot.SetSeparator(kindBefore != 0 && kind != kindBefore);
            kindBefore = kind;
        }
    }

    /// <summary>Four are two and two; of others, three are above.</summary>
    private void ShowEmoticons(int[] emoticons)
    {
        var inFirstRow = emoticons.Length == 4 ? 2 : 3;
        foreach (var (place, id) in emoticons.Index())
            emoticonAsset!.Instantiate<EmoteView>(emoticonRows![place < inFirstRow ? 0 : 1].Transform).Id = id;
    }

    /// <summary>Coins belong together.</summary>
    private int GetKind(int itemId) =>
        (int)(tableFacade.GetRealItemCategory(itemId) is var category && category == EItemCategory.gem ? EItemCategory.gold : category);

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
