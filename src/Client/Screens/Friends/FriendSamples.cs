namespace Vorn.Tiel.UI.Samples;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.HostRender.System.Client;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Friends, and what they invite to.</summary>
internal static class FriendSamples
{
    [Sample("friends")]
    public static async Task Page(Context services)
    {
        AddFriends(services);
        if (await services.Open<ContentsSocialPresenter>(static page => page.Show()) is { } page)
            page.Object.GetComponentsInChildren<Toggle>().Last().IsOn = true;
    }

    [Sample("friend_menu")]
    public static Task Menu(Context services)
    {
        AddFriends(services);
        var middle = services.CreateNow<UIRoot>().RootUITransform!.Object.Area;
        var friend = services.CreateNow<IFriendModel>().GetFriend(5) ?? new Friends().GetFriend(5)!; // in the game there may be none yet
        return services.CreateNow<TooltipManager>().Show<TooltipFriendMenuPresenter>(middle, EAnchorEdge.Top, menu => menu.Show(friend));
    }

    [Sample("friend_add")]
    public static Task Add(Context services)
    {
        AddFriends(services);
        return services.Open<WindowFriendInvitePresenter>(static w => w.Show());
    }

    [Sample("friend_requests")]
    public static Task Requests(Context services)
    {
        AddFriends(services);
        return services.Open<WindowFriendInviteRequestListPresenter>(static w => w.Show());
    }

    [Sample("mode_invite")]
    public static Task InviteToMode(Context services)
    {
        AddFriends(services);
        return services.Open<WindowModeFriendSelectPresenter>(static w => w.Show(GameMode.inf_clan, GameMode.inf_friend));
    }

    [Sample("battle_deck")]
    public static Task ChooseDeck(Context services)
    {
        AddFriends(services);
        var invitation = Invite();
        return services.Open<WindowJoinBattlePresetPresenter>(w =>
            w.Show(
                new BattleRequesterInfo(
                    invitation.GameMode,
                    invitation.NickName,
                    invitation.CardId,
                    false,
                    invitation.Preset,
                    Observable.Never<bool>(),
                    ApiServerTime.GetServerUnixTimestamp() + 125
                )
            )
        );
    }

    private static PrivateRoomJoinRequestInfoEvent Invite()
    {
        var deck = new BattlePresetInfo();
        deck.UpdateFromJson(VornJsonMapper.ToObject("{" + ChatSamples.Deck + "}")!.GetValue("preset"));
        return new(
            3,
            1,
            14014,
            SampleWords.Of("Tumble"),
            0,
            GameMode.inf_friend,
            ApiServerTime.GetServerUnixTimestamp() - 55,
            SampleWords.Of("Fancy a battle?"),
            deck
        );
    }

    private static void AddFriends(Context services)
    {
        ChatSamples.EnterChat(services);
        if (!GameStandIns.Lacks<IFriendModel>(services))
            return;

        services.RegisterInstance<IFriendModel>(new Friends());
        services.RegisterInstance<IFriendOnlineStateUpdater>(new Watch());
        services.RegisterInstance<IFriendBattleInviteModel>(new Invitation());
    }

    private sealed class Watch : IFriendOnlineStateUpdater
    {
        public ReadOnlyReactiveProperty<bool> IsEnableRefreshForOften { get; } = new ReactiveProperty<bool>(true);

        public Task<bool> UpdateAllOnlineState(EUpdateFriendOnlineStateCoolTime coolTimeType) => Task.FromResult(true);

        public Task<bool> UpdateOnlineState(int userId) => Task.FromResult(true);
    }

    private sealed class Invitation : IFriendBattleInviteModel
    {
        private readonly ReactiveProperty<PrivateRoomJoinRequestInfoEvent?> info = new(Invite());

        public ReadOnlyReactiveProperty<PrivateRoomJoinRequestInfoEvent?> InviteInfo => info;

        public void RequestRejectRoomInvitation(int roomId, PrivateRoomCancelReason reason) => info.Value = null;

        public void RequestRejectCurRoomInvitation(PrivateRoomCancelReason reason) => info.Value = null;

        public void ClearInvitation() => info.Value = null;

        public void RequestReady(int roomId, int requestUserId) { }

        public void RequestCancelReady(int roomId, int requestUserId) { }
    }

    private sealed class Friends : IFriendModel
    {
        private readonly RMFriendList.Schema[] friends = [.. Enumerable.Range(2, 8).Select(Make)];

        public IReadOnlyReactiveList<int> NewInviteUserIds { get; } = new ReactiveList<int>();

        public IReadOnlyReactiveList<int> NewFriendUserIds { get; } = new ReactiveList<int>();

        public ReadOnlyReactiveProperty<int> FriendCount { get; } = new ReactiveProperty<int>(8);

        public Observable<IFriendDataModel> OnFriendAdded() => Observable.Never<IFriendDataModel>();

        public Observable<IFriendDataModel> OnInviteAdded() => Observable.Never<IFriendDataModel>();

        public Observable<int> OnFriendRemoved() => Observable.Never<int>();

        public Observable<int> OnInviteRemoved() => Observable.Never<int>();

        public Observable<Unit> OnResetFriends() => Observable.Never<Unit>();

        public Task<IEnumerable<IFriendDataModel>?> GetFriends() => Task.FromResult<IEnumerable<IFriendDataModel>?>(friends);

        public IFriendDataModel? GetFriend(int userId) => friends.FirstOrDefault(friend => friend.UserId == userId);

        public Task<IEnumerable<IFriendDataModel>> GetInvitations() => Task.FromResult<IEnumerable<IFriendDataModel>>(friends.Take(3));

        public int GetFriendCount() => friends.Length;

        public Task<EFriendResult> RequestFriendInvite(int userId) => Task.FromResult(EFriendResult.Success);

        public Task<EFriendResult> RequestFriendInvite(string tag) => Task.FromResult(EFriendResult.Success);

        public Task<EFriendResult> RequestFriendAccept(int userId) => Task.FromResult(EFriendResult.Success);

        public Task<bool> RequestFriendReject(int userId) => Task.FromResult(true);

        public Task<bool> RequestFriendDelete(int userId) => Task.FromResult(true);

        public void RequestFriendFavorite(int userId, bool on) => friends.First(friend => friend.UserId == userId).UpdateFavorite(on);

        public bool CanInvite() => true;

        public bool IsFriend(int userId) => true;

        public bool IsFriend(string tag) => false;

        public bool IsUserThatInviteToMe(int userId) => false;

        public bool IsUserThatInviteToMe(string tag) => false;

        public EFriendConnectState GetFriendConnectionState(int userId) => EFriendConnectState.OutGame;

        public void ReadInvite() { }

        public void ReadNewFriend() { }

        public void ReadNewFriend(int userId) { }

        public ReadOnlyReactiveProperty<EFriendInsufficientRaidTokenState> GetInsufficientRaidTokenState(int userId) =>
            new ReactiveProperty<EFriendInsufficientRaidTokenState>((EFriendInsufficientRaidTokenState)(userId % 3));

        public void SetIfInsufficientRaidTokenState(int userId, EFriendInsufficientRaidTokenState state) { }

        private static RMFriendList.Schema Make(int id)
        {
            var friend = new RMFriendList.Schema();
            friend.UpdateFromJson(
                new JsonData
                {
                    ["friend_id_user"] = id,
                    ["nick"] = ClanSamples.Names[id],
                    ["id_card"] = ClanSamples.Cards[id % ClanSamples.Cards.Length],
                    ["clan_name"] = id % 3 == 0 ? "" : SampleWords.Clan,
                    ["clan_mark"] = id % 3 == 0 ? 0 : 12,
                    ["id_band"] = 20 - id,
                    ["crown"] = 6400 - 510 * id,
                    ["friend_state"] = (int)EFriendInviteState.Friend,
                    ["invite_time_u"] = ApiServerTime.GetServerUnixTimestamp() - 4000 * id,
                    ["online_info"] = new JsonData { ["state"] = id % 4 },
                }
            );
            friend.UpdateFavorite(id == 6);
            return friend;
        }
    }
}
