namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Who the player is to the server, and the ways out.</summary>
public sealed class AccountOptionPresenter : Presenter
{
    [Inject]
    private readonly GameConfig gameConfig = null!;

    [Inject]
    private readonly ILanguageOptionController languageOptionController = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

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
    private readonly IGameEventLogger gameEventLogger = null!;

    [Inject]
    private readonly Preferences preferences = null!;

    [Part]
    private readonly AccountButton[] accountButtons = [];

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

    [Part]
    private readonly Button? communityButton;

    [Part]
    private readonly Button? couponButton;

    private IPortalAccountInfo? AccountInfo => platformLoginProcessorAccessor.Get() as IPortalAccountInfo;

    protected override void OnSetup()
    {
        foreach (var account in accountButtons)
            account.Button.BindToOnClick(() => OnLinkAccount(account.LinkingType)).DisposeOnHide(this);
        UpdateState();
        logoutButton.BindToOnClick(OnLogout).DisposeOnHide(this);
        withdrawButton.BindToOnClick(OnWithdraw).DisposeOnHide(this);
        userInfo
            .InitComplete.Where(static isThere => isThere)
            .Subscribe(_ => playerTagText.SetTextIfNotNull($"#{userInfo.PlayerTag}"))
            .DisposeOnHide(this);
        Bind(termsButton, externalPageModel.ShowTerms);
        Bind(privacyButton, externalPageModel.ShowPrivacy);
        Bind(csWebViewButton, externalPageModel.ShowCS);
        Bind(communityButton, ShowCommunity);
        communityButton.SetActiveIfNotNull(CommunityUrl.Length > 0);
        couponButton?.BindWithShowPresenter<WindowCouponPresenter>(rootCanvasPresenterFactory).DisposeOnHide(this);
        if (freeGemText != null)
            gameCoinModel.FreeGem.SubscribeToText(freeGemText).DisposeOnHide(this);
        if (paidGemText != null)
            gameCoinModel.PaidGem.SubscribeToText(paidGemText).DisposeOnHide(this);
    }

    private void Bind(Button? button, Action onClick) => button?.OnClick.Subscribe(onClick, static (_, run) => run()).DisposeOnHide(this);

    /// <summary>Players meet where their language is spoken.</summary>
    private string CommunityUrl =>
        languageOptionController.GetLanguageCode() == ELanguageCode.ko ? gameConfig.communityUrlKo : gameConfig.communityUrlEn;

    private void ShowCommunity()
    {
        gameEventLogger.LogEvent(EGameEventKey.SHOW_COMMUNITY, gameEventLogger.MakeDefaultParam());
        externalPageModel.ShowUrl(CommunityUrl, false);
    }

    /// <summary>Shows the accounts that can be linked on this device, and marks those that are.</summary>
    private void UpdateState()
    {
        var linked = AccountInfo?.GetAccountLinkInfo().Select(static link => link.LinkingType).ToHashSet() ?? [];
        foreach (var account in accountButtons)
        {
            account.Button.SetActive(AccountInfo?.LinkingTypes.Contains(account.LinkingType) == true);
            account.LinkedMarkRoot.SetActive(linked.Contains(account.LinkingType));
        }
    }

    private async Task OnLinkAccount(LinkingType type)
    {
        if (AccountInfo is not { } accounts)
        {
            Log.Warning("-76284|계정 연동을 지원하지 않습니다.");
            return;
        }

        LinkingType[] links = [.. accounts.GetAccountLinkInfo().Select(static link => link.LinkingType).Intersect(accounts.LinkingTypes)];
        if (links.Contains(type))
            await Unlink(accounts, type, links.Length);
        else
            await Link(accounts, type);
        UpdateState();
    }

    /// <summary>The last link that this device knows stays: without one, nobody would find back to their account.</summary>
    private async Task Unlink(IPortalAccountInfo accounts, LinkingType type, int links)
    {
        if (links < 2)
        {
            Log.Info("계정 연동 해제 실패 - 최소 연동 개수 1 이하 상태");
            return;
        }

        Log.Info("계정 연동 해제 시도");
        DeleteLinkAccountResult result;
        using (screenLock.Lock())
            result = await accounts.DeleteLinkAccount(type);
        if (result.Success)
        {
            Log.Info("-76279|계정 연동 해제 성공.");
            return;
        }

        Log.Error($"-76280|계정 연동 해제 에러. {result.Message}");
        await systemPopup.Show(TextSetter.FromRawText(result.Message), ESystemPopupType.Yes);
    }

    private async Task Link(IPortalAccountInfo accounts, LinkingType type)
    {
        Log.Info("계정 연동 시도");
        LinkAccountResult result;
        using (screenLock.Lock())
            result = await accounts.LinkAccount(type);
        switch (result.Result)
        {
            case ELinkResult.SUCCESS:
                Log.Info("-76281|계정 연동 성공.");
                systemMessage.ShowMessage("login_success_msg");
                break;
            case ELinkResult.CANCELLED:
                Log.Info("-76282|계정 연동 취소.");
                break;
            default:
                Log.Error($"-76283|계정 연동 에러. {result.Message}");
                await systemPopup.Show(TextSetter.FromRawText(result.Message), ESystemPopupType.Yes);
                break;
        }
    }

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
        {
            // Clan and friends hear of it first: afterwards nobody could tell them.
            if (!await new RequestUserDeactivate().RequestDone())
                return;

            left = await platform.WithdrawPlatform();
        }

        Log.Info(left.Success ? "탈퇴 성공" : "탈퇴 실패");
        await Leave(left.Success, left.Message, EGameEventKey.WITHDRAW, "withdrawal_complete_info");
    }

    private async Task<bool> AskBySid(string sid) => await systemPopup.ShowAsSid(sid, ESystemPopupType.YesNo) == ESystemPopupResult.Yes;

    /// <summary>The next player is asked for the terms again.</summary>
    private async Task Leave(bool isOut, string message, EGameEventKey key, string farewell = "")
    {
        if (!isOut)
        {
            await systemPopup.Show(TextSetter.FromRawText(message), ESystemPopupType.Yes);
            return;
        }

        TermsAgreeUtils.SetLastAgreeTermsVersion(preferences, 0);
        gameEventLogger.LogEvent(key);
        await shutDownHandler.DoShutDownWithSid(farewell);
    }

    /// <summary>Another way to the same account.</summary>
    private sealed class AccountButton
    {
        [Part]
        private readonly LinkingType linkingType = LinkingType.Google;

        [Part]
        private readonly Button button = null!;

        [Part]
        private readonly SceneObject linkedMarkRoot = null!;

        public LinkingType LinkingType => linkingType;

        public Button Button => button;

        public SceneObject LinkedMarkRoot => linkedMarkRoot;
    }
}
