namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;

/// <inheritdoc cref="INotiMessage"/>
public sealed class NotiMessageRoot : Component, INotiMessage
{
    /// <summary>A receiver that takes longer than this has no more use for its turn.</summary>
    private const double SecondsToShow = 1;

    /// <summary>What the same answer of the server brings comes first.</summary>
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.2);

    /// <summary>One thing that has the player's attention often follows another: a result, the way home, and what was won.</summary>
    private static readonly TimeSpan PauseAfterHold = TimeSpan.FromSeconds(0.6);

    private readonly Queue<Func<Task>> turns = new();
    private bool isBusy;
    private int holds;

    [Inject]
    private readonly PresenterTemplateContainer templateContainer = null!;

    private RootCanvasPresenterFactory Factory => field ??= new(templateContainer, new UIRoot(Transform, false));

    public Observable<T> Show<T>()
        where T : PresenterBase
    {
        var turn = new ReplaySubject<T>(1);
        turns.Enqueue(() => Give(turn));
        if (!isBusy)
            Run().FireAndForget();
        return turn;
    }

    public IDisposable Hold()
    {
        holds++;
        return Disposable.Create(this, static root => root.holds--);
    }

    private async Task Run()
    {
        isBusy = true;
        while (!IsDestroyed && turns.TryDequeue(out var turn))
        {
            await Task.Delay(Pause, Stage.TimeProvider);
            while (holds > 0 && !IsDestroyed)
            {
                await Stage.NextFrame();
                if (holds == 0)
                    await Task.Delay(PauseAfterHold, Stage.TimeProvider);
            }

            if (!IsDestroyed)
                await turn();
        }

        isBusy = false;
    }

    private async Task Give<T>(ReplaySubject<T> turn)
        where T : PresenterBase
    {
        var toast = await Factory.Create<T>();
        if (toast is null)
        {
            turn.OnCompleted();
            return;
        }

        toast.Hide();
        turn.OnNext(toast);
        turn.OnCompleted();
        var end = Stage.Time.RealNow + SecondsToShow;
        while (!toast.IsShow && !toast.IsDestroyed && Stage.Time.RealNow < end)
            await Stage.NextFrame();
        while (toast is { IsShow: true, IsDestroyed: false } && holds == 0)
            await Stage.NextFrame();
        if (toast is { IsShow: true, IsDestroyed: false })
            toast.Object.GetComponent<NotiMessageController>()?.Leave();
        while (toast is { IsShow: true, IsDestroyed: false })
            await Stage.NextFrame();
    }
}
