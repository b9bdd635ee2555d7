namespace Vorn.Tiel;

using Vorn.Tiel.Host.Enum;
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
        Wait("the login", () => SceneName == SceneProcessor.LoginScene && UserInfo.UserIdValue.Value == 0);
        _ = Portal.Service.Withdraw();
        Assert.NotEqual(first, LogIn());
        Fight();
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
