namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The player's clan: who is there, and all that is said.</summary>
[ResourceKey("Contents_Clan_Chat")]
public sealed class ContentsClanChatPresenter : Presenter
{
    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly TooltipManager tooltipManager = null!;

    [Inject]
    private readonly IUserClanModel userClanModel = null!;

    [Inject]
    private readonly IChatRoomModel chatRoomModel = null!;

    [Inject]
    private readonly IClanMessageModel clanMessageModel = null!;

    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Inject]
    private readonly IEmoticonManager emoticonManager = null!;

    [Inject]
    private readonly IGameEventLogger gameEventLogger = null!;

    [Part]
    private readonly ClanImageSetter clanImageSetter = null!;

    [Part]
    private readonly Label clanNameText = null!;

    [Part]
    private readonly TextSetter clanOnlineMemberText = null!;

    [Part]
    private readonly Label clanCrownText = null!;

    [Part]
    private readonly Label clanRaceTrackScoreText = null!;

    [Part]
    private readonly Button clanButton = null!;

    [Part]
    private readonly ContentsClanChatListPresenter chatListPresenter = null!;

    [Part]
    private readonly TooltipTrigger menuTooltip = null!;

    [Part]
    private readonly Button emoticonButton = null!;

    [Part]
    private readonly EmoticonInputPresenterBase emoticonInputPresenter = null!;

    [Part]
    private readonly ContentsClanRewardPresenter contentsClanRewardPresenter = null!;

    protected override void OnSetup()
    {
        var members = userClanModel.UserClanMemberInfo;
        var memberCount = members.ObserveCount(true);
        userClanModel.ClanMark.Subscribe(clanImageSetter, static (mark, setter) => setter.SetClanMark(mark)).DisposeOnHide(this);
        userClanModel
            .ClanName.CombineLatest(memberCount, static (name, count) => count < 1 ? name : $"{name} ({ClanTexts.GetMemberCount(count)})")
            .SubscribeToText(clanNameText, static title => title ?? "")
            .DisposeOnHide(this);

        var room = ChatRoomUtility.GetClanRoomName(userClanModel.ClanId.CurrentValue);
        chatRoomModel
            .GetRoomUserCounts(room)
            .CombineLatest(memberCount, (_, _) => chatRoomModel.GetRoomUsers(room).Count(members.ContainsKey))
            .Subscribe(clanOnlineMemberText, static (count, text) => text.SetTextFormat("clan_slot_online", count))
            .DisposeOnHide(this);
        var clan = userClanModel.GetCachedEgoClanInfo().ClanInfo;
        clan.Crown.SubscribeToCount(clanCrownText).DisposeOnHide(this);
        clan.RaceTrackScore.SubscribeToCount(clanRaceTrackScoreText).DisposeOnHide(this);

        clanButton.BindToOnClick(OpenClan).DisposeOnHide(this);
        chatListPresenter.HideOnHide(this).Show();
        menuTooltip
            .OnShowAsObservable()
            .Subscribe(at =>
            {
                emoticonInputPresenter.Hide();
                tooltipManager.Show<TooltipClanChatMenuPresenter>(at, this).FireAndForget();
            })
            .DisposeOnHide(this);
        emoticonButton.OnClick.Subscribe(this, static (_, page) => page.PickEmoticon()).DisposeOnHide(this);
        emoticonInputPresenter.OnEmoticonClick.Subscribe(this, static (id, page) => page.Send(id)).DisposeOnHide(this);
        navigationOutGameModel
            .SelectedType.Where(static type => type != ENavigationType.Social)
            .Subscribe(emoticonInputPresenter, static (_, picker) => picker.Hide())
            .DisposeOnHide(this);
        contentsClanRewardPresenter.HideOnHide(this).Show();
    }

    private void PickEmoticon()
    {
        if (emoticonInputPresenter.IsShow)
            emoticonInputPresenter.Hide();
        else
            emoticonInputPresenter
                .HideOnHide(this)
                .Show(
                    new EmoticonModel([.. emoticonManager.GetEquipEmoticonIds()], [.. emoticonManager.GetOwnedEmoticonIdsWithoutEquip()]),
                    false
                );
    }

    private void Send(int emoticonId)
    {
        if (emoticonId <= 0)
            return;

        gameEventLogger.LogEvent(
            EGameEventKey.SEND_EMOTICON_CLAN,
            gameEventLogger.MakeDefaultParam().AddKeyValue("event_param", $"{emoticonId}")
        );
        clanMessageModel.RequestWriteMessageEmote(emoticonId);
    }

    private async Task OpenClan()
    {
        var clan = await userClanModel.GetEgoClanInfo();
        if (userClanModel.IsInClan.CurrentValue)
            (await rootCanvasPresenterFactory.Open<WindowClanInfoPresenter>(window => window.Show(clan)))?.HideOnHide(this);
    }

    /// <summary>Nobody is muted in the clan.</summary>
    private sealed record EmoticonModel(IReadOnlyList<int> EmoticonIdList, IReadOnlyList<int> EmoticonIdListWithoutEquip) : IEmoticonModel
    {
        public bool Mute => false;
    }
}
