namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

public sealed class TourTests : Tour
{
    [Fact]
    public void A_player_logs_in_fights_twice_and_leaves_the_game_to_another()
    {
        _ = Stage.Scenes.LoadAsync(SceneProcessor.LoginScene);
        int first = LogIn();
        Fight();
        Fight();

        Tap("logOut");
        Tap("yesButton");
        Wait("the login", () => SceneName == SceneProcessor.LoginScene && UserInfo.UserIdValue.Value == 0);
        _ = Portal.Service.Withdraw();
        Assert.NotEqual(first, LogIn());
        Fight();
    }

    /// <summary>With all that bots do in a minute: summons, merges, skills, mobs, and what everybody sees of it.</summary>
    [Fact]
    public void Two_computer_players_fight_without_a_fault_in_what_is_shown()
    {
        int thread = Environment.CurrentManagedThreadId;
        List<string> faults = [];
        Log.Written += Keep;
        _ = Stage.Scenes.LoadAsync("battle");
        Wait("the battle", () => Stage.Contexts.Find("ingame")?.Resolve<InGameModel>()?.GameState.CurrentValue == GameState.Playing);
        for (int frame = 0; frame < 1200; frame++)
        {
            Frame();
            if (frame % 100 == 0)
                Draw();
        }

        Log.Written -= Keep;
        Assert.Empty(faults);
        Assert.InRange(Stage.Contexts.Get("ingame").Resolve<EntityRoot>()!.Object.GetComponentsInChildren<UnitEntity>().Count, 8, 30);

        void Keep(LogLine line)
        {
            if (Environment.CurrentManagedThreadId == thread && line.Kind > LogKind.Info)
                faults.Add($"{line.Text} {line.Trace}");
        }
    }

    private int LogIn()
    {
        Tap("portalGuestLoginButton");
        Wait("the main screen", () => SceneName == SceneProcessor.OutGameScene);
        Assert.NotEqual(0, UserInfo.UserIdValue.Value);
        return UserInfo.UserIdValue.Value;
    }

    private void Fight()
    {
        Tap("battleButton");
        Wait("the battle", () => Stage.Contexts.Find("ingame")?.Resolve<InGameModel>()?.GameState.CurrentValue == GameState.Playing);
        Tap("surrenderButton");
        Tap("surrenderButton");
        Tap("closeButton");
        Wait("the main screen", () => SceneName == SceneProcessor.OutGameScene);
    }
}
