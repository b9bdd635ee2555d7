namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.UI;

/// <summary>Players hear of a deed that brings a quest forward, and of no other.</summary>
public sealed class QuestToastTests : ModelTest, INotiMessage
{
    private readonly List<string> toasts = [];

    [Fact]
    public void Every_quest_says_what_it_asks_for()
    {
        var texts = new QuestContentStringMaker(Tables);
        Assert.All(Tables.GetTable<TableQuest>(), row => Assert.NotNull(texts.GetTextSetter(row.id_quest)));
        Assert.All(Tables.GetTable<TableQuestGuide>(), row => Assert.NotNull(texts.GetGuideQuestTextSetter(row.step, row.seq)));
        Assert.All(Tables.GetTable<TableSeasonQuest>(), row => Assert.NotNull(texts.GetTextSetter(row)));
    }

    [Fact]
    public void A_quest_tells_of_each_step_up_to_its_goal()
    {
        using var toaster = new QuestToasts(this, Tables, Records, new QuestContentStringMaker(Tables));
        Tell("""{"quest":{"s1_id_quest":3,"s1_cond_val":1}}""");
        Assert.Empty(toasts); // that was so before
        Assert.Equal([1, 1, 0, 0], new[] { 2, 3, 4, 0 }.Select(value => Count($$"""{"quest":{"s1_cond_val":{{value}} } }""")));
    }

    [Fact]
    public void The_guide_also_tells_when_a_task_is_passed_in_one_leap()
    {
        using var guide = new QuestGuideModel(Tables, Records);
        using var toaster = new QuestGuideToasts(this, Tables, Records, guide, new QuestContentStringMaker(Tables));
        Assert.Equal(0, Count("""{"quest_guide":{"step":1,"seq":4,"cond_val":10}}""")); // that was so before
        Assert.Equal(
            [1, 1, 0, 0, 1],
            new[] { 40, 120, 130, 0, 100 }.Select(value => Count($$"""{"quest_guide":{"step":1,"seq":4,"cond_val":{{value}} } }"""))
        );
    }

    [Fact]
    public void A_season_quest_that_was_paid_for_is_no_deed()
    {
        using var season = new SeasonScheduleModel(Records, Tables, Time);
        using var quests = new SeasonQuestModel(Tables, Records, new UserInfo(Records, Tables), Time, season);
        using var toaster = new SeasonQuestNotiProcessor(this, quests);
        const string quest = "\"quest_group\":1,\"quest_index\":3,\"meta_history\":{\"quest_history\":[[1,3]]}";
        Assert.Equal(0, Count($$$"""{"season_quest":{"season":1,"tier_free":0,"tier_pass":-1,"cond_val":0,{{{quest}}}}}"""));
        Assert.Equal(1, Count("""{"season_quest":{"cond_val":1}}"""));
        Answer("season/quest/forceComplete", """{"season_quest":{"cond_val":2}}""");
        Assert.True(Run(quests.RequestForceComplete(0, true)));
        Assert.Single(toasts);
        Assert.Equal(new ReceivableInfo(1, false), quests.ReceivableInfoValue.CurrentValue);
    }

    Observable<T> INotiMessage.Show<T>()
    {
        toasts.Add(typeof(T).Name);
        return Observable.Empty<T>();
    }

    IDisposable INotiMessage.Hold() => Disposable.Empty;

    private int Count(string data)
    {
        var before = toasts.Count;
        Tell(data);
        for (var frame = 0; frame < 4; frame++)
            Step();
        return toasts.Count - before;
    }
}
