namespace Vorn.Tiel.Server;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Api;

/// <content>What battles brought.</content>
internal sealed partial class PlayerApi
{
    /// <summary>The player has it already; this only tells them.</summary>
    protected override ApiAnswer BattleResult(int idBattle)
    {
        if (player.Notes["result.id_battle"] != idBattle)
            return Refuse(ApiCode.NotPossible);

        foreach (
            var record in new[] { $"battle.p|{idBattle}", $"season.p|{player.Season}", "user", "coin", "user_record", "last_timestamp" }
        )
            Records.Tell(record);
        answer.Data["diff"] = Records.Copy(player.Notes.Find("result.diff"));

        // Only the box that was won: the client takes the first that it finds here.
        if (player.Notes.Find("result.vbox") is { } box)
            answer.Data["vbox"] = Records.Copy(box);
        return answer;
    }

    protected override ApiAnswer BattleLog(int lastIdBattle)
    {
        Records.Tell("battle");
        return answer;
    }

    /// <summary>An opponent of the player's own strength, for a battle on their device.</summary>
    protected override ApiAnswer Bot(GameMode gameMode, int crown)
    {
        answer.ExtraData["bot"] = Opponents.Create(player.ToBattle(gameMode), Tables, System.Random.Shared).Describe();
        return answer;
    }
}
