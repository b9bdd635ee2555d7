namespace Vorn.Tiel.Server;

using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.Api;
using Vorn.Tiel.ApiServerResponseMap;

/// <content>Mail and friends. Two friends hold an entry of each other.</content>
internal sealed partial class PlayerApi
{
    protected override ApiAnswer MailBox(int idMail)
    {
        player.Mails.Tell();
        return answer;
    }

    protected override ApiAnswer MailBoxReceive(int idMail)
    {
        if (FindMail(idMail) is not { } mail || mail.Received || mail.ExpireTimeU is var end and > 0 && end < Now)
            return Refuse(ApiCode.NotPossible);
        if (VornJsonMapper.ToObject(mail.MetaItem) is not { Count: > 0 } items)
            return Refuse(ApiCode.NotPossible);

        player.Mails.Put(
            new MailRecord
            {
                MailId = idMail,
                Received = true,
                ReceiveTimeU = Now,
            }
        );
        return Receive([
            .. items.Items.Select(item => new ObtainedRecord(item!)).SelectMany(item => Belongings.Give(item.ItemId, item.Count)),
        ]);
    }

    protected override ApiAnswer MailBoxDelete(int idMail, List<int> listIdMail)
    {
        foreach (var id in listIdMail.Append(idMail).Where(id => id > 0))
            player.Mails.Drop(new MailRecord { MailId = id });
        return answer;
    }

    protected override ApiAnswer FriendInfo()
    {
        foreach (var friend in player.Friends)
            if (server.Players.Find(friend.UserId) is { } other)
                player.Friends.Put(Describe(player, other, friend.InviteState));
        player.Friends.Tell();
        return answer;
    }

    protected override ApiAnswer FriendInvite(string? targetTag, int targetIdUser)
    {
        var id = int.TryParse(targetTag, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var tagged) ? tagged : targetIdUser;
        if (server.Players.Find(id) is not { IsGone: false } other)
            return Refuse(ApiCode.NoSuchPlayer);
        if (player.GetFriendState(id) is var state and not EFriendInviteState.None)
            return state switch
            {
                EFriendInviteState.Friend => Refuse(ApiCode.AlreadyFriends),
                EFriendInviteState.InviteFrom => Refuse(ApiCode.AskedByThem),
                _ => answer, // the other one still has the question
            };
        if (id == player.Id)
            return Refuse(ApiCode.NotPossible);
        if (!HasRoomForFriend || Count(other, EFriendInviteState.InviteFrom) >= Common.GetInt("friend_applicant_max"))
            return Refuse(ApiCode.NotPossible);
        if (!server.Manners.MayApproach(player.Id, id))
            return Refuse(ApiCode.TooManyTries);

        SetFriends(other, EFriendInviteState.InviteTo, EFriendInviteState.InviteFrom);
        Progress.Add("friend_invite", 1);
        other.Report(EOfflineEvent.FriendInvite, Now, Sign(EFriendInviteState.InviteFrom));
        return answer;
    }

    protected override ApiAnswer FriendAcceptInvite(int targetIdUser)
    {
        if (player.GetFriendState(targetIdUser) != EFriendInviteState.InviteFrom || !HasRoomForFriend)
            return Refuse(ApiCode.NotPossible);

        var friend = server.GetPlayer(targetIdUser);
        SetFriends(friend, EFriendInviteState.Friend, EFriendInviteState.Friend);
        friend.Report(EOfflineEvent.FriendAcceptInvite, Now, Sign(EFriendInviteState.Friend));
        return answer;
    }

    protected override ApiAnswer FriendRejectInvite(int targetIdUser) => FriendRemove(targetIdUser);

    protected override ApiAnswer FriendRemove(int targetIdUser)
    {
        if (player.GetFriendState(targetIdUser) == EFriendInviteState.None)
            return Refuse(ApiCode.NotPossible);

        var own = new FriendRecord { UserId = player.Id };
        player.Friends.Drop(new FriendRecord { UserId = targetIdUser });
        server.Players.Find(targetIdUser)?.Friends.Drop(own);
        server.TellEntry(targetIdUser, "list_friend", "@delete", own);
        return answer;
    }

    /// <summary>Every part with every value that it shows: the client shows player after player in one record.</summary>
    protected override ApiAnswer GetProfile(int idUser)
    {
        if (server.Players.Find(idUser) is not { } other)
            return Refuse(ApiCode.NotPossible);

        answer.Data["profile"] = new ProfileRecord
        {
            User = new UserRecord
            {
                UserIdObservable = other.Id,
                UserPublicId = other.User.UserPublicId,
                Nick = other.Nick,
                Level = other.User.Level,
                ClanId = other.User.ClanId,
                ClanName = other.User.ClanName,
                ClanMark = other.User.ClanMark,
                ClanLevel = other.User.ClanLevel,
                FavoriteCardId = other.User.FavoriteCardId,
            },
            Season = other.ThisSeason,
            Preset = other.ToBattle(GameMode.pvp_random).DescribeDeck(),
            Record = new ProfileCountsRecord
            {
                BestNormalCoopWave = other.Best.InfWave,
                BestHardCoopWave = other.Best.InfHardWave,
                HighestCrown = other.Best.CrownHighest,
                CrystalCrown = other.Best.CrystalCrown,
                CollectCardCount = other.Cards.Count,
                PlayPvPCount = other.Notes.Done.PvpPlay,
                PvPWinCount = other.Notes.Done.PvpWin,
                PlayCoopCount = other.Notes.Done.InfPlay,
                ClanDonatePoint = other.Notes.Done.DonatePoint,
            },
            Clan = Describe(server.Clans.Find(other.User.ClanId)),
        }.ToJson();
        return answer;
    }

    protected override ApiAnswer UserGetOnlineStatus(List<int> listIdUser)
    {
        var told = new JsonData(JsonType.Object);
        foreach (var id in listIdUser)
            told[$"{id}"] = Friends.DescribePlace(server, id);
        answer.ExtraData["user_online_info"] = told;
        return answer;
    }

    private bool HasRoomForFriend => Count(player, EFriendInviteState.Friend) < Common.GetInt("friend_list_max");

    private static int Count(Player player, EFriendInviteState state) => player.Friends.Count(friend => friend.InviteState == state);

    private MailRecord? FindMail(int idMail) => player.Mails.FirstOrDefault(mail => mail.MailId == idMail);

    private void SetFriends(Player other, EFriendInviteState own, EFriendInviteState others)
    {
        player.Friends.Put(Describe(player, other, own));
        other.Friends.Put(Describe(other, player, others));
        server.TellEntry(other.Id, "list_friend", "@insert", Describe(other, player, others));
    }

    /// <summary>Tells a friend who did something.</summary>
    private NewsDataRecord Sign(EFriendInviteState state) =>
        new()
        {
            UserId = player.Id,
            FriendIdUser = player.Id,
            FriendState = (int)state,
            InviteTimeU = Now,
            LinkTimeU = state == EFriendInviteState.Friend ? Now : 0,
        };

    private FriendRecord Describe(Player owner, Player friend, EFriendInviteState state)
    {
        var entry = new Friends(server, friend).Describe();
        var before = owner.Friends.FirstOrDefault(known => known.UserId == friend.Id);
        (entry.OwnUserId, entry.InviteState, entry.InviteTimeU) = (owner.Id, state, before?.InviteTimeU ?? Now);
        entry.LinkTime =
            state != EFriendInviteState.Friend ? 0
            : before is { InviteState: EFriendInviteState.Friend } ? before.LinkTime
            : Now;
        return entry;
    }
}
