namespace Vorn.Tiel.Server;

using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.HostRender.System.Client;
using Vorn.Tiel.Model;

/// <summary>A player and another one, who hear of each other through the chat.</summary>
public sealed class SocialTests : ModelTest
{
    private const string OpenClub =
        """{"clan_name":"Owls","clan_mark":3,"join_method":0,"join_limit":0,"clan_banner":"","clan_notice":""}""";

    private readonly Visitor other;
    private readonly ChatSocketModel chat;
    private readonly UserClanModel clan;
    private int serialNumber;

    public SocialTests()
    {
        other = Enter("other");
        Services.Register(typeof(ChatLogicEventModel), typeof(ChatLogicEventModel), typeof(INewMailEvent), typeof(INewCardDonateEvent));
        Services.Register(
            typeof(ChatSocketModel),
            typeof(ChatSocketModel),
            typeof(IChatSocketConnection),
            typeof(IChatRoomEventObservable)
        );
        Services.Register<IChatRoomModel, ChatRoomModel>();
        Services.Register<INewContentsModel, NewContentsModel>();
        Services.Register<IUserClanActionAuthority, UserClanActionAuthorityModel>();
        Services.Register<IClanMessageModel, ClanChatModel>();
        Services.Register<IClanStandbyMember, ClanStandbyMemberModel>();
        chat = Get<ChatSocketModel>();
        clan = Make<IUserClanModel, UserClanModel>();
        RunUntil(() => chat.Connected.CurrentValue);
    }

    [Fact]
    public void Who_wants_to_join_and_what_members_write_is_there_at_once()
    {
        using var badges = new NotiModel(Services);
        var (applicants, unread) = (
            badges.GetNotiInfo(ENotiType.CountClanApplicant)!,
            badges.GetNotiInfo(ENotiType.CountUnreadClanMessage)!
        );
        Assert.True(Run(clan.RequestCreate("Hedgehogs", 3, (int)EClanJoinMethod.ConfirmedOnly, 0, "", "")));
        RunUntil(() => chat.ConnectedToClanRoom.CurrentValue == clan.ClanId.CurrentValue && clan.IsInClan.CurrentValue);

        Do("clan/requestJoin", $$"""{"id_clan":{{clan.ClanId.CurrentValue}},"request_msg":""}""");
        RunUntil(() => applicants.Value.CurrentValue == 1);
        Assert.True(Run(new RequestClanAcceptRequestJoin(other.Id).RequestDone()));
        Assert.Equal((0, 2), (applicants.Value.CurrentValue, clan.UserClanMemberInfo.Count));

        var messages = Get<IClanMessageModel>();
        Get<INewContentsModel>().ReadClanMessage(clan.ClanId.CurrentValue, messages.MaxMessageId.CurrentValue);
        Assert.Equal(0, unread.Value.CurrentValue);
        Do("clan/writeBoard", """{"msg":"Hello!"}""");
        RunUntil(() => unread.Value.CurrentValue == 1);
        Assert.Equal("Hello!", messages.ClanMessages[messages.MaxMessageId.CurrentValue].Message);

        // What an earlier run of the server has cut off isn't played any more.
        var battle = new JsonData { ["id_battle"] = 5, ["game_mode"] = "pvp_clan" };
        Server.Do(() =>
            Server.Clans.Find(clan.ClanId.CurrentValue)!.Write(Server.GetPlayer(PlayerId), EClanMessageType.BattleStart, 1, "", battle)
        );
        Assert.True(Run(new RequestClanReadBoard(messages.MaxMessageId.CurrentValue, []).RequestDone()));
        Assert.True(Assert.Single(messages.ClanMessages.Values, static one => one.MessageType == EClanMessageType.BattleStart).Invisible);

        Do("clan/leave");
        RunUntil(() => clan.UserClanMemberInfo.Count == 1);
        Assert.True(Run(clan.RequestLeave()));
        Assert.Equal((false, 0, 0), (clan.IsInClan.CurrentValue, messages.ClanMessages.Count, clan.ApplyClanId.CurrentValue));
    }

    [Fact]
    public void Whoever_leaves_after_a_long_evening_has_just_been_there()
    {
        Do("clan/createNewClan", OpenClub);
        Server.Do(() => Server.GetPlayer(other.Id).Notes.LoginTime -= 7200);
        using (Run(Chat.Join(Server, other.Token)))
        {
            Assert.True(Run(clan.RequestJoin(1, "")));
            RunUntil(() => clan.UserClanMemberInfo[other.Id].IsOnline.Value);
        }

        RunUntil(() => !clan.UserClanMemberInfo[other.Id].IsOnline.Value);
        Assert.InRange(clan.UserClanMemberInfo[other.Id].LoginTime.Value, Server.GetTime() - 100, Server.GetTime());
        RunUntil(() => Server.Do(() => Server.GetPlayer(other.Id).Notes.LoginTime) > Server.GetTime() - 100);
    }

    [Fact]
    public void Friends_are_found_by_their_tags_and_their_answer_comes_by_itself()
    {
        Services.Register<IOfflineEventModel, OfflineEventModel>();
        Services.Register<IFriendFavoriteModel, FriendFavoriteModel>();
        var friends = Make<IFriendModel, FriendModel>();
        Assert.Equal(EFriendResult.ErrorInviteSelf, Run(friends.RequestFriendInvite(PlayerId)));
        var stranger = """{"target_tag":"FFFF","target_id_user":0}""";
        Assert.Equal(ApiCode.NoSuchPlayer, Ask("friend/invite", stranger, other.Token, ++serialNumber)["code"]!.GetInt());
        Assert.Equal(EFriendResult.Success, Run(friends.RequestFriendInvite(other.Id)));
        Assert.Equal((0, false), (friends.FriendCount.CurrentValue, friends.IsFriend(other.Id)));

        // Whoever types the other's tag as well hears that a question waits for them, or that it's long been answered.
        var player = $$"""{"target_tag":"{{PlayerId:X8}}","target_id_user":0}""";
        Assert.Equal(ApiCode.AskedByThem, Ask("friend/invite", player, other.Token, ++serialNumber)["code"]!.GetInt());
        Assert.Equal(EFriendResult.Success, Run(friends.RequestFriendInvite($"{other.Id:X8}")));

        // Whoever has enough friends takes no more of them. Others may wait for an answer.
        Know(EFriendInviteState.Friend);
        var acceptance = $$"""{"target_id_user":{{PlayerId}}}""";
        Assert.Equal(ApiCode.NotPossible, Ask("friend/accept-invite", acceptance, other.Token, ++serialNumber)["code"]!.GetInt());
        Know(EFriendInviteState.InviteTo);

        var asked = friends.GetFriend(other.Id)!.InviteTimeU;
        Clock.Advance(60_000);
        Do("friend/accept-invite", $$"""{"target_id_user":{{PlayerId}}}""");
        RunUntil(() => friends.IsFriend(other.Id));
        Assert.Equal(ApiCode.AlreadyFriends, Ask("friend/invite", player, other.Token, ++serialNumber)["code"]!.GetInt());
        Assert.True(Run(new RequestFriendInfo().RequestDone()));
        Assert.Equal(asked, friends.GetFriend(other.Id)!.InviteTimeU);
        Assert.Equal(EFriendResult.AlreadyFriend, Run(friends.RequestFriendInvite(other.Id)));
        friends.RequestFriendFavorite(other.Id, true);
        Assert.True(Assert.Single(Run(friends.GetFriends())!).Favorite.CurrentValue);
        Assert.True(Run(Make<FriendOnlineModel>().UpdateOnlineState(other.Id)));
        var crown = friends.GetFriend(other.Id)!.Crown;
        Server.Do(() => new Crowns(Server, Server.GetPlayer(other.Id)).Change(30));
        RunUntil(() => friends.GetFriend(other.Id)!.Crown == crown + 30);
        Do("clan/createNewClan", OpenClub);
        RunUntil(() => friends.GetFriend(other.Id)!.ClanName == "Owls");
        Do("clan/leave");
        RunUntil(() => friends.GetFriend(other.Id) is { ClanId: 0, ClanMark: 0, ClanName: "" });
        RunUntil(() => friends.GetFriendConnectionState(other.Id) == EFriendConnectState.OutGame);
        other.Lobby.Dispose();
        RunUntil(() => friends.GetFriendConnectionState(other.Id) == EFriendConnectState.Disconnected);

        Do("friend/remove", $$"""{"target_id_user":{{PlayerId}}}""");
        RunUntil(() => friends.GetFriend(other.Id) is null);
        Assert.Equal((0, 0), (friends.FriendCount.CurrentValue, friends.NewFriendUserIds.Count));

        void Know(EFriendInviteState state) =>
            Server.Do(() =>
            {
                var most = Server.Content.Map.common.GetInt("friend_list_max");
                for (var id = 1; id <= most; id++)
                    Server.GetPlayer(other.Id).Friends.Put(new FriendRecord { UserId = 1000 + id, InviteState = state });
                return most;
            });
    }

    [Fact]
    public void Whoever_invited_somebody_sees_at_once_that_they_came_and_what_they_bring()
    {
        var invited = Make<IInviteEntryModel, InviteEntryModel>();
        Server.Do(() => Server.GetPlayer(other.Id).Lessons.Clear());
        Do("invite/setHost", $$"""{"host_tag":"{{PlayerId:X8}}"}""");
        Server.Do(() => new Invitations(Server, Server.GetPlayer(other.Id)).Arrive());
        RunUntil(() => invited.InviteEntryCount.CurrentValue == 1);

        var first = Server.Content.Map.inv_entry_reward.Min(static row => row.id_band);
        Server.Do(() => new Crowns(Server, Server.GetPlayer(other.Id)).Change(Server.Content.Map.band[first].crown));
        RunUntil(() => invited.InviteEntryInfos[0].ReceivableRewardCount.CurrentValue == 1);
        Assert.Single(Server.GetPlayer(other.Id).Mails);
    }

    [Fact]
    public void Invitations_to_a_battle_go_when_they_are_refused_or_the_line_is_cut_and_come_again()
    {
        var player = (Visitor)Get<IUserStateModel>();
        Services.RegisterParentInstance<IPrivateRoomEventObservable>(player.Lobby);
        var invitations = Make<IFriendBattleInviteModel, FriendBattleInviteModel>();
        Befriend(PlayerId, other.Id);
        Run(other.Game.WaitForLobbyClientLogin(CancellationToken.None));
        Run(player.Game.WaitForLobbyClientLogin(CancellationToken.None));
        var last = Task.CompletedTask;
        Invite();
        Assert.Equal(other.Id, invitations.InviteInfo.CurrentValue!.UserId);
        invitations.RequestReady(invitations.InviteInfo.CurrentValue.RoomId, other.Id);
        invitations.RequestRejectCurRoomInvitation(PrivateRoomCancelReason.RejectByTargetUser);
        Assert.Null(invitations.InviteInfo.CurrentValue);

        // Whoever is busy refuses at once, but sees who has asked until the room is gone.
        player.ReportUserState(UserReportedState.Matching);
        Invite();
        RunUntil(() => invitations.InviteInfo.CurrentValue is null);

        // The friend hears that nobody comes when the line is cut, and may ask again.
        player.ReportUserState(UserReportedState.OutGame);
        Invite();
        var cut = Server.GetTime();
        player.Lobby.CheatInduceDisconnect();
        RunUntil(() => invitations.InviteInfo.CurrentValue is null);
        Assert.InRange(Server.GetTime(), cut, cut + 60);

        void Invite()
        {
            Run(last); // nobody has two rooms
            var invited = invitations.InviteInfo.Skip(1).FirstAsync(TestContext.Current.CancellationToken);
            last = other.Game.RequestPrivateRoomEx(GameMode.pvp_friend, PlayerId, "Play?", CancellationToken.None);
            Run(invited);
        }
    }

    [Fact]
    public void Members_ask_for_cards_as_often_as_they_may_and_hear_what_came()
    {
        Change(static player => player.User.Level = 5);
        Run(clan.RequestCreate("Hedgehogs", 3, (int)EClanJoinMethod.Everybody, 0, "", ""));
        Do("clan/requestJoin", $$"""{"id_clan":{{clan.ClanId.CurrentValue}},"request_msg":""}""");
        RunUntil(() => clan.UserClanMemberInfo.Count == 2);
        Make<ClanChatRequestBindModel>();
        Services.Register<IOfflineEventModel, OfflineEventModel>();
        var requests = Make<IClanRequestModel, ClanRequestModel>();
        Assert.Equal((true, true), (requests.CanCardRequestByUserLevel.CurrentValue, requests.CanCardRequestByCoolTime.CurrentValue < 1));

        const int cardId = 11001;
        Assert.True(Run(requests.RequestCardRequest(cardId)));
        Assert.True(requests.CanCardRequestByCoolTime.CurrentValue > 0);
        Assert.False(Run(requests.RequestCardRequest(cardId)));
        var asked = Assert.Single(Get<IClanMessageModel>().ClanMessages.Values, static message => message.UseRequestInfo);
        var requestId = asked.ClanRequest.CurrentValue!.RequestId;

        Server.Do(() =>
        {
            var giver = Server.GetPlayer(other.Id);
            return (giver.User.Exp, giver.User.Level, giver.Cards[cardId].Count) = (Server.Content.Map.exp[5].exp, 5, 9);
        });
        Wait(ClanRequestUtility.ClanDonateCoolTimeAfterJoin + 1);
        var events = Get<IOfflineEventModel>();
        Do("clan/card/donate", $$"""{"req_sn":{{requestId}}}""");
        RunUntil(() => events.StackedEvent.Any(static e => e.Type == EOfflineEvent.CardRequest));
        Assert.True(Get<INewCardDonateEvent>().Value.CurrentValue);
        RunUntil(() => asked.ClanRequest.CurrentValue.ResponseCount.Value == 1);

        // What others ask for can be given at once.
        Do("clan/card/request", $$"""{"id_card":{{cardId}}}""");
        RunUntil(() =>
            Get<IClanMessageModel>()
                .ClanMessages.Values.Any(message => message is { UserId: var id, ClanRequest.CurrentValue: not null } && id == other.Id)
        );
    }

    [Fact]
    public void Epic_cards_are_asked_for_on_the_day_that_is_shown_and_once()
    {
        const int epicCard = 13001;
        Wait(Get<ITimeModel>().GetNextUserDayStartTimestamp() + Day / 4 - Now);
        Change(player =>
        {
            player.User.Level = 5;
            _ = new Belongings(player, Server.Content.Map, Now).Give(epicCard, 1).ToArray();
        });
        Run(clan.RequestCreate("Hedgehogs", 3, (int)EClanJoinMethod.Everybody, 0, "", ""));
        var requests = Make<IClanRequestModel, ClanRequestModel>();
        var asked = 0;
        for (var i = 0; i < 16; i++) // every day twice
        {
            var isOffered = requests.IsBonusRequestCardDay.CurrentValue && !requests.IsEpicRequestedToday.CurrentValue;
            Assert.Equal(isOffered, Run(requests.RequestCardRequest(epicCard)));
            asked += isOffered ? 1 : 0;
            Wait(Day / 2);
        }

        Assert.InRange(asked, 1, 2);
    }

    private void Do(string path, string body = "{}") => Assert.Equal(0, Ask(path, body, other.Token, ++serialNumber)["code"]!.GetInt());
}
