namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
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
            if (!token.IsCancellationRequested && IsOpen(item) && HasChoice(item.id_item))
                await PlayChoiceSequence(item.id_item, item.meta, item.id_inventory);
    }

    /// <summary>Only jokers lie there for long.</summary>
    private bool IsOpen(RMListItem.Item item) => item.cnt.Value > 0 && CategoryOf(item.id_item) != EItemCategory.joker;

    private bool HasChoice(int itemId) =>
        CategoryOf(itemId) is EItemCategory.dcard or EItemCategory.drune or EItemCategory.rdcard or EItemCategory.rdrune
        || tableFacade.GetBoxType(itemId) == EBoxType.DraftCard;

    /// <param name="inventoryId">Where it lies until then. What has just been won tells it itself.</param>
    private async Task PlayChoiceSequence(int itemId, MetaJsonData? meta, int inventoryId = 0)
    {
        var category = CategoryOf(itemId);
        var offer = meta?.JsonData is { IsObject: true } told ? told : null;
        if (offer is null && (inventoryId == 0 || category is not (EItemCategory.dcard or EItemCategory.drune)))
        {
            const string won = "[RewardSequenceProcessor] nklist_obtain.meta is NULL.";
            const string kept = "RewardSequenceProcessor - PlayRewardSequenceIfNotComplete  ";
            var fault = (category, inventoryId) switch
            {
                (EItemCategory.box, 0) => $"-76193|{won}",
                (EItemCategory.rdrune, 0) => $"-76098|{won}",
                (EItemCategory.box, _) => $"-76192|{kept} meta is NULL",
                (EItemCategory.rdcard, > 0) => $"-76402|{kept} meta(rdcard) is NULL",
                (EItemCategory.rdrune, _) => $"-76090|{kept} meta(rdrune) is NULL",
                _ => $"-76406|{won}",
            };
            Log.Error($"{fault} ({itemId})");
            return;
        }

        if (inventoryId == 0)
            inventoryId = meta!.ToObject<ItemMetaDCard>().InventoryId;

        switch (category)
        {
            case EItemCategory.box:
                await PlayDraftBoxRewardSequence(itemId, inventoryId, offer!);
                break;
            case EItemCategory.dcard when tableFacade.GetTable<TableDcard>().GetValue(itemId, false) is { } row:
                await Choose(
                    [row.id_item_1, row.id_item_2],
                    row.cnt,
                    id => new RequestItemDCard(inventoryId, id),
                    1,
                    "-76196|RequestItemDCard Failed.."
                );
                break;
            case EItemCategory.drune when tableFacade.GetTable<TableDrune>().GetValue(itemId, false) is { } row:
                await Choose(
                    [row.id_item_1, row.id_item_2],
                    row.cnt,
                    id => new RequestItemDRune(inventoryId, id),
                    1,
                    "-76085|RequestItemDRune Failed.."
                );
                break;
            case EItemCategory.rdcard:
                var cardTicket = FindTicket();
                await Choose(
                    ReadPool("rdcard"),
                    ReadCount(),
                    id => new RequestItemRDCard(inventoryId, id),
                    MostAttempts,
                    cardTicket is null ? "-76407|Failed to request selecting rdcard." : "-76499|Failed to request selecting rdcard.",
                    cardTicket
                );
                break;
            case EItemCategory.rdrune:
                var runeTicket = FindTicket();
                await Choose(
                    ReadPool("rdrune"),
                    ReadCount(),
                    id => new RequestItemRDRune(inventoryId, id),
                    MostAttempts,
                    runeTicket is null ? "-76119|Failed to request selecting rdrune." : "-76500|Failed to request selecting rdrune.",
                    runeTicket
                );
                break;
            case EItemCategory.drune:
                Log.Error($"-76084|RewardSequenceProcessor - Invalid drune id:{itemId}");
                break;

            default:
                Log.Error($"-76195|RewardSequenceProcessor - Invalid dCard id:{itemId}");
                break;
        }

        Func<bool>? FindTicket() =>
            tableFacade.GetTable<TableItem>().GetValue(itemId, false)?.cvalue == 0
                ? () => serverResponseMap.Get<RMListItem>().Any(item => item.id_inventory == inventoryId && IsOpen(item))
                : null;

        int ReadCount() => offer!.GetInt("cnt");

        int[] ReadPool(string name) =>
            [
                .. (offer!.GetValue(name)?.Items ?? [])
                    .Where(static id => id is { IsInt: true })
                    .Select(static id => id!.GetInt())
                    .OrderDescending(),
            ];
    }

    /// <summary>Celebrates what the player has chosen as soon as the server has granted it; until then it stays in sight.</summary>
    /// <param name="isOfferedAgain">For tickets, which ask first and are offered until they are used.</param>
    private async Task Choose(
        int[] offers,
        int count,
        Func<int, GameRequest> request,
        int attempts,
        string failure,
        Func<bool>? isOfferedAgain = null
    )
    {
        do
        {
            var answer = new Answer<int>();
            var clip = await rootCanvasPresenterFactory.Open<ClipChooseRewardPresenter>(c =>
                c.Show(offers, count, isOfferedAgain is not null, answer)
            );
            if (clip is null || await answer is not (> 0 and var chosen))
                return;

            if (await this.Insist(attempts, TimeSpan.Zero, () => request(chosen)) is not null)
            {
                var item = new ItemInfo(chosen, count);
                if (CategoryOf(chosen) == EItemCategory.card)
                    await PlayOne<ClipSingleRewardCardPresenter>(item, clip);
                else
                    await PlayOne<ClipSingleRewardRunePresenter>(item, clip);
                return;
            }

            Log.Error(failure);
            clip.Hide();
        } while (!isDisposed && isOfferedAgain?.Invoke() == true);

        if (isOfferedAgain is null)
            SayThatItComesAgain();
    }

    private void SayThatItComesAgain()
    {
        if (!isDisposed)
            systemMessage?.ShowMessage("reward_choice_comes_again");
    }

    /// <summary>The player keeps one card of each pair that comes out.</summary>
    private async Task PlayDraftBoxRewardSequence(int boxId, int inventoryId, JsonData offer)
    {
        ItemInfo[] coins = [new(GoldItem, Count("gold")), new(GemItem, Count("gem")), new(ExpItem, Count("exp"))];
        int[] cards = [.. offer["nklist_card"]!.Items.Select(static card => card!.GetInt("id_item"))];
        var pairs = offer["nklist_card"]!.Items.Select(card =>
            (Left: card!.GetInt("id_item"), Right: offer["draft_cards"]!.GetValue($"{card!.GetInt("id_item")}"), Count: card!.GetInt("cnt"))
        );
        var info = new DraftBoxRewardInfo(
            boxId,
            Array.FindAll(coins, static coin => coin.ItemCount > 0),
            [
                .. pairs
                    .Where(static pair => pair.Right is { IsInt: true })
                    .Select(static pair => new DraftItemInfo(pair.Left, pair.Right!.GetInt(), pair.Count)),
            ]
        );

        var choice = new Answer<List<int>?>();
        var request = new TaskCompletionSource();
        var clip = await rootCanvasPresenterFactory.Open<ClipDraftBoxRewardPresenter>(c => c.Show(info, choice, request.Task));
        if (clip is null || await choice is not { } chosen)
            return; // it is offered again at the next start

        var choices = cards.ToDictionary(static id => $"{id}", id => chosen.Contains(id) ? 1 : 0);
        if (!await new RequestItemBoxDraft(inventoryId, choices).RequestDone())
        {
            Log.Error("-76194|Failed RequestItemBoxDraft.");
            clip.Hide();
            SayThatItComesAgain();
        }

        request.SetResult();
        await clip.OnHideAsObservable().FirstAsync();

        int Count(string name) => offer.GetValue(name)?.GetInt() ?? 0;
    }
}
