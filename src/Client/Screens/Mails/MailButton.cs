namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;

/// <summary>Makes the button beside it lead to the mail box.</summary>
public sealed class MailButton : Component
{
    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    protected override void OnWake() =>
        Object.GetComponent<Button>()?.BindWithShowPresenter<WindowMailPresenter>(rootCanvasPresenterFactory);
}
