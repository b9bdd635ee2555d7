namespace Vorn.Tiel.Server;

using System.Globalization;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Rules;

/// <summary>Battles within a clan: a member asks for one on the board, and the board says how it went.</summary>
internal sealed class ClanBattles(GameServer server)
{
    private readonly int since = server.GetTime();

    public bool AreMates(int idUser, int idOther) => FindClan(idUser) is { } clan && clan == FindClan(idOther);

    /// <returns>Whether the player has a clan to ask.</returns>
    public bool Ask(int idUser, GameMode mode, int idRoom, string text)
    {
        if (FindClan(idUser) is not { } clan)
            return false;

        var (player, now) = (server.GetPlayer(idUser), server.GetTime());
        var wanted = new ClanRequestRecord { GameMode = mode.ToString(), RoomId = idRoom };
        var request = clan.Ask(player, EClanMessageType.Battle, now, now + ClanRules.BattleWait, wanted);
        wanted.RequestId = request.RequestId;
        var about = wanted.ToJson();
        about["preset"] = player.ToBattle(mode).DescribeDeck().ToJson();
        Tell(clan, "list_clan_msg", clan.Write(player, EClanMessageType.Battle, now, text, about));
        Tell(clan, "list_clan_req", request);
        return true;
    }

    /// <summary>Nobody waits in the room any more.</summary>
    public void Close(int idUser, int idRoom)
    {
        if (FindClan(idUser) is not { } clan)
            return;

        foreach (var request in clan.Requests.Where(request => request.UserId == idUser && request.RoomId == idRoom))
        {
            request.ExpireTime = server.GetTime() - 1;
            Tell(clan, "list_clan_req", request);
        }
    }

    /// <summary>A player who was about to come to a battle doesn't. Whoever asked for it hears of it.</summary>
    public void Decline(Player player)
    {
        var ready = player.ClanCache.ReadyFor;
        if (ready.Length == 0)
            return;

        player.ClanCache.ReadyFor = "";
        var serial = int.Parse(ready, CultureInfo.InvariantCulture);
        if (FindClan(player.Id)?.FindRequest(serial, EClanMessageType.Battle, server.GetTime()) is { } request)
            server.Afterwards(() => server.Chat.Notify(request.UserId, "clan_match_ready_cancel"));
    }

    public void Report(HostedBattle battle, EClanMessageType type)
    {
        if (FindClan(battle.Players[0].Id) is not { } clan)
            return;

        var about = new JsonData
        {
            ["id_battle"] = battle.ServiceId,
            ["game_mode"] = battle.Mode.ToString(),
            ["begin_time_u"] = (int)battle.BeginTime.ToUnixTimeSeconds(),
            ["end_time_u"] = type == EClanMessageType.BattleEnd ? server.GetTime() : 0,
            ["id_winner"] = battle.Result?.WinnerIdUser ?? 0,
            ["wave"] = battle.Result?.Wave ?? 0,
            ["racetrack_score"] = battle.Result?.RacetrackScore ?? 0,
            ["user_p1"] = battle.Players[0].Describe().ToJson(),
            ["user_p2"] = battle.Players.ElementAtOrDefault(1)?.Describe().ToJson(),
        };
        Tell(clan, "list_clan_msg", clan.Write(server.GetPlayer(battle.Players[0].Id), type, server.GetTime(), about: about));
    }

    /// <summary>Takes back that battles have begun which an earlier server never ended.</summary>
    public void Forget(Clan clan)
    {
        var ended = clan
            .Messages.Where(static message => message.MessageType is EClanMessageType.BattleEnd or EClanMessageType.BattleTerminate)
            .Select(static message => message.Meta!.GetInt("id_battle"))
            .ToHashSet();
        var lost = clan.Messages.Where(message =>
            message.MessageType == EClanMessageType.BattleStart
            && message.WriteTime < since
            && !ended.Contains(message.Meta!.GetInt("id_battle"))
        );
        foreach (var start in lost.ToArray())
            clan.Write(
                server.GetPlayer(start.UserId),
                EClanMessageType.BattleTerminate,
                server.GetTime(),
                about: VornJsonMapper.ToObject(start.Meta!.ToJson())
            );
    }

    private Clan? FindClan(int idUser) => server.Clans.Find(server.GetPlayer(idUser).User.ClanId);

    private void Tell(Clan clan, string list, RecordView row)
    {
        var told = new JsonData { [list] = new JsonData { ["@insert"] = new JsonData { row.ToJson() } } };
        server.Afterwards(() => server.Chat.Tell(clan.Id, 0, told));
    }
}
