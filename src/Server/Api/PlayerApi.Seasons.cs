namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Api;
using Vorn.Tiel.Rules;

/// <content>Rewards of a season: its pass, its quests, its crowns, and presence on many days.</content>
internal sealed partial class PlayerApi
{
    protected override ApiAnswer SeasonInfo()
    {
        player.SeasonSchedule.Now = Now;
        player.SeasonSchedule.Tell();
        player.ThisSeason.Tell();
        return answer;
    }

    protected override ApiAnswer SeasonSettle(int season)
    {
        var entry = player.Seasons[season];
        if (season >= player.Season || !entry.Exists || entry.Settle)
            return Refuse(ApiCode.NotPossible);

        entry.Settle = true;
        var (perTier, most) = (Common.GetInt("doroz_pass_settle_gold_per_10soul"), Common.GetInt("doroz_pass_settle_gold_max"));
        return Claim(Item.Gold, SeasonPass.GetSettledGold(entry.Soul, perTier, most));
    }

    /// <summary>Tiers are taken in their order, on both tracks.</summary>
    protected override ApiAnswer SoulReward(int tier, bool pass)
    {
        var season = player.ThisSeason;
        var mayTake = pass ? season.Pass && (tier <= SeasonPass.MaxTier || season.PassPlus) : tier <= SeasonPass.MaxTier;
        var day = (Now - player.SeasonSchedule.StartDateLine) / Calendar.Day + 1;
        var limit = season.Pass ? int.MaxValue : SeasonPass.GetLimitTier(day);
        if (
            !mayTake
            || tier != (pass ? season.TierPass : season.TierFree) + 1
            || tier > Math.Min(limit, season.Soul / SeasonPass.SoulsPerTier)
        )
            return Refuse(ApiCode.NotPossible);

        var reward = Tables.soul_reward.FindOfSeason(player.Season, tier)!;
        if (pass)
            season.TierPass = tier;
        else
            season.TierFree = tier;
        return pass ? Claim(reward.pass_id_item, reward.pass_cnt) : Claim(reward.free_id_item, reward.free_cnt);
    }

    protected override ApiAnswer SoulUnlock(int season, int tier)
    {
        if (season != player.Season || tier != player.ThisSeason.Soul / SeasonPass.SoulsPerTier + 1)
            return Refuse(ApiCode.NotPossible);
        if (!Pay(Item.Gem, Common.GetInt("soul_unlock_tier_cost_gem")))
            return Refuse(ApiCode.NotEnough);

        player.ThisSeason.Soul = tier * SeasonPass.SoulsPerTier;
        return answer;
    }

    /// <summary>In their order: a tap on the road of last season would else pass over all that come before.</summary>
    protected override ApiAnswer CrownReward(int crown)
    {
        var reward = Tables
            .crown_reward.MergeOfSeason(player.Season, static row => row.season, static row => row.crown)
            .FirstOrDefault(row => row.crown > player.ThisSeason.CrownReward);
        if (reward is null || reward.crown != crown || crown > player.ThisSeason.CrownHighest)
            return Refuse(ApiCode.NotPossible);

        player.ThisSeason.CrownReward = crown;
        return Claim(reward.id_item, reward.cnt);
    }

    protected override ApiAnswer CrystalCrownReward()
    {
        var price = Common.GetInt("crystal_crown_reward_point");
        if (price < 1 || player.User.CrystalCrown < price)
            return Refuse(ApiCode.NotPossible);

        var reward = Tables.crystal_crown_reward.FindOfSeason(player.Season)!;
        player.User.CrystalCrown -= price;
        return Claim(reward.id_item, reward.cnt);
    }

    protected override ApiAnswer SeasonQuestInfo()
    {
        answer.ExtraData["season_quest_end"] = player.Season > Common.GetInt("season_quest_active_period") ? 1 : 0;
        player.SeasonQuest.Tell();
        return answer;
    }

    protected override ApiAnswer SeasonQuestReward(int tier, bool pass)
    {
        var season = player.SeasonQuest;
        if (pass && !season.Pass || tier != (pass ? season.PassTier : season.FreeTier) + 1 || tier > Progress.SeasonQuestTier)
            return Refuse(ApiCode.NotPossible);

        var reward = Tables.season_quest_reward.FindOfSeason(player.Season, tier)!;
        if (pass)
            season.PassTier = tier;
        else
            season.FreeTier = tier;
        if (!pass && tier > 0)
            Calendar.DrawSeasonQuest(tier + 1);
        return pass ? Claim(reward.pass_id_item, reward.pass_cnt) : Claim(reward.free_id_item, reward.free_cnt);
    }

    protected override ApiAnswer SeasonQuestForceComplete(int updateTimeU, bool useGem)
    {
        if (updateTimeU != player.SeasonQuest.UpdateTime || Progress.FindSeasonQuest() is not { } quest || !Progress.IsSeasonQuestOpen)
            return Refuse(ApiCode.NotPossible);
        if (
            !Pay(
                useGem ? Item.Gem : Item.Gold,
                Common.GetInt(useGem ? "season_quest_complete_gem_cost" : "season_quest_complete_gold_cost")
            )
        )
            return Refuse(ApiCode.NotEnough);

        player.SeasonQuest.CondVal = quest.cond_goal;
        return answer;
    }

    /// <summary>One change a day is free, the others cost an advert.</summary>
    protected override ApiAnswer SeasonQuestChange(int updateTimeU, string? adUnit)
    {
        var count = player.LocalDailyCounter.SeasonQuestChangeCount;
        if (
            updateTimeU != player.SeasonQuest.UpdateTime
            || count > Common.GetInt("season_quest_change_ad_cnt")
            || count > 0 && !IsWatched(adUnit)
        )
            return Refuse(ApiCode.NotPossible);

        player.LocalDailyCounter.SeasonQuestChangeCount++;
        Calendar.DrawSeasonQuest(player.SeasonQuest.FreeTier + 1);
        return answer;
    }

    protected override ApiAnswer SeasonAttendanceInfo()
    {
        player.SeasonAttendance.Tell();
        return answer;
    }

    protected override ApiAnswer SeasonAttendanceReward()
    {
        var next = player.SeasonAttendance.Index + 1;
        if (FindAttendance() is not { } season || player.SeasonAttendance.RewardTimeU + Calendar.Day >= Now)
            return Refuse(ApiCode.NotPossible);
        if (Tables.season_attendance_reward.GetValue(season.id_reward_group, next, false) is not { } reward)
            return Refuse(ApiCode.NotPossible);

        (player.SeasonAttendance.Index, player.SeasonAttendance.RewardTimeU) = (next, Calendar.LocalDay);
        return Claim(reward.id_item, reward.cnt);
    }

    protected override ApiAnswer SeasonAttendanceLastReward()
    {
        if (FindAttendance() is not { } season || player.SeasonAttendance.LastRewardTimeU > 0)
            return Refuse(ApiCode.NotPossible);

        if (player.SeasonAttendance.Index < Tables.season_attendance_reward.GetLastIndex(season))
            return Refuse(ApiCode.NotPossible);

        player.SeasonAttendance.LastRewardTimeU = Now;
        return Claim(season.id_item, season.cnt);
    }

    protected override ApiAnswer AttendanceNewbieReward()
    {
        var attendance = player.Attendance;
        var next = attendance.NewbieAttendRewardIndex + 1;
        if (
            Now >= player.User.CreateTimeU + AttendanceRules.NewbieSeconds
            || FindPresent(attendance.NewbieRewardGroupId, next, attendance.NewbieLastAttendTimeU) is not { } present
        )
            return Refuse(ApiCode.NotPossible);

        (attendance.NewbieAttendRewardIndex, attendance.NewbieLastAttendTimeU) = (next, Calendar.LocalDay);
        return Claim(present.id_item, present.cnt);
    }

    protected override ApiAnswer AttendanceComebackReward()
    {
        var attendance = player.Attendance;
        var next = attendance.ComebackAttendRewardIndex + 1;
        if (FindPresent(attendance.ComebackRewardGroupId, next, attendance.ComebackLastAttendTimeU) is not { } present)
            return Refuse(ApiCode.NotPossible);

        (attendance.ComebackAttendRewardIndex, attendance.ComebackLastAttendTimeU) = (next, Calendar.LocalDay);
        return Claim(present.id_item, present.cnt);
    }

    protected override ApiAnswer UserLevelPass(int level) =>
        TakeStage(
            player.User.LevelPass,
            player.User.LevelPassReward,
            taken => player.User.LevelPassReward = taken,
            level,
            player.User.Level,
            Tables.level_pass.GetValue(level, false) is { } row ? (row.id_item, row.cnt) : null
        );

    protected override ApiAnswer UserLeaguePass(int idBand) =>
        TakeStage(
            player.User.LeaguePass,
            player.User.LeaguePassReward,
            taken => player.User.LeaguePassReward = taken,
            idBand,
            Tables.band.FindBand(player.Best.CrownHighest)?.id_band ?? 0,
            Tables.league_pass.GetValue(idBand, false) is { } row ? (row.id_item, row.cnt) : null
        );

    protected override ApiAnswer UserLoginPass()
    {
        if (!IsLoginPassDue(player.User.LoginPassTimeU, player.User.LoginPass, player.LastTimestamp.LoginPassReward))
            return Refuse(ApiCode.NotPossible);

        player.LastTimestamp.LoginPassReward = Now;
        return Claim(Item.Gem, Common.GetInt("login_pass_daily_gem"));
    }

    protected override ApiAnswer UserLoginPass2()
    {
        if (!IsLoginPassDue(player.User.LoginPass2TimeU, player.User.LoginPass2, player.LastTimestamp.LoginPass2Reward))
            return Refuse(ApiCode.NotPossible);

        player.LastTimestamp.LoginPass2Reward = Now;
        return Claim(Item.Gold, Common.GetInt("login_pass2_daily_gold"));
    }

    private tc_season_attendance? FindAttendance() => Tables.season_attendance.GetValue(player.Season, false);

    /// <summary>What somebody gets for being there; none when they were given something today already.</summary>
    private tc_event_attendance_reward? FindPresent(int idGroup, int index, int last) =>
        last >= Calendar.LocalDay ? null : Tables.event_attendance_reward.GetValue(idGroup, index, false);

    /// <summary>Stages of a pass are taken upwards, as far as the player has come and the pass reaches.</summary>
    private ApiAnswer TakeStage(int pass, int taken, Action<int> take, int stage, int reached, (int IdItem, int Count)? reward)
    {
        if (reward is not { } item || stage > pass || stage > reached || stage <= taken)
            return Refuse(ApiCode.NotPossible);

        take(stage);
        return Claim(item.IdItem, item.Count);
    }

    private bool IsLoginPassDue(int start, int days, int last) => AttendanceRules.IsPassDue(start, days, last, Calendar.LocalDay);
}
