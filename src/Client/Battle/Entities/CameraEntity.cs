namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Tells that the battle's camera has moved.</summary>
public interface ICameraTransformUpdateObservable
{
    /// <summary>At most once a frame.</summary>
    Observable<R3.Unit> OnTransformUpdated { get; }
}

/// <summary>
/// The rig of the battle's camera. It draws back from the player's board as soon as all is loaded, and shakes when an animation says so.
/// Who comes back to a running battle sees it at once.
/// </summary>
public sealed class CameraEntity : HREntityBehaviour, ICameraTransformUpdateObservable, ILateStep
{
    private readonly Subject<R3.Unit> onTransformUpdated = new();
    private Animator? animator;
    private TransformData lastTransform;

    [Inject]
    private InGameSceneParameter inGameSceneParameter = null!;

    [Inject]
    private IWorldObserver worldObserver = null!;

    /// <summary>It shows nothing before the battle is ready.</summary>
    public BattleCamera TargetCamera { get; init; } = null!;

    public Observable<R3.Unit> OnTransformUpdated => onTransformUpdated;

    public void SetAnimTrigger(string name) => animator?.SetTrigger(Animator.Hash(name));

    void ILateStep.OnLateFrame()
    {
        var now = new TransformData(TargetCamera.Transform);
        if (now != lastTransform)
            onTransformUpdated.OnNext(R3.Unit.Default);
        lastTransform = now;
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        animator = Object.GetComponent<Animator>();
        lastTransform = new TransformData(TargetCamera.Transform);
        Begin();
    }

    protected override void OnBegin()
    {
        base.OnBegin();
        if (animator != null)
        {
            FBXEventReceiver.OnCameraTrigger.Subscribe(SetAnimTrigger).DisposeOnEnd(this);
            if (inGameSceneParameter is { reconnected: false })
                PlayIntro(animator);
        }

        OnGameReady(Show);
    }

    protected override void OnDestroy()
    {
        End();
        base.OnDestroy();
    }

    private void PlayIntro(Animator animator)
    {
        animator.SetTrigger(AnimTrigger.BeforeEnter);
        OnGameReady(() => animator.SetTrigger(AnimTrigger.Enter));
    }

    private void OnGameReady(Action deed) =>
        worldObserver.GameReady.Where(static isReady => isReady).Take(1).Subscribe(_ => deed()).DisposeOnEnd(this);

    private void Show()
    {
        HrLogger.d("CameraEntity - Target Camera Enabled");
        TargetCamera.Enabled = true;
    }
}
