namespace Vorn.Tiel.Server;

using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.Api;

/// <content>When a member shines, the whole clan gets gems.</content>
internal sealed partial class PlayerApi
{
    /// <summary>A member was the first of the season to have so many crowns.</summary>
    protected override ApiAnswer ClanCrownRecordReward(int crown) =>
        Records.Find("list_crown_record", row => row.GetInt("season") == player.Season && row.GetInt("crown") == crown) is { } record
        && record.GetInt("id_clan") == Clan?.Id
        && record.GetInt("update_time_u") + Common.GetInt("crown_record_expire_sec") > Now
            ? ShareGems("crown_record_reward", crown, Common.GetInt($"crown_record_reward_{crown}"))
            : Refuse(ApiCode.NotPossible);

    /// <summary>A member was one of the three best of the last season. Those who came later have no part in it.</summary>
    protected override ApiAnswer ClanPrevSeasonRankReward(int rankIdUser)
    {
        var start = Records["season_schedule.start_dateline"];
        var rank = 1 + GetBest(player.Season - 1).Take(3).ToList().FindIndex(best => best.Id == rankIdUser);
        return
            rank > 0
            && Clan is { } clan
            && clan.FindMember(rankIdUser) is not null
            && clan.FindMember(player.Id)!.GetInt("clan_register_time_u") < start
            && start + Common.GetInt("prev_rank_expire_sec") >= Now
            ? ShareGems("prev_rank_reward", rankIdUser, Common.GetInt($"prev_rank_reward_{rank}"))
            : Refuse(ApiCode.NotPossible);
    }

    /// <param name="list">Where the season's record keeps what was taken.</param>
    /// <param name="what">What is taken now.</param>
    private ApiAnswer ShareGems(string list, int what, int gems)
    {
        var taken = Records.Copy(Records.Find($"{Season}.meta_reward.{list}")) ?? new JsonData(JsonType.Array);
        if (taken.Items.Any(one => one!.GetInt() == what))
            return Refuse(ApiCode.NotPossible);

        taken.Add(what);
        Records.Set($"{Season}.meta_reward.{list}", taken);
        _ = Belongings.Give(Item.Gem, gems);
        answer.Data["diff"] = new JsonData { ["coin"] = new JsonData { ["gem"] = new JsonData { ["free"] = gems } } };
        return answer;
    }
}
