namespace Vorn.Tiel.UI;

using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>All that everybody may know of a player, by their id.</summary>
[ResourceKey("Window_User_Profile")]
public sealed class WindowProfilePresenter : WindowPresenter<int>
{
    private const float SecondsToAppear = 0.1f;

    [Inject]
    private readonly IProfileRequester profileRequester = null!;

    [Inject]
    private readonly IClanInfoModel clanInfoModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly IUserInfo userInfo = null!;

    [Inject]
    private readonly IGameEventLogger gameEventLogger = null!;

    /// <summary>Everything but the window itself: it shows when the server has answered.</summary>
    [Part]
    private readonly CanvasGroup infoRoot = null!;

    [Part]
    private readonly SlotProfileUserInfoPresenter profileUserInfoPresenter = null!;

    [Part]
    private readonly ButtonProfileClanPresenter buttonProfileClanPresenter = null!;

    [Part]
    private readonly SlotClanActionPresenter slotClanActionPresenter = null!;

    [Part]
    private readonly SlotProfilePresetPresenter profilePresetPresenter = null!;

    [Part]
    private readonly SlotProfileCurrentSeasonLeaguePresenter profileSeasonPresenter = null!;

    [Part]
    private readonly SlotProfileLeagueHistoryPresenter profileLeaguePresenter = null!;

    [Part]
    private readonly SlotProfileRecordPresenter profileRecordPresenter = null!;

    protected override void OnSetup(int userId)
    {
        infoRoot.Alpha = 0;
        Load(userId, Showing).FireAndForget();
    }

    private async Task Load(int userId, CancellationToken showing)
    {
        var profile = await profileRequester.Request(userId).While(showing);
        if (profile is null)
            Hide(); // the player has been told
        else
            Fill(profile);
        gameEventLogger.LogEvent(
            userId == userInfo.UserId ? EGameEventKey.PROFILE_ME : EGameEventKey.PROFILE_OTHER,
            gameEventLogger.MakeDefaultParam()
        );
    }

    private void Fill(IProfilePresenterModel profile)
    {
        infoRoot.FadeTo(1, SecondsToAppear).InRealTime();
        var user = profile.UserInfo;
        profileUserInfoPresenter.HideOnHide(this).Show(profile, Close);
        if (user.ClanLevel > 0)
        {
            buttonProfileClanPresenter.HideOnHide(this).Show(profile);
            buttonProfileClanPresenter.BindToOnClick(() => OnClickClan(user.ClanId, Showing)).DisposeOnHide(this);
        }
        else
        {
            buttonProfileClanPresenter.Hide();
        }

        slotClanActionPresenter.HideOnHide(this).Show(user.UserId, user.ClanId, Hide);
        profilePresetPresenter.HideOnHide(this).Show(profile);
        profileSeasonPresenter.HideOnHide(this).Show(profile.Season);
        profileLeaguePresenter.HideOnHide(this).Show(profile.Season);
        profileRecordPresenter.HideOnHide(this).Show(profile);
    }

    /// <summary>The clan's window takes the place of this one.</summary>
    private async Task OnClickClan(int clanId, CancellationToken showing)
    {
        var clan = await clanInfoModel.RequestGetClanInfo(clanId).While(showing);
        if (clan.ClanInfo is null)
            return;

        await rootCanvasPresenterFactory.Open<WindowClanInfoPresenter>(window => window.Show(clan)).While(showing);
        Close();
    }
}
