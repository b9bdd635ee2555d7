namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.Tiel.Api;

/// <content>The quests of the day and what hangs on them: points, a box, gifts, and the gold of the endless mode.</content>
internal sealed partial class PlayerApi
{
    protected override ApiAnswer QuestInfo()
    {
        Calendar.FillQuests();
        player.Quest.Tell();
        return answer;
    }

    protected override ApiAnswer QuestReward(int idQuest)
    {
        var slot = FindQuest(idQuest);
        if (slot == 0 || Tables.quest[idQuest] is var quest && player.Quest.Slots[slot].CondVal < quest.cond_goal)
            return Refuse(ApiCode.NotPossible);

        player.Quest.Slots[slot].RewardTimeU = Now;
        player.Quest.PointBox.Point += quest.pt;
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
            if (!IsWatched(adUnit) || player.LocalDailyCounter.ChangeQuestByAdCount >= Common.GetInt("quest_change_ad_cnt"))
                return Refuse(ApiCode.NotPossible);

            player.LocalDailyCounter.ChangeQuestByAdCount++;
        }
        else
        {
            var isFree = player.LocalDailyCounter.ChangeQuestCount < Common.GetInt("quest_change_free");
            if (!isFree && !(useGem && Pay(Item.Gem, Common.GetInt("quest_change_cost"))))
                return Refuse(ApiCode.NotEnough);

            player.LocalDailyCounter.ChangeQuestCount++;
        }

        Calendar.DrawQuest(slot);
        return answer;
    }

    /// <summary>A new quest in the place of one that is done, for gems or an advert, each once in some hours.</summary>
    protected override ApiAnswer QuestAdd(string? adUnit)
    {
        var slot = Enumerable.Range(1, Calendar.QuestSlots).FirstOrDefault(place => player.Quest.Slots[place].RewardTimeU > 0);
        if (slot == 0)
            return Refuse(ApiCode.NotPossible);

        var (isAdvert, last) = (!string.IsNullOrEmpty(adUnit), player.LastTimestamp);
        var isDue = isAdvert
            ? last.QuestResetAdCoolTime + Common.GetInt("quest_reset_ad_cooltime") <= Now
            : last.QuestResetCoolTime + Common.GetInt("quest_reset_cooltime") <= Now;
        if (!isDue || isAdvert && !IsWatched(adUnit))
            return Refuse(ApiCode.NotPossible);
        if (!isAdvert && !Pay(Item.Gem, Common.GetInt("quest_add_cost")))
            return Refuse(ApiCode.NotEnough);

        if (isAdvert)
            last.QuestResetAdCoolTime = Now;
        else
            last.QuestResetCoolTime = Now;
        Calendar.DrawQuest(slot);
        return answer;
    }

    /// <summary>Players with the pass plus needn't watch adverts; others can't claim to have it.</summary>
    private bool IsWatched(string? adUnit) => !string.IsNullOrEmpty(adUnit) && (adUnit != "pass_plus" || player.ThisSeason.PassPlus);

    protected override ApiAnswer QuestGift(int slot)
    {
        var isNext = slot == player.Quest.DailyGift.GiftIndex + 1;
        var isDue = player.Quest.DailyGift.GiftRewardTimeU + Common.GetInt("gift_cooltime") <= Now;
        if (!isNext || !isDue || Tables.gift.GetValue(player.Quest.DailyGift.GiftIds[slot], false) is not { } gift)
            return Refuse(ApiCode.NotPossible);

        (player.Quest.DailyGift.GiftIndex, player.Quest.DailyGift.GiftRewardTimeU) = (slot, Now);
        player.Quest.PointBox.Point += gift.pt;
        return Claim(gift.id_item, gift.cnt);
    }

    protected override ApiAnswer QuestBox()
    {
        if (player.Quest.PointBox.Id == 0 || player.Quest.PointBox.Point < player.Quest.PointBox.RequiredPoint)
            return Refuse(ApiCode.NotPossible);

        player.Quest.PointBox.Point -= player.Quest.PointBox.RequiredPoint;
        return Receive(Belongings.OpenBox(Belongings.GetReward(player.Quest.PointBox.Id)));
    }

    protected override ApiAnswer QuestGuideGetReward(int step, int seq)
    {
        if (
            (player.QuestGuide.Step, player.QuestGuide.Seq) != (step, seq)
            || Tables.quest_guide.GetValue(step, seq, false) is not { } quest
            || player.QuestGuide.CondVal < quest.cond_goal
            || player.QuestGuide.SeqRewardTimeU > 0
        )
            return Refuse(ApiCode.NotPossible);

        if (Tables.quest_guide.GetValue(step, seq + 1, false) is null)
            player.QuestGuide.SeqRewardTimeU = Now;
        else
            Calendar.BeginGuideQuest(step, seq + 1);
        return Claim(quest.id_item, quest.cnt);
    }

    /// <summary>All quests of a step are done. The next step begins, if there is one.</summary>
    protected override ApiAnswer QuestGuideGetStepReward(int step)
    {
        if (
            player.QuestGuide.Step != step
            || player.QuestGuide.SeqRewardTimeU == 0
            || player.QuestGuide.StepRewardTimeU > 0
            || Tables.quest_guide_step.GetValue(step, false) is not { } reward
        )
            return Refuse(ApiCode.NotPossible);

        if (Tables.quest_guide_step.GetValue(step + 1, false) is null)
            player.QuestGuide.StepRewardTimeU = Now;
        else
            Calendar.BeginGuideQuest(step + 1, 1);
        return Claim(reward.id_item, reward.cnt);
    }

    /// <summary>Gold for the first time that a wave of the endless mode was reached.</summary>
    protected override ApiAnswer InfFirst(int wave)
    {
        var taken = player.Quest.InfFirstRewardWaves;
        if (player.Quest.InfFirstWave < wave || taken.Contains(wave) || Tables.inf_reward_first.GetValue(wave, false) is not { } reward)
            return Refuse(ApiCode.NotPossible);

        player.Quest.InfFirstRewardWaves = [.. taken, wave];
        return Claim(Item.Gold, reward.gold_cnt);
    }

    protected override ApiAnswer InfDaily()
    {
        var reward = Tables.inf_reward_daily.GetValue(player.Quest.InfDailyArena, false);
        if (reward is null || player.Quest.InfDailyReward || player.Quest.InfDailyWave < reward.wave)
            return Refuse(ApiCode.NotPossible);

        (player.Quest.InfDailyReward, player.Quest.InfDailyRewardTimeU) = (true, Now);
        return Claim(Item.Gold, reward.gold_cnt);
    }

    /// <summary>The place of a quest that wasn't rewarded yet; 0 for any other.</summary>
    private int FindQuest(int idQuest) =>
        idQuest == 0
            ? 0
            : Enumerable
                .Range(1, Calendar.QuestSlots)
                .FirstOrDefault(slot => player.Quest.Slots[slot].QuestId == idQuest && player.Quest.Slots[slot].RewardTimeU == 0);
}
