namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.Tiel.Api;
using Vorn.Tiel.Rules;

/// <content>What developers needn't wait for: days, quests, rewards, and the races and raids of a week.</content>
internal sealed partial class PlayerApi
{
    private const int MostRaceGuests = 100;

    /// <summary>For everybody on this server.</summary>
    protected override ApiAnswer CheatSkipTime(int idUser, int skipTime)
    {
        server.SkipTime(skipTime);
        return answer;
    }

    protected override ApiAnswer CheatAttendanceReset() =>
        Set(
            player.Attendance.NewbieAttendRewardIndex = 0,
            player.Attendance.NewbieLastAttendTimeU = 0,
            player.Attendance.ComebackAttendRewardIndex = 0,
            player.Attendance.ComebackLastAttendTimeU = 0
        );

    protected override ApiAnswer CheatAttendanceSetNewbieEvent() =>
        Set(
            player.Attendance.NewbieEventKey = (1, 0),
            player.Attendance.ComebackEventKey = default,
            player.Attendance.NewbieRewardGroupId = Tables.event_attendance_reward.Min(row => row.id_reward_group),
            player.Attendance.NewbieAttendRewardIndex = 0,
            player.Attendance.NewbieLastAttendTimeU = 0,
            player.Attendance.ComebackRewardGroupId = 0
        );

    protected override ApiAnswer CheatAttendanceSetComebackEvent()
    {
        Comeback.Begin(player, Tables);
        return Set(player.Attendance.NewbieEventKey = default, player.Attendance.NewbieRewardGroupId = 0);
    }

    protected override ApiAnswer CheatAttendanceSetNewbieReward(int reward) =>
        Set(player.Attendance.NewbieAttendRewardIndex = reward, player.Attendance.NewbieLastAttendTimeU = 0);

    protected override ApiAnswer CheatAttendanceSetComebackReward(int reward) =>
        Set(player.Attendance.ComebackAttendRewardIndex = reward, player.Attendance.ComebackLastAttendTimeU = 0);

    protected override ApiAnswer CheatQuestUpdateReady() => BeginDay();

    protected override ApiAnswer CheatQuestGiftUpdateReady() => BeginDay();

    protected override ApiAnswer CheatQuestGiftReady() => Set(player.Quest.DailyGift.GiftRewardTimeU = 0);

    protected override ApiAnswer CheatQuestPointBoxReady() => Set(player.Quest.PointBox.Point = player.Quest.PointBox.RequiredPoint);

    protected override ApiAnswer CheatQuestRewardReady(int idQuest) =>
        FindQuest(idQuest) is > 0 and var slot
            ? Set(player.Quest.Slots[slot].CondVal = Tables.quest[idQuest].cond_goal)
            : Refuse(ApiCode.NotPossible);

    protected override ApiAnswer CheatQuestGuideSetCondVal(int idUser, int condVal) => Set(player.QuestGuide.CondVal = condVal);

    protected override ApiAnswer CheatQuestGuideSetStepSequence(int idUser, int step, int seq)
    {
        if (Tables.quest_guide.GetValue(step, seq, false) is null)
            return Refuse(ApiCode.NotPossible);

        Calendar.BeginGuideQuest(step, seq);
        return answer;
    }

    protected override ApiAnswer CheatResetQuestChangeCount() => Set(player.LocalDailyCounter.ChangeQuestCount = 0);

    protected override ApiAnswer CheatResetChangeCountByAd() => Set(player.LocalDailyCounter.ChangeQuestByAdCount = 0);

    protected override ApiAnswer CheatResetQuestByAdCoolTime() => Set(player.LastTimestamp.QuestResetAdCoolTime = 0);

    protected override ApiAnswer CheatResetInfFirst()
    {
        player.Quest.InfFirstRewardWaves = [];
        return Set(player.Quest.InfFirstWave = 0);
    }

    protected override ApiAnswer CheatUpdateReadyInfDaily() =>
        Set(player.Quest.InfDailyWave = 0, player.Quest.InfDailyReward = false, player.Quest.InfDailyRewardTimeU = 0);

    protected override ApiAnswer CheatSoulAdd(int soul) => Set(player.ThisSeason.Soul += soul);

    protected override ApiAnswer CheatSoulReset() =>
        Set(player.ThisSeason.Soul = 0, player.ThisSeason.TierFree = -1, player.ThisSeason.TierPass = -1);

    protected override ApiAnswer CheatSeasonSoulSet(int season, int soul) =>
        player.Seasons.Contains(season) ? Set(player.Seasons[season].Soul = soul) : Refuse(ApiCode.NotPossible);

    protected override ApiAnswer CheatSeasonSettleToggle(int season, int soul) =>
        player.Seasons.Contains(season) ? Set(player.Seasons[season].Settle = !player.Seasons[season].Settle) : Refuse(ApiCode.NotPossible);

    protected override ApiAnswer CheatPrevSeasonRank(int idUser, int rank) => Set(player.ThisSeason.LastRank = rank);

    protected override ApiAnswer CheatPrevSeasonRankRewardReset() => Set(player.ThisSeason.Meta.PrevRankUserIds = []);

    protected override ApiAnswer CheatCrownRecordRewardReset() => Set(player.ThisSeason.Meta.CrownRecords = []);

    protected override ApiAnswer CheatSeasonClearCrownRecord(int season)
    {
        player.CrownRecords.Clear();
        return answer;
    }

    protected override ApiAnswer CheatSeasonQuestReset()
    {
        Calendar.DrawSeasonQuest(1);
        return Set(player.SeasonQuest.FreeTier = -1, player.SeasonQuest.PassTier = -1);
    }

    protected override ApiAnswer CheatSeasonQuestToggle() => Set(player.SeasonQuest.Pass = !player.SeasonQuest.Pass);

    protected override ApiAnswer CheatSeasonAttendanceReset() => CheatSeasonAttendanceSetIndex(0);

    protected override ApiAnswer CheatSeasonAttendanceSetIndex(int index) =>
        Set(player.SeasonAttendance.Index = index, player.SeasonAttendance.RewardTimeU = 0, player.SeasonAttendance.LastRewardTimeU = 0);

    protected override ApiAnswer CheatSeasonAttendanceReadyAttend() => Set(player.SeasonAttendance.RewardTimeU = 0);

    protected override ApiAnswer CheatSeasonAttendanceReadyAttendEnd() =>
        FindAttendance() is { } season
            ? CheatSeasonAttendanceSetIndex(Tables.season_attendance_reward.GetLastIndex(season))
            : Refuse(ApiCode.NotPossible);

    protected override ApiAnswer CheatChallengeAdjust(int idChallenge, int level, int season, List<string> columns, int amount) =>
        AdjustChallenge(idChallenge, level, amount, columns);

    protected override ApiAnswer CheatChallengeWin(int idChallenge, int level, int season, int amount) =>
        AdjustChallenge(idChallenge, level, amount, ["wins"]);

    protected override ApiAnswer CheatChallengeLose(int idChallenge, int level, int season, int amount) =>
        AdjustChallenge(idChallenge, level, amount, ["losses"]);

    protected override ApiAnswer CheatChallengeWinsReward(int idChallenge, int level, int season, int amount) =>
        AdjustChallenge(idChallenge, level, amount, ["wins_reward"]);

    protected override ApiAnswer CheatChallengeReset(int idChallenge, int level, int season)
    {
        var way = FindChallenge(idChallenge, level);
        if (!way.Exists)
            return Refuse(ApiCode.NotPossible);

        StartChallenge(way);
        return answer;
    }

    protected override ApiAnswer CheatRaidReset() => Set(player.Raid.WeeklyPlayCount = 0, player.WeeklyCounter.RaidToken = 0);

    protected override ApiAnswer CheatRaidResetPlayCount() => CheatRaidSetPlayCount(0);

    protected override ApiAnswer CheatRaidSetPlayCount(int cnt) => Set(player.Raid.WeeklyPlayCount = cnt);

    protected override ApiAnswer CheatRaidSetToken(int raidToken) => Set(player.Raid.Token = raidToken);

    protected override ApiAnswer CheatRaidSetIdRaid(int idRaid) =>
        Tables.raid.GetValue(idRaid, false) is null ? Refuse(ApiCode.NotPossible) : Set(player.Raid.RaidId = idRaid);

    protected override ApiAnswer CheatRaceTrackReset(int idUser) => Set(player.RaceTrack.Score = 0, player.RaceTrack.ScoreReward = 0);

    protected override ApiAnswer CheatRaceTrackSet(int idUser, int score) => Set(player.RaceTrack.Score = score);

    /// <summary>The race is over, and its reward waits.</summary>
    protected override ApiAnswer CheatShortTermRaceMoveOld()
    {
        player.Notes.Race.Start = 0;
        Race.Refresh();
        TellRace();
        return answer;
    }

    /// <summary>Everybody who plays takes part, in a group that stands from the start.</summary>
    protected override ApiAnswer CheatShortTermRaceJoin()
    {
        Race.Refresh();
        TellRace();
        return answer;
    }

    protected override ApiAnswer CheatShortTermRaceProcessingGroup() => CheatShortTermRaceJoin();

    protected override ApiAnswer CheatShortTermRaceCurAddDummy(int cnt) => AddGuests(player.Notes.Race, cnt);

    protected override ApiAnswer CheatShortTermRaceAddDummy(int cnt) => AddGuests(player.Notes.LastRace, cnt);

    private ApiAnswer AddGuests(RaceRecord race, int count)
    {
        race.Guests = Math.Clamp(race.Guests + count, 0, MostRaceGuests);
        TellRace();
        return answer;
    }

    protected override ApiAnswer CheatShortTermRaceClear()
    {
        player.Notes.Race.CondVal = 0;
        TellRace();
        return answer;
    }

    protected override ApiAnswer CheatShortTermRaceSetRank(int rank)
    {
        var others = Race.Describe().Where(other => other.UserId != player.Id).Select(other => other.CondVal);
        player.Notes.Race.CondVal = 1 + others.OrderDescending().ElementAtOrDefault(Math.Max(0, rank - 1));
        TellRace();
        return answer;
    }

    protected override ApiAnswer CheatResetRefreshCoolTime() => Set(player.LastTimestamp.ShopDailyRefreshTimeU = 0);

    protected override ApiAnswer CheatResetRefreshDailyPackageCoolTime() =>
        Set(player.LastTimestamp.ShopDailyPackageRefreshTimeU = 0, player.LocalDailyCounter.RefreshDailyPkgCount = 0);

    protected override ApiAnswer CheatShopRefresh(int idShop)
    {
        Shops.DrawGoods();
        Shops.DrawPackage();
        return answer;
    }

    protected override ApiAnswer CheatShopClearCounter()
    {
        foreach (var counter in player.ShopCounters.Values)
            counter.ProductCount = 0;
        return answer;
    }

    /// <summary>The offer for the player's arena comes back at once.</summary>
    protected override ApiAnswer CheatShopClearInfo(int idShop)
    {
        foreach (var product in Tables.shop_product.Where(row => row.id_shop == idShop))
            if (player.ShopOffers[(idShop, product.slot)] is { Exists: true } offer)
                offer.ExpireTime = 0;
        Shops.Refresh();
        return answer;
    }

    protected override ApiAnswer CheatShopPopupAddProduct(int idProduct) =>
        Tables.shop_product.GetValue(idProduct, false) is { } product
            ? Set(
                player.ShopOffers[(product.id_shop, product.slot)].ExpireTime = Now + Calendar.Day,
                player.LastTimestamp.ShopOfferExpireTimes[product.id_shop] = Now + Calendar.Day
            )
            : Refuse(ApiCode.NotPossible);

    protected override ApiAnswer CheatClanGiftPassGoldRequestReset(int idUser)
    {
        player.Notes.GoldGifts[player.Season] = 0;
        return answer;
    }

    protected override ApiAnswer CheatClanGiftPassRewardReset(int idUser) => Set(player.ThisSeason.PassGift = 0);

    protected override ApiAnswer ClanCardRequestCoolTimeReset(int idUser) => Set(player.LastTimestamp.ClanCardRequestTimeU = 0);

    /// <summary>The player came to the clan so much earlier.</summary>
    protected override ApiAnswer ClanAdjustRegisterTime(int idUser, int adjustSec)
    {
        if (Clan?.FindMember(player.Id) is not { } member)
            return Refuse(ApiCode.NotPossible);

        member.ClanRegisterTime -= adjustSec;
        return TellClan();
    }

    protected override ApiAnswer CheatClanRaceTrackCurrentRandomSet(int limitCnt) => LetClansRace(Week, limitCnt);

    protected override ApiAnswer CheatClanRaceTrackPrevRandomSet(int limitCnt) => LetClansRace(LastWeek, limitCnt);

    protected override ApiAnswer CheatClanRaceTrackCurrentReset() => SetClanScore(Week, 0);

    protected override ApiAnswer CheatClanRaceTrackPrevReset()
    {
        player.Notes.ClanRaceTaken = 0;
        return SetClanScore(LastWeek, 0);
    }

    protected override ApiAnswer CheatClanRaceTrackPrevSetRank(int idUser, int rank)
    {
        var others = ClanRaces.Rank(LastWeek).Where(other => other != Clan).Select(other => ClanRaces.GetScore(other, LastWeek));
        return SetClanScore(LastWeek, 1 + others.ElementAtOrDefault(Math.Max(0, rank - 1)));
    }

    private ApiAnswer BeginDay()
    {
        player.Quest.UpdateQuestTimeU = 0;
        Calendar.Refresh();
        return answer;
    }

    /// <param name="columns">What the request calls the numbers that change.</param>
    private ApiAnswer AdjustChallenge(int idChallenge, int level, int amount, List<string> columns)
    {
        var way = FindChallenge(idChallenge, level);
        if (!way.Exists)
            return Refuse(ApiCode.NotPossible);

        if (columns.Contains("wins"))
            way.Wins = Math.Max(0, way.Wins + amount);
        if (columns.Contains("losses"))
            way.Losses = Math.Max(0, way.Losses + amount);
        if (columns.Contains("wins_reward"))
            way.WinsReward = Math.Max(0, way.WinsReward + amount);
        return answer;
    }

    private ApiAnswer SetClanScore(int week, int score)
    {
        if (Clan is null)
            return Refuse(ApiCode.NotPossible);

        Clan.Races[week] = score;
        return answer;
    }

    private ApiAnswer LetClansRace(int week, int count)
    {
        foreach (var clan in Clans.Take(count))
            clan.Races[week] = server.Random.Next(1, 1000);
        return answer;
    }
}
