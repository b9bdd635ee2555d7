namespace Vorn.Tiel.Month;

using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Server;

/// <content>Taking what is free.</content>
internal sealed partial class Life
{
    private const int VictoryBoxes = 4;
    private const int QuestSlots = 3;

    private void TendBoxes(bool isLast)
    {
        world.Ask("vbox/info"); // as clients do when a box's time has come
        for (var slot = 1; slot <= VictoryBoxes; slot++)
            if (Me.VBox.Boxes[slot] is { Id: > 0, Unlocked: true })
                Boxes += world.Do(boxSources[slot] ?? "lessons", "vbox/open", $$"""{"slot":{{slot}}}""") ? 1 : 0;

        // For the night the one that takes longest.
        var waiting = Enumerable
            .Range(1, VictoryBoxes)
            .Where(slot => Me.VBox.Boxes[slot] is { Id: > 0, Unlocked: false })
            .OrderBy(slot => (isLast ? -1 : 1) * Tables.reward[Me.VBox.Boxes[slot].ArenaRewardId].unlock_sec)
            .FirstOrDefault();
        if (waiting > 0 && Me.VBox.UnlockSlot == 0)
            world.Do("boxes", "vbox/unlock", $$"""{"slot":{{waiting}}}""");
    }

    private int[] FindFreePlaces() => [.. Enumerable.Range(1, VictoryBoxes).Where(slot => Me.VBox.Boxes[slot].Id == 0)];

    private void TakeRewards()
    {
        TakeAttendance();
        TakeQuests();
        TakeSeason();
        if (Me.Quest.InfFirstWave > 0)
            foreach (var row in Tables.inf_reward_first.Where(row => row.wave <= Me.Quest.InfFirstWave).ToArray())
                if (!Me.Quest.InfFirstRewardWaves.Contains(row.wave))
                    world.Do("endless", "quest/infFirst", $$"""{"wave":{{row.wave}}}""");
        if (!Me.Quest.InfDailyReward && Me.Quest.InfDailyWave >= Tables.inf_reward_daily[Me.Quest.InfDailyArena].wave)
            world.Do("endless", "quest/infDaily");
        foreach (var row in Tables.racetrack_reward.MergeOfSeason(Me.Season, row => row.season, row => row.score).ToArray())
            if (row.score <= Me.RaceTrack.Score && row.score > Me.RaceTrack.ScoreReward)
                world.Do(RaceTrack, "battle/racetrack/reward", $$"""{"score":{{row.score}}}""");
        while (Me.DailyCounter.PushRandomRewardCount < Math.Min(3, Me.DailyCounter.PushRandomWinCount))
            if (!world.Do("tug of war", "battle/pushRandom/reward"))
                break;
        foreach (var row in Tables.challenge.Where(row => Me.Challenges[(row.id_challenge, row.level, Me.Season)].Exists).ToArray())
            while (Me.Challenges[(row.id_challenge, row.level, Me.Season)] is var way && way.WinsReward < way.Wins)
                if (
                    !world.Do(
                        "challenge",
                        "challenge/reward",
                        $$"""{"id_challenge":{{row.id_challenge}},"level":{{row.level}},"wins":{{way.WinsReward + 1}}}"""
                    )
                )
                    break;

        if (new ShortTermRace(world.Server, Me).HasReward)
            world.Do("races of three days", "shortTermRace/reward");
        if (
            world.Ask("clan/racetrack/checkReward")["extra_data"]!["prev_clan_racetrack_reward"]!.GetInt()
            == (int)RacetrackClanRewardState.Ready
        )
            world.Do("race of clans", "clan/racetrack/reward");
        foreach (var letter in Me.Mails.Where(letter => !letter.Received).ToArray())
            world.Do("letters", "mailbox/receive", $$"""{"id_mail":{{letter.MailId}}}""");
    }

    private void TakeAttendance()
    {
        var newbie = Me.Attendance;
        if (
            newbie.NewbieLastAttendTimeU < Calendar.LocalDay
            && Now < Me.User.CreateTimeU + AttendanceRules.NewbieSeconds
            && Tables.event_attendance_reward.GetValue(newbie.NewbieRewardGroupId, newbie.NewbieAttendRewardIndex + 1, false) is not null
        )
            world.Do("presence", "attendance/newbieReward");
        if (Tables.season_attendance.GetValue(Me.Season, false) is not { } season)
            return;

        var days = Tables.season_attendance_reward.Count(row => row.id_reward_group == season.id_reward_group);
        if (Me.SeasonAttendance.Index < days && Me.SeasonAttendance.RewardTimeU + Calendar.Day < Now)
            world.Do("presence", "season/attendance");
        if (Me.SeasonAttendance.Index == days && Me.SeasonAttendance.LastRewardTimeU == 0)
            world.Do("presence", "season/attendance/reward");
    }

    private void TakeQuests()
    {
        for (var slot = 1; slot <= QuestSlots; slot++)
            if (
                Me.Quest.Slots[slot] is { RewardTimeU: 0 } quest
                && Tables.quest.GetValue(quest.QuestId, false) is { } row
                && quest.CondVal >= row.cond_goal
            )
                world.Do("quests", "quest/reward", $$"""{"id_quest":{{row.id_quest}}}""");
        if (Me.Quest.DailyGift.GiftIndex < QuestSlots && Me.Quest.DailyGift.GiftRewardTimeU + Common("gift_cooltime") <= Now)
            world.Do("gifts", "quest/gift", $$"""{"slot":{{Me.Quest.DailyGift.GiftIndex + 1}}}""");
        while (Me.Quest.PointBox is { Id: > 0 } box && box.Point >= box.RequiredPoint && world.Do("box of quests", "quest/box"))
            Boxes++;
        while (Tables.quest_guide.GetValue(Me.QuestGuide.Step, Me.QuestGuide.Seq, false) is { } guide)
            if (Me.QuestGuide.SeqRewardTimeU == 0 && Me.QuestGuide.CondVal >= guide.cond_goal)
                world.Do("guide", "quest/guide/reward", $$"""{"step":{{guide.step}},"seq":{{guide.seq}}}""");
            else if (Me.QuestGuide.SeqRewardTimeU > 0 && Me.QuestGuide.StepRewardTimeU == 0)
                world.Do("guide", "quest/guide/reward-step", $$"""{"step":{{guide.step}}}""");
            else
                break;
    }

    /// <summary>What wasn't done today makes place for others, as far as that is free.</summary>
    private void ChangeQuests()
    {
        for (var slot = 1; slot <= QuestSlots; slot++)
            if (
                Me.Quest.Slots[slot] is { QuestId: > 0, RewardTimeU: 0 } quest
                && Me.LocalDailyCounter.ChangeQuestCount < Common("quest_change_free")
            )
                world.Do("quests", "quest/change", $$"""{"id_quest":{{quest.QuestId}}}""");
        if (Me.SeasonQuest is { QuestGroup: > 0, CondVal: 0 } && Me.LocalDailyCounter.SeasonQuestChangeCount == 0)
            world.Do("quests of the week", "season/quest/change", $$"""{"update_time_u":{{Me.SeasonQuest.UpdateTime}}}""");
    }

    private void TakeSeason()
    {
        while (Me.SeasonQuest.FreeTier is var tier && tier < Tables.season_quest_reward.Max(row => row.tier))
        {
            var progress = new Progress(Me, Tables, Now);
            var isDone =
                tier < 0
                || progress.IsSeasonQuestOpen && progress.FindSeasonQuest() is { } quest && Me.SeasonQuest.CondVal >= quest.cond_goal;
            if (!isDone || !world.Do("quests of the week", "season/quest/reward", $$"""{"tier":{{tier + 1}}}"""))
                break;
        }

        var day = (Now - Me.SeasonSchedule.StartDateLine) / Calendar.Day + 1;
        while (
            Me.ThisSeason.TierFree + 1 is var next
            && next <= Math.Min(SeasonPass.GetLimitTier(day), Me.ThisSeason.Soul / SeasonPass.SoulsPerTier)
        )
            if (!world.Do(Duel, "soul/reward", $$"""{"tier":{{next}}}"""))
                break;
        foreach (var row in Tables.crown_reward.MergeOfSeason(Me.Season, row => row.season, row => row.crown).ToArray())
            if (row.crown > Me.ThisSeason.CrownReward && row.crown <= Me.ThisSeason.CrownHighest)
                world.Do(Duel, "crown/reward", $$"""{"crown":{{row.crown}}}""");
        if (Me.Season > 1 && Me.Seasons[Me.Season - 1] is { Exists: true, Settle: false })
            world.Do(Duel, "season/settle", $$"""{"season":{{Me.Season - 1}}}""");
    }

    private void TendClan()
    {
        if (Me.User.ClanId == 0)
        {
            var open = world.Server.Clans.All.FirstOrDefault(clan => clan.Info.JoinMethod == 0 && clan.Info.JoinLimit <= Me.Crown);
            if (open is not null && world.Do("clan", "clan/requestJoin", $$"""{"id_clan":{{open.Id}},"request_msg":""}"""))
                Meet("clan");
            return;
        }

        TakeCards();
        world.Do("clan", "clan/readBoard");
        world.Clock.Advance(10);
        AskForCards();

        var clan = world.Server.Clans.Find(Me.User.ClanId)!;
        foreach (var request in clan.Requests.Where(row => row.UserId != world.Id && row.CardId > 0 && row.ExpireTime > Now).ToArray())
            while (
                Me.User.Level >= Common("card_donate_level")
                && !GetDeck().Contains(request.CardId)
                && Me.Cards[request.CardId] is { Count: > 1 }
                && world.Ask("clan/card/donate", $$"""{"req_sn":{{request.RequestId}}}""").GetInt("code") == 0
            ) { }
    }

    private void AskForCards()
    {
        var limits = Tables.arena[Arena];
        int[] counts =
        [
            0,
            limits.card_request_1,
            limits.card_request_2,
            Calendar.LocalDayOfWeek == ClanRules.EpicRequestDay && Me.LastTimestamp.ClanCardRequestEpicTimeU < Calendar.LocalDay
                ? limits.card_request_3
                : 0,
            0,
            0,
        ];
        var wish = Me
            .Cards.Keys.Where(id => Me.Cards[id].Level > 0 && counts[Tables.card[id].grade] > 0)
            .OrderByDescending(id => GetDeck().Contains(id))
            .ThenByDescending(id => Tables.card[id].grade)
            .ThenByDescending(id => Me.Cards[id].Level)
            .FirstOrDefault();
        if (
            wish == 0
            || Me.User.Level < Common("card_donate_level")
            || Me.LastTimestamp.ClanCardRequestTimeU + Common("card_request_cooltime") > Now
            || !world.Do("clan", "clan/card/request", $$"""{"id_card":{{wish}}}""")
        )
            return;

        Wished += counts[Tables.card[wish].grade];
        world.Clock.Advance(300); // the others have time to answer
        TakeCards();
    }

    private void TakeCards()
    {
        var before = Me.Cards.Values.Sum(card => card.Count);
        world.Do("clan", "guarantee/check");
        Given += Me.Cards.Values.Sum(card => card.Count) - before;
    }
}
