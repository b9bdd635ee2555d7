namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.Tiel.Api;

/// <content>The quests of the day and what hangs on them: points, a box, gifts, and the gold of the endless mode.</content>
internal sealed partial class PlayerApi
{
    private const int QuestSlots = 3;

    protected override ApiAnswer QuestInfo()
    {
        Calendar.FillQuests();
        Records.Tell("quest");
        return answer;
    }

    protected override ApiAnswer QuestReward(int idQuest)
    {
        var slot = FindQuest(idQuest);
        if (slot == 0 || Tables.quest[idQuest] is var quest && Records[$"quest.s{slot}_cond_val"] < quest.cond_goal)
            return Refuse(ApiCode.NotPossible);

        Records[$"quest.s{slot}_reward_time_u"] = Now;
        Records["quest.pt"] += quest.pt;
        return Claim(quest.id_item, quest.cnt);
    }

    /// <summary>The first changes of a day are free, later ones cost gems or an advert.</summary>
    protected override ApiAnswer QuestChange(int idQuest, bool useGem, string? adUnit)
    {
        var slot = FindQuest(idQuest);
        if (slot == 0)
            return Refuse(ApiCode.NotPossible);

        if (!string.IsNullOrEmpty(adUnit))
        {
            if (!IsWatched(adUnit) || Records["local_daily_counter.quest_change_ad_cnt"] >= Common.GetInt("quest_change_ad_cnt"))
                return Refuse(ApiCode.NotPossible);

            Records["local_daily_counter.quest_change_ad_cnt"]++;
        }
        else
        {
            var isFree = Records["local_daily_counter.quest_change_cnt"] < Common.GetInt("quest_change_free");
            if (!isFree && !(useGem && Pay(Item.Gem, Common.GetInt("quest_change_cost"))))
                return Refuse(ApiCode.NotEnough);

            Records["local_daily_counter.quest_change_cnt"]++;
        }

        Calendar.DrawQuest(slot);
        return answer;
    }

    /// <summary>A new quest in the place of one that is done.</summary>
    protected override ApiAnswer QuestAdd(string? adUnit)
    {
        var slot = Enumerable.Range(1, QuestSlots).FirstOrDefault(place => Records[$"quest.s{place}_reward_time_u"] > 0);
        if (slot == 0)
            return Refuse(ApiCode.NotPossible);

        var isAdvert = !string.IsNullOrEmpty(adUnit);
        var kind = isAdvert ? "quest_reset_ad_cooltime" : "quest_reset_cooltime";
        var isDue = Records[$"last_timestamp.{kind}"] + Common.GetInt(kind) <= Now;
        if (isAdvert && !(isDue && IsWatched(adUnit)))
            return Refuse(ApiCode.NotPossible);
        if (isDue)
            Records[$"last_timestamp.{kind}"] = Now;
        else if (!Pay(Item.Gem, Common.GetInt("quest_add_cost")))
            return Refuse(ApiCode.NotEnough);

        Calendar.DrawQuest(slot);
        return answer;
    }

    /// <summary>Players with the pass plus needn't watch adverts; others can't claim to have it.</summary>
    private bool IsWatched(string? adUnit) =>
        !string.IsNullOrEmpty(adUnit) && (adUnit != "pass_plus" || Records[$"{Season}.pass_plus"] > 0);

    protected override ApiAnswer QuestGift(int slot)
    {
        var isNext = slot == Records["quest.gift_idx"] + 1;
        var isDue = Records["quest.gift_reward_time_u"] + Common.GetInt("gift_cooltime") <= Now;
        if (!isNext || !isDue || Tables.gift.GetValue(Records[$"quest.g{slot}_id_gift"], false) is not { } gift)
            return Refuse(ApiCode.NotPossible);

        (Records["quest.gift_idx"], Records["quest.gift_reward_time_u"]) = (slot, Now);
        Records["quest.pt"] += gift.pt;
        return Claim(gift.id_item, gift.cnt);
    }

    protected override ApiAnswer QuestBox()
    {
        if (Records["quest.box_id_reward"] == 0 || Records["quest.pt"] < Records["quest.box_req_pt"])
            return Refuse(ApiCode.NotPossible);

        Records["quest.pt"] -= Records["quest.box_req_pt"];
        return Receive(Belongings.OpenBox(Belongings.GetReward(Records["quest.box_id_reward"], Belongings.Arena)));
    }

    protected override ApiAnswer QuestGuideGetReward(int step, int seq)
    {
        if (
            (Records["quest_guide.step"], Records["quest_guide.seq"]) != (step, seq)
            || Tables.quest_guide.GetValue(step, seq, false) is not { } quest
            || Records["quest_guide.cond_val"] < quest.cond_goal
            || Records["quest_guide.reward_time_u"] > 0
        )
            return Refuse(ApiCode.NotPossible);

        if (Tables.quest_guide.GetValue(step, seq + 1, false) is null)
            Records["quest_guide.reward_time_u"] = Now;
        else
            Calendar.BeginGuideQuest(step, seq + 1);
        return Claim(quest.id_item, quest.cnt);
    }

    /// <summary>All quests of a step are done. The next step begins, if there is one.</summary>
    protected override ApiAnswer QuestGuideGetStepReward(int step)
    {
        if (
            Records["quest_guide.step"] != step
            || Records["quest_guide.reward_time_u"] == 0
            || Records["quest_guide.step_reward_time_u"] > 0
            || Tables.quest_guide_step.GetValue(step, false) is not { } reward
        )
            return Refuse(ApiCode.NotPossible);

        if (Tables.quest_guide_step.GetValue(step + 1, false) is null)
            Records["quest_guide.step_reward_time_u"] = Now;
        else
            Calendar.BeginGuideQuest(step + 1, 1);
        return Claim(reward.id_item, reward.cnt);
    }

    /// <summary>Gold for the first time that a wave of the endless mode was reached.</summary>
    protected override ApiAnswer InfFirst(int wave)
    {
        var taken = Records.GetText("quest.inf_first_reward").Split(';', StringSplitOptions.RemoveEmptyEntries);
        if (
            Records["quest.inf_first_wave"] < wave
            || taken.Contains($"{wave}")
            || Tables.inf_reward_first.GetValue(wave, false) is not { } reward
        )
            return Refuse(ApiCode.NotPossible);

        Records.Set("quest.inf_first_reward", string.Join(';', taken.Append($"{wave}")));
        return Claim(Item.Gold, reward.gold_cnt);
    }

    protected override ApiAnswer InfDaily()
    {
        var reward = Tables.inf_reward_daily.GetValue(Records["quest.inf_daily_arena"], false);
        if (reward is null || Records["quest.inf_daily_reward"] > 0 || Records["quest.inf_daily_wave"] < reward.wave)
            return Refuse(ApiCode.NotPossible);

        (Records["quest.inf_daily_reward"], Records["quest.inf_daily_reward_time_u"]) = (1, Now);
        return Claim(Item.Gold, reward.gold_cnt);
    }

    /// <summary>The place of a quest that wasn't rewarded yet; 0 for any other.</summary>
    private int FindQuest(int idQuest) =>
        idQuest == 0
            ? 0
            : Enumerable
                .Range(1, QuestSlots)
                .FirstOrDefault(slot => Records[$"quest.s{slot}_id_quest"] == idQuest && Records[$"quest.s{slot}_reward_time_u"] == 0);
}
