namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Platform;

public enum EActionType
{
    /// <summary>The back key hides the presenter.</summary>
    Hide = 0,

    /// <summary>It does nothing here, nor to what lies below.</summary>
    Ignore = 1,
}

/// <summary>Lets the back key mean the presenter on the same object while it is shown. Windows, popups, menus, tooltips and clips have it by themselves.</summary>
public sealed class HideOnBackButton : Component, IBackButtonAction
{
    private readonly SerialDisposable place = new();

    [Inject]
    private readonly IBackButtonProcessor backButtonProcessor = null!;

    [Inject]
    private readonly TooltipManager? tooltipManager;

    private PresenterBase? presenter;

    public EActionType ActionType { get; set; }

    void IBackButtonAction.Action()
    {
        if (ActionType != EActionType.Hide)
            return;

        Stage.Pointer.PlaySound?.Invoke("back");
        presenter?.Hide();
    }

    protected override void OnWake()
    {
        presenter = Object.GetComponent<PresenterBase>();
        presenter?.OnShowAsObservable().Subscribe(this, static (_, h) => h.Register());
        presenter?.OnHideAsObservable().Subscribe(this, static (_, h) => h.place.Disposable = null);
        if (presenter is { IsShow: true })
            Register();
    }

    protected override void OnDestroy() => place.Dispose();

    /// <summary>One that is shown again comes on top.</summary>
    private void Register()
    {
        place.Disposable = null;
        place.Disposable = backButtonProcessor.Register(this);
        tooltipManager?.GiveWay(presenter);
    }
}
