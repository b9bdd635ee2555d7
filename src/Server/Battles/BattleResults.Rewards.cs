namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.Rules;

/// <content>What each mode gives.</content>
internal sealed partial class BattleResults
{
    /// <summary>Victory boxes that a player can hold.</summary>
    public const int BoxPlaces = 4;

    /// <summary>Seconds for which whoever has given up a tug of war stays out of the next.</summary>
    private const int SurrenderPenalty = 600;

    /// <summary>How the tables call the endless mode that was played.</summary>
    private string EndlessMode => battle.Mode.HasTag_InfHard() ? "inf_hard" : "inf";

    /// <returns>The box that was won, if any.</returns>
    private VBoxRecord? Reward(Player player, int crownChange)
    {
        var belongings = new Belongings(player, Tables, server.GetTime());
        var hasWon = HasWon(player.Id);
        new Crowns(server, player).Change(crownChange, battle.ServiceId);
        switch (battle.Mode.ToRuleType())
        {
            case RuleType.Coop:
                RewardRounds(player, belongings);
                return result!.Wave > Tables.common.GetInt($"{EndlessMode}_victory_bag_wave") ? PutBox(player, belongings) : null;
            case RuleType.Racetrack:
                new ClanRaces(server).Count(player, result!.RacetrackScore);
                player.RaceTrack.Score += result.RacetrackScore;
                player.WeeklyCounter.RaceTrackScore += result.RacetrackScore;
                player.Best.RaceScore = Math.Max(result.RacetrackScore, player.Best.RaceScore);
                return null;
            case RuleType.Raid:
                RewardRaid(player, belongings);
                return null;
            case RuleType.Push when result!.SurrenderIdUser == player.Id:
                player.LastTimestamp.PushSurrenderTimeU = server.GetTime() + SurrenderPenalty;
                return null;
            case RuleType.Push when hasWon:
                player.DailyCounter.PushRandomWinCount++;
                _ = belongings.Give(Item.Gold, Tables.common.GetInt("push_win_default_reward"));
                return PutBox(player, belongings);
            case RuleType.Pvp when battle.Mode == GameMode.pvp_random && hasWon:
                player.ThisSeason.Soul += Tables.common.GetInt("pvp_random_reward_soul");
                belongings.Give(
                    Item.Gold,
                    Tables.common.GetInt("pvp_random_reward_gold") + belongings.Arena * Tables.common.GetInt("pvp_random_reward_gold_arena")
                );
                return PutBox(player, belongings);
            default:
                return null;
        }
    }

    /// <summary>A raid costs tokens, which the endless modes bring. Only the first raids of a week give a box.</summary>
    private void RewardRaid(Player player, Belongings belongings)
    {
        var cost = Tables.common.GetInt("raid_token_challenge");
        if (player.Raid.Token < cost)
            return;

        player.Raid.Token -= cost;
        if (++player.Raid.WeeklyPlayCount <= Tables.common.GetInt("raid_limit_week"))
            player.Notes.Battle.Obtained =
            [
                .. belongings
                    .Give(Tables.common.GetInt($"raid_phase_{result!.RaidPhase}_reward"), 1)
                    .SelectMany(static box => box.Contents),
            ];
    }

    /// <summary>The endless modes give gold for every round that was survived, and a soul and tokens for some.</summary>
    private void RewardRounds(Player player, Belongings belongings)
    {
        var kind = EndlessMode;
        var rounds = (result!.Wave - 1) / Math.Max(1, GameRuleHelper.GetWavePerRound(battle.Mode));
        var gold = EndlessRewards.SumGold(Tables.common.GetInts($"{kind}_reward_gold"), rounds);
        belongings.Give(Item.Gold, Tables.common.GetInt($"{kind}_reward_gold_default") + gold);

        // Before raids open, nobody is told of tokens.
        var tokens =
            player.User.Level < Tables.common.GetInt("raid_level_min")
                ? 0
                : Math.Min(
                    EndlessRewards.SumTokens(rounds, Tables.common.GetInt("raid_token_inf")),
                    Math.Max(0, Tables.common.GetInt("raid_token_obtain_max") - player.WeeklyCounter.RaidToken)
                );
        player.Raid.Token += tokens;
        player.WeeklyCounter.RaidToken += tokens;
        player.ThisSeason.Soul += EndlessRewards.GetSouls(rounds, Tables.common.GetInt($"{kind}_reward_soul_round"));
        if (battle.Mode.HasTag_InfHard())
            player.Best.InfHardWave = Math.Max(result.Wave, player.Best.InfHardWave);
        else
            player.Best.InfWave = Math.Max(result.Wave, player.Best.InfWave);
    }

    /// <summary>Some modes cost a ticket. Whoever has none plays for nothing.</summary>
    private bool PayTicket(Player player)
    {
        var group = Tables.game_mode.GetValue(battle.Mode.ToString(), false)?.game_mode_group;
        if (player.FindTicket(group) is not { } held)
            return true;
        if (held.Ticket < 1)
            return false;

        held.Ticket--;
        held.Bought = Math.Min(held.Bought, held.Ticket); // those of the day go first
        return true;
    }

    /// <summary>The better a box, the rarer it is.</summary>
    private static int DrawReward(Random random) =>
        random.Next(10) switch
        {
            < 6 => 1,
            < 9 => 2,
            _ => 3,
        };

    /// <summary>None when all places for boxes are taken.</summary>
    public static VBoxRecord? PutBox(Player player, Belongings belongings) => PutBox(player, belongings, DrawReward(player.Random));

    /// <inheritdoc cref="PutBox(Player, Belongings)"/>
    public static VBoxRecord? PutBox(Player player, Belongings belongings, int idReward)
    {
        var place = Enumerable.Range(1, BoxPlaces).FirstOrDefault(slot => player.VBox.Boxes[slot].Id == 0);
        if (place == 0)
            return null;

        var won = new VBoxRecord();
        foreach (var box in (VBoxSlotRecord[])[player.VBox.Boxes[place], won.Boxes[place]])
            (box.Id, box.ArenaRewardId, box.Unlocked) = (belongings.GetReward(idReward), idReward, false);
        return won;
    }

    /// <summary>On some days of a season, the first battles bring more than usual.</summary>
    private ObtainedRecord? AddBurst(Player player, (int Gold, int Gem, int Soul, int Crown) before)
    {
        var now = server.GetTime();
        var burst = Tables.event_burst.FindCurrent(player.SeasonSpan, now);
        if (burst is null || burst.cnt_max > 0 && player.EventBursts[burst.index] >= burst.cnt_max)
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

        player.EventBursts[burst.index]++;
        _ = new Belongings(player, Tables, now).Give(idItem, count);
        return new ObtainedRecord { ItemId = idItem, Count = count };
    }
}
