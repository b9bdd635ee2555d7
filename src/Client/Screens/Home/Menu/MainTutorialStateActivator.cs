namespace Vorn.Tiel.UI.Control;

using System;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Shows something else as long as a new player has the first lessons before them.</summary>
[JoinsParts]
public sealed class MainTutorialStateActivator : Component
{
    private IDisposable? following;

    [Inject]
    private readonly ITutorialModel? tutorialModel;

    [Part]
    private readonly StateActivator? tutorialState;

    protected override void OnStart() =>
        following = tutorialModel
            .ObserveMainComplete()
            .Subscribe(this, static (isComplete, activator) => activator.tutorialState?.SetState(isComplete ? "normal" : "tutorial"));

    protected override void OnDestroy() => following?.Dispose();
}
