namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.Host.Utils;

/// <summary>Writes down how a battle ended and gives its players what it brought them.</summary>
internal sealed class BattleResults(GameServer server, HostedBattle battle)
{
    private const int MeanCrowns = 30;
    private const int MaxCrownBonus = 15;
    private const int FirstCrownRecord = 6000;
    private const int LastCrownRecord = 10_000;
    private const int CrownRecordStep = 1000;

    /// <summary>Whoever has fewer crowns loses none.</summary>
    private const int SafeCrowns = 100;
    private const int VictoryGold = 40;
    private const int BoxPlaces = 4;
    private const int KeptBattles = 30;
    private const int RoundsPerToken = 3;

    /// <summary>As quests number the kinds of monsters.</summary>
    private const int BossType = 3;

    private readonly HostResult? result = battle.Result;

    private TableMap Tables => server.Content.Map;

    private bool IsRewarded => !battle.Mode.HasTag_Friend() && !battle.Mode.HasTag_Clan() && !battle.Mode.HasTag_Challenge();

    /// <returns>Whether the battle counts.</returns>
    public bool Record()
    {
        if (result is null)
            return false;

        var changes = battle.Players.Select(GetCrownChange).ToArray();
        foreach (var (place, brought) in battle.Players.Index().Where(player => player.Item.AiName is null))
        {
            var player = server.GetPlayer(brought.Id);
            var before = GetWealth(player);
            if (battle.Mode.HasTag_Challenge())
                CountChallenge(player);
            var isPaid = IsRewarded && PayTicket(player);
            var box = isPaid ? Reward(player, changes[place]) : null;
            new ShortTermRace(server, player).Refresh();
            Count(player);
            var log = CreateLog(changes);
            log["reward_soul"] = GetWealth(player).Soul - before.Soul;
            log["reward_gold"] = GetWealth(player).Gold - before.Gold;
            var burst = isPaid ? AddBurst(player, before) : null;
            player.Records.Set($"battle.p|{battle.ServiceId}", log);
            foreach (var old in player.Records.Find("battle")!.Members.Keys.SkipLast(KeptBattles).ToArray())
                _ = player.Records.State["battle"]!.Remove(old);
            var told = CreateResult(before, GetWealth(player), box);
            told["burst_result"] = burst;
            player.Notes.Set("result", told);
        }

        if (battle.Mode.HasTag_Clan())
            server.ClanBattles.Report(battle, EClanMessageType.BattleEnd);
        return true;
    }

    private static (int Gold, int Gem, int Soul, int Crown) GetWealth(Player player)
    {
        var (records, season) = (player.Records, $"season.p|{player.Season}");
        return (records["user.gold"], records["coin.gem.free"], records[$"{season}.soul"], records[$"{season}.crown"]);
    }

    /// <summary>Tells the quests what the player did, and keeps count of battles.</summary>
    private void Count(Player player)
    {
        var (progress, record) = (new Progress(player, Tables, server.GetTime()), battle.Records.Get(player.Id));
        progress.Add("kill_mob", record.kill_mob);
        progress.Add("kill_mob_boss", record.kill_mob_boss);
        progress.Add($"kill_mob_type:{BossType}", record.kill_mob_boss);
        progress.Add("summon_unit", record.summon_unit);
        progress.Add("use_tower_skill", record.use_tower_skill);
        progress.Add("use_emote", record.use_emote);
        foreach (var (key, count) in record.extra)
            progress.Add(key, count);

        if (battle.Mode.ToRuleType() == RuleType.Coop)
        {
            progress.Reach("inf_wave", result!.Wave);
            progress.Add("inf_play_total", 1);
            progress.Add("inf_friend_play_total", battle.Mode.HasTag_Friend() ? 1 : 0);
            progress.Add("inf_clan_play_total", battle.Mode.HasTag_Clan() ? 1 : 0);
            player.Records["quest.inf_daily_wave"] = Math.Max(result.Wave, player.Records["quest.inf_daily_wave"]);
            player.Notes["done.inf_play"]++;
        }

        if (!battle.Mode.HasTag_Pvp())
            return;

        var hasWon = result!.WinnerIdUser == player.Id;
        progress.Add("pvp_play", 1);
        progress.Add("pvp_win", hasWon ? 1 : 0);
        player.Notes["done.pvp_play"]++;
        player.Notes["done.pvp_win"] += hasWon ? 1 : 0;
    }

    /// <summary>The more the other one has, the more there is to win.</summary>
    private int GetCrownChange(BattlePlayer player)
    {
        if (battle.Mode != GameMode.pvp_random || battle.Players.FirstOrDefault(other => other != player) is not { } opponent)
            return 0;

        var bonus = Math.Clamp((opponent.User.SeasonCrown - player.User.SeasonCrown) / 20, -MaxCrownBonus, MaxCrownBonus);
        if (result!.WinnerIdUser == player.Id)
            return MeanCrowns + bonus;

        return player.User.SeasonCrown < SafeCrowns ? 0 : -(MeanCrowns - bonus) / 2;
    }

    /// <returns>The box that was won, if any.</returns>
    private JsonData? Reward(Player player, int crownChange)
    {
        var belongings = new Belongings(player, Tables, server.GetTime());
        var hasWon = result!.WinnerIdUser == player.Id;
        ChangeCrown(player, crownChange);
        switch (battle.Mode.ToRuleType())
        {
            case RuleType.Coop:
                RewardRounds(player, belongings);
                return null;
            case RuleType.Racetrack:
                new ClanRaces(server).Count(player, result.RacetrackScore);
                player.Records["racetrack.score"] += result.RacetrackScore;
                player.Records["weekly_counter.racetrack_score"] += result.RacetrackScore;
                return null;
            case RuleType.Raid:
                RewardRaid(player, belongings);
                return null;
            case RuleType.Push when hasWon:
                player.Records["daily_counter.push_random_win_cnt"]++;
                _ = belongings.Give(Item.Gold, Tables.common.GetInt("push_win_default_reward"));
                return null;
            case RuleType.Pvp when battle.Mode == GameMode.pvp_random && hasWon:
                player.Records[$"season.p|{player.Season}.soul"] += Tables.common.GetInt("pvp_random_reward_soul");
                belongings.Give(Item.Gold, VictoryGold);
                return PutBox(player, belongings);
            default:
                return null;
        }
    }

    /// <summary>A raid costs tokens, which the endless modes bring. Only the first raids of a week give a box.</summary>
    private void RewardRaid(Player player, Belongings belongings)
    {
        var cost = Tables.common.GetInt("raid_token_challenge");
        if (player.Records["raid.raid_token"] < cost)
            return;

        player.Records["raid.raid_token"] -= cost;
        if (++player.Records["raid.weekly_play_cnt"] <= Tables.common.GetInt("raid_limit_week"))
            _ = belongings.Give(Tables.common.GetInt($"raid_phase_{result!.RaidPhase}_reward"), 1);
    }

    /// <summary>Some modes cost a ticket. Whoever has none plays for nothing.</summary>
    private bool PayTicket(Player player)
    {
        var group = Tables.game_mode.GetValue(battle.Mode.ToString(), false)?.game_mode_group;
        if (player.Records.Find("list_game_ticket", row => row["game_mode_group"]!.GetString() == group) is not { } held)
            return true;
        if (held.GetInt("ticket") < 1)
            return false;

        var left = Records.Copy(held)!;
        left["ticket"] = held.GetInt("ticket") - 1;
        player.Records.Put("list_game_ticket", left);
        return true;
    }

    private void CountChallenge(Player player)
    {
        var progress = new Progress(player, Tables, server.GetTime());
        foreach (var row in Tables.challenge.Where(row => row.game_mode == battle.Mode.ToString()))
        {
            var way = $"challenge.p|{row.id_challenge}|{row.level}|{player.Season}";
            if (player.Records.Find(way) is null)
                continue;

            var hasWon = result!.WinnerIdUser == player.Id;
            player.Records[$"{way}.{(hasWon ? "wins" : "losses")}"]++;
            progress.Add("battle_challenge_play", 1);
            progress.Add("battle_challenge_win", hasWon ? 1 : 0);
            progress.Reach("battle_challenge_lv", row.level);
            player.Records[$"{way}.last_id_battle"] = battle.ServiceId;
        }
    }

    private void ChangeCrown(Player player, int change)
    {
        var season = $"season.p|{player.Season}";
        var crown = Math.Max(0, player.Crown + change);
        player.Records[$"{season}.crown"] = crown;
        player.Records[$"{season}.crown_highest"] = Math.Max(crown, player.Records[$"{season}.crown_highest"]);
        player.Records["user_record.crown_highest"] = Math.Max(crown, player.Records["user_record.crown_highest"]);
        player.Records[$"{season}.id_band"] = Tables.band.Where(row => row.crown <= crown).MaxBy(row => row.crown)!.id_band;
        new Progress(player, Tables, server.GetTime()).Review();
        for (var record = FirstCrownRecord; record <= Math.Min(crown, LastCrownRecord); record += CrownRecordStep)
            KeepCrownRecord(player, record);
    }

    /// <summary>The first player of a season to have so many crowns is known to all others.</summary>
    private void KeepCrownRecord(Player player, int crown)
    {
        if (player.KnowsCrownRecord(crown))
            return;

        var record = new JsonData
        {
            ["season"] = player.Season,
            ["crown"] = crown,
            ["id_user"] = player.Id,
            ["nick"] = player.Nick,
            ["id_clan"] = player.Records["user.id_clan"],
            ["clan_name"] = player.Records.GetText("user.clan_name"),
            ["clan_mark"] = player.Records["user.clan_mark"],
            ["clan_level"] = player.Records["user.clan_level"],
            ["id_card"] = player.Records["user.id_card"],
            ["pass"] = player.Records[$"season.p|{player.Season}.pass"],
            ["id_battle"] = battle.ServiceId,
            ["update_time_u"] = server.GetTime(),
        };
        foreach (var other in server.Players.All)
            other.TellCrownRecord(record);
    }

    /// <summary>The endless modes give gold for every round that was survived, and a soul and tokens for some.</summary>
    private void RewardRounds(Player player, Belongings belongings)
    {
        var kind = battle.Mode.HasTag_InfHard() ? "inf_hard" : "inf";
        var rounds = (result!.Wave - 1) / Math.Max(1, GameRuleHelper.GetWavePerRound(battle.Mode));
        var gold = Tables.common.GetInts($"{kind}_reward_gold");
        var total = Tables.common.GetInt($"{kind}_reward_gold_default");
        for (var round = 0; round < rounds && gold.Length > 0; round++)
            total += gold[Math.Min(round, gold.Length - 1)];

        belongings.Give(Item.Gold, total);
        var tokens = Math.Min(
            rounds / RoundsPerToken * Tables.common.GetInt("raid_token_inf"),
            Tables.common.GetInt("raid_token_obtain_max") - player.Records["weekly_counter.raid_token"]
        );
        player.Records["raid.raid_token"] += tokens;
        player.Records["weekly_counter.raid_token"] += tokens;
        player.Records[$"season.p|{player.Season}.soul"] += rounds / Math.Max(1, Tables.common.GetInt($"{kind}_reward_soul_round"));
        player.Records[$"user_record.{kind}_wave"] = Math.Max(result.Wave, player.Records[$"user_record.{kind}_wave"]);
    }

    private static JsonData? PutBox(Player player, Belongings belongings)
    {
        var place = Enumerable.Range(1, BoxPlaces).FirstOrDefault(slot => player.Records[$"vbox.id_item_{slot}"] == 0);
        if (place == 0)
            return null;

        // The better a box, the rarer it is.
        var idReward = Random.Shared.Next(10) switch
        {
            < 6 => 1,
            < 9 => 2,
            _ => 3,
        };
        var box = new JsonData
        {
            [$"id_item_{place}"] = belongings.GetReward(idReward, belongings.Arena),
            [$"id_reward_{place}"] = idReward,
            [$"unlock_{place}"] = 0,
        };
        foreach (var (name, value) in box.Members)
            player.Records.Set($"vbox.{name}", value);
        return box;
    }

    /// <summary>On some days of a season, the first battles bring more than usual.</summary>
    private JsonData? AddBurst(Player player, (int Gold, int Gem, int Soul, int Crown) before)
    {
        var (season, now) = (player.Season, server.GetTime());
        var (start, end) = (player.Records["season_schedule.start_dateline"], player.Records["season_schedule.next_dateline"]);
        var rows = Tables.event_burst.Any(row => row.season == season) ? season : 0;
        var burst = Tables.event_burst.FirstOrDefault(row =>
            row.season == rows && start + row.offset_day_begin * Calendar.Day <= now && now <= end - row.offset_day_end * Calendar.Day
        );
        var counter = $"season_counter.event_burst:{burst?.index}";
        if (burst is null || burst.cnt_max > 0 && player.Records[counter] >= burst.cnt_max)
            return null;

        var after = GetWealth(player);
        var (idItem, gained) = burst.reward_type switch
        {
            "gold" => (Item.Gold, after.Gold - before.Gold),
            "gem" => (Item.Gem, after.Gem - before.Gem),
            "soul" => (Item.Soul, after.Soul - before.Soul),
            _ => default,
        };
        var count = burst.reward_bp > 0 ? (int)((long)gained * burst.reward_bp / 10_000) : burst.reward_cnt;
        if (idItem == 0 || count < 1)
            return null;

        player.Records[counter]++;
        _ = new Belongings(player, Tables, now).Give(idItem, count);
        return new JsonData { ["id_item"] = idItem, ["cnt"] = count };
    }

    private JsonData CreateLog(int[] crownChanges) =>
        new()
        {
            ["season"] = server.GetPlayer(battle.Players.First(player => player.AiName is null).Id).Season,
            ["game_mode"] = battle.Mode.ToString(),
            ["id_p1"] = battle.Players[0].Id,
            ["id_p2"] = battle.Players.ElementAtOrDefault(1)?.Id ?? 0,
            ["wave"] = result!.Wave,
            ["id_winner"] = result.WinnerIdUser,
            ["crown_diff_p1"] = crownChanges[0],
            ["crown_diff_p2"] = crownChanges.ElementAtOrDefault(1),
            ["replay_version"] = BaseReplayData.ReplayVersion,
            ["status"] = 0,
            ["begin_time_u"] = (int)battle.BeginTime.ToUnixTimeSeconds(),
            ["end_time_u"] = server.GetTime(),
            ["snapshot_p1"] = battle.Players[0].Describe(),
            ["snapshot_p2"] = battle.Players.ElementAtOrDefault(1)?.Describe(),
            ["meta"] = new JsonData
            {
                ["raid_phase"] = result.RaidPhase,
                ["racetrack_score"] = result.RacetrackScore,
                ["push_pos"] = result.PushPos,
            },
        };

    /// <summary>What the client shows after the battle: amounts gained, and the box with its place.</summary>
    private JsonData CreateResult(
        (int Gold, int Gem, int Soul, int Crown) before,
        (int Gold, int Gem, int Soul, int Crown) after,
        JsonData? box
    ) =>
        new()
        {
            ["id_battle"] = battle.ServiceId,
            ["vbox"] = box,
            ["diff"] = new JsonData
            {
                ["user"] = new JsonData { ["gold"] = after.Gold - before.Gold },
                ["coin"] = new JsonData
                {
                    ["gem"] = new JsonData { ["free"] = after.Gem - before.Gem, ["paid"] = 0 },
                },
                ["season"] = new JsonData { ["soul"] = after.Soul - before.Soul, ["crown"] = after.Crown - before.Crown },
            },
        };
}
