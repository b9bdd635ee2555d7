namespace Vorn.Tiel.Server;

using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;

/// <summary>Deeds and their rewards, from the battle to the player's purse.</summary>
public sealed class QuestTests : ModelTest
{
    [Fact]
    public void Daily_quests_count_pay_once_and_make_place_for_others()
    {
        Make<QuestContentStringMaker>();
        var quests = Make<IQuestModel, QuestModel>();
        var slot = quests.GetQuestSlotInfo(1);
        Assert.Equal([true, false, false], quests.GetQuestSlotInfos().Select(info => info.QuestId.CurrentValue > 0));

        Assert.True(quests.CanChangeFree && Run(quests.RequestChangeQuest(slot.QuestId.CurrentValue, false, "")));
        Assert.False(quests.CanChangeFree || Run(quests.RequestChangeQuest(slot.QuestId.CurrentValue, false, "pass_plus")));
        Change(player => player.User.Level = 5);
        RunUntil(() => quests.GetQuestSlotInfos().All(info => info.QuestId.CurrentValue > 0));

        var (id, gold) = (slot.QuestId.CurrentValue, Records.Get<RMQuest>().QuestPointBoxInfo.Point.CurrentValue);
        Assert.Null(Run(quests.RequestQuestReward(id)));
        Do(slot.CondKey.CurrentValue!, 1000);
        Assert.Single(Run(quests.RequestQuestReward(id))!);
        Assert.Equal(gold + 10, Records.Get<RMQuest>().QuestPointBoxInfo.Point.CurrentValue);
        var box = Make<IQuestPointBoxModel, QuestPointBoxModel>();
        Assert.Null(Run(box.RequestQuestPointBox()));
        Change(player => player.Quest.PointBox.Point = player.Quest.PointBox.RequiredPoint);
        Assert.NotEmpty(Run(box.RequestQuestPointBox())!);

        Assert.True(Run(quests.RequestNewQuest("")));
        Assert.NotEqual(id, slot.QuestId.CurrentValue);
    }

    [Fact]
    public void A_new_quest_costs_the_gems_that_are_shown_and_is_sold_once_in_some_hours()
    {
        Wait(Get<ITimeModel>().GetNextUserDayStartTimestamp() - Now); // a new day brings quests for nothing
        Ask(new RequestQuestInfo());
        var (quests, price) = (Make<IQuestModel, QuestModel>(), Get<TableFacade>().GetIntValueOrDefault("quest_add_cost", 0));
        Assert.Equal((true, 100 - price), Buy());
        Assert.Equal((false, 100), Buy());
        Wait(Get<TableFacade>().GetIntValueOrDefault("quest_reset_cooltime", 0));
        Assert.Equal((true, 100 - price), Buy());

        (bool, int) Buy()
        {
            Change(player => (player.Coin.Gem.Free, player.Quest.Slots[1].RewardTimeU) = (100, Now));
            return (Run(quests.RequestNewQuest("")), Server.GetPlayer(PlayerId).Coin.Gem.Free);
        }
    }

    [Fact]
    public void Gifts_come_one_after_the_other_and_anew_with_the_players_day()
    {
        Wait(Get<ITimeModel>().GetNextUserDayStartTimestamp() - Now); // there is a day's time for all of them
        Ask(new RequestQuestInfo());
        var gifts = Make<IQuestDailyGiftModel, QuestDailyGiftModel>();
        for (var slot = 1; slot <= 3; slot++)
        {
            Assert.Equal(EQuestRewardState.CanOpen, gifts.GetGiftModel(slot).State.CurrentValue);
            var gift = Assert.Single(Run(gifts.RequestQuestGift(slot))!);
            Assert.Equal(Get<TableFacade>().GetTable<TableItem>().IsBox(gift.ItemId), gift.NestedItemInfos is { Count: > 0 }); // boxes open before the player's eyes
            if (slot == 3)
                break;

            Assert.Equal(EQuestRewardState.CoolTime, gifts.GetGiftModel(slot + 1).State.CurrentValue);
            Assert.Null(Run(gifts.RequestQuestGift(slot + 1)));
            Assert.NotNull(gifts.CoolTimer);
            Wait(4 * 3600);
        }

        Assert.Equal(EQuestRewardState.Closed, gifts.GetGiftModel(1).State.CurrentValue);
        Wait(Day);
        RunUntil(() => gifts.GetGiftModel(1).State.CurrentValue == EQuestRewardState.CanOpen);
    }

    [Fact]
    public void The_guide_leads_through_all_its_steps_and_ends()
    {
        Change(player => (player.User.Level, player.User.Exp) = (50, Server.Content.Map.exp[50].exp)); // who has a level needn't reach it again
        Make<QuestContentStringMaker>();
        var guide = Make<IQuestGuideModel, QuestGuideModel>();
        var tasks = 0;
        while (!guide.IsComplete())
        {
            var step = guide.Step.CurrentValue;
            if (Records.Get<RMQuestGuide>().CondKey.CurrentValue is not "user_level" and { } key)
                Do(key, 1000);
            Assert.True(guide.CanGetSequenceReward() && !guide.CanGetStepReward(step));
            Assert.NotEmpty(Run(guide.RequestGetSequenceReward(step, guide.Seq.CurrentValue))!);
            tasks++;
            if (!guide.CanGetStepReward(step))
                continue;

            Assert.NotEmpty(Run(guide.RequestGetStepReward(step))!);
            Assert.True(guide.IsStepCompleted(step));
        }

        Assert.Equal(Server.Content.Map.quest_guide.RowCount, tasks);
        Assert.False(guide.CanGetStepReward(guide.Step.CurrentValue));
    }

    [Fact]
    public void A_task_of_the_guide_that_an_update_has_exchanged_counts_what_it_asks_for_now()
    {
        Change(player => (player.QuestGuide.CondKey, player.QuestGuide.CondVal) = ("replaced", 1));
        var guide = Make<IQuestGuideModel, QuestGuideModel>();
        Assert.False(guide.CanGetSequenceReward());
        Do(Server.Content.Map.quest_guide[1, 1].cond_key, 1000);
        Assert.True(guide.CanGetSequenceReward());
    }

    [Fact]
    public void Season_quests_open_three_a_day_and_a_late_pass_catches_up()
    {
        Change(player => player.User.Level = 7);
        var quests = Make<ISeasonQuestModel, SeasonQuestModel>();
        Ask(new RequestSeasonQuestInfo());
        Wait(quests.DurationTime.CurrentValue.EndTime - Now);
        RunUntil(() => quests.DurationTime.CurrentValue.EndTime > Now); // the first day of the next ones

        using var lamp = new NotiInfoExistSeasonQuestReward(quests);
        for (var tier = 0; tier < 3; tier++)
        {
            Do(Records.Get<RMSeasonQuest>().CondKey.CurrentValue!, 1000);
            Assert.Equal((new ReceivableInfo(tier, false), 1), (quests.ReceivableInfoValue.CurrentValue, lamp.Value.CurrentValue));
            Assert.NotEmpty(Run(quests.RequestReceiveReward(tier, false))!);
        }

        Do(Records.Get<RMSeasonQuest>().CondKey.CurrentValue!, 1000);
        Assert.Equal(
            (ESeasonQuestState.Progress, 0),
            (quests.SeasonQuestTierInfos[3].State.CurrentValue, quests.SeasonQuestTierInfos[3].Condition.CurrentValue.CurValue)
        );
        Assert.Null(Run(quests.RequestReceiveReward(3, false)));
        Assert.Equal(0, lamp.Value.CurrentValue);
        Assert.False(Run(quests.RequestForceComplete(quests.QuestTime.CurrentValue, true)));

        Change(player => player.SeasonQuest.Pass = true);
        for (var tier = 0; tier < 3; tier++)
        {
            Assert.Equal(new ReceivableInfo(tier, true), quests.ReceivableInfoValue.CurrentValue);
            Assert.NotEmpty(Run(quests.RequestReceiveReward(tier, true))!);
        }

        Assert.True(Run(quests.RequestForceComplete(quests.QuestTime.CurrentValue, true)));
        Assert.Equal(new ReceivableInfo(3, true), quests.ReceivableInfoValue.CurrentValue);
        Assert.True(quests.IsEnableChangeFree.CurrentValue && Run(quests.RequestChange(quests.QuestTime.CurrentValue, "")));
        Assert.True(
            !quests.IsEnableChangeFree.CurrentValue
                && quests.IsEnableChange.CurrentValue
                && !Run(quests.RequestChange(quests.QuestTime.CurrentValue, ""))
        );
    }

    /// <summary>The player has done something so many times.</summary>
    private void Do(string key, int count) => Change(player => new Progress(player, Server.Content.Map, Now).Add(key, count));
}
