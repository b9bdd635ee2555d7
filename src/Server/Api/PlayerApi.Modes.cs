namespace Vorn.Tiel.Server;

using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.Api;
using Vorn.Tiel.Rules;

/// <content>Entries and rewards of the special modes.</content>
internal sealed partial class PlayerApi
{
    protected override ApiAnswer RaidGetInfo()
    {
        Records.Tell("raid");
        return answer;
    }

    /// <summary>Lays out the deck with which the challenge is played. The first try is free.</summary>
    protected override ApiAnswer ChallengeJoin(int idChallenge, int level)
    {
        if (
            Tables.challenge.GetValue(idChallenge, level, false) is not { } challenge
            || Records.Find(GetChallenge(idChallenge, level)) is not null
        )
            return Refuse(ApiCode.NotPossible);

        Records.Set(GetChallenge(idChallenge, level), StartChallenge());
        var idPreset = GameModeExtension.ToEnum(challenge.game_mode).GetAttr_Int(GameModeAttr.id_preset);
        if (server.Content.PresetDecks.TryGetValue(idPreset, out var deck) && Records.Find($"preset.p|{idPreset}") is null)
        {
            var preset = Records.Copy(Records.Find("preset.p|1"))!;
            foreach (var place in new[] { "tower", "d01", "d02", "d03", "d04", "d05" })
                preset[place] = deck.GetInt(place);
            Records.Set($"preset.p|{idPreset}", preset);
        }

        return answer;
    }

    /// <summary>Another try costs something, unless the season's pass pays for it.</summary>
    protected override ApiAnswer ChallengeRetry(int idChallenge, int level)
    {
        var challenge = Tables.challenge.GetValue(idChallenge, level, false);
        if (challenge is null || Records.Find(GetChallenge(idChallenge, level)) is null)
            return Refuse(ApiCode.NotPossible);
        if (Records[$"{Season}.pass"] == 0 && !Pay(challenge.ticket_id_item, challenge.ticket_cnt))
            return Refuse(ApiCode.NotEnough);

        Records[$"{GetChallenge(idChallenge, level)}.losses"] = 0;
        return answer;
    }

    protected override ApiAnswer ChallengeReward(int idChallenge, int level, int wins)
    {
        var way = GetChallenge(idChallenge, level);
        if (
            Records[$"{way}.wins"] < wins
            || wins != Records[$"{way}.wins_reward"] + 1
            || Tables.challenge_reward.GetValue(idChallenge, level, wins, false) is not { } reward
        )
            return Refuse(ApiCode.NotPossible);

        Records[$"{way}.wins_reward"] = wins;
        return Claim(reward.id_item, reward.cnt);
    }

    protected override ApiAnswer BattleRaceTrackReward(int score)
    {
        var reward = Tables.racetrack_reward.FindOfSeason(player.Season, score);
        if (reward is null || Records["racetrack.score"] < score || score <= Records["racetrack.reward_score"])
            return Refuse(ApiCode.NotPossible);

        Records["racetrack.reward_score"] = score;
        return Claim(reward.id_item, reward.cnt);
    }

    /// <summary>The first victories of a day in the tug of war bring something each.</summary>
    protected override ApiAnswer GetPushGameModeReward()
    {
        var next = Records["daily_counter.push_random_reward_cnt"] + 1;
        if (Records["daily_counter.push_random_win_cnt"] < next || Common.GetInt($"push_win_{next}_reward") is not (> 0 and var idItem))
            return Refuse(ApiCode.NotPossible);

        Records["daily_counter.push_random_reward_cnt"] = next;
        return Claim(idItem, 1);
    }

    private static JsonData StartChallenge() =>
        new()
        {
            ["wins"] = 0,
            ["losses"] = 0,
            ["wins_reward"] = 0,
            ["last_id_battle"] = 0,
        };

    private string GetChallenge(int idChallenge, int level) => $"challenge.p|{idChallenge}|{level}|{player.Season}";
}
