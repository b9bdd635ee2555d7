namespace Vorn.Tiel.UI;

using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Texts;

/// <inheritdoc cref="IUserClanAction"/>
public sealed class UserClanActionProcessor(
    IUserClanActionAuthority authority,
    IUserClanModel userClanModel,
    ISystemMessage systemMessage,
    ISystemPopup systemPopup,
    ServerResponseMap responseMap,
    RootCanvasPresenterFactory rootCanvasPresenterFactory
) : ModelBase, IUserClanAction
{
    private readonly ReadOnlyReactiveProperty<int> lastClanLeaderMsgTime = responseMap.Get<RMLastTimestamp>().ClanLeaderMsgTimeU;

    /// <summary>By the server's clock. The mark can't change again at once.</summary>
    private int lastChangeClanMarkTime;

    public IUserClanActionAuthority Authority => authority;

    public void DoConfigAction() => Configure().FireAndForget();

    public void DoSendMailAction() => SendMail().FireAndForget();

    public void DoAcceptJoinAction() => ShowApplicants().FireAndForget();

    public Task<bool> RequestAcceptRequestJoin(int userId) => new RequestClanAcceptRequestJoin(userId).RequestDone();

    public Task<bool> RequestRejectRequestJoin(int userId) => new RequestClanRejectRequestJoin(userId).RequestDone();

    public async Task<bool> RequestInvite(int userId)
    {
        if (!await AskPlayer("clan_invite_confirm", GetNick(userId)) || !await new RequestClanInvite(userId).RequestDone())
            return false;

        systemMessage.ShowMessage("clan_invite_msg");
        return true;
    }

    public async Task<bool> RequestChangeMaster(int userId)
    {
        if (
            !await AskPlayer("clan_mandate_confirm", GetNick(userId))
            || !await new RequestClanChangeMemberGrade(userId, EClanMemberGrade.Master).RequestDone()
        )
            return false;

        systemMessage.ShowMessageFormat("clan_mandate_msg", GetNick(userId));
        return true;
    }

    public Task<bool> RequestChangeGradeUp(int userId) =>
        Find(userId)?.MemberGrade.Value is { } grade and (EClanMemberGrade.Elder or EClanMemberGrade.Normal)
            ? ChangeGrade(userId, grade - 1, "clan_advancement_confirm", "clan_advancement_msg")
            : Task.FromResult(false);

    public Task<bool> RequestChangeGradeDown(int userId) =>
        Find(userId)?.MemberGrade.Value is { } grade and (EClanMemberGrade.SubMaster or EClanMemberGrade.Elder)
            ? ChangeGrade(userId, grade + 1, "clan_downgrade_confirm", "clan_downgrade_msg")
            : Task.FromResult(false);

    public async Task<bool> RequestBan(int userId)
    {
        var nick = GetNick(userId); // afterwards nobody knows it
        if (!await AskPlayer("clan_exile_confirm", nick) || !await new RequestClanBanMember(userId).RequestDone())
            return false;

        systemMessage.ShowMessageFormat("clan_exile_msg", nick);
        return true;
    }

    private async Task<bool> ChangeGrade(int userId, EClanMemberGrade grade, string question, string message)
    {
        if (!await AskPlayer(question, GetNick(userId), grade) || !await new RequestClanChangeMemberGrade(userId, grade).RequestDone())
            return false;

        systemMessage.ShowMessageCustom(AboutMember(message, GetNick(userId), grade));
        return true;
    }

    private async Task<bool> AskPlayer(string sid, string nick, EClanMemberGrade grade = EClanMemberGrade.None) =>
        await systemPopup.Show(AboutMember(sid, nick, grade), ESystemPopupType.YesNo) == ESystemPopupResult.Yes;

    private static TextSetter.Setter AboutMember(string sid, string nick, EClanMemberGrade grade) =>
        grade == EClanMemberGrade.None
            ? TextSetter.FromFormat(sid, nick)
            : setter => setter.SetTextFormat(sid, nick, setter.GetOrErrorString(ClanUtility.GetClanMemberGradeSid(grade)));

    private ClanMemberInfo? Find(int userId) => userClanModel.UserClanMemberInfo.Values.FirstOrDefault(member => member.UserId == userId);

    private string GetNick(int userId) => Find(userId)?.Nick ?? "";

    private async Task ShowApplicants()
    {
        var clan = (await userClanModel.GetEgoClanInfo()).ClanInfo;
        if (clan.StandbyMemberCount.Value < 1)
            systemMessage.ShowMessage("clan_no_applicant_msg");
        else
            await rootCanvasPresenterFactory.Open<WindowClanManageApplicantPresenter>(static window => window.Show());
    }

    private async Task Configure(ConfigClanInfo? refused = null)
    {
        var answer = new Answer<ConfigClanInfo?>();
        var window = await rootCanvasPresenterFactory.Open<WindowClanConfigPresenter>(w =>
        {
            w.Refused = refused;
            w.Show(answer, lastChangeClanMarkTime);
        });
        if (window is null || await answer is not { } wanted)
            return;

        var clan = (await userClanModel.GetEgoClanInfo()).ClanInfo;
        var isNewMark = wanted.ClanMark != clan.ClanMark.Value;
        if (
            !isNewMark
            && wanted.Banner == (clan.ClanBanner.Value ?? "")
            && wanted.JoinMethod == clan.JoinMethod.Value
            && wanted.LimitCrown == clan.JoinLimit.Value
        )
            return;

        var request = new RequestClanChangeInfo(wanted.ClanMark, wanted.JoinMethod, wanted.LimitCrown, wanted.Banner);
        if (!await request.RequestDone())
            await Configure(wanted);
        else if (isNewMark)
            lastChangeClanMarkTime = ApiServerTime.GetServerUnixTimestamp();
    }

    private async Task SendMail()
    {
        var answer = new Answer<SendMailInfo?>();
        var window = await rootCanvasPresenterFactory.Open<WindowClanSendMailPresenter>(w => w.Show(lastClanLeaderMsgTime, answer));
        if (window is null || await answer is not { } mail || !await new RequestClanSendMail(mail.Title, mail.Message).RequestDone())
            return;

        window.Forget(mail);
        systemMessage.ShowMessage("clan_mail_send_success_msg");
    }
}
