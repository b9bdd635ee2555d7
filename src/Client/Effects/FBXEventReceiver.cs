namespace Vorn.Tiel.Effects;

using System;
using R3;
using Vorn.Tiel.FX;
using Vorn.Tiel.Platform;

/// <summary>Tells what the animations of its object come to: a shot leaves, a body is gone, the camera shakes.</summary>
public sealed class FBXEventReceiver : Component
{
    private readonly Subject<int> shoots = new();
    private readonly Subject<(AnchorType Type, int Tag)> anchorTags = new();
    private readonly Subject<Unit> deactivates = new();

    /// <summary>What the battle's camera is to play. Others may say so too. Each thread with a stage has its own.</summary>
    [field: ThreadStatic]
    public static Subject<string> OnCameraTrigger => field ??= new Subject<string>();

    /// <summary>Which muzzle shoots.</summary>
    public Observable<int> OnShoot => shoots;

    /// <summary>Which of several points of a kind counts from now on.</summary>
    public Observable<(AnchorType Type, int Tag)> OnSetAnchorNodeTag => anchorTags;

    public Observable<Unit> OnDeactivate => deactivates;

    protected override void OnWake() => Object.GetComponentInChildren<Animator>(true)?.OnEvent.Subscribe(Tell);

    protected override void OnDestroy()
    {
        shoots.OnCompleted();
        anchorTags.OnCompleted();
        deactivates.OnCompleted();
    }

    private void Tell(ClipEvent clipEvent)
    {
        switch (clipEvent.Kind)
        {
            case "shoot":
                shoots.OnNext(clipEvent.Tag);
                break;
            case "anchor" when Enum.TryParse(clipEvent.Text, out AnchorType type):
                anchorTags.OnNext((type, clipEvent.Tag));
                break;
            case "deactivate":
                deactivates.OnNext(Unit.Default);
                break;
            case "camera":
                OnCameraTrigger.OnNext(clipEvent.Text);
                break;
            case "sound":
                CommonSFXDefines.Play(clipEvent.Text);
                break;
        }
    }
}
