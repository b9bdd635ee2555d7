namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.Api;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;

/// <content>
/// What developers change about themselves, on a server that allows it. Whomever a request names, it is the player who asks that changes.
/// Here is what players own and have reached.
/// </content>
internal sealed partial class PlayerApi
{
    protected override ApiAnswer CheatAddCard(int idUser, int idCard, int cnt) => Claim(idCard, cnt);

    protected override ApiAnswer CheatAddItem(int idItem, int cnt) => Claim(idItem, cnt);

    protected override ApiAnswer CheatAddVBox() => BattleResults.PutBox(player, Belongings) is null ? Refuse(ApiCode.NotPossible) : answer;

    protected override ApiAnswer CheatAdjustUser(int idUser, int exp) => Claim(Item.Exp, exp);

    protected override ApiAnswer CheatAdjustUserRecord(int idUser, string? userRecord, int diffCnt) =>
        Records.Find("user_record")?.GetValue(userRecord ?? "") is { IsInt: true } value
            ? Set($"user_record.{userRecord}", value.GetInt() + diffCnt)
            : Refuse(ApiCode.NotPossible);

    protected override ApiAnswer CheatCrownSet(int crown)
    {
        new Crowns(server, player).Change(crown - player.Crown);
        return answer;
    }

    protected override ApiAnswer CheatCrownRecord(int idUser, int crown)
    {
        new Crowns(server, player).KeepRecord(crown);
        player.TakeCrownRecords();
        return answer;
    }

    protected override ApiAnswer CheatCrystalCrownAdd(int idUser, int crystalCrown) =>
        Set(
            ("user.crystal_crown", Records["user.crystal_crown"] + crystalCrown),
            ("user_record.crystal_crown", Records["user_record.crystal_crown"] + crystalCrown)
        );

    protected override ApiAnswer CheatEmptyGameTicket(int idUser)
    {
        foreach (var ticket in Records.GetList("list_game_ticket"))
        {
            var empty = Records.Copy(ticket)!;
            empty["ticket"] = 0;
            Records.Put("list_game_ticket", empty);
        }

        return answer;
    }

    protected override ApiAnswer CheatRuneAdd(int idUser, int idRune, int cnt) => Claim(idRune, cnt);

    protected override ApiAnswer CheatRuneAddAll(int idUser) => Claim([.. Tables.rune.Select(row => (row.id_rune, 1))]);

    protected override ApiAnswer CheatRuneLevelUp(int idUser, int idRune) => SetRuneLevel(idRune, Records[$"rune.p|{idRune}.lv"] + 1);

    protected override ApiAnswer CheatRuneLevelDown(int idUser, int idRune) => SetRuneLevel(idRune, Records[$"rune.p|{idRune}.lv"] - 1);

    protected override ApiAnswer CheatRuneLevelSet(int idUser, int idRune, int lv) => SetRuneLevel(idRune, lv);

    protected override ApiAnswer CheatRuneRemove(int idUser, int idRune) =>
        Records.Find($"rune.p|{idRune}") is null
            ? Refuse(ApiCode.NotPossible)
            : Set(($"rune.p|{idRune}.lv", 0), ($"rune.p|{idRune}.cnt", 0));

    protected override ApiAnswer CheatPassToggle() => Toggle($"{Season}.pass");

    protected override ApiAnswer CheatPassPlusToggle() => Toggle($"{Season}.pass_plus");

    protected override ApiAnswer CheatLevelPassSet(ELevelPassStage level) => Set("user.level_pass", (int)level);

    protected override ApiAnswer CheatLevelPassResetReward() => Set("user.level_pass_reward", 0);

    protected override ApiAnswer CheatLeaguePassSet(ELeaguePassStage idBand) => Set("user.league_pass", (int)idBand);

    protected override ApiAnswer CheatLeaguePassResetReward() => Set("user.league_pass_reward", 0);

    protected override ApiAnswer CheatLoginPass1Reset() => Set(("user.login_pass", 0), ("user.login_pass_time_u", 0));

    protected override ApiAnswer CheatLoginPass1ResetReward() => Set("last_timestamp.login_pass", 0);

    protected override ApiAnswer CheatLoginPass2Reset() => Set(("user.login_pass2", 0), ("user.login_pass2_time_u", 0));

    protected override ApiAnswer CheatLoginPass2ResetReward() => Set("last_timestamp.login_pass2", 0);

    protected override ApiAnswer CheatInviteResetReward() => Set("user.reward_entry_cnt", 0);

    protected override ApiAnswer CheatInviteResetHostReward(int entryIdUser)
    {
        if (Invitations.Find(entryIdUser) is not { } entry)
            return Refuse(ApiCode.NotPossible);

        var untaken = Records.Copy(entry)!;
        untaken["reward_id_band"] = 0;
        Records.Put("list_inv_entry", untaken);
        return answer;
    }

    /// <summary>So many partners took the player for a program.</summary>
    protected override ApiAnswer CheatAccusationSet(int idUser, int cnt)
    {
        player.Notes["accusations"] = cnt;
        return answer;
    }

    /// <summary>So many of these reports were answered by proof of the contrary.</summary>
    protected override ApiAnswer CheatAccusationSetAnswer(int idUser, int cnt)
    {
        player.Notes["human.accusations"] = cnt;
        return answer;
    }

    /// <summary>A lesson is given again, from its first step on.</summary>
    protected override ApiAnswer CheatResetContentStep(int idUser, EContentKey contentKey)
    {
        Records.Put("list_content", new JsonData { ["content_key"] = contentKey.ToString(), ["step"] = 0 });
        return answer;
    }

    private ApiAnswer SetRuneLevel(int idRune, int level) =>
        Records.Find($"rune.p|{idRune}") is not null
        && (level == 0 || Tables.rune_lv.GetValue(Tables.rune[idRune].type, level, false) is not null)
            ? Set($"rune.p|{idRune}.lv", level)
            : Refuse(ApiCode.NotPossible);

    private ApiAnswer Toggle(string path) => Set(path, 1 - Math.Min(1, Records[path]));

    private ApiAnswer Set(string path, int value) => Set((path, value));

    private ApiAnswer Set(params ReadOnlySpan<(string Path, int Value)> values)
    {
        foreach (var (path, value) in values)
            Records[path] = value;
        return answer;
    }
}
