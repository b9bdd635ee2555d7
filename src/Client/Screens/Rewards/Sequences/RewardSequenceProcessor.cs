namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;

/// <inheritdoc cref="IRewardSequenceProcessor"/>
public sealed partial class RewardSequenceProcessor(
    TableFacade tableFacade,
    RootCanvasPresenterFactory rootCanvasPresenterFactory,
    ServerResponseMap serverResponseMap,
    ISeasonModel seasonModel,
    ISystemPopup systemPopup,
    IUserExpInfo userExpInfo,
    IBoosterActiveProcessor? boosterActiveProcessor = null,
    INotiMessage? notiMessage = null,
    ISystemMessage? systemMessage = null
) : ModelBase, IRewardSequenceProcessor
{
    /// <summary>What the player has got with the thing that is being revealed, and sees after it.</summary>
    private ItemInfo[] stillToCome = [];

    public async Task PlayRewardSequence(List<ItemInfo> receiveItemInfos, int count = 1, bool showLevelUp = true)
    {
        var all = new List<ItemInfo>();
        ItemInfo[] sources = [.. receiveItemInfos.OrderBy(static item => item.ItemId)];
        try
        {
            foreach (var (index, item) in sources.Index())
            {
                if (isDisposed)
                    return;

                List<ItemInfo> content = item.NestedItemInfos is { Count: > 0 } nested ? [.. nested] : [item];
                stillToCome = [.. sources.Skip(index + 1).SelectMany(GetAllInside)];
                await PlayRewardSequence(item.ItemId, content, count, false, false);
                all.AddRange(content);
            }
        }
        finally
        {
            stillToCome = [];
        }

        await PlayBoosterSequenceIfNecessary(all);
        if (showLevelUp)
            await PlayLevelUpSequenceIfNecessary();
    }

    /// <summary>Reveals what came out of one thing, such as a box.</summary>
    /// <param name="sourceItemId">The thing itself. Where nothing was in anything, it is what was got.</param>
    /// <param name="showBooster">Whether it is told that boxes open faster now, if they do.</param>
    public async Task PlayRewardSequence(
        int sourceItemId,
        List<ItemInfo>? receiveItemInfos,
        int count = 1,
        bool showLevelUp = true,
        bool showBooster = true
    )
    {
        if (receiveItemInfos is not { Count: > 0 })
        {
            Log.Error(
                receiveItemInfos is null
                    ? "-76188|[RewardSequenceProcessor] _receiveItemInfos is NULL."
                    : "-76189|[RewardSequenceProcessor] _receiveItemInfos is empty."
            );
            return;
        }

        // some answers name the box that everything was in
        if (receiveItemInfos is [{ NestedItemInfos: { Count: > 0 } content } box] && box.ItemId == sourceItemId)
            receiveItemInfos = [.. content];

        await Reveal(sourceItemId, receiveItemInfos, count);
        if (showBooster)
            await PlayBoosterSequenceIfNecessary(receiveItemInfos);
        if (showLevelUp)
            await PlayLevelUpSequenceIfNecessary();
    }

    /// <summary>Opens what the player has been shown closed. The rest they have seen.</summary>
    public Task OpenBoxes(IReadOnlyList<ItemInfo>? shown) =>
        PlayRewardSequence([.. (shown ?? []).Where(static item => item.NestedItemInfos is { Count: > 0 })]);

    public async Task<bool> PlayLevelUpSequenceIfNecessary(bool skipLevelPassAd = false)
    {
        if (isDisposed || userExpInfo.UnShownLevelUp.IsEmpty)
            return false;

        var isInPass = false;
        while (!userExpInfo.UnShownLevelUp.IsEmpty)
        {
            var level = userExpInfo.UnShownLevelUp.Take();
            await ShowUntilHidden<ClipUserLevelUpPresenter>(clip => clip.Show(level));
            isInPass |= tableFacade.GetTable<TableLevelPass>().Any(row => row.level == level);
        }

        if (skipLevelPassAd || !isInPass)
            return false;

        var answer = new Answer<EConfirmResult>();
        return await rootCanvasPresenterFactory.Open<WindowLevelPassAdPresenter>(window => window.Show(answer)) is not null
            && await answer == EConfirmResult.Yes;
    }

    /// <summary>Tells the player that boxes unlock faster, if that was among the rewards.</summary>
    public async Task PlayBoosterSequenceIfNecessary(List<ItemInfo> receiveItemInfos)
    {
        var seconds = receiveItemInfos
            .Where(item => tableFacade.GetRealItemCategory(item.ItemId) == EItemCategory.box_unlock_buff)
            .Sum(static item => item.ItemCount);
        if (seconds > 0 && boosterActiveProcessor is not null)
            await boosterActiveProcessor.ShowBoosterActiveClip(seconds);
    }

    /// <summary>Introduces a card that the player has never had.</summary>
    public async Task PlayNewCardSequence(int cardId)
    {
        if (CategoryOf(cardId) == EItemCategory.card)
            await ShowUntilHidden<ClipNewCardPresenter>(clip => clip.Show(cardId));
        else
            Log.Error($"-76197|PlayNewCardSequence - {cardId} is not EItemCategory.card");
    }

    /// <summary>How much of something comes out of the next boxes: what the player owns counts it already.</summary>
    public int CountStillToCome(int itemId) => stillToCome.Where(item => item.ItemId == itemId).Sum(static item => item.ItemCount);

    private static IEnumerable<ItemInfo> GetAllInside(ItemInfo item) =>
        item.NestedItemInfos is { Count: > 0 } nested ? nested.SelectMany(GetAllInside) : [item];

    private EItemCategory CategoryOf(int itemId) => tableFacade.GetTable<TableItem>().GetItemCategory(itemId);

    private Task Reveal(int sourceItemId, List<ItemInfo> items, int count)
    {
        var itemId = tableFacade.GetRealItemId(sourceItemId, seasonModel.Arena.CurrentValue);
        var itself = items.Find(item => item.ItemId == sourceItemId);
        switch (CategoryOf(itemId))
        {
            case EItemCategory.box:
                return PlayBoxRewardSequence(itemId, items, count);
            case EItemCategory.card:
                return PlayCardRewardSequence(itself);
            case EItemCategory.rcard or EItemCategory.item_gacha:
                if (items.Count > 1)
                    Log.Error($"-76190|RandomCard({itemId})에서 2종류 이상의 아이템이 나왔다.");
                return PlayRCardRewardSequence(items[0]);
            case EItemCategory.rune:
                return PlayRuneRewardSequence(itself);
            case EItemCategory.rrune:
                return PlayRRuneRewardSequence(items[0]);
            case EItemCategory.dcard or EItemCategory.drune or EItemCategory.rdcard or EItemCategory.rdrune:
                return PlayChoiceSequences(items);
            case EItemCategory.pass:
                return ShowUntilHidden<ClipDorozPassUnlockPurchasePresenter>(static clip => clip.Show());
            case EItemCategory.pass_plus or EItemCategory.pass_plus_upgrade:
                return ShowUntilHidden<ClipDorozPassPlusUnlockPurchasePresenter>(static clip => clip.Show());
            default:
                return PlaySingleRewardSequence(items);
        }
    }

    private async Task PlaySingleRewardSequence(List<ItemInfo> items)
    {
        Log.Info($"Receive! : {string.Join(", ", items)}");
        foreach (var item in items)
            await ShowUntilHidden<ClipSingleRewardPresenter>(window => window.Show(item));
    }

    private async Task PlayChoiceSequences(List<ItemInfo> items)
    {
        foreach (var item in items)
            await PlayChoiceSequence(item.ItemId, item.GetMetaJsonData());
    }

    private async Task ShowUntilHidden<T>(Action<T> show)
        where T : PresenterBase
    {
        using var quiet = notiMessage?.Hold();
        if (await rootCanvasPresenterFactory.Create<T>() is not { } window)
            return;

        while (window.IsShow) // the player looks at what was in another box
            await window.OnHideAsObservable().FirstAsync();
        show(window);
        await window.OnHideAsObservable().FirstAsync();
    }
}
