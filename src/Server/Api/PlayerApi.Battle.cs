namespace Vorn.Tiel.Server;

using System.Globalization;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Api;

/// <content>What battles brought.</content>
internal sealed partial class PlayerApi
{
    /// <summary>Where battles count for something.</summary>
    private static readonly string[] Touched =
    [
        "user",
        "coin",
        "user_record",
        "last_timestamp",
        "quest",
        "quest_guide",
        "season_quest",
        "challenge",
        "raid",
        "racetrack",
        "weekly_counter",
        "daily_counter",
        "list_game_ticket",
        "season_counter",
    ];

    /// <summary>The player has it already; this only tells them.</summary>
    protected override ApiAnswer BattleResult(int idBattle)
    {
        if (player.Notes["result.id_battle"] != idBattle)
            return Refuse(ApiCode.NotPossible);

        Records.Tell($"battle.p|{idBattle}");
        Records.Tell(Season);
        foreach (var record in Touched)
            Records.Tell(record);
        answer.Data["diff"] = Records.Copy(player.Notes.Find("result.diff"));
        answer.ExtraData["daily_support_box"] = OfferSupportBox(idBattle) ? 1 : 0;

        if (player.Notes.Find("result.burst_result") is { } burst)
            answer.ExtraData["burst_result"] = Records.Copy(burst);

        // Only the box that was won: the client takes the first that it finds here.
        if (player.Notes.Find("result.vbox") is { } box)
            answer.Data["vbox"] = Records.Copy(box);
        return answer;
    }

    protected override ApiAnswer BattleLog(int lastIdBattle)
    {
        foreach (var key in Records.Find("battle")?.Members.Keys ?? [])
            if (int.Parse(key.Split('|')[1], CultureInfo.InvariantCulture) > lastIdBattle)
                Records.Tell($"battle.{key}");
        return answer;
    }

    /// <summary>An opponent of the player's own strength, for a battle on their device.</summary>
    protected override ApiAnswer Bot(GameMode gameMode, int crown)
    {
        var opponent = Opponents.Create(player.ToBattle(gameMode), gameMode, player.Season, Tables, System.Random.Shared);
        var bot = opponent.Describe();

        // The client plays it itself, and knows by this that nobody else will.
        bot["user"]!["id_user"] = -opponent.Id;
        answer.ExtraData["bot"] = bot;
        return answer;
    }
}
