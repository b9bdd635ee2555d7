namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI.Samples;

/// <summary>Samples go by the servers' clock and by records that other tests change, so nobody else runs beside them.</summary>
[Collection(nameof(Alone))]
public sealed class QuestWindowTests : UiTest
{
    public QuestWindowTests()
    {
        ApiServerTime.Clock = TimeProvider.System;
        ApiServerTime.SyncServerUnixTimestamp(ApiServerTime.GetClientUnixTimestamp());
    }

    [Fact]
    public void Quests_come_before_the_places_that_wait_for_one_and_points_count_up_to_the_box()
    {
        var window = Open("ui/quests");
        var slots = window.Object.GetComponentsInChildren<SlotQuestPresenter>();
        Assert.Equal([2, 3, 1], slots.OrderBy(static slot => slot.Transform.SiblingIndex).Select(static slot => slot.Slot));
        Assert.Equal(["300 / 300", "3 / 20"], slots.Select(static slot => TextOf(slot, "progressCountText")).Take(2));
        Assert.Equal("7 / 10", TextOf(window, "pointText"));
    }

    [Fact]
    public void Only_tasks_up_to_the_present_one_are_open_and_its_reward_lights_up()
    {
        var window = Open("ui/quest_guide");
        var rewards = window
            .Object.GetComponentsInChildren<SlotQuestGuideSequencePresenter>()
            .Select(static slot => slot.Object.GetComponentInChildren<Control.StateActivator>(true)!.CurrentState);
        Assert.Equal(["unlock", "unlock", "unlock", "lock", "lock"], rewards);
    }

    [Fact]
    public void Every_step_of_the_guide_shows_its_reward_as_large_as_life()
    {
        var steps = Open("ui/quest_guide").Object.GetComponentInChildren<QuestGuideStepPresenter>()!;
        var item = steps.Object.GetComponentsInChildren<RewardItemView>(true).First(); // those of the single steps come after it
        var box = steps.Object.GetComponentInChildren<SlotBoxTitlePresenter>(true)!;
        for (var step = 1; step <= 10; step++)
        {
            Tell($$"""{"quest_guide":{"step":{{step}},"seq":1} }""");
            Assert.Equal((step == 5, step != 5), (box.IsShow, item.Object.ActiveSelf));
        }
    }

    [Fact]
    public void A_day_that_is_late_lets_nobody_wait_for_a_new_quest()
    {
        var window = (WindowReceiveNewQuestPresenter)Open("ui/quest_new");
        window.Hide();
        Tell("""{"quest":{"quest_update_time_u":1} }""");
        window.Show();
        Step(0.1);
        Assert.Equal((true, "0s"), (window.IsShow, TextOf(window, "remainTimeText")));
    }

    [Fact]
    public void The_way_to_the_seasons_quests_lights_up_while_a_reward_waits()
    {
        Open("ui/season_quests");
        var page = Layouts.Find("Contents_OutGame_Battle")!.Instantiate<ContentsOutGameBattlePresenter>(Canvas.Transform);
        var button = page.Object.GetComponentInChildren<ButtonSeasonQuestPresenter>(true)!;
        button.Show();
        Assert.False(IsLit());
        Tell("""{"season_quest":{"cond_val":1000} }""");
        Assert.True(IsLit());

        bool IsLit() =>
            button
                .Object.GetComponentsInChildren<Graphic>(true)
                .Any(static part => part.Object is { Name: "emphasisRoot", ActiveSelf: true });
    }

    [Theory]
    [InlineData("season_quest_finish", """{"season_quest":{"update_time_u":9} }""")] // another quest
    [InlineData("season_quest_pass", """{"season_quest":{"start_timestamp":9} }""")] // another week
    [InlineData("purchase_ticket", """{"local_daily_counter":{"game_ticket_cost_charge_cnt":2} }""")] // another price
    [InlineData("purchase_ticket", """{"list_game_ticket":{"@load":[{"game_mode_group":"inf","ticket":5}]} }""")] // tickets of a new day
    public void A_question_with_a_price_ends_with_its_offer(string scene, string news)
    {
        Load($"ui/{scene}");
        var question = Shown().Last();
        Tell(news);
        Assert.DoesNotContain(question, Shown());

        IEnumerable<PresenterBase> Shown() =>
            Stage
                .Scenes.Active.Roots.SelectMany(static root => root.GetComponentsInChildren<ButtonPurchasePresenter>())
                .Select(static button => button.Object.Transform.Parent!.Object.GetComponentInParent<PresenterBase>()!)
                .Where(static window => window.IsShow);
    }

    private void Tell(string records) =>
        Stage.Contexts.Get("outgame").Resolve<ServerResponseMap>()!.UpdateFromJson(VornJsonMapper.ToObject(records));

    private WindowPresenter Open(string scene)
    {
        Load(scene);
        return Stage.Scenes.Active.GetComponent<WindowPresenter>()!;
    }

    private void Load(string scene)
    {
        SampleScenes.Define(Stage);
        Stage.Scenes.LoadAsync(scene);
        for (var i = 0; i < 10; i++)
            Step(0.1);
        Stage.Canvases.Layout();
    }

    private static string TextOf(Component owner, string name) =>
        owner.Object.GetComponentsInChildren<Label>(true).First(label => label.Object.Name == name).Text;
}
