namespace Vorn.Tiel.Server;

using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;

/// <summary>A player and another one, who hear of each other through the chat.</summary>
public sealed class SocialTests : ModelTest
{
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

        Do("clan/leave");
        RunUntil(() => clan.UserClanMemberInfo.Count == 1);
        Assert.True(Run(clan.RequestLeave()));
        Assert.Equal((false, 0, 0), (clan.IsInClan.CurrentValue, messages.ClanMessages.Count, clan.ApplyClanId.CurrentValue));
    }

    [Fact]
    public void Friends_are_found_by_their_tags_and_their_answer_comes_by_itself()
    {
        Services.Register<IOfflineEventModel, OfflineEventModel>();
        Services.Register<IFriendFavoriteModel, FriendFavoriteModel>();
        var friends = Make<IFriendModel, FriendModel>();
        Assert.Equal(EFriendResult.ErrorInviteSelf, Run(friends.RequestFriendInvite(PlayerId)));
        Assert.Equal(EFriendResult.Success, Run(friends.RequestFriendInvite(other.Id)));
        Assert.Equal((0, false), (friends.FriendCount.CurrentValue, friends.IsFriend(other.Id)));

        Do("friend/accept-invite", $$"""{"target_id_user":{{PlayerId}}}""");
        RunUntil(() => friends.IsFriend(other.Id));
        Assert.Equal(EFriendResult.AlreadyFriend, Run(friends.RequestFriendInvite(other.Id)));
        friends.RequestFriendFavorite(other.Id, true);
        Assert.True(Assert.Single(Run(friends.GetFriends())!).Favorite.CurrentValue);
        Assert.True(Run(Make<FriendOnlineModel>().UpdateOnlineState(other.Id)));

        Do("friend/remove", $$"""{"target_id_user":{{PlayerId}}}""");
        RunUntil(() => friends.GetFriend(other.Id) is null);
        Assert.Equal((0, 0), (friends.FriendCount.CurrentValue, friends.NewFriendUserIds.Count));
    }

    private void Do(string path, string body = "{}") => Assert.Equal(0, Ask(path, body, other.Token, ++serialNumber)["code"]!.GetInt());
}
