namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI.Samples;

public sealed class ChatTests : UiTest
{
    [Fact]
    public void Messages_that_were_there_before_the_page_have_room_for_all_their_lines()
    {
        SampleScenes.Define(Stage);
        Stage.Scenes.LoadAsync("ui/chat");
        for (var i = 0; i < 5; i++)
            Step(0.1);

        var list = Stage.Scenes.Active.GetComponent<ContentsClanChatListPresenter>()!;
        SlotChatMessagePresenter[] lines =
        [
            .. list.Object.GetComponentsInChildren<SlotChatMessagePresenter>().Where(static line => line.IsShow),
        ];
        Assert.NotEmpty(lines);
        Assert.All(
            lines,
            static line =>
                Assert.All(
                    line.Object.GetComponentsInChildren<Label>(),
                    text => Assert.InRange(text.Object.Area.CanvasRect.Bottom, 0, line.Area.CanvasRect.Bottom + 1)
                )
        );
    }

    [Fact]
    public void An_invitation_that_was_tapped_on_is_on_the_tab_that_shows()
    {
        SampleScenes.Define(Stage);
        Stage.Scenes.LoadAsync("ui/chat");
        Step(0.1, 0.1);
        var page = Stage.Scenes.Active.GetComponent<ContentsSocialPresenter>()!;
        foreach (var isFromFriend in (bool[])[true, false])
        {
            MessageBroker.Default.Publish(new InvitationRequest(isFromFriend));
            Assert.Equal(
                isFromFriend ? "friendToggle" : "clanToggle",
                page.Object.GetComponentsInChildren<Toggle>().First(static tab => tab.IsOn).Object.Name
            );
        }
    }

    [Fact]
    public void The_clans_next_reward_comes_when_the_gems_of_the_last_one_have_arrived()
    {
        SampleScenes.Define(Stage);
        Stage.Scenes.LoadAsync("ui/chat");
        Step(0.1, 0.1);
        using var rewards = new ReactiveList<ClanRewardInfo> { Reward(6000, 100), Reward(7000, 250) };
        var flight = new TaskCompletionSource();
        var services = Stage.Contexts.Get("outgame");
        services.RegisterInstance(
            StandIn.For<IClanRewardModel>(
                ("ClanRewardInfos", rewards),
                ("OnSyncRewards", new ReactiveProperty<bool>(true)),
                ("RequestGetCrownRecordReward", (Func<int, object>)Take)
            )
        );
        services.RegisterInstance(StandIn.For<IObtainResourceManager>(("Emit", flight.Task)));
        var panel = Stage.Scenes.Active.GetComponent<ContentsClanRewardPresenter>()!;
        panel.Show();
        var button = panel.Object.GetComponentInChildren<Button>()!;
        Assert.Equal("100", Amount());
        button.Click();
        Assert.Equal((1, "100"), (rewards.Count, Amount()));
        flight.SetResult();
        Step(0.1);
        Assert.Equal("250", Amount());

        string Amount() => button.Object.GetComponentsInChildren<Label>()[^1].Text;

        object Take(int crown)
        {
            rewards.RemoveAt(0);
            return Task.FromResult(100);
        }

        static ClanRewardInfo Reward(int crown, int gems) =>
            new(EClanRewardType.FirstCrownRecord, 1, 2, "Juno", crown, 0, false, 12009, gems, int.MaxValue);
    }
}
