namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Who the player is to the server, and the ways out.</summary>
public sealed class AccountOptionPresenter : Presenter
{
    [Inject]
    private readonly IShutDownHandler shutDownHandler = null!;

    [Inject]
    private readonly IPlatformLoginProcessorAccessor platformLoginProcessorAccessor = null!;

    [Inject]
    private readonly ISystemPopup systemPopup = null!;

    [Inject]
    private readonly IScreenLock screenLock = null!;

    [Inject]
    private readonly IUserInfo userInfo = null!;

    [Inject]
    private readonly IGameCoinModel gameCoinModel = null!;

    [Inject]
    private readonly IExternalPageModel externalPageModel = null!;

    [Inject]
    private readonly IGameEventLogger? gameEventLogger;

    [Inject]
    private readonly Preferences preferences = null!;

    [Part]
    private readonly Button? logoutButton;

    [Part]
    private readonly Button? withdrawButton;

    [Part]
    private readonly Label? playerTagText;

    [Part]
    private readonly Label? freeGemText;

    [Part]
    private readonly Label? paidGemText;

    [Part]
    private readonly Button? termsButton;

    [Part]
    private readonly Button? privacyButton;

    [Part]
    private readonly Button? csWebViewButton;

    protected override void OnSetup()
    {
        logoutButton.BindToOnClick(OnLogout).DisposeOnHide(this);
        withdrawButton.BindToOnClick(OnWithdraw).DisposeOnHide(this);
        userInfo
            .InitComplete.Where(static isThere => isThere)
            .Subscribe(_ => playerTagText.SetTextIfNotNull($"#{userInfo.PlayerTag}"))
            .DisposeOnHide(this);
        Bind(termsButton, externalPageModel.ShowTerms);
        Bind(privacyButton, externalPageModel.ShowPrivacy);
        Bind(csWebViewButton, externalPageModel.ShowCS);
        if (freeGemText != null)
            gameCoinModel.FreeGem.SubscribeToText(freeGemText).DisposeOnHide(this);
        if (paidGemText != null)
            gameCoinModel.PaidGem.SubscribeToText(paidGemText).DisposeOnHide(this);
    }

    private void Bind(Button? button, Action onClick) => button?.OnClick.Subscribe(onClick, static (_, run) => run()).DisposeOnHide(this);

    private async Task OnLogout()
    {
        Log.Info("로그아웃 시도");
        if (!await AskBySid("logout_confirm"))
            return;

        if (platformLoginProcessorAccessor.Get() is not { } platform)
        {
            Log.Error("-76277|로그아웃 할 PlatformLoginProcessor 가 존재하지 않는다.");
            return;
        }

        PlatformLogoutResult left;
        using (screenLock.Lock())
            left = await platform.LogoutPlatform();
        await Leave(left.Success, left.Message, EGameEventKey.SIGN_OUT);
    }

    private async Task OnWithdraw()
    {
        Log.Info("탈퇴 클릭");
        if (!await AskBySid("withdrawal_confirm_1") || !await AskBySid("withdrawal_confirm_2"))
            return;

        if (platformLoginProcessorAccessor.Get() is not { } platform)
        {
            Log.Error("-76278|탈퇴 할 PlatformLoginProcessor 가 존재하지 않는다.");
            return;
        }

        Log.Info("탈퇴 시도");
        PlatformWithdrawResult left;
        using (screenLock.Lock())
            left = await platform.WithdrawPlatform();
        Log.Info(left.Success ? "탈퇴 성공" : "탈퇴 실패");
        if (left.Success)
            await systemPopup.ShowAsSid("withdrawal_complete_info", ESystemPopupType.YesNo);
        await Leave(left.Success, left.Message, EGameEventKey.WITHDRAW);
    }

    private async Task<bool> AskBySid(string sid) => await systemPopup.ShowAsSid(sid, ESystemPopupType.YesNo) == ESystemPopupResult.Yes;

    /// <summary>The next player is asked for the terms again.</summary>
    private async Task Leave(bool isOut, string message, EGameEventKey key)
    {
        if (!isOut)
        {
            await systemPopup.Show(TextSetter.FromRawText(message), ESystemPopupType.Yes);
            return;
        }

        TermsAgreeUtils.SetLastAgreeTermsVersion(preferences, 0);
        gameEventLogger?.LogEvent(key);
        await shutDownHandler.DoShutDownWithNoMessage();
    }
}
