namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;

/// <summary>
/// Opens a box and lets its contents out, one thing after the other, the best at the end; then shows all of them together. Of several boxes at
/// once it only celebrates the legendary cards and champions.
/// </summary>
[ResourceKey("Clip_Box_Reward_Normal")]
public sealed class ClipBoxRewardPresenter : ClipOpenBoxPresenter<EBoxType, List<ItemInfo>, int>
{
    [Inject]
    private readonly ICardDeckQuery cardDeckQuery = null!;

    [Inject]
    private readonly ILuckyBoxModel luckyBoxModel = null!;

    [Inject]
    private readonly IRuneManager runeManager = null!;

    protected override void OnSetup(EBoxType boxType, List<ItemInfo> items, int count)
    {
        var rewards = SortRewards(items, boxType);
        var revealed = count == 1 ? rewards : [.. rewards.Where(static reward => reward.Grade > ECardGrade.Epic)];
        Open(boxType, box => Reveal(box, revealed, Showing), rewards, Showing).FireAndForget();
    }

    private async Task Reveal(ClipRewardBoxActor box, BoxReward[] rewards, CancellationToken showing)
    {
        box.SetRewardCount(rewards.Length);
        if (rewards.Length == 0)
            await Steps.Play(box.PlaySpawnAndOpen, showing);
        for (var i = 0; i < rewards.Length; i++)
            await Reveal(box, rewards[i], rewards.ElementAtOrDefault(i + 1).Grade, showing);
    }

    /// <summary>Each item once, coins first, the rarest card last.</summary>
    private BoxReward[] SortRewards(IEnumerable<ItemInfo> items, EBoxType boxType) =>
        [
            .. items
                .GroupBy(static item => item.ItemId)
                .Select(same => ToReward(same.Key, same.Sum(static item => item.ItemCount), boxType))
                .OrderBy(static reward =>
                    reward.Category switch
                    {
                        EItemCategory.gold => 1,
                        EItemCategory.gem => 2,
                        EItemCategory.exp => 3,
                        EItemCategory.card => int.MaxValue,
                        _ => 4,
                    }
                )
                .ThenBy(static reward => reward.Grade),
        ];

    private BoxReward ToReward(int itemId, int count, EBoxType boxType)
    {
        var category = TableFacade.GetTable<TableItem>().GetItemCategory(itemId);
        return category switch
        {
            EItemCategory.card => new BoxReward(
                itemId,
                count,
                category,
                TableFacade.GetCardGrade(itemId),
                cardDeckQuery.IsNewCard(itemId),
                boxType == EBoxType.LuckyCard && luckyBoxModel.IsLuckyCard(itemId)
            ),
            EItemCategory.rune => new BoxReward(itemId, count, category, ECardGrade.Undefined, runeManager.IsNewRune(itemId), false),
            _ => new BoxReward(itemId, count, category, ECardGrade.Undefined, false, false),
        };
    }
}
