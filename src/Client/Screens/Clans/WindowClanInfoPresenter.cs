namespace Vorn.Tiel.UI;

using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A clan, the player's own or another: what it is like, who is in it, and the way in or out.</summary>
[ResourceKey("Window_Clan_Info")]
public sealed class WindowClanInfoPresenter : WindowPresenter<ClanInfoAndMember>
{
    private const int RequestApiCooltimeSec = 600;

    /// <summary>The window opens again on the tab that was chosen last.</summary>
    private readonly ReactiveProperty<ClanMemberTab> clanMemberTab = new();
    private int lastRequestApiTimeFromThis;
    private ClanInfo clanInfo = null!;

    [Inject]
    private readonly ISystemPopup systemPopup = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly IUserClanModel userClanModel = null!;

    [Inject]
    private readonly IUserClanAction userClanAction = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly INotiMessage notiMessage = null!;

    [Inject]
    private readonly IGameEventLogger gameEventLogger = null!;

    [Part]
    private readonly Label clanNameText = null!;

    [Part]
    private readonly Label clanBannerText = null!;

    [Part]
    private readonly SceneObject trophyRoot = null!;

    [Part]
    private readonly Label trophyText = null!;

    [Part]
    private readonly Label crownText = null!;

    [Part]
    private readonly Label donateText = null!;

    [Part]
    private readonly TextSetter joinTypeText = null!;

    [Part]
    private readonly Label minCrownText = null!;

    [Part]
    private readonly TextSetter countryText = null!;

    [Part]
    private readonly TextSetter tagText = null!;

    [Part]
    private readonly Label raceTrackScoreText = null!;

    [Part]
    private readonly Label clanMemberCountText = null!;

    [Part]
    private readonly ClanImageSetter clanImageSetter = null!;

    [Part]
    private readonly Toggle crownToggle = null!;

    [Part]
    private readonly Toggle scoreToggle = null!;

    [Part]
    private readonly Button configButton = null!;

    [Part]
    private readonly Button sendMailButton = null!;

    [Part]
    private readonly Button acceptJoinButton = null!;

    [Part]
    private readonly Button joinButton = null!;

    [Part]
    private readonly Button applyJoinButton = null!;

    [Part]
    private readonly Button leaveButton = null!;

    [Part]
    private readonly Button applyJoinAlreadyButton = null!;

    [Part]
    private readonly StateActivator userClanStateActivator = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    /// <summary>How the player stands to the clan that is shown.</summary>
    public enum EUserClanState
    {
        ApplyAlready = 0,
        CanNotAction = 1,
        CanApplyJoin = 2,
        CanJoin = 3,
        CanLeave = 4,
    }

    private int ClanId => clanInfo.ClanId.Value;

    /// <param name="applied">The clan that they have asked to let them in; 0 for none.</param>
    /// <param name="own">0 without a clan.</param>
    public static EUserClanState GetState(int shown, int applied, int own, EClanJoinMethod method) =>
        applied > 0 && applied == shown ? EUserClanState.ApplyAlready
        : own > 0
            ? own == shown ? EUserClanState.CanLeave
                : EUserClanState.CanNotAction
        : method switch
        {
            EClanJoinMethod.Everybody => EUserClanState.CanJoin,
            EClanJoinMethod.ConfirmedOnly => EUserClanState.CanApplyJoin,
            _ => EUserClanState.CanNotAction,
        };

    protected override void OnSetup(ClanInfoAndMember clan)
    {
        clanInfo = clan.ClanInfo;
        ShowFacts();
        BindWays();
        BindOffices();
        RefreshOwnClan();

        crownToggle.OnChange.Where(static on => on).Subscribe(_ => clanMemberTab.Value = ClanMemberTab.Crown).DisposeOnHide(this);
        scoreToggle.OnChange.Where(static on => on).Subscribe(_ => clanMemberTab.Value = ClanMemberTab.RaceTrackScore).DisposeOnHide(this);
        dataProvider.Bind<SlotClanMemberPresenter, MemberRow>(this, ShowMember);
        clanMemberTab
            .CombineLatest(clan.ClanMemberInfos.ObserveMembership().Prepend(Unit.Default), static (tab, _) => tab)
            .Subscribe(tab => ListMembers(clan.ClanMemberInfos, tab))
            .DisposeOnHide(this);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        clanMemberTab.Dispose();
    }

    private void ShowFacts()
    {
        clanInfo.ClanMark.Subscribe(clanImageSetter, static (mark, setter) => setter.SetClanMark(mark)).DisposeOnHide(this);
        clanInfo.ClanName.SubscribeToText(clanNameText, static name => name ?? "").DisposeOnHide(this);
        clanInfo.ClanBanner.SubscribeToText(clanBannerText, static banner => banner ?? "").DisposeOnHide(this);
        clanInfo.Trophy.SubscribeToCount(trophyText).DisposeOnHide(this);
        clanInfo.Trophy.Subscribe(trophyRoot, static (count, root) => root.SetActive(count > 0)).DisposeOnHide(this);
        clanInfo.Crown.SubscribeToCount(crownText).DisposeOnHide(this);
        clanInfo.DonatePoint.SubscribeToCount(donateText).DisposeOnHide(this);
        clanInfo.JoinLimit.SubscribeToCount(minCrownText).DisposeOnHide(this);
        clanInfo.RaceTrackScore.SubscribeToCount(raceTrackScoreText).DisposeOnHide(this);
        clanInfo.Country.SubscribeToText(countryText, static country => TextSetter.FromSid($"country_{country}")).DisposeOnHide(this);
        clanInfo
            .JoinMethod.SubscribeToText(joinTypeText, static way => TextSetter.FromSid(ClanTexts.GetJoinMethodSid(way)))
            .DisposeOnHide(this);
        clanInfo.MemberCount.SubscribeToText(clanMemberCountText, ClanTexts.GetMemberCount).DisposeOnHide(this);
        tagText.SetRawText($"#{clanInfo.Tag.Value}");
    }

    private void BindWays()
    {
        userClanModel
            .ApplyClanId.CombineLatest(
                userClanModel.ClanId,
                clanInfo.JoinMethod,
                (applied, own, method) => GetState(ClanId, applied, own, method)
            )
            .Subscribe(
                userClanStateActivator,
                static (state, activator) =>
                {
                    activator.SetState($"{state}");
                    activator.SetActive(state != EUserClanState.CanNotAction); // the members take the room
                }
            )
            .DisposeOnHide(this);
        joinButton.BindToOnClick(Join).DisposeOnHide(this);
        applyJoinButton.BindToOnClick(Apply).DisposeOnHide(this);
        leaveButton.BindToOnClick(Leave).DisposeOnHide(this);
        applyJoinAlreadyButton
            .OnClick.Subscribe(systemMessage, static (_, message) => message.ShowMessage("clan_join_already_request_msg"))
            .DisposeOnHide(this);
    }

    /// <summary>What only some members may do.</summary>
    private void BindOffices()
    {
        var authority = userClanAction.Authority;
        authority.CanConfig(ClanId).SubscribeToGameObjectActive(configButton).DisposeOnHide(this);
        authority.CanSendMail(ClanId).SubscribeToGameObjectActive(sendMailButton).DisposeOnHide(this);
        authority
            .CanAcceptJoin(ClanId)
            .CombineLatest(clanInfo.JoinMethod, static (may, method) => may && method == EClanJoinMethod.ConfirmedOnly)
            .SubscribeToGameObjectActive(acceptJoinButton)
            .DisposeOnHide(this);
        clanInfo.StandbyMemberCount.Subscribe(count => acceptJoinButton.Object.SetGrayScale(count < 1)).DisposeOnHide(this);
        configButton.OnClick.Subscribe(userClanAction, static (_, action) => action.DoConfigAction()).DisposeOnHide(this);
        sendMailButton.OnClick.Subscribe(userClanAction, static (_, action) => action.DoSendMailAction()).DisposeOnHide(this);
        acceptJoinButton.OnClick.Subscribe(userClanAction, static (_, action) => action.DoAcceptJoinAction()).DisposeOnHide(this);
    }

    /// <summary>Whoever looks at clans wants to see their own as it is now.</summary>
    private void RefreshOwnClan()
    {
        var now = ApiServerTime.GetServerUnixTimestamp();
        if (now - lastRequestApiTimeFromThis <= RequestApiCooltimeSec)
            return;

        lastRequestApiTimeFromThis = now;
        userClanModel.RequestEgoClanInfo(true).FireAndForget();
    }

    private async Task Join()
    {
        if (!await GiveUpApplication() || !await userClanModel.RequestJoin(ClanId, ""))
            return;

        var (mark, text) = (clanInfo.ClanMark.Value, TextSetter.FromFormat("clan_joined_noti", clanInfo.ClanName.Value));
        notiMessage.Show<NotiMessageClanTextPresenter>().Subscribe(toast => toast.Show(mark, null, text));
        gameEventLogger.LogEvent(EGameEventKey.UNION_JOIN, gameEventLogger.MakeDefaultParam());
        Hide();
    }

    private async Task Apply()
    {
        if (!await GiveUpApplication() || !await userClanModel.RequestJoin(ClanId, ""))
            return;

        systemMessage.ShowMessage("clan_join_request_msg");
        Hide();
    }

    /// <summary>Nobody asks two clans at once.</summary>
    /// <returns>Whether to go on.</returns>
    private async Task<bool> GiveUpApplication()
    {
        if (userClanModel.ApplyClanId.CurrentValue < 1)
            return true;

        // the other clan may decide meanwhile
        using var isOpen = CancellationTokenSource.CreateLinkedTokenSource(Showing);
        using var decision = userClanModel.ApplyClanId.Skip(1).Subscribe(_ => isOpen.Cancel());
        var question = TextSetter.FromFormat("clan_join_request_warning", userClanModel.GetCachedEgoClanInfo().ClanInfo.ClanName.Value);
        return await systemPopup.Show(question, isOpen.Token, ESystemPopupType.YesNo) == ESystemPopupResult.Yes;
    }

    private async Task Leave()
    {
        if (
            await systemPopup.ShowAsSid("clan_leave_clan_confirm", ESystemPopupType.YesNo) != ESystemPopupResult.Yes
            || !await userClanModel.RequestLeave()
        )
            return;

        gameEventLogger.LogEvent(EGameEventKey.UNION_DROP, gameEventLogger.MakeDefaultParam());
        Hide();
    }

    /// <summary>Members with equal scores share a rank, and the next one follows without a gap.</summary>
    private void ListMembers(IReadOnlyReactiveDictionary<int, ClanMemberInfo> members, ClanMemberTab tab)
    {
        dataProvider.CellDataInfos.Clear();
        var (rank, last) = (0, -1);
        foreach (var member in members.Values.OrderByDescending(member => SlotClanMemberPresenter.GetScore(member, tab)))
        {
            var score = SlotClanMemberPresenter.GetScore(member, tab);
            if (score != last)
                (rank, last) = (rank + 1, score);
            dataProvider.CellDataInfos.Add(new MemberRow(member, rank, tab));
        }

        dataProvider.Refresh().FireAndForget();
    }

    private void ShowMember(SlotClanMemberPresenter slot, MemberRow row)
    {
        if (row.Member.IsGone)
            return; // the list follows with the next frame

        slot.Show(row.Member, row.Rank, row.Tab);
        slot.OpenProfileOnClick(rootCanvasPresenterFactory, row.Member.UserId);
    }

    private sealed class MemberRow(ClanMemberInfo member, int rank, ClanMemberTab tab) : CellDataInfo
    {
        public override string Identifier => "clanMemberSlot";

        public ClanMemberInfo Member => member;

        public int Rank => rank;

        public ClanMemberTab Tab => tab;
    }
}
