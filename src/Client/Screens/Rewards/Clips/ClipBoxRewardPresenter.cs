namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;

/// <summary>
/// Opens a box and lets its contents out, one thing after the other, the best at the end; then shows all of them together. Of several boxes at
/// once it only celebrates the legendary cards and champions.
/// </summary>
[ResourceKey("Clip_Box_Reward_Normal")]
public sealed class ClipBoxRewardPresenter : Presenter<EBoxType, List<ItemInfo>, int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    [Inject]
    private readonly RewardSequenceProcessor? rewardSequenceProcessor;

    [Inject]
    private readonly ICardDeckQuery cardDeckQuery = null!;

    [Inject]
    private readonly ILuckyBoxModel? luckyBoxModel;

    [Inject]
    private readonly IRuneManager? runeManager;

    [Part]
    private readonly SceneObject boxNode = null!;

    /// <summary>Its state "Result" sends the box away and brings what belongs to the end.</summary>
    [Part]
    private readonly Animator animator = null!;

    [Part]
    private readonly SceneObject slotNode = null!;

    [Part]
    private readonly Button okButton = null!;

    [Part]
    private readonly StepsToTap steps = null!;

    /// <summary>Says that a tap goes on.</summary>
    [Part]
    private readonly SceneObject nextHint = null!;

    [Part]
    private readonly ClipRewardGameCoinActor gameCoinActor = null!;

    [Part]
    private readonly ClipRewardExpActor expActor = null!;

    [Part]
    private readonly ClipRewardCardActor cardActor = null!;

    [Part]
    private readonly ClipRewardRuneActor runeActor = null!;

    /// <summary>Seconds for which something known is shown at least.</summary>
    [Part]
    private readonly float skipDelayNext = 0.2f;

    /// <summary>Seconds for which a legendary card is.</summary>
    [Part]
    private readonly float skipDelayLegendary = 0.8f;

    protected override void OnSetup(EBoxType boxType, List<ItemInfo> rewards, int count)
    {
        okButton.OnClick.Subscribe(this, static (_, clip) => clip.Hide()).DisposeOnHide(this);
        Open(boxType, SortRewards(rewards), count, Showing).FireAndForget();
    }

    protected override void OnHide()
    {
        ClipRewardItemActor[] actors = [gameCoinActor, expActor, cardActor, runeActor];
        foreach (var actor in actors)
            actor.End();
        nextHint.SetActive(false);
    }

    private async Task Open(EBoxType boxType, Reward[] rewards, int count, CancellationToken showing)
    {
        ClipRewardBoxActor? box = null;
        try
        {
            box = await InstantiateBoxAsync(boxType, showing);
            Reward[] revealed = count == 1 ? rewards : [.. rewards.Where(static reward => reward.Grade > ECardGrade.Epic)];
            box.SetRewardCount(revealed.Length);
            if (revealed.Length == 0)
                await steps.Play(box.PlaySpawnAndOpen, showing);
            foreach (var reward in revealed)
                await Reveal(box, reward, boxType, showing);
        }
        finally
        {
            // whatever went wrong, the player sees what they got and can leave
            if (!showing.IsCancellationRequested)
            {
                box?.Complete();
                await ShowResult(rewards, boxType, showing);
            }
        }
    }

    private async Task<ClipRewardBoxActor> InstantiateBoxAsync(EBoxType type, CancellationToken showing)
    {
        string key = tableFacade.GetBoxRidPrefab(type);
        var template = await Stage.Assets.LoadAsync<Template>(key).While(showing);
        var box = (template ?? throw new InvalidOperationException($"There is no box \"{key}\".")).Instantiate<ClipRewardBoxActor>(
            boxNode.Transform
        );
        Disposable.Create(box.Object, static made => made.Destroy()).DisposeOnHide(this);
        return box;
    }

    private async Task Reveal(ClipRewardBoxActor box, Reward reward, EBoxType boxType, CancellationToken showing)
    {
        if (GetClipRewardActor(reward) is not { } actor)
            return;

        bool isNew = IsNew(reward);
        actor.Setup(reward.ItemId, reward.Count, isNew, IsLucky(reward, boxType));
        await steps.Play(tap => box.Play(reward.Grade, actor, skipDelayLegendary, tap), showing);
        if (!isNew)
            await Task.Delay(TimeSpan.FromSeconds(skipDelayNext), Stage.TimeProvider, showing);
        else if (reward.Category == EItemCategory.card && rewardSequenceProcessor is not null)
            await rewardSequenceProcessor.PlayNewCardSequence(reward.ItemId).While(showing);

        nextHint.SetActive(true);
        await steps.WaitForTap(showing);
        nextHint.SetActive(false);
    }

    private ClipRewardItemActor? GetClipRewardActor(Reward reward)
    {
        switch (reward.Category)
        {
            case EItemCategory.gold or EItemCategory.gem or EItemCategory.onyx:
                return gameCoinActor;
            case EItemCategory.exp:
                return expActor;
            case EItemCategory.card:
                return cardActor;
            case EItemCategory.rune:
                return runeActor;
            default:
                Log.Error($"-76285|WindowNormalBoxResultPresenter - RewardActor 를 표현할 수 없음. ({reward.Category} 타입)");
                return null;
        }
    }

    private async Task ShowResult(Reward[] rewards, EBoxType boxType, CancellationToken showing)
    {
        foreach (var reward in rewards)
            (await poolingPresenterFactory.Create<SlotRewardPresenter>(slotNode.Transform, showing))
                ?.ReturnToPoolOnHide(poolingPresenterFactory)
                .HideOnHide(this)
                .Show(reward.ItemId, reward.Count, IsNew(reward), IsLucky(reward, boxType), null);
        animator.SetTrigger("Result");
    }

    private bool IsNew(Reward reward) =>
        reward.Category switch
        {
            EItemCategory.card => cardDeckQuery.IsNewCard(reward.ItemId),
            EItemCategory.rune => runeManager?.IsNewRune(reward.ItemId) == true,
            _ => false,
        };

    private bool IsLucky(Reward reward, EBoxType boxType) =>
        boxType == EBoxType.LuckyCard && reward.Category == EItemCategory.card && luckyBoxModel?.IsLuckyCard(reward.ItemId) == true;

    /// <summary>Each item once, coins first, the rarest card last.</summary>
    private Reward[] SortRewards(IEnumerable<ItemInfo> rewards) =>
        [
            .. rewards
                .GroupBy(static item => item.ItemId)
                .Select(items => ToReward(items.Key, items.Sum(static item => item.ItemCount)))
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

    private Reward ToReward(int itemId, int count)
    {
        var category = tableFacade.GetTable<TableItem>().GetItemCategory(itemId);
        return new Reward(
            itemId,
            count,
            category,
            category == EItemCategory.card ? tableFacade.GetCardGrade(itemId) : ECardGrade.Undefined
        );
    }

    /// <param name="Grade">Of a card.</param>
    private readonly record struct Reward(int ItemId, int Count, EItemCategory Category, ECardGrade Grade);
}
