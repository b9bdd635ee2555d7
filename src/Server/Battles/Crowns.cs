namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.CommonData.Json;

/// <summary>What follows when a player's crowns change: their band, and records that all others hear of.</summary>
internal sealed class Crowns(GameServer server, Player player)
{
    private const int FirstRecord = 6000;
    private const int LastRecord = 10_000;
    private const int RecordStep = 1000;

    /// <param name="change">How many are won or lost.</param>
    /// <param name="idBattle">In which it happened.</param>
    public void Change(int change, int idBattle = 0)
    {
        var (season, tables) = ($"season.p|{player.Season}", server.Content.Map);
        var crown = Math.Max(0, player.Crown + change);
        player.Records[$"{season}.crown"] = crown;
        player.Records[$"{season}.crown_highest"] = Math.Max(crown, player.Records[$"{season}.crown_highest"]);
        player.Records["user_record.crown_highest"] = Math.Max(crown, player.Records["user_record.crown_highest"]);
        player.Records[$"{season}.id_band"] = tables.band.Where(row => row.crown <= crown).MaxBy(row => row.crown)!.id_band;
        new Progress(player, tables, server.GetTime()).Review();
        for (var record = FirstRecord; record <= Math.Min(crown, LastRecord); record += RecordStep)
            KeepRecord(record, idBattle);
    }

    /// <summary>The first player of a season to have so many crowns is known to all others.</summary>
    public void KeepRecord(int crown, int idBattle = 0)
    {
        if (player.KnowsCrownRecord(crown))
            return;

        var record = new JsonData
        {
            ["season"] = player.Season,
            ["crown"] = crown,
            ["id_user"] = player.Id,
            ["nick"] = player.Nick,
            ["id_clan"] = player.Records["user.id_clan"],
            ["clan_name"] = player.Records.GetText("user.clan_name"),
            ["clan_mark"] = player.Records["user.clan_mark"],
            ["clan_level"] = player.Records["user.clan_level"],
            ["id_card"] = player.Records["user.id_card"],
            ["pass"] = player.Records[$"season.p|{player.Season}.pass"],
            ["id_battle"] = idBattle,
            ["update_time_u"] = server.GetTime(),
        };
        foreach (var other in server.Players.All)
            other.TellCrownRecord(record);
    }
}
