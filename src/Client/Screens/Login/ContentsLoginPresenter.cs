namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The page where the game begins: ways to log in, and then how far the launch has come.</summary>
[ResourceKey("Contents_Login")]
public sealed class ContentsLoginPresenter : Presenter
{
    private const AuthProcessor.EPlatformLoginType Portal = AuthProcessor.EPlatformLoginType.Portal;

    [Inject]
    private readonly ILoginSceneProcessor loginSceneProcessor = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    /// <summary>Holds all of the buttons.</summary>
    [Part]
    private readonly SceneObject? loginButtonRoot;

    [Part]
    private readonly Button? vornLoginButton;

    [Part]
    private readonly Button? portalGoolgeLoginButton;

    [Part]
    private readonly Button? portalAppleLoginButton;

    [Part]
    private readonly Button? portalGameCenterLoginButton;

    [Part]
    private readonly Button? portalFacebookLoginButton;

    [Part]
    private readonly Button? portalGuestLoginButton;

    /// <summary>Only where there are servers to choose from.</summary>
    [Part]
    private readonly Button? selectServerButton;

    /// <summary>Names the step.</summary>
    [Part]
    private readonly TextSetter? stateText;

    [Part]
    private readonly SceneObject? rateRoot;

    [Part]
    private readonly BarImageScaler? rateScaler;

    [Part]
    private readonly Label? rateText;

    protected override void OnSetup()
    {
        var isApple = OperatingSystem.IsIOS();
        var isAndroid = OperatingSystem.IsAndroid();
        Bind(vornLoginButton, AuthProcessor.EPlatformLoginType.Vorn, EPortalLoginType.None, false);
        Bind(portalGoolgeLoginButton, Portal, EPortalLoginType.Google, isAndroid);
        Bind(portalAppleLoginButton, Portal, EPortalLoginType.Apple, isApple);
        Bind(portalGameCenterLoginButton, Portal, EPortalLoginType.GameCenter, isApple);
        Bind(portalFacebookLoginButton, Portal, EPortalLoginType.Facebook, isApple || isAndroid);
        Bind(portalGuestLoginButton, Portal, EPortalLoginType.Guest, !isAndroid);

        selectServerButton.SetActiveIfNotNull(ApiServerSetting.Instance.EnableApiServers.Skip(1).Any());
        selectServerButton?.BindWithShowPresenter<WindowSelectServerPresenter>(rootCanvasPresenterFactory).DisposeOnHide(this);

        var processor = loginSceneProcessor;
        Observable
            .CombineLatest(
                processor.LaunchState,
                processor.PatchState,
                processor.PatchDownloadRate,
                processor.LoadingResource,
                processor.LoadingResourceRate,
                processor.Reconnecting,
                static (launch, patch, patchRate, isLoading, loadingRate, isReconnecting) =>
                    new Progress(launch, patch, patchRate, isLoading, loadingRate, isReconnecting)
            )
            .Subscribe(OnUpdateState)
            .DisposeOnHide(this);
    }

    private void Bind(Button? button, AuthProcessor.EPlatformLoginType platformType, EPortalLoginType loginType, bool isShown)
    {
        button.SetActiveIfNotNull(isShown);
        button?.BindToOnClick(() => OnClickLogin(platformType, loginType)).DisposeOnHide(this);
    }

    private Task OnClickLogin(AuthProcessor.EPlatformLoginType platformType, EPortalLoginType loginType) =>
        loginSceneProcessor.RequestLogin(new PlatformLoginTypeInfo(platformType, loginType));

    private void OnUpdateState(Progress progress)
    {
        var isChoosing = progress.Launch == ELaunchState.SelectLoginPlatform;
        loginButtonRoot.SetActiveIfNotNull(isChoosing);
        switch (progress.Launch)
        {
            case ELaunchState.SelectLoginPlatform:
                stateText.SetRawTextIfNotNull("");
                break;
            case ELaunchState.Complete:
                ShowLoading(progress);
                break;
            default:
                rateRoot.SetActiveIfNotNull(false);
                if (GetSid(progress.Launch) is { } sid)
                    stateText.SetTextIfNotNull(sid);
                break;
        }
    }

    private static string? GetSid(ELaunchState state) =>
        state switch
        {
            ELaunchState.LoginPlatform or ELaunchState.LoginGameServer => "platform_login_msg",
            ELaunchState.PatchTable => "patch_table_msg",
            ELaunchState.GetUserInfo => "get_user_info_msg",
            _ => null,
        };

    private void ShowLoading(in Progress progress)
    {
        var isPatched = progress.Patch == EPatchState.Complete;
        rateRoot.SetActiveIfNotNull(!isPatched || progress.IsLoading);
        if (isPatched && !progress.IsLoading)
        {
            if (progress.IsReconnecting)
                stateText.SetTextIfNotNull("reconnect_game_msg");
            else
                stateText.SetRawTextIfNotNull("");
            return;
        }

        if (isPatched)
            stateText.SetTextIfNotNull("free_loading_msg");
        else if (progress.Patch == EPatchState.Download)
            stateText.SetTextIfNotNull("patch_download_msg");
        SetRate(isPatched ? progress.LoadingRate : progress.PatchRate);
    }

    private void SetRate(float rate)
    {
        if (rateScaler != null)
            rateScaler.Rate = rate;
        rateText.SetTextIfNotNull(Numerals.ToShare($"{(int)(rate * 100)}"));
    }

    private readonly record struct Progress(
        ELaunchState Launch,
        EPatchState Patch,
        float PatchRate,
        bool IsLoading,
        float LoadingRate,
        bool IsReconnecting
    );
}
