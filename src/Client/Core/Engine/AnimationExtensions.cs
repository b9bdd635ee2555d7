namespace Vorn.Tiel;

using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;

public static class AnimationExtensions
{
    /// <summary>
    /// Plays a state and waits until it has played through once. Cancelled, it shows the state's end; an animator that vanishes
    /// or is switched off ends the wait as well. None of this is a failure.
    /// </summary>
    /// <param name="rebind">Whether the animator goes back to its first state afterwards.</param>
    public static async Task WaitForAnimatorState(
        this Animator animator,
        string stateName,
        CancellationToken cancellationToken = default,
        bool rebind = true,
        int layer = -1,
        float normalizedTime = 0
    )
    {
        animator.Play(stateName, layer, normalizedTime);
        while (IsWaiting() && !animator.Current.Is(stateName))
            await Stage.Current.NextFrame();
        while (IsWaiting() && animator.Current.NormalisedTime < 1)
            await Stage.Current.NextFrame();

        if (animator.IsAlive() && cancellationToken.IsCancellationRequested)
            animator.Play(stateName, layer, 1);
        if (animator.IsAlive() && rebind)
            animator.Rebind();

        bool IsWaiting() => animator.IsAlive() && !cancellationToken.IsCancellationRequested && animator.Current.Clip != null;
    }
}
