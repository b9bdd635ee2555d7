namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.Api;

/// <content>When a member shines, the whole clan gets gems.</content>
internal sealed partial class PlayerApi
{
    /// <summary>A member was the first of the season to have so many crowns.</summary>
    protected override ApiAnswer ClanCrownRecordReward(int crown)
    {
        var rewards = player.ThisSeason.Meta;
        return
            player.CrownRecords.FirstOrDefault(record => record.Season == player.Season && record.Crown == crown) is { } record
            && record.ClanId == Clan?.Id
            && record.UpdateTimeU + Common.GetInt("crown_record_expire_sec") > Now
            ? ShareGems(rewards.CrownRecords, crown, Common.GetInt($"crown_record_reward_{crown}"), taken => rewards.CrownRecords = taken)
            : Refuse(ApiCode.NotPossible);
    }

    /// <summary>A member was one of the three best of the last season. Those who came later have no part in it.</summary>
    protected override ApiAnswer ClanPrevSeasonRankReward(int rankIdUser)
    {
        var (start, rewards) = (player.SeasonSchedule.StartDateLine, player.ThisSeason.Meta);
        var rank = 1 + GetBest(player.Season - 1).Take(3).ToList().FindIndex(best => best.Id == rankIdUser);
        return
            rank > 0
            && Clan is { } clan
            && clan.FindMember(rankIdUser) is not null
            && clan.FindMember(player.Id)!.ClanRegisterTime < start
            && start + Common.GetInt("prev_rank_expire_sec") >= Now
            ? ShareGems(
                rewards.PrevRankUserIds,
                rankIdUser,
                Common.GetInt($"prev_rank_reward_{rank}"),
                taken => rewards.PrevRankUserIds = taken
            )
            : Refuse(ApiCode.NotPossible);
    }

    /// <param name="taken">What the season's record says was taken.</param>
    /// <param name="what">What is taken now.</param>
    /// <param name="gems">How many it brings.</param>
    /// <param name="keep">Writes down what was taken.</param>
    private ApiAnswer ShareGems(IReadOnlyList<int> taken, int what, int gems, Action<IReadOnlyList<int>> keep)
    {
        if (taken.Contains(what))
            return Refuse(ApiCode.NotPossible);

        keep([.. taken, what]);
        _ = Belongings.Give(Item.Gem, gems);
        answer.Data["diff"] = new GainRecord { Coin = { Gem = { Free = gems } } }.ToJson();
        return answer;
    }
}
