namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Api;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Rules;

/// <content>Rewards of a season: its pass, its quests, its crowns, and presence on many days.</content>
internal sealed partial class PlayerApi
{
    private const int SoulsPerTier = 10;
    private const int FreeTiers = DorozPassDays.MaxTier;

    /// <summary>Souls beyond the free tiers turn into gold when a season is over.</summary>
    private const int SettledSouls = FreeTiers * SoulsPerTier;

    private string Season => $"season.p|{player.Season}";

    protected override ApiAnswer SeasonInfo()
    {
        Records["season_schedule.now"] = Now;
        Records.Tell("season_schedule");
        Records.Tell(Season);
        return answer;
    }

    protected override ApiAnswer SeasonSettle(int season)
    {
        var entry = $"season.p|{season}";
        if (season >= player.Season || Records.Find(entry) is null || Records[$"{entry}.settle"] > 0)
            return Refuse(ApiCode.NotPossible);

        var gold = Math.Max(0, Records[$"{entry}.soul"] - SettledSouls) / SoulsPerTier * Common.GetInt("doroz_pass_settle_gold_per_10soul");
        Records[$"{entry}.settle"] = 1;
        return Claim(Item.Gold, Math.Min(gold, Common.GetInt("doroz_pass_settle_gold_max")));
    }

    /// <summary>Tiers are taken in their order, on both tracks.</summary>
    protected override ApiAnswer SoulReward(int tier, bool pass)
    {
        var taken = $"{Season}.{(pass ? "tier_pass" : "tier_free")}";
        var mayTake = pass ? Records[$"{Season}.pass"] > 0 && (tier <= FreeTiers || Records[$"{Season}.pass_plus"] > 0) : tier <= FreeTiers;
        var day = (Now - Records["season_schedule.start_dateline"]) / Calendar.Day + 1;
        var limit = Records[$"{Season}.pass"] > 0 ? int.MaxValue : DorozPassDays.GetLimitTier(day);
        if (!mayTake || tier != Records[taken] + 1 || tier > Math.Min(limit, Records[$"{Season}.soul"] / SoulsPerTier))
            return Refuse(ApiCode.NotPossible);

        var reward = Tables.soul_reward.FindOfSeason(player.Season, tier)!;
        Records[taken] = tier;
        return pass ? Claim(reward.pass_id_item, reward.pass_cnt) : Claim(reward.free_id_item, reward.free_cnt);
    }

    protected override ApiAnswer SoulUnlock()
    {
        if (!Pay(Item.Gem, Common.GetInt("soul_unlock_tier_cost_gem")))
            return Refuse(ApiCode.NotEnough);

        Records[$"{Season}.soul"] = (Records[$"{Season}.soul"] / SoulsPerTier + 1) * SoulsPerTier;
        return answer;
    }

    protected override ApiAnswer CrownReward(int crown)
    {
        var reward = Tables.crown_reward.FindOfSeason(player.Season, crown);
        if (reward is null || crown > Records[$"{Season}.crown_highest"] || crown <= Records[$"{Season}.crown_reward"])
            return Refuse(ApiCode.NotPossible);

        Records[$"{Season}.crown_reward"] = crown;
        return Claim(reward.id_item, reward.cnt);
    }

    protected override ApiAnswer CrystalCrownReward()
    {
        var price = Common.GetInt("crystal_crown_reward_point");
        if (price < 1 || Records["user.crystal_crown"] < price)
            return Refuse(ApiCode.NotPossible);

        var reward = Tables.crystal_crown_reward.FindOfSeason(player.Season)!;
        Records["user.crystal_crown"] -= price;
        return Claim(reward.id_item, reward.cnt);
    }

    protected override ApiAnswer SeasonQuestInfo()
    {
        answer.ExtraData["season_quest_end"] = player.Season > Common.GetInt("season_quest_active_period") ? 1 : 0;
        Records.Tell("season_quest");
        return answer;
    }

    protected override ApiAnswer SeasonQuestReward(int tier, bool pass)
    {
        var taken = pass ? "season_quest.tier_pass" : "season_quest.tier_free";
        var progress = Records["season_quest.tier_free"] + 1;
        var isDone =
            tier < progress
            || tier == 0
            || tier == progress && Progress.FindSeasonQuest() is { } quest && Records["season_quest.cond_val"] >= quest.cond_goal;
        if (pass && Records["season_quest.pass"] == 0 || tier != Records[taken] + 1 || !isDone)
            return Refuse(ApiCode.NotPossible);

        var reward = Tables.season_quest_reward.FindOfSeason(player.Season, tier)!;
        Records[taken] = tier;
        if (!pass && tier > 0)
            Calendar.DrawSeasonQuest(tier + 1);
        return pass ? Claim(reward.pass_id_item, reward.pass_cnt) : Claim(reward.free_id_item, reward.free_cnt);
    }

    protected override ApiAnswer SeasonQuestForceComplete(bool useGem)
    {
        if (Progress.FindSeasonQuest() is not { } quest || !Progress.IsSeasonQuestOpen)
            return Refuse(ApiCode.NotPossible);
        if (
            !Pay(
                useGem ? Item.Gem : Item.Gold,
                Common.GetInt(useGem ? "season_quest_complete_gem_cost" : "season_quest_complete_gold_cost")
            )
        )
            return Refuse(ApiCode.NotEnough);

        Records["season_quest.cond_val"] = quest.cond_goal;
        return answer;
    }

    /// <summary>One change a day is free, the others cost an advert.</summary>
    protected override ApiAnswer SeasonQuestChange(string? adUnit)
    {
        var count = Records["local_daily_counter.season_quest_change_cnt"];
        if (count > Common.GetInt("season_quest_change_ad_cnt") || count > 0 && !IsWatched(adUnit))
            return Refuse(ApiCode.NotPossible);

        Records["local_daily_counter.season_quest_change_cnt"]++;
        Calendar.DrawSeasonQuest(Records["season_quest.tier_free"] + 1);
        return answer;
    }

    protected override ApiAnswer SeasonAttendanceInfo()
    {
        Records.Tell("season_attendance");
        return answer;
    }

    protected override ApiAnswer SeasonAttendanceReward()
    {
        var next = Records["season_attendance.index"] + 1;
        if (FindAttendance() is not { } season || Records["season_attendance.attendance_reward_time_u"] + Calendar.Day >= Now)
            return Refuse(ApiCode.NotPossible);
        if (Tables.season_attendance_reward.GetValue(season.id_reward_group, next, false) is not { } reward)
            return Refuse(ApiCode.NotPossible);

        (Records["season_attendance.index"], Records["season_attendance.attendance_reward_time_u"]) = (next, Now);
        return Claim(reward.id_item, reward.cnt);
    }

    protected override ApiAnswer SeasonAttendanceLastReward()
    {
        if (FindAttendance() is not { } season || Records["season_attendance.attendance_end_time_u"] > 0)
            return Refuse(ApiCode.NotPossible);

        var last = Tables.season_attendance_reward.Where(row => row.id_reward_group == season.id_reward_group).Max(row => row.index);
        if (Records["season_attendance.index"] < last)
            return Refuse(ApiCode.NotPossible);

        Records["season_attendance.attendance_end_time_u"] = Now;
        return Claim(season.id_item, season.cnt);
    }

    protected override ApiAnswer AttendanceNewbieReward() => Attend("newbie");

    protected override ApiAnswer AttendanceComebackReward() => Attend("comeback");

    protected override ApiAnswer UserLevelPass(int level) =>
        TakeStage(
            "user.level_pass",
            level,
            Records["user.level"],
            Tables.level_pass.GetValue(level, false) is { } row ? (row.id_item, row.cnt) : null
        );

    protected override ApiAnswer UserLeaguePass(int idBand) =>
        TakeStage(
            "user.league_pass",
            idBand,
            Tables.band.Where(band => band.crown <= Records["user_record.crown_highest"]).MaxBy(band => band.crown)?.id_band ?? 0,
            Tables.league_pass.GetValue(idBand, false) is { } row ? (row.id_item, row.cnt) : null
        );

    protected override ApiAnswer UserLoginPass() => TakeLoginPass("login_pass", Item.Gem, "login_pass_daily_gem");

    protected override ApiAnswer UserLoginPass2() => TakeLoginPass("login_pass2", Item.Gold, "login_pass2_daily_gold");

    private tc_season_attendance? FindAttendance() => Tables.season_attendance.GetValue(player.Season, false);

    private ApiAnswer Attend(string kind)
    {
        var (index, last) = ($"attendance.{kind}_attend_reward", $"attendance.last_{kind}_attend_time_u");
        var reward = Tables.event_attendance_reward.GetValue(Records[$"attendance.{kind}_id_reward_group"], Records[index] + 1, false);
        if (reward is null || Records[last] >= Calendar.LocalDay)
            return Refuse(ApiCode.NotPossible);

        Records[index]++;
        Records[last] = Calendar.LocalDay;
        return Claim(reward.id_item, reward.cnt);
    }

    /// <summary>Stages of a pass are taken upwards, as far as the player has come and the pass reaches.</summary>
    private ApiAnswer TakeStage(string pass, int stage, int reached, (int IdItem, int Count)? reward)
    {
        if (reward is not { } item || stage > Records[pass] || stage > reached || stage <= Records[$"{pass}_reward"])
            return Refuse(ApiCode.NotPossible);

        Records[$"{pass}_reward"] = stage;
        return Claim(item.IdItem, item.Count);
    }

    private ApiAnswer TakeLoginPass(string pass, int idItem, string amount)
    {
        var end = Records[$"user.{pass}_time_u"] + Records[$"user.{pass}"] * Calendar.Day;
        if (end <= Now || Records[$"last_timestamp.{pass}"] >= Calendar.GlobalDay)
            return Refuse(ApiCode.NotPossible);

        Records[$"last_timestamp.{pass}"] = Now;
        return Claim(idItem, Common.GetInt(amount));
    }
}
