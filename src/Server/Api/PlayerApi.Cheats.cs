namespace Vorn.Tiel.Server;

using System;
using System.Linq;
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
        userRecord switch
        {
            "inf_wave" => Set(player.Best.InfWave += diffCnt),
            "inf_hard_wave" => Set(player.Best.InfHardWave += diffCnt),
            "ac_fortune_box_fail" => Set(player.Best.FortuneBoxFailCount += diffCnt),
            "crystal_crown" => Set(player.Best.CrystalCrown += diffCnt),
            "crown_highest" => Set(player.Best.CrownHighest += diffCnt),
            _ => Refuse(ApiCode.NotPossible),
        };

    /// <summary>Crowns alone decide who plays in which arena.</summary>
    protected override ApiAnswer CheatArenaJoin() => answer;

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
        Set(player.User.CrystalCrown += crystalCrown, player.Best.CrystalCrown += crystalCrown);

    protected override ApiAnswer CheatEmptyGameTicket(int idUser)
    {
        foreach (var held in player.GameTickets)
            held.Ticket = 0;
        return answer;
    }

    protected override ApiAnswer CheatRuneAdd(int idUser, int idRune, int cnt) => Claim(idRune, cnt);

    protected override ApiAnswer CheatRuneAddAll(int idUser) => Claim([.. Tables.rune.Select(row => (row.id_rune, 1))]);

    protected override ApiAnswer CheatRuneLevelUp(int idUser, int idRune) => SetRuneLevel(idRune, player.Runes[idRune].Level + 1);

    protected override ApiAnswer CheatRuneLevelDown(int idUser, int idRune) => SetRuneLevel(idRune, player.Runes[idRune].Level - 1);

    protected override ApiAnswer CheatRuneLevelSet(int idUser, int idRune, int lv) => SetRuneLevel(idRune, lv);

    protected override ApiAnswer CheatRuneRemove(int idUser, int idRune) =>
        player.Runes.Contains(idRune) ? Set(player.Runes[idRune].Level = 0, player.Runes[idRune].Count = 0) : Refuse(ApiCode.NotPossible);

    protected override ApiAnswer CheatPassToggle() => Set(player.ThisSeason.Pass = !player.ThisSeason.Pass);

    protected override ApiAnswer CheatPassPlusToggle() => Set(player.ThisSeason.PassPlus = !player.ThisSeason.PassPlus);

    protected override ApiAnswer CheatLevelPassSet(ELevelPassStage level) => Set(player.User.LevelPass = (int)level);

    protected override ApiAnswer CheatLevelPassResetReward() => Set(player.User.LevelPassReward = 0);

    protected override ApiAnswer CheatLeaguePassSet(ELeaguePassStage idBand) => Set(player.User.LeaguePass = (int)idBand);

    protected override ApiAnswer CheatLeaguePassResetReward() => Set(player.User.LeaguePassReward = 0);

    protected override ApiAnswer CheatLoginPass1Reset() => Set(player.User.LoginPass = 0, player.User.LoginPassTimeU = 0);

    protected override ApiAnswer CheatLoginPass1ResetReward() => Set(player.LastTimestamp.LoginPassReward = 0);

    protected override ApiAnswer CheatLoginPass2Reset() => Set(player.User.LoginPass2 = 0, player.User.LoginPass2TimeU = 0);

    protected override ApiAnswer CheatLoginPass2ResetReward() => Set(player.LastTimestamp.LoginPass2Reward = 0);

    protected override ApiAnswer CheatInviteResetReward() => Set(player.User.RewardEntryCount = 0);

    protected override ApiAnswer CheatInviteResetHostReward(int entryIdUser)
    {
        if (Invitations.Find(entryIdUser) is not { } entry)
            return Refuse(ApiCode.NotPossible);

        return Set(entry.RewardBandId = 0);
    }

    /// <summary>So many partners took the player for a program.</summary>
    protected override ApiAnswer CheatAccusationSet(int idUser, int cnt)
    {
        player.Notes.Accusations = cnt;
        return answer;
    }

    /// <summary>So many of these reports were answered by proof of the contrary.</summary>
    protected override ApiAnswer CheatAccusationSetAnswer(int idUser, int cnt)
    {
        player.Notes.Human.Accusations = cnt;
        return answer;
    }

    /// <summary>A lesson is given again, from its first step on.</summary>
    protected override ApiAnswer CheatResetContentStep(int idUser, EContentKey contentKey)
    {
        player.Lessons.Put(new LessonRecord { ContentKey = $"{contentKey}", Step = 0 });
        return answer;
    }

    private ApiAnswer SetRuneLevel(int idRune, int level) =>
        player.Runes.Contains(idRune) && (level == 0 || Tables.rune_lv.GetValue(Tables.rune[idRune].type, level, false) is not null)
            ? Set(player.Runes[idRune].Level = level)
            : Refuse(ApiCode.NotPossible);

    /// <summary>Answers once these values are set: <c>Set(player.User.Gold = 7)</c>.</summary>
    private ApiAnswer Set(params ReadOnlySpan<object> values) => answer;
}
