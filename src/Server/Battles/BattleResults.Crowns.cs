namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;

/// <content>Crowns, and who was the first to have many of them.</content>
internal sealed partial class BattleResults
{
    private const int MeanCrowns = 30;
    private const int MaxCrownBonus = 15;

    /// <summary>Whoever has fewer crowns loses none.</summary>
    private const int SafeCrowns = 100;
    private const int FirstCrownRecord = 6000;
    private const int LastCrownRecord = 10_000;
    private const int CrownRecordStep = 1000;

    /// <summary>The more the other one has, the more there is to win.</summary>
    private int GetCrownChange(BattlePlayer player)
    {
        if (battle.Mode != GameMode.pvp_random || battle.Players.FirstOrDefault(other => other != player) is not { } opponent)
            return 0;

        var bonus = Math.Clamp((opponent.User.SeasonCrown - player.User.SeasonCrown) / 20, -MaxCrownBonus, MaxCrownBonus);
        if (result!.WinnerIdUser == player.Id)
            return MeanCrowns + bonus;

        return player.User.SeasonCrown < SafeCrowns ? 0 : -(MeanCrowns - bonus) / 2;
    }

    private void ChangeCrown(Player player, int change)
    {
        var season = $"season.p|{player.Season}";
        var crown = Math.Max(0, player.Crown + change);
        player.Records[$"{season}.crown"] = crown;
        player.Records[$"{season}.crown_highest"] = Math.Max(crown, player.Records[$"{season}.crown_highest"]);
        player.Records["user_record.crown_highest"] = Math.Max(crown, player.Records["user_record.crown_highest"]);
        player.Records[$"{season}.id_band"] = Tables.band.Where(row => row.crown <= crown).MaxBy(row => row.crown)!.id_band;
        new Progress(player, Tables, server.GetTime()).Review();
        for (var record = FirstCrownRecord; record <= Math.Min(crown, LastCrownRecord); record += CrownRecordStep)
            KeepCrownRecord(player, record);
    }

    /// <summary>The first player of a season to have so many crowns is known to all others.</summary>
    private void KeepCrownRecord(Player player, int crown)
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
            ["id_battle"] = battle.ServiceId,
            ["update_time_u"] = server.GetTime(),
        };
        foreach (var other in server.Players.All)
            other.TellCrownRecord(record);
    }
}
