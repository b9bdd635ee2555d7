namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Http;
using Vorn.Tiel.Links;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>A newcomer who knows nothing and does what they are shown.</summary>
public sealed class FirstLessonsTests : Tour
{
    /// <summary>Common cards, which begin at level 1.</summary>
    private const int FirstUnits = 11;

    /// <inheritdoc cref="FirstUnits"/>
    private const int FirstTowers = 21;

    private Hand? hand;
    private Newcomer? newcomer;

    protected override bool HasLessons => true;

    [Fact]
    public void A_newcomer_wins_opens_a_box_upgrades_a_card_and_fights_on()
    {
        Begin();
        while (!newcomer!.IsDone)
            Learn(newcomer.Step);
        ExpectBetterCard();

        ReadNews();
        Tap("playPvPButton");
        Tap("surrenderButton");
        Tap("surrenderButton");
        Tap("closeButton");
        WaitFor(SceneProcessor.OutGameScene);
        ReadNews();
    }

    [Fact]
    public void Whoever_leaves_the_game_at_each_step_still_comes_to_the_end()
    {
        Begin();
        while (newcomer!.Step < EMainTutorialStep.Complete1)
            Learn(newcomer.Step);
        var thread = Environment.CurrentManagedThreadId;
        List<string> faults = [];
        Log.Written += Keep;
        for (var furthest = newcomer.Step; !newcomer.IsDone; furthest = newcomer.Step)
        {
            Restart();
            hand = new Hand(Stage);
            newcomer = new Newcomer(Stage, hand);
            _ = Stage.Scenes.LoadAsync(Scenery.First);
            Wait("the return", () => newcomer.Step != null);
            Learn(furthest);
        }

        Log.Written -= Keep;
        Assert.Empty(faults);
        ExpectBetterCard();

        void Keep(LogLine line)
        {
            if (
                Environment.CurrentManagedThreadId == thread
                && line.Kind > LogKind.Info
                && line.Text.Contains("[Tutorial]", StringComparison.Ordinal)
            )
                faults.Add(line.Text);
        }
    }

    [Fact]
    public void Nobody_opens_a_window_under_a_lesson_that_is_about_to_begin()
    {
        Begin();
        while (newcomer!.Step < EMainTutorialStep.Complete2)
            Learn(newcomer.Step);
        Restart();
        _ = Stage.Scenes.LoadAsync(Scenery.First);
        Wait("the lesson", () => !TryTap("slotButton") && CanTap("passThrough"));
        Assert.Empty(Find("close"));
    }

    [Fact]
    public void A_tap_in_the_middle_of_a_line_brings_its_end_and_only_the_next_one_leads_on()
    {
        Begin();
        Wait("the first line", () => Find("wayOn").Any());
        var words = FindAll<Label>().Single(static label => label.Object.Name == "dialogText");
        var first = words.Text;
        Assert.InRange(words.ShownLetters, 0, first.Length - 1);
        Tap();
        Assert.Equal((first, int.MaxValue), (words.Text, words.ShownLetters));
        Tap();
        Wait("the second line", () => words.Text != first);

        void Tap()
        {
            Drag(new Vector2(540, 960), new Vector2(540, 960));
            Frame();
        }
    }

    [Fact]
    public void Ten_quick_taps_on_Summon_call_as_many_friends_as_the_mana_pays_for()
    {
        Begin();
        Wait("the arrow", () => CanTap("passThrough") || GoOn());
        for (var i = 0; i < 10; i++)
        {
            TryTapOn("Summon");
            Frame();
        }

        var friends = Stage.Contexts.Get("ingame").Resolve<HRMain>()!.GetBoard(FactionType.Ally).GetUnits();
        Assert.Equal(4, friends.Count());
    }

    [Fact]
    public void Whoever_loses_before_the_last_lesson_gets_them_all_again()
    {
        Begin();
        while (newcomer!.Step < EMainTutorialStep.Main1030)
            Learn(newcomer.Step);
        var lost = Stage.Contexts.Get("ingame");
        var command = lost.Resolve<IPlayerCommand>()!;
        command.WhenTaken(command.RequestSurrender);
        Wait("the next battle", () => GoOn() || Stage.Contexts.Find("ingame") is { } next && next != lost);
        Wait("the first lesson", () => GoOn() || newcomer!.Step == EMainTutorialStep.Main1010);
    }

    [Fact]
    public void Whoever_opens_the_game_with_a_copied_invitation_has_its_sender_as_host()
    {
        Begin();
        WaitFor(SceneProcessor.InGameScene);
        var services = Stage.Contexts.Get("default");
        var host = UserInfo.UserIdValue.Value;
        var sharing = services.Resolve<InvitationLinkProcessor>()!.ShareInvitation();
        Wait("the invitation", () => sharing.IsCompleted);
        var text = Stage.Display.Clipboard;
        Assert.Matches("^Come and play with me: tiel://invite\\?InviteUser=[0-9A-F]{8}$", text);

        _ = Surroundings.Portal.Withdraw();
        Surroundings.Links = new LocalLinkService(CommandLine.Read([text.Split(' ')[^1]]).Link);
        services.Resolve<IShutDownHandler>()!.DoShutDownWithNoMessage().FireAndForget();
        Tap("portalGuestLoginButton");
        Wait("the host", () => Stage.Contexts.Find("default")?.Resolve<ServerResponseMap>()!.Get<RMUser>().HostUserId.Value == host);
    }

    protected override void OnFrame() => hand?.Move();

    private void Begin()
    {
        hand = new Hand(Stage);
        newcomer = new Newcomer(Stage, hand);
        _ = Stage.Scenes.LoadAsync(Scenery.First);
        Tap("portalGuestLoginButton");
        Wait("the lessons", () => newcomer.Step != null);
    }

    private void ExpectBetterCard()
    {
        var cards = Stage.Contexts.Get("default").Resolve<ServerResponseMap>()!.Get<RMCard>().Container;
        Assert.Contains(cards, static card => card.Key / 1000 is FirstUnits or FirstTowers && card.Value.Level.Value > 1);
    }

    /// <summary>Until there is a step after this one.</summary>
    private void Learn(EMainTutorialStep? step) => Wait($"the step after {step}", () => GoOn() || newcomer!.Step > step);

    /// <returns>Whether there is no more to learn.</returns>
    private bool GoOn()
    {
        if (!hand!.IsBusy && !newcomer!.TryGoOn())
            newcomer.Fight();
        return newcomer!.IsDone;
    }
}
