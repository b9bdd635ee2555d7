namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Says beside the social page's button to which battle others invite the player.</summary>
public sealed class SlotSocialBubbleNotiPresenter : Presenter
{
    [Inject]
    private readonly INewContentsModel newContentsModel = null!;

    [Inject]
    private readonly IUserClanModel userClanModel = null!;

    [Inject]
    private readonly IClanMessageModel clanMessageModel = null!;

    [Inject]
    private readonly IFriendBattleInviteModel friendBattleInviteModel = null!;

    [Inject]
    private readonly IUserInfo userInfo = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Part]
    private readonly Button notiRoot = null!;

    [Part]
    private readonly StateActivator bgState = null!;

    [Part]
    private readonly TextSetter notiText = null!;

    private bool isFromFriend;

    protected override void OnSetup()
    {
        notiRoot
            .OnClick.Subscribe(_ =>
            {
                MessageBroker.Default.Publish(new InvitationRequest(isFromFriend));
                navigationOutGameModel.RequestSelect(ENavigationType.Social);
            })
            .DisposeOnHide(this);

        // The most important first.
        GameModeRequestCount[] requests =
        [
            new(GameMode.inf_clan, "blue", CountClan(GameMode.inf_clan)),
            new(GameMode.inf_friend, "yellow", CountFriend(GameMode.inf_friend)),
            new(GameMode.pvp_clan, "white", CountClan(GameMode.pvp_clan)),
            new(GameMode.pvp_friend, "yellow", CountFriend(GameMode.pvp_friend)),
            new(GameMode.racetrack_clan, "white", CountClan(GameMode.racetrack_clan)),
            new(GameMode.racetrack_friend, "yellow", CountFriend(GameMode.racetrack_friend)),
            new(GameMode.raid_friend_01, "yellow", Count(new ExistFriendBattleJoinRequestForRaid(friendBattleInviteModel))),
            new(
                GameMode.raid_clan_01,
                "blue",
                Count(new CountUnreadClanRaidRequestMessage(newContentsModel, userClanModel, clanMessageModel, userInfo, timeModel))
            ),
        ];
        Observable
            .CombineLatest(requests.Select(static request => request.Count))
            .Subscribe(counts => Show(requests.Zip(counts).FirstOrDefault(static request => request.Second > 0).First))
            .DisposeOnHide(this);
    }

    private ReadOnlyReactiveProperty<int> CountClan(GameMode mode) =>
        Count(new CountUnreadClanBattleRequestMessage(newContentsModel, userClanModel, clanMessageModel, userInfo, timeModel, mode));

    private ReadOnlyReactiveProperty<int> CountFriend(GameMode mode) =>
        Count(new ExistFriendBattleJoinRequestForGameMode(friendBattleInviteModel, mode));

    private ReadOnlyReactiveProperty<int> Count<T>(T counter)
        where T : ModelBase, IHasIntProperty => counter.DisposeOnHide(this).Value;

    private void Show(GameModeRequestCount? request)
    {
        notiRoot.SetActive(request is not null);
        if (request is null || GetModeSid(request.GameMode) is not { Length: > 0 } mode)
            return;

        isFromFriend =
            request.GameMode is GameMode.inf_friend or GameMode.pvp_friend or GameMode.racetrack_friend or GameMode.raid_friend_01;
        bgState.SetState(request.ColorType);
        notiText.Set(setter => setter.SetTextFormat("request_contents", setter.GetOrErrorString(mode)));
    }

    /// <summary>All raids are counted together, so none of their bosses is named.</summary>
    private string GetModeSid(GameMode mode) => mode.HasTag_Raid() ? "mode_group_raid" : tableFacade.GetGameModeSid(mode);

    /// <param name="ColorType">The bubble's state.</param>
    private sealed record GameModeRequestCount(GameMode GameMode, string ColorType, ReadOnlyReactiveProperty<int> Count);
}
