namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>What the main screen has besides its pages.</summary>
[ResourceKey("Tooltip_Set_Menu")]
public sealed class TooltipMainMenuPresenter : Presenter
{
    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly Button? noticeButton;

    [Part]
    private readonly Button? optionButton;

    [Part]
    private readonly Button? monsterButton;

    protected override void OnSetup()
    {
        Bind(noticeButton, static () => Portal.Service.ShowNotice(false));
        Bind(optionButton, Open<WindowOptionPresenter>);
        Bind(monsterButton, Open<WindowMonsterInfoPresenter>);
    }

    private void Bind(Button? button, Action onClick) => button?.OnClick.Subscribe(onClick, static (_, run) => run()).DisposeOnHide(this);

    /// <summary>The menu goes before the window comes.</summary>
    private void Open<T>()
        where T : Presenter
    {
        Hide();
        Show(rootCanvasPresenterFactory).FireAndForget();

        static Task Show(RootCanvasPresenterFactory factory) => factory.Open<T>(static window => window.Show());
    }
}
