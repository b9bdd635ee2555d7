namespace Vorn.Tiel.UI;

using System;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The page of a clip that is played step by step: a tap ends the step that runs, and is never kept for the next one.</summary>
[JoinsParts("stack")]
public sealed class StepsToTap : Component
{
    private Button Page => field ??= Object.GetComponent<Button>()!;

    /// <summary>Runs a step. What it is given is cancelled by a tap.</summary>
    /// <exception cref="OperationCanceledException">The showing is over.</exception>
    public async Task Play(Func<CancellationToken, Task> step, CancellationToken showing)
    {
        using var tap = CancellationTokenSource.CreateLinkedTokenSource(showing);
        using (Page.OnClick.Subscribe(tap, static (_, t) => t.Cancel()))
            await step(tap.Token);
        showing.ThrowIfCancellationRequested();
    }

    public Task WaitForTap(CancellationToken showing) => Page.OnClick.Until(static _ => true, showing);
}
