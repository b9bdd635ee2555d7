namespace Vorn.Tiel.Server;

using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Api;
using Vorn.Tiel.Rules;

/// <content>Entries and rewards of the special modes.</content>
internal sealed partial class PlayerApi
{
    protected override ApiAnswer RaidGetInfo()
    {
        player.Raid.Tell();
        return answer;
    }

    /// <summary>Lays out the deck with which the challenge is played. The first try is free.</summary>
    protected override ApiAnswer ChallengeJoin(int idChallenge, int level)
    {
        if (FindOpenChallenge(idChallenge, level) is not { } challenge || FindChallenge(idChallenge, level).Exists)
            return Refuse(ApiCode.NotPossible);

        StartChallenge(FindChallenge(idChallenge, level));
        ChallengeDecks.LayOut(player, GameModeExtension.ToEnum(challenge.game_mode), server.Content);
        return answer;
    }

    /// <summary>Another try costs something, unless the season's pass pays for it.</summary>
    protected override ApiAnswer ChallengeRetry(int idChallenge, int level)
    {
        if (FindOpenChallenge(idChallenge, level) is not { } challenge || !FindChallenge(idChallenge, level).Exists)
            return Refuse(ApiCode.NotPossible);
        if (!player.ThisSeason.Pass && !Pay(challenge.ticket_id_item, challenge.ticket_cnt))
            return Refuse(ApiCode.NotEnough);

        FindChallenge(idChallenge, level).Losses = 0;
        return answer;
    }

    protected override ApiAnswer ChallengeReward(int idChallenge, int level, int wins)
    {
        var way = FindChallenge(idChallenge, level);
        if (
            way.Wins < wins
            || wins != way.WinsReward + 1
            || Tables.challenge_reward.GetValue(idChallenge, level, wins, false) is not { } reward
        )
            return Refuse(ApiCode.NotPossible);

        way.WinsReward = wins;
        return Claim(reward.id_item, reward.cnt);
    }

    protected override ApiAnswer BattleRaceTrackReward(int score)
    {
        var reward = Tables.racetrack_reward.FindOfSeason(player.Season, score);
        if (reward is null || player.RaceTrack.Score < score || score <= player.RaceTrack.ScoreReward)
            return Refuse(ApiCode.NotPossible);

        player.RaceTrack.ScoreReward = score;
        return Claim(reward.id_item, reward.cnt);
    }

    /// <summary>The first victories of a day in the tug of war bring something each.</summary>
    protected override ApiAnswer GetPushGameModeReward()
    {
        var next = player.DailyCounter.PushRandomRewardCount + 1;
        if (player.DailyCounter.PushRandomWinCount < next || Common.GetInt($"push_win_{next}_reward") is not (> 0 and var idItem))
            return Refuse(ApiCode.NotPossible);

        player.DailyCounter.PushRandomRewardCount = next;
        return Claim(idItem, 1);
    }

    private static void StartChallenge(ChallengeRecord way) => (way.Wins, way.Losses, way.WinsReward, way.LastIdBattle) = (0, 0, 0, 0);

    /// <summary>A challenge, if these are its days.</summary>
    private tc_challenge? FindOpenChallenge(int idChallenge, int level) =>
        Tables.challenge_season.FindCurrent(idChallenge, player.SeasonSpan, Now) is null
            ? null
            : Tables.challenge.GetValue(idChallenge, level, false);

    /// <summary>The player's way through a challenge of this season.</summary>
    private ChallengeRecord FindChallenge(int idChallenge, int level) => player.Challenges[(idChallenge, level, player.Season)];
}
