namespace Vorn.Tiel;

using System;
using System.Linq;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;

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
        WaitFor(SceneProcessor.LoginScene);
        _ = Portal.Service.Withdraw();
        Assert.NotEqual(first, LogIn());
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
        WaitFor(SceneProcessor.OutGameScene); // the game knows who tried

        Stage.Scenes.Define(SceneProcessor.InGameScene, static _ => throw new InvalidOperationException("The field is flooded."));
        Tap("battleButton");
        Wait("the flood", () => Stage.Scenes.Active.Name != SceneProcessor.OutGameScene);
        WaitFor(SceneProcessor.OutGameScene);
        StopServer();
        Tap("battleButton");
        Wait("a way out", () => CanTap("cancelButton") || CanTap("confirmButton"));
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

        void Check(string context, Service service)
        {
            var objects = service.Under.Select(name => Stage.Contexts.Find(context)!.Resolve(name)).Distinct().ToArray();
            Assert.True(objects is [not null], $"{service.Type} is {objects.Length} objects.");
        }
    }

    private int LogIn()
    {
        Tap("portalGuestLoginButton");
        WaitFor(SceneProcessor.OutGameScene);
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
        WaitFor(SceneProcessor.OutGameScene);
    }
}
