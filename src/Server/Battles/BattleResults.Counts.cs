namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.CommonData.Enum;

/// <content>What quests and challenges count.</content>
internal sealed partial class BattleResults
{
    /// <summary>As quests number the kinds of monsters.</summary>
    private const int BossType = 3;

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
            player.Quest.InfFirstWave = Math.Max(result.Wave, player.Quest.InfFirstWave);
            player.Quest.InfDailyWave = Math.Max(result.Wave, player.Quest.InfDailyWave);
            player.Notes.Done.InfPlay++;
        }

        if (!battle.Mode.HasTag_Pvp())
            return;

        var hasWon = HasWon(player.Id);
        if (battle.Mode == GameMode.pvp_random)
            Follow(player, hasWon);
        CountDuel(player, progress, hasWon);
    }

    /// <summary>Chooses the level of the player's next rival.</summary>
    private void Follow(Player player, bool hasWon)
    {
        var before = player.Battles.Keys.Reverse().Select(id => player.Battles[id]).Where(log => log.GameMode == $"{battle.Mode}");
        player.Notes.OpponentLevel = Opponents.Follow(
            Opponents.GetLevel(player.Notes.OpponentLevel, battle.Players.First(one => one.Id == player.Id).Deck),
            hasWon,
            before.Select(log => log.WinnerId == player.Id)
        );
    }

    /// <summary>The battles of the lessons are duels, too.</summary>
    public static void CountDuel(Player player, Progress progress, bool hasWon)
    {
        progress.Add("pvp_play", 1);
        progress.Add("pvp_win", hasWon ? 1 : 0);
        player.Notes.Done.PvpPlay++;
        player.Notes.Done.PvpWin += hasWon ? 1 : 0;
    }

    private void CountChallenge(Player player)
    {
        var progress = new Progress(player, Tables, server.GetTime());
        var season = new Calendar(server, player).GetSeason((int)battle.BeginTime.ToUnixTimeSeconds()); // a challenge ends with its own
        foreach (var row in Tables.challenge.Where(row => row.game_mode == battle.Mode.ToString()))
        {
            var way = player.Challenges[(row.id_challenge, row.level, season)];
            if (!way.Exists)
                continue;

            way.LastIdBattle = battle.ServiceId;
            var hasWon = HasWon(player.Id);
            if (hasWon)
                way.Wins++;
            else if (result!.WinnerIdUser != player.Id)
                way.Losses++;
            if (IsForNothing)
                continue;

            progress.Add("battle_challenge_play", 1);
            progress.Add("battle_challenge_win", hasWon ? 1 : 0);
            progress.Reach("battle_challenge_lv", row.level);
        }

        Leftovers.Find(server, player)?.HandOverChallenges(season); // it may have ended meanwhile
    }
}
