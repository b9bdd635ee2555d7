namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;
using Vorn.Tiel.UI.Samples;

public sealed class TourTests : Tour
{
    [Fact]
    public void A_player_logs_in_fights_twice_and_leaves_the_game_to_another()
    {
        _ = Stage.Scenes.LoadAsync(SceneProcessor.LoginScene);
        var first = LogIn();
        Fight();
        Fight();
        Assert.Equal(2, Stage.Contexts.Get("default").Resolve<ServerResponseMap>()!.Get<RMBattleLog>().Container.Count); // the server has told what they brought

        Tap("menuButton");
        Tap("optionButton");
        Tap("account");
        Tap("logoutButton");
        Tap("giveUpButton");
        WaitFor(SceneProcessor.LoginScene);
        _ = Surroundings.Portal.Withdraw();
        Assert.NotEqual(first, LogIn());
    }

    [Fact]
    public void A_battle_whose_line_broke_is_found_again_and_played_to_its_end()
    {
        _ = Stage.Scenes.LoadAsync(SceneProcessor.LoginScene);
        LogIn();
        Tap("playPvPButton");
        var model = WaitForBattle();
        Wait("the first wave", () => CanTap("summonButton") && model.Wave.CurrentValue > 0);
        Stage.Contexts.Get("ingame").Resolve<HRGame>()!.DisconnectFromHost();
        Tap("confirmButton");
        Wait("the way back", () => model.GameState.CurrentValue == GameState.Playing && CanTap("surrenderButton"));
        Tap("surrenderButton");
        Tap("surrenderButton");
        Tap("closeButton");
        WaitFor(SceneProcessor.OutGameScene);
    }

    [Fact]
    public void Nobody_is_left_behind_a_loading_screen()
    {
        var server = ApiServerSetting.OwnServer;
        ApiServerSetting.OwnServer = static () => "http://127.0.0.1:9/";
        _ = Stage.Scenes.LoadAsync(SceneProcessor.LoginScene);
        Tap("portalGuestLoginButton");
        Tap("noButton");
        Tap("confirmButton");
        ApiServerSetting.OwnServer = server;
        Tap("portalGuestLoginButton");
        WaitFor(SceneProcessor.OutGameScene);
        ReadNews();

        Stage.Scenes.Define(SceneProcessor.InGameScene, static _ => throw new InvalidOperationException("The field is flooded."));
        Tap("playPvPButton");
        Wait("the flood", () => Stage.Scenes.Active.Name != SceneProcessor.OutGameScene);
        WaitFor(SceneProcessor.OutGameScene);
        ReadNews();
        Scenery.Define(Stage, Surroundings);
        StopServer();
        Tap("playPvPButton");
        Wait("words", () => CanTap("tryAgainButton"));
        Tap("cancelButton");
        WaitFor(SceneProcessor.OutGameScene);
        Tap("playPvPButton");
        Wait("words", () => CanTap("tryAgainButton"));
        StartServer();
        Tap("tryAgainButton");
        WaitForBattle();
    }

    [Fact]
    public void Whoever_trains_takes_their_own_deck_against_a_partner()
    {
        _ = Stage.Scenes.LoadAsync(SceneProcessor.LoginScene);
        LogIn();
        var services = Stage.Contexts.Get("outgame");
        var deck = services.Resolve<ICurrentCardDeck>()!;
        int[] cards = [.. deck.UnitCardInfos.Select(static card => card.Id)];
        services.Resolve<ITrainingProcessor>()!.StartTraining(null, deck).FireAndForget();
        Tap("yesButton");
        var battle = WaitForBattle();
        Assert.True(battle.IsPracticeMode);
        Assert.Equal(cards, Enumerable.Range(0, cards.Length).Select(slot => battle.AllyDeck.GetCardSlot(slot).CardId));
    }

    [Fact]
    public void A_card_that_was_moved_in_the_deck_stands_there_in_the_next_battle()
    {
        _ = Stage.Scenes.LoadAsync(SceneProcessor.LoginScene);
        LogIn();
        var before = GetDeck();
        var after = MoveFirstCard();
        Assert.Equal([before[3], before[1], before[2], before[0], before[4]], after);

        TurnTo(ENavigationType.Battle);
        Tap("playPvPButton");
        var battle = WaitForBattle();
        Assert.Equal(after, Enumerable.Range(0, after.Length).Select(slot => battle.AllyDeck.GetCardSlot(slot).CardId));
    }

    [Fact]
    public void A_deck_is_kept_when_the_game_ends_on_its_page()
    {
        _ = Stage.Scenes.LoadAsync(SceneProcessor.LoginScene);
        LogIn();
        var after = MoveFirstCard();

        Restart();
        _ = Stage.Scenes.LoadAsync(SceneProcessor.LoginScene);
        WaitFor(SceneProcessor.OutGameScene);
        Assert.Equal(after, GetDeck());
    }

    [Fact]
    public void The_tab_of_a_page_falls_back_when_a_finger_holds_the_page_back()
    {
        _ = Stage.Scenes.LoadAsync(SceneProcessor.LoginScene);
        LogIn();
        Stage.Contexts.Get("outgame").Resolve<INavigationOutGameModel>()!.RequestSelect(ENavigationType.Social);
        Frame();
        Assert.Equal(ENavigationType.Social, GetTab());

        Stage.Pointer.Down(new(300, 700));
        Frame();
        Stage.Pointer.Move(new(600, 700));
        Settle();
        Stage.Pointer.Up(new(600, 700));
        Settle();
        Assert.True(CanTap("playPvPButton"));
        Assert.Equal(ENavigationType.Battle, GetTab());

        ENavigationType GetTab() =>
            Find("navigationButtons")
                .Where(static button => button.Object.GetComponent<Toggle>() is { IsOn: true })
                .SelectMany(static button => button.Object.GetComponentsInChildren<UI.Control.NavigationTab>())
                .Single()
                .Page;
    }

    [Fact]
    public void Nothing_is_sent_any_more_when_the_game_begins_anew()
    {
        _ = Stage.Scenes.LoadAsync(SceneProcessor.LoginScene);
        LogIn();
        MoveFirstCard();
        var services = Stage.Contexts.Get("outgame");
        services.Open<WindowMailPresenter>(static window => window.Show()).FireAndForget();
        Settle();
        services.Resolve<ServerCacheModel>()!.ReadChallengeIds.AddId(1);
        Assert.Empty(
            Watch(() =>
            {
                services.Resolve<IShutDownHandler>()!.DoShutDownWithNoMessage().FireAndForget();
                WaitFor(SceneProcessor.LoginScene);
            })
        );
    }

    [Fact]
    public void Whoever_plays_alone_finds_a_clan_a_friend_and_a_battle_with_them()
    {
        _ = Stage.Scenes.LoadAsync(SceneProcessor.LoginScene);
        LogIn();
        Triggers.Run("AdjustUser 90000"); // newcomers are left in peace
        var services = Stage.Contexts.Get("outgame");
        Wait("the level", () => services.Resolve<IUserInfo>()!.Level.CurrentValue > 1);
        new RequestFriendInfo().RequestDone().FireAndForget(); // as the next login does
        JoinClan();
        Tap("friendToggle");
        Tap("invitedListButton");
        Tap("acceptButton");
        Tap("close");
        Tap("acceptButton"); // they soon want to fight
        Wait("the deck", () => CanTap("confirmButton"));
        Settle();
        Tap("confirmButton");
        Assert.Equal(GameMode.pvp_friend, WaitForBattle().GameMode);
    }

    [Fact]
    public void An_invitation_is_taken_back_once_however_often_one_presses()
    {
        _ = Stage.Scenes.LoadAsync(SceneProcessor.LoginScene);
        LogIn();
        JoinClan();
        var services = Stage.Contexts.Get("outgame");
        services
            .Resolve<SceneProcessor>()!
            .PrivateRoomAndChangeScene(services.Resolve<HRGame>()!, GameMode.pvp_clan, 0, 0, "", "")
            .FireAndForget();
        Wait("the way back", () => CanTap("cancelButton"));
        Settle();
        var faults = Watch(() =>
            Wait(
                "the main screen",
                () =>
                {
                    Stage.PressBack();
                    return CanTap("playPvPButton") || CanTap("friendToggle");
                }
            )
        );
        Assert.DoesNotContain(faults, static line => line.Contains("PrivateRoom failed"));
    }

    [Fact]
    public void Whoever_was_taken_for_a_program_reads_a_picture_and_plays_on()
    {
        _ = Stage.Scenes.LoadAsync(SceneProcessor.LoginScene);
        LogIn();
        Triggers.Run("AccusationSet 3");
        var scenes = Stage.Contexts.Get("outgame").Resolve<SceneProcessor>()!;
        scenes.MatchAndChangeScene(Stage.Contexts.Get("outgame").Resolve<HRGame>()!, GameMode.inf_random).FireAndForget();
        Wait("the picture", () => CanTap("letterButtons"));
        foreach (var letter in Find("captchaImageSetter").First().Object.GetComponent<CaptchaImageSetter>()!.Key)
            Tap("letterButtons", Letters().IndexOf($"{letter}"));
        Tap("okButton");
        Assert.Equal(GameMode.inf_random, WaitForBattle().GameMode);

        List<string> Letters() => [.. Find("letterButtons").Select(static button => button.Object.GetComponent<Label>()!.Text)];
    }

    [Theory]
    [InlineData("gift", "takeButton")]
    [InlineData("raid_end", "closeButton")] // without the battle that it looks back on
    public void Windows_can_be_tried_in_the_game_itself(string window, string wayOut)
    {
        _ = Stage.Scenes.LoadAsync($"game/{window}");
        Tap(wayOut);
        Wait("the window is gone", () => CanTap("playPvPButton"));
    }

    [Fact]
    public void Samples_that_need_the_game_open_in_it_without_a_word_in_the_log()
    {
        _ = Stage.Scenes.LoadAsync("game/");
        WaitFor(SceneProcessor.OutGameScene);
        foreach (var (name, open) in SampleScenes.OnlyInGame)
        {
            WaitFor(SceneProcessor.OutGameScene); // some lead there once more
            var faults = Watch(() =>
            {
                var opening = open(Stage.Contexts.Get("outgame"));
                Wait(name, () => opening.IsCompleted);
                opening.GetAwaiter().GetResult();
                Settle();
                Draw();
            });
            Assert.True(faults.Count == 0, $"{name}: {string.Join('\n', faults)}");
        }
    }

    [Fact]
    public void Every_service_is_there_and_the_same_under_all_its_names()
    {
        _ = Stage.Scenes.LoadAsync(SceneProcessor.LoginScene);
        LogIn();
        foreach (var service in DefaultServices.All)
            Check("default", service);
        foreach (var service in OutGameServices.All)
            Check("outgame", service);
        var badges = Stage.Contexts.Get("outgame").CreateNow<INotiModel>();
        Assert.Equal(62, Enum.GetValues<ENotiType>().Count(type => badges.GetNotiInfo(type) != null));

        void Check(string context, Service service)
        {
            var objects = service.Under.Select(name => Stage.Contexts.Find(context)!.Resolve(name)).Distinct().ToArray();
            Assert.True(objects is [not null], $"{service.Type} is {objects.Length} objects.");
        }
    }

    /// <summary>With all that bots do in a minute: summons, merges, skills, mobs, and what everybody sees of it.</summary>
    [Fact]
    public void Two_computer_players_fight_without_a_fault_in_what_is_shown()
    {
        var faults = Watch(() =>
        {
            _ = Stage.Scenes.LoadAsync("battle");
            WaitForBattle();
            for (var frame = 0; frame < 1200; frame++)
            {
                Frame();
                if (frame % 100 == 0)
                    Draw();
            }
        });
        Assert.Empty(faults);
        Assert.InRange(Stage.Contexts.Get("ingame").Resolve<EntityRoot>()!.Object.GetComponentsInChildren<UnitEntity>().Count, 8, 30);
    }

    /// <summary>Warnings and errors of this thread.</summary>
    private static List<string> Watch(Action action)
    {
        var thread = Environment.CurrentManagedThreadId;
        List<string> faults = [];
        Log.Written += Keep;
        action();
        Log.Written -= Keep;
        return faults;

        void Keep(LogLine line)
        {
            if (Environment.CurrentManagedThreadId == thread && line.Kind > LogKind.Info)
                faults.Add($"{line.Text} {line.Trace}");
        }
    }

    private int LogIn()
    {
        Tap("portalGuestLoginButton");
        WaitFor(SceneProcessor.OutGameScene);
        Assert.NotEqual(0, UserInfo.UserIdValue.Value);
        ReadNews();
        return UserInfo.UserIdValue.Value;
    }

    /// <summary>The first one that takes the player.</summary>
    private void JoinClan()
    {
        TurnTo(ENavigationType.Social);
        Tap("slotClanPresenters");
        Wait("a way in", () => CanTap("joinButton") || CanTap("applyJoinButton"));
        Settle();
        Tap(CanTap("joinButton") ? "joinButton" : "applyJoinButton");
        var clan = Stage.Contexts.Get("outgame").Resolve<IUserClanModel>()!;
        Wait("the clan", () => clan.ClanId.CurrentValue > 0);
    }

    private int[] GetDeck() => [.. Stage.Contexts.Get("outgame").Resolve<ICurrentCardDeck>()!.UnitCardInfos.Select(static card => card.Id)];

    /// <summary>The first card of the deck changes places with the fourth, and the deck's page stays open.</summary>
    private int[] MoveFirstCard()
    {
        var first = GetDeck()[0];
        TurnTo(ENavigationType.Deck);
        Tap("deckCardUnitPresenters");
        Tap("useButton");
        Tap("deckCardUnitPresenters", 3);
        Wait("the cards have changed places", () => GetDeck()[3] == first);
        return GetDeck();
    }

    private void TurnTo(ENavigationType page)
    {
        var navigation = Stage.Contexts.Get("outgame").Resolve<INavigationOutGameModel>()!;
        navigation.RequestSelect(page);
        Wait($"{page}", () => navigation.SelectedType.CurrentValue == page);
        Settle();
    }

    /// <summary>What still moves would be missed, or stopped.</summary>
    private void Settle()
    {
        for (var frame = 0; frame < 10; frame++)
            Frame();
    }

    private InGameModel WaitForBattle()
    {
        InGameModel? model = null;
        Wait(
            "the battle",
            () => (model = Stage.Contexts.Find("ingame")?.Resolve<InGameModel>())?.GameState.CurrentValue == GameState.Playing
        );
        return model!;
    }

    private void Fight()
    {
        Tap("playPvPButton");
        WaitForBattle();
        Tap("surrenderButton");
        Tap("surrenderButton");
        Tap("closeButton");
        WaitFor(SceneProcessor.OutGameScene);
        ReadNews();
    }
}
