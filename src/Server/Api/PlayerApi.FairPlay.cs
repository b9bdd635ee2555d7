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
        var log = player.Battles[idBattle];
        var idPartner = log.PlayerId1 == player.Id ? log.PlayerId2 : log.PlayerId1;
        if (!GameModeExtension.ToEnum(log.GameMode).HasTag_Inf() || log.EndTime + Calendar.Day <= Now || player.Notes.Accused[idBattle] > 0)
            return Refuse(ApiCode.NotPossible);

        player.Notes.Accused[idBattle] = 1;
        if (server.Players.Find(idPartner) is { } partner)
            partner.Notes.Accusations++;
        CommonLogger.Log(LogLevel.Info, $"Player {player.Id} reports player {idPartner} for the battle {idBattle}");
        return answer;
    }

    /// <summary>Asks now and then for the letters in a picture. The question stands until it is answered.</summary>
    protected override ApiAnswer BattleSecurityCheck()
    {
        if (
            player.Notes.Done.InfPlay - player.Notes.Human.Since < BattlesBetweenQuestions
            && player.Notes.Accusations - player.Notes.Human.Accusations < ReportsBeforeQuestion
        )
            return answer;

        if (player.Notes.Human.Number == 0)
            player.Notes.Human.Number = RandomNumberGenerator.GetInt32(1, int.MaxValue);
        answer.ExtraData["security_number"] = player.Notes.Human.Number;
        return answer;
    }

    protected override ApiAnswer BattleSecurityAnswer(string? security)
    {
        var right = HumanProof.Create(player.Notes.Human.Number, sessionToken);
        if (
            player.Notes.Human.Number == 0
            || !CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(right), Encoding.UTF8.GetBytes(security ?? ""))
        )
            return Refuse(ApiCode.NotPossible);

        (player.Notes.Human.Number, player.Notes.Human.Since) = (0, player.Notes.Done.InfPlay);
        player.Notes.Human.Accusations = player.Notes.Accusations;
        return answer;
    }
}
