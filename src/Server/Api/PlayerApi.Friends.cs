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
        Records.Tell("list_mail");
        return answer;
    }

    protected override ApiAnswer MailBoxReceive(int idMail)
    {
        if (FindMail(idMail) is not { } mail || mail.GetInt("received") > 0 || mail.GetInt("expire_time_u") is var end and > 0 && end < Now)
            return Refuse(ApiCode.NotPossible);

        var items = VornJsonMapper.ToObject(mail["meta_item"]!.GetString())!.Items.Select(item => item!);
        Records.Put(
            "list_mail",
            new JsonData
            {
                ["id_mail"] = idMail,
                ["received"] = 1,
                ["recv_time_u"] = Now,
            }
        );
        return Receive([.. items.SelectMany(item => Belongings.Give(item.GetInt("id_item"), item.GetInt("cnt")))]);
    }

    protected override ApiAnswer MailBoxDelete(int idMail, List<int> listIdMail)
    {
        foreach (var id in listIdMail.Append(idMail).Where(id => id > 0))
            Records.Drop("list_mail", new JsonData { ["id_mail"] = id });
        return answer;
    }

    protected override ApiAnswer FriendInfo()
    {
        foreach (var friend in Records.GetList("list_friend"))
            if (server.Players.Find(friend.GetInt("friend_id_user")) is { } other)
                Records.Put("list_friend", Describe(player, other, (EFriendInviteState)friend.GetInt("friend_state")));
        Records.Tell("list_friend");
        return answer;
    }

    protected override ApiAnswer FriendInvite(string? targetTag, int targetIdUser)
    {
        var id = int.TryParse(targetTag, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var tagged) ? tagged : targetIdUser;
        if (id == player.Id || server.Players.Find(id) is not { } other || GetFriendState(player, id) != EFriendInviteState.None)
            return Refuse(ApiCode.NotPossible);
        if (Records.GetList("list_friend").Count >= Common.GetInt("friend_list_max"))
            return Refuse(ApiCode.NotPossible);

        SetFriends(other, EFriendInviteState.InviteTo, EFriendInviteState.InviteFrom);
        Progress.Add("friend_invite", 1);
        other.Report(EOfflineEvent.FriendInvite, Now, Sign(EFriendInviteState.InviteFrom));
        return answer;
    }

    protected override ApiAnswer FriendAcceptInvite(int targetIdUser)
    {
        if (GetFriendState(player, targetIdUser) != EFriendInviteState.InviteFrom)
            return Refuse(ApiCode.NotPossible);

        var friend = server.GetPlayer(targetIdUser);
        SetFriends(friend, EFriendInviteState.Friend, EFriendInviteState.Friend);
        friend.Report(EOfflineEvent.FriendAcceptInvite, Now, Sign(EFriendInviteState.Friend));
        return answer;
    }

    protected override ApiAnswer FriendRejectInvite(int targetIdUser) => FriendRemove(targetIdUser);

    protected override ApiAnswer FriendRemove(int targetIdUser)
    {
        Records.Drop("list_friend", new JsonData { ["friend_id_user"] = targetIdUser });
        server.Players.Find(targetIdUser)?.Records.Drop("list_friend", new JsonData { ["friend_id_user"] = player.Id });
        TellFriend(targetIdUser, "@delete", new JsonData { ["friend_id_user"] = player.Id });
        return answer;
    }

    /// <summary>Every part with every value: the client shows player after player in one record.</summary>
    protected override ApiAnswer GetProfile(int idUser)
    {
        if (server.Players.Find(idUser) is not { } other)
            return Refuse(ApiCode.NotPossible);

        var profile = other.ToBattle(GameMode.pvp_random).Describe();
        foreach (var (name, value) in other.Records.Find("user")!.Members)
            profile["user"]![name] = Records.Copy(value);
        profile["season"] = Records.Copy(other.Records.Find($"season.p|{other.Season}"));
        profile["user_record"] = new JsonData
        {
            ["inf_wave"] = other.Records["user_record.inf_wave"],
            ["inf_hard_wave"] = other.Records["user_record.inf_hard_wave"],
            ["crown_highest"] = other.Records["user_record.crown_highest"],
            ["crystal_crown"] = other.Records["user_record.crystal_crown"],
            ["card_cnt"] = other.Records.Find("card")!.Count,
            ["pvp_play"] = other.Notes["done.pvp_play"],
            ["pvp_win"] = other.Notes["done.pvp_win"],
            ["inf_play"] = other.Notes["done.inf_play"],
            ["clan_donate_pt"] = other.Notes["done.clan_donate_pt"],
        };
        profile["clan"] = Describe(server.Clans.Find(other.Records["user.id_clan"]));
        answer.Data["profile"] = profile;
        return answer;
    }

    protected override ApiAnswer UserGetOnlineStatus(List<int> listIdUser)
    {
        var told = new JsonData(JsonType.Object);
        foreach (var id in listIdUser)
            told[$"{id}"] = GetOnlineInfo(id);
        answer.ExtraData["user_online_info"] = told;
        return answer;
    }

    private static EFriendInviteState GetFriendState(Player player, int idUser) =>
        (EFriendInviteState)(
            player.Records.Find("list_friend", row => row.GetInt("friend_id_user") == idUser)?.GetInt("friend_state") ?? 0
        );

    private JsonData? FindMail(int idMail) => Records.Find("list_mail", row => row.GetInt("id_mail") == idMail);

    private void SetFriends(Player other, EFriendInviteState own, EFriendInviteState others)
    {
        Records.Put("list_friend", Describe(player, other, own));
        other.Records.Put("list_friend", Describe(other, player, others));
        TellFriend(other.Id, "@insert", Describe(other, player, others));
    }

    /// <summary>Whoever is in the chat doesn't ask for the list again.</summary>
    private void TellFriend(int idUser, string note, JsonData entry) =>
        server.Afterwards(() =>
            server.Chat.TellPlayer(idUser, new JsonData { ["list_friend"] = new JsonData { [note] = new JsonData { entry } } })
        );

    /// <summary>Tells a friend who did something.</summary>
    private JsonData Sign(EFriendInviteState state) =>
        new()
        {
            ["id_user"] = player.Id,
            ["friend_id_user"] = player.Id,
            ["friend_state"] = (int)state,
            ["invite_time_u"] = Now,
            ["link_time_u"] = state == EFriendInviteState.Friend ? Now : 0,
        };

    private JsonData Describe(Player owner, Player friend, EFriendInviteState state) =>
        new()
        {
            ["id_user"] = owner.Id,
            ["friend_id_user"] = friend.Id,
            ["nick"] = friend.Nick,
            ["id_card"] = friend.Records["user.id_card"],
            ["id_clan"] = friend.Records["user.id_clan"],
            ["clan_name"] = friend.Records.GetText("user.clan_name"),
            ["clan_mark"] = friend.Records["user.clan_mark"],
            ["id_band"] = friend.Records[$"season.p|{friend.Season}.id_band"],
            ["crown"] = friend.Crown,
            ["pass_season"] = friend.PassSeason,
            ["level"] = friend.Records["user.level"],
            ["friend_state"] = (int)state,
            ["invite_time_u"] = Now,
            ["link_time_u"] = state == EFriendInviteState.Friend ? Now : 0,
            ["online_info"] = GetOnlineInfo(friend.Id),
        };

    private JsonData GetOnlineInfo(int idUser) =>
        new()
        {
            ["state"] = (int)(
                server.Lobby.GetUserState(idUser) switch
                {
                    UserReportedState.Offline => EFriendConnectState.Disconnected,
                    UserReportedState.OutGame => EFriendConnectState.OutGame,
                    UserReportedState.Matching => EFriendConnectState.Matching,
                    _ => EFriendConnectState.InGame,
                }
            ),
            ["id_battle"] = server.Battles.FindOf(idUser)?.ServiceId ?? 0,
        };
}
