namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.Api;

/// <content>What developers needn't wait for: days, quests, rewards, and the races and raids of a week.</content>
internal sealed partial class PlayerApi
{
    private static readonly string[] ChallengeColumns = ["wins", "losses", "wins_reward"];

    /// <summary>For everybody on this server.</summary>
    protected override ApiAnswer CheatSkipTime(int idUser, int skipTime)
    {
        server.SkipTime(skipTime);
        return answer;
    }

    protected override ApiAnswer CheatAttendanceReset() =>
        Set(
            ("attendance.newbie_attend_reward", 0),
            ("attendance.last_newbie_attend_time_u", 0),
            ("attendance.comeback_attend_reward", 0),
            ("attendance.last_comeback_attend_time_u", 0)
        );

    protected override ApiAnswer CheatAttendanceSetNewbieEvent() => WelcomeAs("newbie", "comeback");

    protected override ApiAnswer CheatAttendanceSetComebackEvent() => WelcomeAs("comeback", "newbie");

    protected override ApiAnswer CheatAttendanceSetNewbieReward(int reward) =>
        Set(("attendance.newbie_attend_reward", reward), ("attendance.last_newbie_attend_time_u", 0));

    protected override ApiAnswer CheatAttendanceSetComebackReward(int reward) =>
        Set(("attendance.comeback_attend_reward", reward), ("attendance.last_comeback_attend_time_u", 0));

    protected override ApiAnswer CheatQuestUpdateReady() => BeginDay();

    protected override ApiAnswer CheatQuestGiftUpdateReady() => BeginDay();

    protected override ApiAnswer CheatQuestGiftReady() => Set("quest.gift_reward_time_u", 0);

    protected override ApiAnswer CheatQuestPointBoxReady() => Set("quest.pt", Records["quest.box_req_pt"]);

    protected override ApiAnswer CheatQuestRewardReady(int idQuest) =>
        FindQuest(idQuest) is > 0 and var slot
            ? Set($"quest.s{slot}_cond_val", Tables.quest[idQuest].cond_goal)
            : Refuse(ApiCode.NotPossible);

    protected override ApiAnswer CheatQuestGuideSetCondVal(int idUser, int condVal) => Set("quest_guide.cond_val", condVal);

    protected override ApiAnswer CheatQuestGuideSetStepSequence(int idUser, int step, int seq)
    {
        if (Tables.quest_guide.GetValue(step, seq, false) is null)
            return Refuse(ApiCode.NotPossible);

        Calendar.BeginGuideQuest(step, seq);
        return answer;
    }

    protected override ApiAnswer CheatResetQuestChangeCount() => Set("local_daily_counter.quest_change_cnt", 0);

    protected override ApiAnswer CheatResetChangeCountByAd() => Set("local_daily_counter.quest_change_ad_cnt", 0);

    protected override ApiAnswer CheatResetQuestByAdCoolTime() => Set("last_timestamp.quest_reset_ad_cooltime", 0);

    protected override ApiAnswer CheatResetInfFirst()
    {
        Records.Set("quest.inf_first_reward", "");
        return Set("quest.inf_first_wave", 0);
    }

    protected override ApiAnswer CheatUpdateReadyInfDaily() =>
        Set(("quest.inf_daily_wave", 0), ("quest.inf_daily_reward", 0), ("quest.inf_daily_reward_time_u", 0));

    protected override ApiAnswer CheatSoulAdd(int soul) => Set($"{Season}.soul", Records[$"{Season}.soul"] + soul);

    protected override ApiAnswer CheatSoulReset() => Set(($"{Season}.soul", 0), ($"{Season}.tier_free", -1), ($"{Season}.tier_pass", -1));

    protected override ApiAnswer CheatSeasonSoulSet(int season, int soul) => SetSeason(season, "soul", _ => soul);

    protected override ApiAnswer CheatSeasonSettleToggle(int season, int soul) => SetSeason(season, "settle", settled => 1 - settled);

    protected override ApiAnswer CheatPrevSeasonRank(int idUser, int rank) => Set($"{Season}.prev_rank", rank);

    protected override ApiAnswer CheatPrevSeasonRankRewardReset() => Forget("prev_rank_reward");

    protected override ApiAnswer CheatCrownRecordRewardReset() => Forget("crown_record_reward");

    protected override ApiAnswer CheatSeasonClearCrownRecord(int season)
    {
        Records.Set("list_crown_record", new JsonData { ["@load"] = new JsonData(JsonType.Array) });
        return answer;
    }

    protected override ApiAnswer CheatSeasonQuestReset()
    {
        Calendar.DrawSeasonQuest(1);
        return Set(("season_quest.tier_free", -1), ("season_quest.tier_pass", -1));
    }

    protected override ApiAnswer CheatSeasonQuestToggle() => Toggle("season_quest.pass");

    protected override ApiAnswer CheatSeasonAttendanceReset() => CheatSeasonAttendanceSetIndex(0);

    protected override ApiAnswer CheatSeasonAttendanceSetIndex(int index) =>
        Set(
            ("season_attendance.index", index),
            ("season_attendance.attendance_reward_time_u", 0),
            ("season_attendance.attendance_end_time_u", 0)
        );

    protected override ApiAnswer CheatSeasonAttendanceReadyAttend() => Set("season_attendance.attendance_reward_time_u", 0);

    protected override ApiAnswer CheatSeasonAttendanceReadyAttendEnd() =>
        FindAttendance() is { } season
            ? CheatSeasonAttendanceSetIndex(
                Tables.season_attendance_reward.Where(row => row.id_reward_group == season.id_reward_group).Max(row => row.index)
            )
            : Refuse(ApiCode.NotPossible);

    protected override ApiAnswer CheatChallengeAdjust(int idChallenge, int level, int season, List<string> columns, int amount) =>
        AdjustChallenge(idChallenge, level, amount, [.. columns.Intersect(ChallengeColumns)]);

    protected override ApiAnswer CheatChallengeWin(int idChallenge, int level, int season, int amount) =>
        AdjustChallenge(idChallenge, level, amount, "wins");

    protected override ApiAnswer CheatChallengeLose(int idChallenge, int level, int season, int amount) =>
        AdjustChallenge(idChallenge, level, amount, "losses");

    protected override ApiAnswer CheatChallengeWinsReward(int idChallenge, int level, int season, int amount) =>
        AdjustChallenge(idChallenge, level, amount, "wins_reward");

    protected override ApiAnswer CheatChallengeReset(int idChallenge, int level, int season)
    {
        if (Records.Find(GetChallenge(idChallenge, level)) is null)
            return Refuse(ApiCode.NotPossible);

        Records.Set(GetChallenge(idChallenge, level), StartChallenge());
        return answer;
    }

    protected override ApiAnswer CheatRaidReset() => Set(("raid.weekly_play_cnt", 0), ("weekly_counter.raid_token", 0));

    protected override ApiAnswer CheatRaidResetPlayCount() => CheatRaidSetPlayCount(0);

    protected override ApiAnswer CheatRaidSetPlayCount(int cnt) => Set("raid.weekly_play_cnt", cnt);

    protected override ApiAnswer CheatRaidSetToken(int raidToken) => Set("raid.raid_token", raidToken);

    protected override ApiAnswer CheatRaidSetIdRaid(int idRaid) =>
        Tables.raid.GetValue(idRaid, false) is null ? Refuse(ApiCode.NotPossible) : Set("raid.id_raid", idRaid);

    protected override ApiAnswer CheatRaceTrackReset(int idUser) => Set(("racetrack.score", 0), ("racetrack.reward_score", 0));

    protected override ApiAnswer CheatRaceTrackSet(int idUser, int score) => Set("racetrack.score", score);

    /// <summary>The race is over, and its reward waits.</summary>
    protected override ApiAnswer CheatShortTermRaceMoveOld()
    {
        player.Notes["race.start"] = 0;
        Race.Refresh();
        TellRace();
        return answer;
    }

    protected override ApiAnswer CheatShortTermRaceClear()
    {
        player.Notes["race.cond_val"] = 0;
        TellRace();
        return answer;
    }

    protected override ApiAnswer CheatShortTermRaceSetRank(int rank)
    {
        var others = Race.Describe().Where(other => other.GetInt("id_user") != player.Id).Select(other => other.GetInt("cond_val"));
        player.Notes["race.cond_val"] = 1 + others.OrderDescending().ElementAtOrDefault(Math.Max(0, rank - 1));
        TellRace();
        return answer;
    }

    protected override ApiAnswer CheatResetRefreshCoolTime() => Set("last_timestamp.shop_daily_refresh", 0);

    protected override ApiAnswer CheatResetRefreshDailyPackageCoolTime() =>
        Set(("last_timestamp.shop_daily_pkg_refresh", 0), ("local_daily_counter.shop_daily_pkg_refresh", 0));

    protected override ApiAnswer CheatShopRefresh(int idShop)
    {
        Shops.DrawGoods();
        Shops.DrawPackage();
        return answer;
    }

    protected override ApiAnswer CheatShopClearCounter() =>
        Set([.. Records.Find("shop_counter")!.Members.Keys.Select(counter => ($"shop_counter.{counter}.product_cnt", 0))]);

    /// <summary>The offer for the player's arena comes back at once.</summary>
    protected override ApiAnswer CheatShopClearInfo(int idShop)
    {
        foreach (
            var offer in Records.Find("shop_popup")!.Members.Keys.Where(offer => offer.StartsWith($"p|{idShop}|", StringComparison.Ordinal))
        )
            Records[$"shop_popup.{offer}.expire_time_u"] = 0;
        Shops.Refresh();
        return answer;
    }

    protected override ApiAnswer CheatShopPopupAddProduct(int idProduct) =>
        Tables.shop_product.GetValue(idProduct, false) is { } product
            ? Set(
                ($"shop_popup.p|{product.id_shop}|{product.slot}.expire_time_u", Now + Calendar.Day),
                ($"last_timestamp.shop_popup_expire:{product.id_shop}", Now + Calendar.Day)
            )
            : Refuse(ApiCode.NotPossible);

    protected override ApiAnswer CheatClanGiftPassGoldRequestReset(int idUser) => Set($"{Season}.pass_gift", 0);

    protected override ApiAnswer CheatClanGiftPassRewardReset(int idUser)
    {
        player.Notes[$"gold_gifts.{player.Season}"] = 0;
        return answer;
    }

    protected override ApiAnswer ClanCardRequestCoolTimeReset(int idUser) => Set("last_timestamp.card_request", 0);

    /// <summary>The player came to the clan so much earlier.</summary>
    protected override ApiAnswer ClanAdjustRegisterTime(int idUser, int adjustSec)
    {
        if (Clan?.FindMember(player.Id) is not { } member)
            return Refuse(ApiCode.NotPossible);

        member["clan_register_time_u"] = member.GetInt("clan_register_time_u") - adjustSec;
        Clan.Records.Put("list_clan_member", member);
        return TellClan();
    }

    protected override ApiAnswer CheatClanRaceTrackCurrentRandomSet(int limitCnt) => LetClansRace(Week, limitCnt);

    protected override ApiAnswer CheatClanRaceTrackPrevRandomSet(int limitCnt) => LetClansRace(LastWeek, limitCnt);

    protected override ApiAnswer CheatClanRaceTrackCurrentReset() => SetClanScore(Week, 0);

    protected override ApiAnswer CheatClanRaceTrackPrevReset()
    {
        player.Notes["clan_race.taken"] = 0;
        return SetClanScore(LastWeek, 0);
    }

    protected override ApiAnswer CheatClanRaceTrackPrevSetRank(int idUser, int rank)
    {
        var others = ClanRaces.Rank(LastWeek).Where(other => other != Clan).Select(other => ClanRaces.GetScore(other, LastWeek));
        return SetClanScore(LastWeek, 1 + others.ElementAtOrDefault(Math.Max(0, rank - 1)));
    }

    private ApiAnswer BeginDay()
    {
        Records["quest.quest_update_time_u"] = 0;
        Calendar.Refresh();
        return answer;
    }

    /// <summary>Somebody new is greeted with other presents than somebody who comes back.</summary>
    private ApiAnswer WelcomeAs(string kind, string other)
    {
        var group = Tables.event_attendance_reward.Min(row => row.id_reward_group);
        Records.Set($"attendance.{kind}_event", "1;0");
        Records.Set($"attendance.{other}_event", "");
        return Set(
            ($"attendance.{kind}_id_reward_group", group),
            ($"attendance.{kind}_attend_reward", 0),
            ($"attendance.last_{kind}_attend_time_u", 0),
            ($"attendance.{other}_id_reward_group", 0)
        );
    }

    private ApiAnswer SetSeason(int season, string name, Func<int, int> change) =>
        Records.Find($"season.p|{season}.{name}") is { } value
            ? Set($"season.p|{season}.{name}", change(value.GetInt()))
            : Refuse(ApiCode.NotPossible);

    /// <summary>What the season's record says was taken may be taken again.</summary>
    private ApiAnswer Forget(string rewards)
    {
        Records.Set($"{Season}.meta_reward.{rewards}", new JsonData(JsonType.Array));
        return answer;
    }

    private ApiAnswer AdjustChallenge(int idChallenge, int level, int amount, params string[] columns)
    {
        var challenge = GetChallenge(idChallenge, level);
        return Records.Find(challenge) is null
            ? Refuse(ApiCode.NotPossible)
            : Set([.. columns.Select(column => ($"{challenge}.{column}", Math.Max(0, Records[$"{challenge}.{column}"] + amount)))]);
    }

    private ApiAnswer SetClanScore(int week, int score)
    {
        if (Clan is null)
            return Refuse(ApiCode.NotPossible);

        Clan.Records[$"races.{week}"] = score;
        return answer;
    }

    private ApiAnswer LetClansRace(int week, int count)
    {
        foreach (var clan in Clans.Take(count))
            clan.Records[$"races.{week}"] = Random.Shared.Next(1, 1000);
        return answer;
    }
}
