namespace Vorn.Tiel.UI;

using System;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.FX;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>
/// One thing that the player gets, on the stage of a clip: it enters, counts up, and makes room for the next one. The clip sets it up, begins it,
/// waits for it and ends it.
/// </summary>
[JoinsParts("stack")]
public abstract class ClipRewardItemActor : Component
{
    /// <summary>The part of its entrance after which nobody needs to wait for the rest.</summary>
    private const float Entered = 0.95f;
    private const float CountSeconds = 0.5f;

    private Tween tweener;

    /// <summary>How much of it the player owns already, but sees only in what is revealed next.</summary>
    private int stillToCome;

    [Inject]
    private readonly RewardSequenceProcessor? rewardSequenceProcessor;

    /// <summary>Whether the player gets it only later, so that what they own doesn't hold it yet.</summary>
    public bool IsPromised { get; set; }

    /// <summary>What its animator plays when it enters.</summary>
    protected virtual string AnimStateName { get; set; } = "Spawn";

    protected virtual string EntrySound => "";

    protected Animator? Animator => field ??= Object.GetComponentInChildren<Animator>(true);

    /// <summary>Also while it is switched off.</summary>
    public void Setup(int itemId, int itemCount, bool isNew, bool isLucky)
    {
        Stage.Contexts.Inject(this);
        stillToCome = rewardSequenceProcessor?.CountStillToCome(itemId) ?? 0;
        OnSetup(itemId, itemCount, isNew, isLucky);
    }

    public void Begin()
    {
        Object.SetActive(true);
        if (EntrySound.Length > 0)
            CommonSFXDefines.Play(EntrySound);
    }

    public void End() => Object.SetActive(false);

    /// <summary>Ends when it stands there and has counted. Cancelled, it is finished at once; that is no failure.</summary>
    public async Task Wait(CancellationToken token)
    {
        while (!token.IsCancellationRequested && Animator.IsAlive() && !HasEntered(Animator.Current))
            await Stage.NextFrame();
        if (!IsDestroyed)
            await OnWait(token);
    }

    /// <summary>Shows how it looks in the end.</summary>
    public void Skip()
    {
        if (Animator.IsAlive() && Object.IsActive)
            Animator.Play(AnimStateName, -1, 1);
        tweener.Complete();
    }

    protected abstract void OnSetup(int itemId, int itemCount, bool isNew, bool isLucky);

    /// <summary>What the player had before this, going by what they own now.</summary>
    protected int GetBefore(int owned, int itemCount) => IsPromised ? owned : owned - stillToCome - itemCount;

    /// <summary>What it does after its entrance.</summary>
    protected abstract Task OnWait(CancellationToken token);

    protected async Task CountUp(int from, int to, Action<int> show, CancellationToken token)
    {
        CommonSFXDefines.Play("coin_up");
        tweener = Tween.Count(from, to, CountSeconds, count => show((int)count)).InRealTime().EndingWith(this);
        using (token.UnsafeRegister(static actor => ((ClipRewardItemActor)actor!).tweener.Complete(), this))
            await tweener.ToAwaiter();
    }

    private bool HasEntered(AnimatorState state) => state.Is(AnimStateName) && state.NormalisedTime >= Entered;
}
