namespace Vorn.Tiel;

using System.Collections.Generic;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

public sealed class EndTests : Tour
{
    [Fact]
    public void A_game_that_has_to_begin_anew_asks_for_nothing_more_however_late_the_player_reads_why()
    {
        _ = Stage.Scenes.LoadAsync(SceneProcessor.LoginScene);
        Tap("portalGuestLoginButton");
        WaitFor(SceneProcessor.OutGameScene);
        ReadNews();
        var services = Stage.Contexts.Get("default");
        var seasonEnd = services.Resolve<ServerResponseMap>()!.Get<RMSeasonSchedule>().NextDateLine;
        var complaints = new List<string>();
        Log.Written += Watch;
        try
        {
            services.Resolve<IShutDownHandler>()!.DoShutDownWithDefaultMessage().FireAndForget();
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
