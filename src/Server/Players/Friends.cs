namespace Vorn.Tiel.Server;

using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>What a player's friends know of them. Whoever is in the chat never asks for it again, so they hear of all changes.</summary>
internal sealed class Friends(GameServer server, Player player)
{
    public FriendRecord Describe() =>
        new()
        {
            UserId = player.Id,
            NickName = player.Nick,
            CardId = player.User.FavoriteCardId,
            ClanId = player.User.ClanId,
            ClanName = player.User.ClanName,
            ClanMark = player.User.ClanMark,
            BandId = player.ThisSeason.BandId,
            Crown = player.Crown,
            PassSeason = player.PassSeason,
            Level = player.User.Level,
            OnlineInfo = DescribePlace(server, player.Id),
        };

    /// <summary>Where somebody is.</summary>
    public static JsonData DescribePlace(GameServer server, int idUser) =>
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

    /// <summary>Tells friends, and nobody whose friend the player only wants to be: many strangers together could keep their game busy.</summary>
    public void Tell()
    {
        foreach (var friend in player.Friends.Where(friend => friend.InviteState == EFriendInviteState.Friend))
            server.TellEntry(friend.UserId, "list_friend", "@update", Describe());
    }
}
