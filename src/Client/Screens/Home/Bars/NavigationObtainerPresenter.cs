namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Where things land that no counter counts: on the button of the page to which they belong.</summary>
public sealed class NavigationObtainerPresenter : Presenter, IObtainer
{
    [Inject]
    private readonly IObtainResourceManager obtainResourceManager = null!;

    [Part]
    private readonly Area targetTransform = null!;

    /// <summary>Shows for a second when some has arrived.</summary>
    [Part]
    private readonly SceneObject? feedbackObject;

    public EObtainerType ObtainerType { get; set; }

    public Transform GetTargetTransform() => targetTransform;

    protected override void OnSetup() =>
        obtainResourceManager
            .CreateHandler(this)
            .DisposeOnHide(this)
            .OnUpdate.Subscribe(this, static (_, target) => target.ShowFeedback().FireAndForget())
            .DisposeOnHide(this);

    private async Task ShowFeedback()
    {
        feedbackObject.SetActiveIfNotNull(true);
        await Task.Delay(TimeSpan.FromSeconds(1), Stage.TimeProvider);
        feedbackObject.SetActiveIfNotNull(false);
    }
}
