namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;

/// <summary>The stage on which a box opens: its contents come out one after the other, with a tap between them, and lie side by side in the end.</summary>
public abstract class ClipOpenBoxPresenter<T1, T2, T3> : Presenter<T1, T2, T3>
{
    private const float LongestStep = 0.09f;
    private const float SecondsForAll = 0.9f;

    [Inject]
    protected readonly TableFacade TableFacade = null!;

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    [Inject]
    private readonly RewardSequenceProcessor rewardSequenceProcessor = null!;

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

    protected StepsToTap Steps => steps;

    protected ClipRewardCardActor CardActor => cardActor;

    protected override void OnHide()
    {
        ClipRewardItemActor[] actors = [gameCoinActor, expActor, cardActor, runeActor];
        foreach (var actor in actors)
            actor.End();
        nextHint.SetActive(false);
    }

    /// <summary>Opens a box on the stage. Whatever goes wrong meanwhile, the player sees what they got and can leave.</summary>
    /// <param name="reveal">Lets its contents out.</param>
    /// <param name="rewards">What is shown in the end.</param>
    protected async Task Open(
        EBoxType type,
        Func<ClipRewardBoxActor, Task> reveal,
        IReadOnlyCollection<BoxReward> rewards,
        CancellationToken showing
    )
    {
        okButton.OnClick.Subscribe(this, static (_, clip) => clip.Hide()).DisposeOnHide(this);
        ClipRewardBoxActor? box = null;
        try
        {
            box = await InstantiateBoxAsync(type, showing);
            await reveal(box);
        }
        finally
        {
            if (!showing.IsCancellationRequested)
            {
                box?.Complete();
                await ShowResult(rewards, showing);
            }
        }
    }

    /// <summary>Lets one thing out of the box, and waits until the player wants to go on.</summary>
    /// <param name="next">How rare the next one is.</param>
    protected async Task Reveal(ClipRewardBoxActor box, BoxReward reward, ECardGrade next, CancellationToken showing)
    {
        if (GetClipRewardActor(reward) is not { } actor)
            return;

        actor.Setup(reward.ItemId, reward.Count, reward.IsNew, reward.IsLucky);
        await steps.Play(tap => box.Play(reward.Grade, actor, skipDelayLegendary, tap), showing);
        await GoOn(box, reward, next, showing);
    }

    /// <summary>Introduces a new card, and waits for a tap.</summary>
    protected async Task GoOn(ClipRewardBoxActor box, BoxReward reward, ECardGrade next, CancellationToken showing)
    {
        if (!reward.IsNew)
            await Task.Delay(TimeSpan.FromSeconds(skipDelayNext), Stage.TimeProvider, showing);
        else if (reward.Category == EItemCategory.card)
            await rewardSequenceProcessor.PlayNewCardSequence(reward.ItemId).While(showing);

        box.Promise(next);
        nextHint.SetActive(true);
        await steps.WaitForTap(showing);
        nextHint.SetActive(false);
    }

    private async Task<ClipRewardBoxActor> InstantiateBoxAsync(EBoxType type, CancellationToken showing)
    {
        var key = TableFacade.GetBoxRidPrefab(type);
        var template = await Stage.Assets.LoadAsync<Template>(key).While(showing);
        var box = (template ?? throw new InvalidOperationException($"There is no box \"{key}\".")).Instantiate<ClipRewardBoxActor>(
            boxNode.Transform
        );
        Disposable.Create(box.Object, static made => made.Destroy()).DisposeOnHide(this);
        return box;
    }

    private ClipRewardItemActor? GetClipRewardActor(BoxReward reward)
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

    /// <summary>They are slapped on one after the other.</summary>
    private async Task ShowResult(IReadOnlyCollection<BoxReward> rewards, CancellationToken showing)
    {
        var step = Math.Min(LongestStep, SecondsForAll / (rewards.Count + 1));
        var delay = step;
        foreach (var reward in rewards)
        {
            if (await poolingPresenterFactory.Create<SlotRewardPresenter>(slotNode.Transform, showing) is not { } slot)
                continue;

            slot.ReturnToPoolOnHide(poolingPresenterFactory)
                .HideOnHide(this)
                .Show(reward.ItemId, reward.Count, reward.IsNew, reward.IsLucky, null);
            slot.Area.Play(Movement.Enter, delay);
            delay += step;
        }

        animator.SetTrigger("Result");
    }
}

/// <summary>Something that comes out of a box.</summary>
/// <param name="Grade">Of a card.</param>
/// <param name="IsNew">Whether the player has never had it.</param>
public readonly record struct BoxReward(int ItemId, int Count, EItemCategory Category, ECardGrade Grade, bool IsNew, bool IsLucky);
