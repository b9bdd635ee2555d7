namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Rules;

/// <summary>What follows when a player's crowns change: their band, and records that all others hear of.</summary>
internal sealed class Crowns(GameServer server, Player player)
{
    /// <param name="change">How many are won or lost.</param>
    /// <param name="idBattle">In which it happened.</param>
    public void Change(int change, int idBattle = 0)
    {
        var (season, tables) = (player.ThisSeason, server.Content.Map);
        var crown = Math.Max(0, player.Crown + change);
        var (reached, highest) = (tables.band.FindBand(crown)!, tables.band.FindBand(season.CrownHighest)!);
        if (reached.id_band > highest.id_band)
            player.HastenBoxes(server.GetTime(), tables.common.GetInt("box_unlock_buff_sec_per_band"));
        if (reached.league > highest.league && reached.league == tables.band.Max(static band => band.league))
            TellClan(EClanMessageType.EnterMaxLeague);
        else if (reached.league > 0 && highest.league == 0)
            TellClan(EClanMessageType.EnterLeague);
        season.Crown = crown;
        season.CrownHighest = Math.Max(crown, season.CrownHighest);
        player.Best.CrownHighest = Math.Max(crown, player.Best.CrownHighest);
        season.BandId = tables.band.FindBand(crown)!.id_band;
        new Progress(player, tables, server.GetTime()).Review();
        new Invitations(server, player).Advance();
        new Friends(server, player).Tell();
        foreach (var record in CrownRecords.Crowns)
            if (record <= crown)
                KeepRecord(record, idBattle);
    }

    private void TellClan(EClanMessageType type)
    {
        if (server.Clans.Find(player.User.ClanId) is not { } clan)
            return;

        var message = clan.Write(player, type, server.GetTime()).ToJson();
        var told = new JsonData { ["list_clan_msg"] = new JsonData { ["@insert"] = new JsonData { message } } };
        server.Afterwards(() => server.Chat.Tell(clan.Id, 0, told));
    }

    /// <summary>The first player of a season to have so many crowns is known to all others.</summary>
    public void KeepRecord(int crown, int idBattle = 0)
    {
        if (player.KnowsCrownRecord(crown))
            return;

        var record = new CrownRecord
        {
            Season = player.Season,
            Crown = crown,
            UserId = player.Id,
            Nick = player.Nick,
            ClanId = player.User.ClanId,
            ClanName = player.User.ClanName,
            ClanMark = player.User.ClanMark,
            ClanLevel = player.User.ClanLevel,
            CardId = player.User.FavoriteCardId,
            Pass = player.ThisSeason.Pass,
            BattleId = idBattle,
            UpdateTimeU = server.GetTime(),
        };
        foreach (var other in server.Players.All)
            other.TellCrownRecord(record);
    }
}
