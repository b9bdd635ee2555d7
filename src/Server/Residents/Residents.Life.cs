namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Rules;

/// <content>What they do when somebody wants something of them.</content>
internal sealed partial class Residents
{
    private const int Emoticons = 4;

    /// <summary>Nobody answers sooner.</summary>
    private const int LeastSeconds = 3;

    /// <summary>So many copies somebody gives to one request, one after the other.</summary>
    private const int CardsPerHelper = 4;

    /// <summary>So long a member who asks the clan for a battle waits for players first: they have to see it, and to choose a deck.</summary>
    private const int SecondsForPlayers = 40;

    /// <summary>They look for a clan, and find that of a player who has just founded one.</summary>
    private static readonly string[] Newcomers = ["Poppy", "Basil", "Marlow", "Odette", "Quill"];

    /// <summary>Hears what a player has done. Answers take a moment, as with people.</summary>
    public void Notice(Player player, string path, JsonData? body)
    {
        var id = player.Id;
        MoveIn(player.Notes.GlobalDay);
        switch (path)
        {
            case "friend/invite":
                foreach (var friend in player.Friends.Where(friend => friend.InviteState == EFriendInviteState.InviteTo))
                    Answer(friend.UserId, 4, "friend/accept-invite", new JsonData { ["target_id_user"] = id });
                break;
            case "friend/info" or "friend/accept-invite":
                Visit(player);
                break;
            case "clan/requestJoin" when server.Clans.Find(body?.GetInt("id_clan") ?? 0) is { } clan:
                var head = GetHead(clan);
                if (player.User.ClanId == clan.Id)
                    Greet(clan);
                else
                    Answer(head, 6, "clan/acceptRequestJoin", new JsonData { ["id_user"] = id });
                break;
            case "clan/createNewClan" when FindClan(player) is { } clan:
                Fill(clan, id);
                break;
            case "clan/writeBoard" or "clan/write-board-emote" when FindClan(player) is { } clan:
                Greet(clan);
                break;
            case "clan/card/request" when FindClan(player) is { } clan:
                Help(clan, id);
                break;
            case "clan/readBoard" when FindClan(player) is { } clan && GetAwake(clan).FirstOrDefault(MayWish) is { } asker:
                Answer(asker.Id, 5, "clan/card/request", new JsonData { ["id_card"] = GetWish(asker) });
                break;
        }
    }

    /// <summary>Hears that a player has come. What they still wait for may have been due while the server was closed.</summary>
    public void Welcome(Player player)
    {
        MoveIn(player.Notes.GlobalDay);
        if (FindClan(player) is not { } clan)
            return;

        Help(clan, player.Id);
        if (clan.Settlement == 0 && GetHead(clan) == player.Id)
            Fill(clan, player.Id);
    }

    /// <summary>Hears that a player waits for company in a room.</summary>
    /// <param name="idFriend">Who was asked; 0 for the clan.</param>
    public void Notice(int idMaster, int idRoom, int idFriend)
    {
        var comes =
            idFriend > 0
                ? idFriend
                : server.Do(() => FindClan(server.GetPlayer(idMaster)) is { } clan ? GetAwake(clan).FirstOrDefault()?.Id ?? 0 : 0);
        if (!server.Do(() => server.Players.Find(comes) is { } player && IsOne(player)))
            return;

        var seconds =
            idFriend > 0 ? 4
            : server.Do(() => GetMates(idMaster).Any()) ? SecondsForPlayers
            : 8;
        _ = After(TimeSpan.FromSeconds(seconds), () => Come(idMaster, idRoom, comes));
    }

    /// <summary>Leaves the battle to a player who is choosing a deck for it.</summary>
    private void Come(int idMaster, int idRoom, int idResident)
    {
        var isTaken = server.Do(() =>
            FindClan(server.GetPlayer(idMaster))?.Requests.LastOrDefault(request => request.RoomId == idRoom) is { } wanted
            && wanted.ExpireTime > server.GetTime()
            && GetMates(idMaster).Any(mate => mate.ClanCache.ReadyFor == $"{wanted.RequestId}")
        );
        if (isTaken)
            _ = After(TimeSpan.FromSeconds(2), () => Come(idMaster, idRoom, idResident));
        else
            server.Lobby.SendResident(idRoom, idResident);
    }

    /// <summary>The other players of the clan who are there.</summary>
    private IEnumerable<Player> GetMates(int idPlayer) =>
        server
            .Chat.GetPlayers()
            .Where(id => id != idPlayer)
            .Select(server.GetPlayer)
            .Where(mate => mate.User.ClanId > 0 && mate.User.ClanId == server.GetPlayer(idPlayer).User.ClanId);

    /// <summary>The least rare card of somebody's deck: nobody gives champions away.</summary>
    private int GetWish(Player resident) => GetDeck(resident).Skip(1).MinBy(id => server.Content.Map.card[id].grade);

    /// <summary>Whether the clan's rules let somebody ask for it today.</summary>
    private bool MayWish(Player resident) =>
        server.Content.Map.card[GetWish(resident)].grade is var grade
        && (grade < HighestGift || grade == HighestGift && new Calendar(server, resident).LocalDayOfWeek == ClanRules.EpicRequestDay);

    /// <summary>Members of the clan give the cards that a player has asked for last.</summary>
    private void Help(Clan clan, int idPlayer)
    {
        var request = clan.Requests.LastOrDefault(request => request.UserId == idPlayer && request.CardId > 0);
        if (request is null || request.ResponseCount >= request.RequestCount || request.ExpireTime < server.GetTime())
            return;

        foreach (var (place, helper) in GetAwake(clan).Index())
            for (var turn = 0; turn < CardsPerHelper; turn++)
                Answer(
                    helper.Id,
                    GetSecondsLeft(request.RequestTime, 8 + 25 * place + 200 * turn),
                    "clan/card/donate",
                    new JsonData { ["req_sn"] = request.RequestId }
                );
    }

    /// <summary>Newcomers find a clan that a player has founded.</summary>
    private void Fill(Clan clan, int idFounder)
    {
        foreach (var (place, name) in Newcomers.Index())
            _ = After(TimeSpan.FromSeconds(GetSecondsLeft(clan.Info.CreateTimeU, 30 + 90 * place)), () => Join(idFounder, name));
    }

    private int GetSecondsLeft(int since, int seconds) => Math.Max(LeastSeconds, since + seconds - server.GetTime());

    /// <summary>Whether somebody of this name has been in the clan, and may have been sent away.</summary>
    private bool HasJoined(Clan clan, string name) =>
        server.Players.All.Any(one =>
            IsOne(one)
            && one.Nick == name
            && one.User.CreateTimeU >= clan.Info.CreateTimeU
            && (FindClan(one) is not { } other || other == clan)
        );

    /// <summary>A clan asks for no more than its founder has.</summary>
    private void Join(int idFounder, string name)
    {
        var (newcomer, clan) = server.Do(() =>
        {
            if (FindClan(server.GetPlayer(idFounder)) is not { } found || HasJoined(found, name))
                return (0, 0);

            var some = Create(name, Math.Max(found.Info.JoinLimit, server.GetPlayer(idFounder).Crown) + 50);
            some.Notes.LoginTime = server.GetTime(); // whoever joins is there
            return (some.Id, found.Id);
        });
        if (clan > 0)
            server.Act(newcomer, "clan/requestJoin", new JsonData { ["id_clan"] = clan, ["request_msg"] = "" });
    }

    /// <summary>
    /// Whoever looks at their friends, or makes one, has time: one of them invites to a battle, or somebody wants to become the first. That
    /// one leaves newcomers in peace.
    /// </summary>
    private void Visit(Player player)
    {
        var free = player
            .Friends.Where(friend => friend.InviteState == EFriendInviteState.Friend)
            .Select(friend => server.Players.Find(friend.UserId))
            .FirstOrDefault(friend => friend is not null && IsAwake(friend));
        if (free is not null)
            _ = After(TimeSpan.FromSeconds(40), () => server.Lobby.InviteTo(GameMode.pvp_friend, free.Id, player.Id, "Hi!"));
        else if (player is { User.Level: > 1, Friends.Count: 0 } && server.Players.All.FirstOrDefault(IsAwake) is { } neighbour)
            Answer(neighbour.Id, 15, "friend/invite", new JsonData { ["target_tag"] = "", ["target_id_user"] = player.Id });
    }

    private Clan? FindClan(Player player) => server.Clans.Find(player.User.ClanId);

    /// <summary>Whoever lets others in; 0 where people lead.</summary>
    private int GetHead(Clan clan) =>
        clan.Members.Select(member => member.UserId).FirstOrDefault(id => clan.GetGrade(id) == EClanMemberGrade.Master);

    /// <summary>They speak with emoticons, for who knows which languages the others speak.</summary>
    private void Greet(Clan clan)
    {
        if (GetAwake(clan).OrderBy(_ => server.Random.Next()).FirstOrDefault() is { } speaker)
            Answer(speaker.Id, 3, "clan/write-board-emote", new JsonData { ["msg"] = $"{1 + server.Random.Next(Emoticons)}" });
    }

    private void Answer(int idResident, int seconds, string path, JsonData body)
    {
        if (server.Players.Find(idResident) is { } resident && IsOne(resident))
            _ = After(TimeSpan.FromSeconds(seconds), () => server.Act(idResident, path, body));
    }
}
