namespace Vorn.Tiel;

using System;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Shows the ways to log in, and takes the last one by itself.</summary>
public sealed class LoginSceneMain : Component, IBackButtonAction
{
    private IDisposable? backButton;

    [Inject]
    private readonly ILoginSceneProcessor loginSceneProcessor = null!;

    [Inject]
    private readonly IBackButtonProcessor backButtonProcessor = null!;

    [Inject]
    private readonly ISystemPopup systemPopup = null!;

    [Inject]
    private readonly IPortalService portal = null!;

    void IBackButtonAction.Action()
    {
        if (loginSceneProcessor.LaunchState.CurrentValue == ELaunchState.SelectLoginPlatform)
            systemPopup.AskToQuit().FireAndForget();
    }

    protected override void OnStart()
    {
        backButton = backButtonProcessor.Register(this);
        GameScenes.Make<ContentsLoginPresenter>(Object).Show();
        GameScenes.PrepareLoading().FireAndForget();
        if (portal.LastLoginType is var last and not EPortalLoginType.None)
            loginSceneProcessor.RequestLogin(new PlatformLoginTypeInfo(AuthProcessor.EPlatformLoginType.Portal, last)).FireAndForget();
    }

    protected override void OnDestroy() => backButton?.Dispose();
}
