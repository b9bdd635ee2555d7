namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.System.Client;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Players lose their battle and come back into it, in every mode.</summary>
public sealed class ReturnTests : Tour
{
    private const int Fast = 5000;

    /// <summary>Ticks a second: next to nothing happens while the player is away.</summary>
    private const int Slow = 1;
    private const int Catching = 200;

    public static readonly TheoryData<GameMode> Modes =
    [
        GameMode.pvp_random,
        GameMode.inf_random,
        GameMode.push_random,
        GameMode.racetrack_random,
        GameMode.raid_random_01,
    ];

    [Theory]
    [MemberData(nameof(Modes))]
    public void Whoever_loses_the_line_finds_the_battle_as_it_was(GameMode mode) => LeaveAndReturn(mode, LoseLine);

    [Theory]
    [MemberData(nameof(Modes))]
    public void Whoever_has_to_start_the_game_again_finds_the_battle_as_it_was(GameMode mode) => LeaveAndReturn(mode, StartAgain);

    [Fact]
    public void Whoever_comes_back_when_all_is_over_learns_what_it_has_brought()
    {
        Match(GameMode.pvp_random);
        var game = WaitForBattle().Resolve<HRGame>()!;
        game.ChangeSpeed(Fast);
        Rest();
        game.DisconnectFromHost();
        for (var second = 0; second < 150; second++)
            Rest(20);
        Tap("confirmButton");
        WaitFor(SceneProcessor.OutGameScene);
        Assert.Equal(GameMode.pvp_random, Stage.Contexts.Get("outgame").Resolve<OutGameSceneParameter.LastBattleResultInfo>()?.Mode);
    }

    /// <summary>Their battle still ran when they logged in.</summary>
    [Fact]
    public void Whoever_finds_their_battle_over_on_the_way_back_has_what_it_has_brought()
    {
        Match(GameMode.pvp_random);
        var game = WaitForBattle().Resolve<HRGame>()!;
        var battleId = game.GameData!.IdBattle;
        game.ChangeSpeed(Fast);
        Rest();
        game.StopGame(true);
        for (var second = 0; second < 150; second++)
            Rest(20);
        var way = Battle.Resolve<ReconnectInGameProcessor>()!.TryReconnect(battleId);
        Wait("the answer", () => way.IsCompleted);
        Assert.Contains(battleId, Battle.Resolve<ServerResponseMap>()!.Get<RMBattleLog>().Container.Keys);
    }

    [Fact]
    public void Whoever_did_not_reach_their_battle_is_led_there_by_the_next_tap_whatever_it_asks_for()
    {
        var services = LogIn();
        var game = services.Resolve<HRGame>()!;
        var battleId = 0;
        Find().FireAndForget();
        Wait("an opponent", () => battleId != 0);
        services.Resolve<SceneProcessor>()!.MatchAndChangeScene(game, GameMode.inf_hard_random).FireAndForget();
        Assert.Equal(battleId, WaitForBattle().Resolve<HRGame>()!.GameData!.IdBattle);
        WaitFor(SceneProcessor.InGameScene);

        async Task Find()
        {
            await services.Resolve<PingCheckerProcessor>()!.WaitForPingCheckerInitialized(CancellationToken.None);
            battleId = (await game.RequestMatching(GameMode.pvp_random, CancellationToken.None)).BattleId;
        }
    }

    [Fact]
    public void Whoever_loses_the_lobby_just_as_an_opponent_is_found_is_led_into_the_battle()
    {
        var services = LogIn();
        var isAsked = false;
        Log.Written += Watch;
        services.Resolve<SceneProcessor>()!.MatchAndChangeScene(services.Resolve<HRGame>()!, GameMode.pvp_random).FireAndForget();
        Wait("the request", () => isAsked);
        services.Resolve<HRLobbyClient>()!.CheatInduceDisconnect();
        Log.Written -= Watch;
        WaitForBattle();

        void Watch(LogLine line) => isAsked |= line.Text.Contains("RequestMatching 시도", StringComparison.Ordinal);
    }

    /// <summary>The game takes the last way to log in by itself, but for a moment "Play" can still be tapped.</summary>
    [Fact]
    public void Whoever_taps_on_play_while_the_game_begins_again_is_led_into_their_battle_once()
    {
        Match(GameMode.pvp_random);
        WaitForBattle();
        Restart();
        _ = Stage.Scenes.LoadAsync(SceneProcessor.LoginScene);
        Wait("the login", () => Stage.Contexts.Find("login")?.Resolve<ILoginSceneProcessor>() != null);
        var play = new PlatformLoginTypeInfo(AuthProcessor.EPlatformLoginType.Portal, EPortalLoginType.Guest);
        var login = Stage.Contexts.Get("login").Resolve<ILoginSceneProcessor>()!;
        login.RequestLogin(play).FireAndForget();
        login.RequestLogin(play).FireAndForget();
        WaitForBattle();
        Rest(100);
        WaitFor(SceneProcessor.InGameScene);
        Assert.False(CanTap("yesButton"));
    }

    [Theory]
    [MemberData(nameof(Modes))]
    public void Whoever_comes_back_after_the_end_sees_the_same_result_as_somebody_who_has_stayed(GameMode mode)
    {
        Match(mode);
        WaitForBattle();
        Wait("its interface", () => CanTap("summonButton"));
        if (PlayOn())
            Battle.Resolve<HRGame>()!.RequestSurrender();

        var stayed = ReadResult();
        var scenes = Stage.Scenes.Open.SelectMany(static scene => scene.Roots);
        scenes.SelectMany(static root => root.GetComponentsInChildren<InGameMode>()).Single().ReconnectToHost(true);
        Tap("confirmButton");
        Assert.Equal(stayed, ReadResult());
    }

    /// <summary>All that a battle's result shows, once it is complete. Then it is closed. A record is one only when it is asked for first.</summary>
    private string[] ReadResult()
    {
        PresenterBase? page = null;
        Wait("the result", () => (page = FindPage()) != null);
        Rest(100);
        var parts = page!.Object.GetComponentsInChildren<Graphic>().Where(static part => part.IsActiveAndEnabled && !IsRecord(part));
        string[] content = [.. parts.Select(static part => part is Label label ? $"{part.Object.Name}: {label.Text}" : part.Object.Name)];
        page.Hide();
        return content;

        static bool IsRecord(Graphic part) =>
            part.Object.Name is "newRecord" or "bestScoreRoot"
            || (part.Transform.Parent is { } above && above.Object.Name is "newRecord" or "bestScoreRoot");

        PresenterBase? FindPage() =>
            Find("closeButton")
                .Select(static button => button.Object.GetComponentInParent<PresenterBase>())
                .FirstOrDefault(static page => page?.GetType().Name.EndsWith("ResultPresenter", StringComparison.Ordinal) == true);
    }

    /// <summary>Once as the battle begins, and once in a boss's wave or, where there are none, in the thick of it.</summary>
    private void LeaveAndReturn(GameMode mode, Action leaveAndReturn)
    {
        Match(mode);
        WaitForBattle();
        Wait("its interface", () => CanTap("summonButton"));
        ExpectNothingMissing();
        if (PlayOn())
            ExpectNothingMissing();

        // In the very moment of leaving a mob may fall, or a unit lose a star. It doesn't happen twice.
        void ExpectNothingMissing()
        {
            if (LeaveAndReturn().Count > 0)
                Assert.Empty(LeaveAndReturn());
        }

        List<string> LeaveAndReturn()
        {
            SlowDown(Battle);
            var before = Describe(Battle);
            leaveAndReturn();
            WaitForBattle();
            Rest();
            var missing = FindMissing(before, Battle);

            Battle.Resolve<HRGame>()!.ChangeSpeed(1000);
            var witness = new ViewWitness(Battle.Resolve<HRMain>()!, Battle.Resolve<MobSystem>()!);
            for (var i = 0; i < 80; i++)
            {
                Frame();
                witness.Look();
            }

            Assert.Empty(witness.Faults);
            return missing;
        }
    }

    /// <summary>They go on while the player is away, and may have passed what they said before.</summary>
    private static readonly string[] Clocks =
    [
        "remainedTime",
        "bossAppearTimeText",
        "coolTimeText",
        "manaText",
        "allyBossSpeed",
        "enemyBossSpeed",
    ];

    private static Context Battle => Stage.Current.Contexts.Get("ingame");

    /// <returns>Whether the battle still runs: now and then somebody has won before the boss comes.</returns>
    private bool PlayOn()
    {
        var (game, main) = (Battle.Resolve<HRGame>()!, Battle.Resolve<HRMain>()!);
        var bot = game.CreateBot(game.PlayerUserId);
        game.ChangeSpeed(Fast);
        var frames = 0;
        Wait(
            "the boss",
            () =>
            {
                bot.Update();
                if (main.HostState.CurrentValue == GameState.End)
                    return true;

                return main.IsBossSpawnInWave ? main.IsBoss && main.FindMob(MobType.Boss) is { Position: > 100_000 } : frames++ > 200;
            }
        );
        return main.HostState.CurrentValue == GameState.Playing;
    }

    /// <summary>Until the host has said all that its client foresaw, notices are gone and everything has come to its place.</summary>
    private void SlowDown(Context battle)
    {
        var game = battle.Resolve<HRGame>()!;
        game.ChangeSpeed(Catching);
        Wait(
            "the host",
            () => game.ExtGameData!.TickPerSec == Catching && game.GameData!.SharedData.Tick <= game.ExtGameData.GetCurrentTick()
        );
        Wait("a moment without change", () => !IsChanging(game.GameData!));
        game.ChangeSpeed(Slow);
        Wait("the host", () => game.ExtGameData!.TickPerSec == Slow);
        Rest();
    }

    /// <summary>Whether a unit comes or goes so soon that it would do so while the player is away.</summary>
    private static bool IsChanging(GameData battle)
    {
        var tick = battle.SharedData.Tick;
        var units = battle.GetPlayerEnumerable().ToArray().SelectMany(static player => player.World.Board.GetUnitEnumerable().ToArray());
        return units.Any(unit => IsSoon(unit.GetNextActiveTick()) || IsSoon(unit.GetExpireTick()));

        bool IsSoon(int change) => change > tick && change < tick + 200;
    }

    private void LoseLine()
    {
        var battle = Stage.Contexts.Get("ingame");
        battle.Resolve<HRGame>()!.DisconnectFromHost();
        Tap("confirmButton");
        Wait("the way back", () => !battle.Resolve<HRMain>()!.Disconnected.CurrentValue);
    }

    private void StartAgain()
    {
        Restart();
        _ = Stage.Scenes.LoadAsync(SceneProcessor.LoginScene);
        WaitForBattle();
        Wait("its interface", () => CanTap("summonButton"));
    }

    private void Match(GameMode mode)
    {
        var services = LogIn();
        services.Resolve<SceneProcessor>()!.MatchAndChangeScene(services.Resolve<HRGame>()!, mode).FireAndForget();
    }

    private Context LogIn()
    {
        _ = Stage.Scenes.LoadAsync(SceneProcessor.LoginScene);
        Tap("portalGuestLoginButton");
        WaitFor(SceneProcessor.OutGameScene);
        var services = Stage.Contexts.Get("outgame");
        Triggers.Run("AdjustUser 90000"); // newcomers find no partners for most modes
        Wait("the level", () => services.Resolve<IUserInfo>()!.Level.CurrentValue > 6);
        return services;
    }

    /// <summary>Until its first wave.</summary>
    private Context WaitForBattle()
    {
        Wait("the battle", () => Stage.Contexts.Find("ingame")?.Resolve<HRMain>()?.Wave.CurrentValue > 0);
        return Stage.Contexts.Get("ingame");
    }

    /// <summary>Until notices are gone and everything has come to its place.</summary>
    private void Rest(int frames = 60)
    {
        for (var i = 0; i < frames; i++)
            Frame();
    }

    /// <summary>
    /// Players may be ahead of the host, and whoever comes back is a little less so. All that was there before is there again, or comes soon.
    /// </summary>
    private List<string> FindMissing(List<string> before, Context battle)
    {
        var game = battle.Resolve<HRGame>()!;
        var missing = before.Except(Describe(battle)).ToList();
        game.ChangeSpeed(Catching);
        for (var frames = 0; frames < 600 && missing.Count > 0; frames++)
        {
            Frame();
            missing = [.. missing.Except(Describe(battle))];
        }

        game.ChangeSpeed(Slow);
        return missing;
    }

    /// <summary>All that the interface says, and who stands where.</summary>
    private static List<string> Describe(Context battle)
    {
        var hud = (HUDInGamePresenter)battle.Resolve<IInGameUIAnchor>()!;
        List<string> seen =
        [
            .. hud
                .Object.GetComponentsInChildren<Label>()
                .Where(static label => !Clocks.Contains(label.Object.Name))
                .Select(static label => $"{label.Object.Name}: {label.Text}"),
        ];
        foreach (var player in battle.Resolve<HRMain>()!.players)
        {
            seen.Add($"{player.Faction}: {player.WorldEntity.TowerEntity?.Hp.CurrentValue} hearts");
            for (var i = 0; i < 15; i++)
                if (player.WorldEntity.BoardEntity.FindCell(i)?.UnitEntity is { } unit)
                    seen.Add($"{player.Faction} {i}: {unit.Id} with {unit.Star}");
        }

        seen.AddRange(
            battle
                .Resolve<MobSystem>()!
                .GetMobEntities.Where(static mob => mob.IsValid)
                .OrderBy(static mob => mob.MobSn)
                .Select(static mob => $"{mob.Faction}: mob {mob.MobSn}, {mob.Id}")
        );
        return seen;
    }
}
