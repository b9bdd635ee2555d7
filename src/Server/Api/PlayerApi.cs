namespace Vorn.Tiel.Server;

using System.Collections.Generic;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.Api;

/// <summary>Answers one request of a player who has proved to be that player.</summary>
internal sealed partial class PlayerApi : GameApi
{
    private readonly GameServer server;
    private readonly Player player;
    private readonly string sessionToken;
    private readonly ApiAnswer answer = new();

    /// <param name="server">Where it is asked.</param>
    /// <param name="player">Who asks.</param>
    /// <param name="sessionToken">The proof.</param>
    /// <param name="bringsNews">Whether the client takes from the answer what else has changed. Otherwise that waits for the next one.</param>
    /// <param name="timeZoneOffset">Where they say that they are, in seconds from UTC.</param>
    public PlayerApi(GameServer server, Player player, string sessionToken, bool bringsNews = true, int? timeZoneOffset = null)
    {
        (this.server, this.player, this.sessionToken) = (server, player, sessionToken);
        player.Answer = answer;
        if (!bringsNews)
            return;

        new Calendar(server, player).Refresh(timeZoneOffset);
        new ShortTermRace(server, player).Refresh();
        if (player.TakeNews() is { } news)
            answer.Data["nklist_offline_event"] = news;
        player.TakeCrownRecords();
        if (player.Notes.ClanChanged)
        {
            player.Notes.ClanChanged = false;
            player.User.Tell();
            TellClan(withApplicants: IsElder);
        }
    }

    /// <summary>What any answer would bring the player now.</summary>
    public static JsonData TakeNews(GameServer server, Player player)
    {
        var news = new PlayerApi(server, player, "").answer.Data;
        player.Answer = null;
        return news;
    }

    private TableMap Tables => server.Content.Map;

    private TableCommon Common => Tables.common;

    private int Now => server.GetTime();

    private Progress Progress => field ??= new Progress(player, Tables, Now);

    private Calendar Calendar => field ??= new Calendar(server, player);

    private Belongings Belongings => field ??= new Belongings(player, Tables, server.GetTime());

    /// <summary>The session goes on under the same token: an answer that gets lost then costs nothing.</summary>
    protected override ApiAnswer SessionValidate()
    {
        answer.Data["id_user"] = player.Id;
        answer.Data["id_server"] = player.User.ServerId;
        answer.Data["session_token"] = sessionToken;
        return answer;
    }

    protected override ApiAnswer LobbyServerAddr()
    {
        answer.ExtraData["nklist_lobby_addr"] = new JsonData { server.Lobby.EndPoint.ToString() };
        return answer;
    }

    protected override ApiAnswer ChatInfoAddr()
    {
        answer.Data["url"] = server.Address.TrimEnd('/');
        answer.Data["sio_namespace"] = ChatServer.Namespace;
        return answer;
    }

    protected override ApiAnswer SessionLogout()
    {
        LeaveForGood();
        return answer;
    }

    /// <summary>Clan and friends do without the player from now on.</summary>
    protected override ApiAnswer UserDeactivate()
    {
        if (Clan is not null)
            ClanLeave();
        WithdrawApplication();
        foreach (var friend in player.Friends)
            FriendRemove(friend.UserId);
        player.IsGone = true;
        LeaveForGood();
        return answer;
    }

    /// <summary>Everything, whatever the client still holds.</summary>
    protected override ApiAnswer UserGetInfo(JsonData? listResponseHash)
    {
        Invitations.Refresh();
        TellRace();
        ClanRacetrackCheckReward();
        if (server.Battles.FindOf(player.Id) is { } battle)
            answer.ExtraData["battle_info"] = new JsonData { ["id_battle"] = battle.ServiceId };
        if (player.Notes.Damage is var damage and not 0)
            (answer.ExtraData["damage"], player.Notes.Damage) = (damage, 0);
        var news = answer.Data.GetValue("nklist_offline_event");
        player.Tell();
        if (news is not null)
            answer.Data["nklist_offline_event"] = news;
        return TellClan();
    }

    /// <summary>What is over doesn't begin again if the player's file is damaged: the copy from before the last change says so, too.</summary>
    private void LeaveForGood()
    {
        player.CloseSession();
        server.CloseLines(player.Id);
        server.Afterwards(() =>
        {
            player.IsChanged = true;
            server.Save();
        });
    }

    private ApiAnswer Claim(int idItem, int count) => Receive(Belongings.Give(idItem, count));

    /// <summary>Lets the client show what was won.</summary>
    private ApiAnswer Receive(IEnumerable<ObtainedRecord> obtained)
    {
        answer.ExtraData["nklist_obtain"] = ToArray(obtained);
        return answer;
    }

    private static ApiAnswer Refuse(int code) => new(code);

    private bool HasCard(int idCard) => player.Cards[idCard].Level > 0;

    private bool Pay(int idItem, int count) => Belongings.Pay(idItem, count);
}
