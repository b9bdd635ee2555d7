namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;

/// <summary>What is in a draft box.</summary>
public sealed record DraftBoxRewardInfo(int BoxId, IReadOnlyList<ItemInfo> Coins, IReadOnlyList<DraftItemInfo> DraftItemInfos);

/// <summary>Two cards of which the player keeps one, and how many of it.</summary>
public readonly record struct DraftItemInfo(int LeftItemId, int RightItemId, int Count);

/// <summary>
/// Opens a box whose cards come in pairs: the player keeps one of each. It hears when the server has them: what is in the box, who wants to know
/// the choices, and what ends when they have arrived.
/// </summary>
[ResourceKey("Clip_Box_Reward_Draft")]
public sealed class ClipDraftBoxRewardPresenter : ClipOpenBoxPresenter<DraftBoxRewardInfo, IObserver<List<int>?>, Task>
{
    [Inject]
    private readonly ICardDeckQuery cardDeckQuery = null!;

    [Part]
    private readonly ClipRewardDraftCardActor draftCardActor = null!;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        CardActor.IsPromised = true;
    }

    protected override void OnSetup(DraftBoxRewardInfo info, IObserver<List<int>?> onChooseCards, Task successRequest)
    {
        var answer = new OwedAnswer<List<int>?>(onChooseCards).DisposeOnHide(this);
        var rewards = new List<BoxReward>();
        Open(TableFacade.GetBoxType(info.BoxId), Play, rewards, Showing).FireAndForget();

        async Task Play(ClipRewardBoxActor box)
        {
            var showing = Showing;
            await Reveal(box, info, rewards, showing);
            answer.OnNext([.. rewards.Skip(info.Coins.Count).Select(static card => card.ItemId)]);
            await successRequest.While(showing);
        }
    }

    protected override void OnHide()
    {
        base.OnHide();
        Steps.SetActive(true);
        draftCardActor.End();
    }

    private async Task Reveal(ClipRewardBoxActor box, DraftBoxRewardInfo info, List<BoxReward> rewards, CancellationToken showing)
    {
        box.SetRewardCount(info.Coins.Count + info.DraftItemInfos.Count);
        foreach (var coin in info.Coins)
        {
            var category = TableFacade.GetTable<TableItem>().GetItemCategory(coin.ItemId);
            var reward = new BoxReward(coin.ItemId, coin.ItemCount, category, ECardGrade.Undefined, false, false);
            rewards.Add(reward);
            await Reveal(box, reward, ECardGrade.Undefined, showing);
        }

        foreach (var pair in info.DraftItemInfos)
        {
            var grade = TableFacade.GetCardGrade(pair.LeftItemId);
            await Steps.Play(tap => box.Play(grade, draftCardActor, 0, tap), showing);
            Steps.SetActive(false); // taps are for the cards now
            var chosen = await draftCardActor.Choose(this, pair, showing);
            Steps.SetActive(true);
            draftCardActor.End();

            var reward = new BoxReward(chosen, pair.Count, EItemCategory.card, grade, !cardDeckQuery.IsOwnedCard(chosen), false);
            rewards.Add(reward);
            CardActor.Setup(chosen, pair.Count, reward.IsNew, false);
            await Steps.Play(tap => box.Show(grade, CardActor, tap), showing);
            await GoOn(box, reward, ECardGrade.Undefined, showing);
        }
    }
}
