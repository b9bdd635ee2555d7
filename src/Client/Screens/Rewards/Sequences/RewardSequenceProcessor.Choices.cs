namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;

/// <content>Things of which the player chooses what they become. Until then they stay in the inventory.</content>
public sealed partial class RewardSequenceProcessor
{
    private const int MostAttempts = 5;
    private const int GoldItem = 1000;
    private const int GemItem = 2000;
    private const int ExpItem = 3000;

    /// <summary>Offers what the player hasn't chosen from yet, because the game ended meanwhile.</summary>
    /// <param name="showPopup">Whether to say so first.</param>
    public async Task PlayRewardSequenceIfNotComplete(CancellationToken token, bool showPopup = true)
    {
        RMListItem.Item[] open = [.. serverResponseMap.Get<RMListItem>().Where(IsOpen).OrderBy(static item => item.id_item)];
        if (open.Length == 0)
            return;

        if (showPopup)
            await systemPopup.Show(
                setter =>
                    setter.SetTextFormat(
                        "failed_obtain_reward_info",
                        string.Join("\n", open.Select(item => setter.GetOrErrorString(tableFacade.GetItemNameSid(item.id_item))))
                    ),
                token,
                ESystemPopupType.Yes
            );
        foreach (var item in open)
            if (!token.IsCancellationRequested && IsOpen(item))
                await PlayChoiceSequence(item.id_item, item.meta);
    }

    private bool IsOpen(RMListItem.Item item) =>
        item.cnt.Value > 0
        && (
            CategoryOf(item.id_item) is EItemCategory.dcard or EItemCategory.drune or EItemCategory.rdcard or EItemCategory.rdrune
            || tableFacade.GetBoxType(item.id_item) == EBoxType.DraftCard
        );

    private async Task PlayChoiceSequence(int itemId, MetaJsonData? meta)
    {
        if (meta?.JsonData is not { IsObject: true } offer)
        {
            Log.Error($"-76406|[RewardSequenceProcessor] nklist_obtain.meta is NULL. ({itemId})");
            return;
        }

        int inventoryId = offer.GetInt("id_inventory");
        switch (CategoryOf(itemId))
        {
            case EItemCategory.box:
                await PlayDraftBoxRewardSequence(itemId, inventoryId, offer);
                break;
            case EItemCategory.dcard when tableFacade.GetTable<TableDcard>().GetValue(itemId, false) is { } row:
                await Choose([row.id_item_1, row.id_item_2], row.cnt, id => new RequestItemDCard(inventoryId, id));
                break;
            case EItemCategory.drune when tableFacade.GetTable<TableDrune>().GetValue(itemId, false) is { } row:
                await Choose([row.id_item_1, row.id_item_2], row.cnt, id => new RequestItemDRune(inventoryId, id));
                break;
            case EItemCategory.rdcard:
                await Choose(ReadPool("rdcard"), offer.GetInt("cnt"), id => new RequestItemRDCard(inventoryId, id));
                break;
            case EItemCategory.rdrune:
                await Choose(ReadPool("rdrune"), offer.GetInt("cnt"), id => new RequestItemRDRune(inventoryId, id));
                break;
            default:
                Log.Error($"-76195|RewardSequenceProcessor - Invalid dCard id:{itemId}");
                break;
        }

        int[] ReadPool(string name) => [.. (offer.GetValue(name)?.Items ?? []).Select(static id => id!.GetInt())];
    }

    /// <summary>Celebrates what the player has chosen as soon as the server has granted it.</summary>
    private async Task Choose(int[] offers, int count, Func<int, GameRequest> request)
    {
        int chosen = await Ask(offers, count);
        if (chosen == 0)
            return;

        for (int i = 0; i < MostAttempts && !isDisposed; i++)
        {
            if (!await request(chosen).RequestDone())
                continue;

            var item = new ItemInfo(chosen, count);
            await (CategoryOf(chosen) == EItemCategory.card ? PlayCardRewardSequence(item) : PlayRuneRewardSequence(item));
            return;
        }

        Log.Error("-76407|Failed to request selecting rdcard.");
    }

    /// <summary>The player keeps one card of each pair; then the box opens and gives them.</summary>
    private async Task PlayDraftBoxRewardSequence(int boxId, int inventoryId, JsonData offer)
    {
        var choices = new Dictionary<string, int>();
        List<ItemInfo> content = [new(GoldItem, Count("gold")), new(GemItem, Count("gem")), new(ExpItem, Count("exp"))];
        content.RemoveAll(static item => item.ItemCount == 0);
        foreach (var card in offer["nklist_card"]!.Items)
        {
            int left = card!.GetInt("id_item");
            if (offer["draft_cards"]!.GetValue($"{left}") is not { } right)
                continue;

            int chosen = await Ask([left, right.GetInt()], card!.GetInt("cnt"), boxId);
            if (chosen == 0)
                return;

            choices[$"{left}"] = chosen == left ? 1 : 0;
            content.Add(new ItemInfo(chosen, card!.GetInt("cnt")));
        }

        if (await new RequestItemBoxDraft(inventoryId, choices).RequestDone())
            await ShowUntilHidden<ClipBoxRewardPresenter>(clip => clip.Show(tableFacade.GetBoxType(boxId), content, 1));
        else
            Log.Error("-76194|Failed RequestItemBoxDraft.");

        int Count(string name) => offer.GetValue(name)?.GetInt() ?? 0;
    }

    /// <returns>0 when the window has gone without an answer.</returns>
    private async Task<int> Ask(int[] offers, int count, int boxId = 0)
    {
        var answer = new Answer<int>();
        return await rootCanvasPresenterFactory.Open<ClipChooseRewardPresenter>(clip => clip.Show(offers, count, boxId, answer)) is null
            ? 0
            : await answer;
    }
}
