namespace Vorn.Tiel.UI.Control;

using System;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Tells the states of the same part whether a new player still has the first lessons before them: "tutorial", later "normal".</summary>
public sealed class MainTutorialStateActivator : Component
{
    private IDisposable? following;

    [Inject]
    private readonly ITutorialModel tutorialModel = null!;

    protected override void OnStart() =>
        following = tutorialModel
            .ObserveMainComplete()
            .Subscribe(
                Object.GetComponent<StateActivator>(),
                static (isComplete, states) => states?.SetState(isComplete ? "normal" : "tutorial")
            );

    protected override void OnDestroy() => following?.Dispose();
}
