namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>Lets something of the scene move when a battle is over.</summary>
public sealed class EndTrigger
{
    /// <summary>Seconds from the end on.</summary>
    public float duration;
    public bool enable;
    public Animator? animator;

    public async Task Start()
    {
        if (!enable)
            return;

        await Task.Delay(TimeSpan.FromSeconds(duration), Stage.Current.TimeProvider);
        animator?.SetTrigger("End");
    }
}
