namespace Vorn.Tiel.UI;

using System;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.FX;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Table;

/// <summary>
/// A box as large as life. It opens once, lets out one thing after the other, and tells how many are left. Views that only want it to stand there
/// call <see cref="PlaySpawn"/>.
/// </summary>
[JoinsParts("stack")]
public sealed class ClipRewardBoxActor : Component
{
    private const string AnimStateAppear = "Appear";
    private const string AnimStateSpawn = "Spawn";
    private const string AnimStateOpen = "Open";
    private const string AnimStateReopen = "Reopen_Common";
    private const string AnimStatePromise = "Promise";

    /// <summary>How long the lid flies before something looks out.</summary>
    private static readonly TimeSpan FirstDelay = TimeSpan.FromMilliseconds(300);
    private static readonly TimeSpan NextDelay = TimeSpan.FromMilliseconds(20);

    private int rewardCount;
    private ClipRewardItemActor? rewardActor;
    private int playCount;

    [Part]
    private readonly Image closed = null!;

    [Part]
    private readonly Image body = null!;

    [Part]
    private readonly Image lid = null!;

    /// <summary>Shines behind the box when something rare comes next.</summary>
    [Part]
    private readonly Panel halo = null!;

    /// <summary>Fly out together with what comes.</summary>
    [Part]
    private readonly Sparks sparks = null!;

    [Part]
    private readonly ClipItemCountBadgeActor itemCountBadgeActor = null!;

    /// <summary>The colour of the box, which is that of a grade.</summary>
    public int Look
    {
        get;
        set
        {
            field = value;
            closed.Sprite = Icons.ReadyBoxes[value];
            body.Sprite = Icons.BoxBodies[value];
            lid.Sprite = Icons.BoxLids[value];
        }
    }

    private Animator Animator => field ??= Object.GetComponent<Animator>()!;

    public void SetRewardCount(int count)
    {
        itemCountBadgeActor.SetCount(count);
        rewardCount = count;
    }

    /// <summary>Lets one thing out. Cancelled, it is there at once; that is no failure.</summary>
    /// <param name="skipDelayLegendary">Seconds for which a legendary card is admired, whoever is in a hurry.</param>
    public async Task Play(ECardGrade grade, ClipRewardItemActor actor, float skipDelayLegendary, CancellationToken cancellationToken)
    {
        if (rewardActor.IsAlive())
            rewardActor.End();
        rewardActor = actor;
        if (playCount > 0)
        {
            PlaySound();
            Animator.WaitForAnimatorState(AnimStateReopen, cancellationToken, false).FireAndForget();
            await Pause(NextDelay, cancellationToken);
        }
        else
        {
            CommonSFXDefines.Play("box_shake");
            await Animator.WaitForAnimatorState(AnimStateSpawn, cancellationToken, false);
            if (IsDestroyed)
                return;

            itemCountBadgeActor.SetActive(true);
            CommonSFXDefines.Play("box_open");
            Animator.WaitForAnimatorState(AnimStateOpen, cancellationToken, false).FireAndForget();
            await Pause(FirstDelay, cancellationToken);
        }

        if (IsDestroyed)
            return;

        SetRewardCount(rewardCount - 1);
        if (playCount > 0)
            PlayGradeEffect(grade);
        actor.Begin();
        if (grade == ECardGrade.Legendary)
            await Task.Delay(TimeSpan.FromSeconds(skipDelayLegendary), Stage.TimeProvider, CancellationToken.None);
        await actor.Wait(cancellationToken);
        if (cancellationToken.IsCancellationRequested)
            Skip();
        playCount++;
    }

    /// <summary>Shows something in place of what has come out.</summary>
    public async Task Show(ECardGrade grade, ClipRewardItemActor actor, CancellationToken cancellationToken)
    {
        rewardActor = actor;
        PlayGradeEffect(grade);
        actor.Begin();
        await actor.Wait(cancellationToken);
        if (cancellationToken.IsCancellationRequested)
            actor.Skip();
    }

    /// <summary>Can't keep to itself that the next thing is a rare one.</summary>
    public void Promise(ECardGrade next)
    {
        if (next < ECardGrade.Epic)
            return;

        halo.Hue = Theme.Grades[(int)next];
        Animator.Play(AnimStatePromise);
    }

    /// <summary>The sound of a box that gives more.</summary>
    public void PlaySound() => CommonSFXDefines.Play("box_total");

    /// <summary>There is nothing left.</summary>
    public void Complete()
    {
        if (rewardActor.IsAlive())
            rewardActor.End();
        itemCountBadgeActor.SetActive(false);
    }

    /// <summary>Slaps it onto its place in a window, where it has no sky to fall from.</summary>
    public void PlaySpawn() => Animator.Play(AnimStateAppear);

    public async Task PlaySpawnAndOpen(CancellationToken cancellationToken)
    {
        await Animator.WaitForAnimatorState(AnimStateSpawn, cancellationToken, false);
        CommonSFXDefines.Play("box_open");
        await Animator.WaitForAnimatorState(AnimStateOpen, cancellationToken, false);
    }

    /// <summary>The rarer, the more of them.</summary>
    private void PlayGradeEffect(ECardGrade grade) =>
        sparks.Burst(grade == ECardGrade.Undefined ? Theme.Go : Theme.Grades[(int)grade], 10 + 6 * (int)grade);

    private void Skip()
    {
        if (!Animator.IsAlive())
            return;

        var isFirst = Animator.Current.Is(AnimStateSpawn) || Animator.Current.Is(AnimStateOpen);
        Animator.Play(isFirst ? AnimStateOpen : AnimStateReopen, -1, 1);
        rewardActor?.Skip();
    }

    private async Task Pause(TimeSpan time, CancellationToken cancellation)
    {
        try
        {
            await Task.Delay(time, Stage.TimeProvider, cancellation);
        }
        catch (OperationCanceledException) { }
    }
}
