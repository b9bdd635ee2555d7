namespace Vorn.Tiel.UI.Control;

using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Tells of up to three moments in the animation of its object: events "callback" with the tags 1 to 3.</summary>
[JoinsParts]
public sealed class AnimationEventCallbackAgent : Component
{
    private readonly Subject<Unit> callback1 = new();
    private readonly Subject<Unit> callback2 = new();
    private readonly Subject<Unit> callback3 = new();

    public Observable<Unit> Callback1 => callback1;

    public Observable<Unit> Callback2 => callback2;

    public Observable<Unit> Callback3 => callback3;

    protected override void OnWake() =>
        Object
            .GetComponentInChildren<Animator>(true)
            ?.OnEvent.Where(static e => e.Kind == "callback")
            .Subscribe(
                this,
                static (e, agent) =>
                    (
                        e.Tag switch
                        {
                            1 => agent.callback1,
                            2 => agent.callback2,
                            _ => agent.callback3,
                        }
                    ).OnNext(Unit.Default)
            );

    protected override void OnDestroy()
    {
        callback1.OnCompleted();
        callback2.OnCompleted();
        callback3.OnCompleted();
    }
}
