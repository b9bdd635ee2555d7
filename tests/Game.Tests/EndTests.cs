namespace Vorn.Tiel;

using System.Collections.Generic;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

public sealed class EndTests : Tour
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_game_that_has_to_begin_anew_asks_for_nothing_more_however_late_the_player_reads_why(bool isServerGone)
    {
        _ = Stage.Scenes.LoadAsync(SceneProcessor.LoginScene);
        Tap("portalGuestLoginButton");
        WaitFor(SceneProcessor.OutGameScene);
        ReadNews();
        var services = Stage.Contexts.Get("default");
        var seasonEnd = services.Resolve<ServerResponseMap>()!.Get<RMSeasonSchedule>().NextDateLine;
        if (isServerGone)
        {
            StopServer();
            Wait("the lobby is missed", static () => HttpManager.Instance.IsBusy);
            Wait("a pause", static () => !HttpManager.Instance.IsBusy);
        }

        var complaints = new List<string>();
        services.Resolve<IShutDownHandler>()!.DoShutDownWithDefaultMessage().FireAndForget();
        Log.Written += Watch;
        try
        {
            GoOnAt(NextMidnight);
            GoOnAt(seasonEnd);
            Assert.Empty(complaints);
        }
        finally
        {
            Log.Written -= Watch;
        }

        Tap("confirmButton");
        WaitFor(SceneProcessor.LoginScene);

        void Watch(LogLine line)
        {
            if (line.Kind >= LogKind.Warning)
                complaints.Add(line.Text);
        }
    }
}
