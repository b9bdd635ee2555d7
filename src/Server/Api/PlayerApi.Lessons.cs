namespace Vorn.Tiel.Server;

using System.Linq;
using Vorn.Tiel.Api;
using Vorn.Tiel.ApiServerResponseMap;

/// <content>How far players are in the lessons, and what the first ones bring.</content>
internal sealed partial class PlayerApi
{
    /// <summary>A place in the table of rewards: a box that can be opened almost at once.</summary>
    private const int FirstBox = 7;
    private const int LastBox = 1050100;

    /// <summary>What a player gets who comes to a step. Nobody comes there twice.</summary>
    private static readonly (int Step, int Crowns, int Box, int Item)[] LessonRewards =
    [
        (1090, 20, 0, 0), // the first victory, and two more
        (2030, 20, FirstBox, 0),
        (6030, 20, 0, 0),
        (7030, 0, 0, LastBox), // the end of the lessons
    ];

    protected override ApiAnswer UserSetContentStep(EContentKey contentKey, int step)
    {
        var before = player.FindLesson(contentKey)?.Step ?? 0;
        if (contentKey == EContentKey.tutorial_main && before != step)
        {
            if (step < before && LessonRewards.Any(reward => step <= reward.Step && reward.Step <= before))
                return Refuse(ApiCode.NotPossible);

            foreach (var reward in LessonRewards.Where(reward => reward.Step == step))
                Reward(reward.Crowns, reward.Box, reward.Item);
        }

        player.Lessons.Put(new LessonRecord { ContentKey = $"{contentKey}", Step = step });
        return answer;
    }

    /// <summary>Battles of the lessons run on the player's device. What they bring is told as of any other battle.</summary>
    private void Reward(int crowns, int box, int item)
    {
        if (crowns > 0)
        {
            var souls = Tables.common.GetInt("pvp_random_reward_soul");
            new Crowns(server, player).Change(crowns);
            player.ThisSeason.Soul += souls;
            BattleResults.CountDuel(player, Progress, hasWon: true);
            answer.Data["diff"] = new GainRecord { Season = { Crown = crowns, Soul = souls } }.ToJson();
        }

        if (box > 0)
            BattleResults.PutBox(player, Belongings, box);
        if (item > 0)
            Claim(item, 1);
    }
}
