namespace Vorn.Tiel.Server;

using System.Security.Cryptography;
using System.Text;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Api;

/// <content>Partners who let others down, and programs that play in place of people.</content>
internal sealed partial class PlayerApi
{
    /// <summary>So many battles side by side, and the player is asked whether they are a person.</summary>
    private const int BattlesBetweenQuestions = 30;

    /// <summary>So many new reports, and they are asked at once.</summary>
    private const int ReportsBeforeQuestion = 3;

    /// <summary>Reports the partner of a battle side by side, once and within a day.</summary>
    protected override ApiAnswer BattleAccusation(int idBattle)
    {
        var (log, accused) = ($"battle.p|{idBattle}", $"accused.{idBattle}");
        var idPartner = Records[$"{log}.id_p1"] == player.Id ? Records[$"{log}.id_p2"] : Records[$"{log}.id_p1"];
        if (
            !GameModeExtension.ToEnum(Records.GetText($"{log}.game_mode")).HasTag_Inf()
            || Records[$"{log}.end_time_u"] + Calendar.Day <= Now
            || player.Notes[accused] > 0
        )
            return Refuse(ApiCode.NotPossible);

        player.Notes[accused] = 1;
        if (server.Players.Find(idPartner) is { } partner)
            partner.Notes["accusations"]++;
        CommonLogger.Log(LogLevel.Info, $"Player {player.Id} reports player {idPartner} for the battle {idBattle}");
        return answer;
    }

    /// <summary>Asks now and then for the letters in a picture. The question stands until it is answered.</summary>
    protected override ApiAnswer BattleSecurityCheck()
    {
        if (
            player.Notes["done.inf_play"] - player.Notes["human.since"] < BattlesBetweenQuestions
            && player.Notes["accusations"] - player.Notes["human.accusations"] < ReportsBeforeQuestion
        )
            return answer;

        if (player.Notes["human.number"] == 0)
            player.Notes["human.number"] = RandomNumberGenerator.GetInt32(1, int.MaxValue);
        answer.ExtraData["security_number"] = player.Notes["human.number"];
        return answer;
    }

    protected override ApiAnswer BattleSecurityAnswer(string? security)
    {
        var right = HumanProof.Create(player.Notes["human.number"], sessionToken);
        if (
            player.Notes["human.number"] == 0
            || !CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(right), Encoding.UTF8.GetBytes(security ?? ""))
        )
            return Refuse(ApiCode.NotPossible);

        (player.Notes["human.number"], player.Notes["human.since"]) = (0, player.Notes["done.inf_play"]);
        player.Notes["human.accusations"] = player.Notes["accusations"];
        return answer;
    }
}
