namespace Vorn.Tiel;

using Vorn.CommonData.Enum;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

public sealed class WayOutTests : Tour
{
    /// <summary>In frames after the search began: before its screen is there, while the lobby is asked, and when it has answered.</summary>
    private static readonly int[] Moments = [0, 5, 13, 15, 40];

    [Theory]
    [InlineData(5)]
    [InlineData(6)]
    [InlineData(7)]
    public void Whoever_loses_the_server_while_the_battle_opens_is_asked_what_to_do(int framesAfterTheMainScreenIsGone)
    {
        _ = Stage.Scenes.LoadAsync("game/");
        WaitFor(SceneProcessor.OutGameScene);
        ReadNews();
        Tap("playPvPButton");
        Wait("the field", () => Stage.Scenes.Find(SceneProcessor.OutGameScene) is null);
        for (var i = 0; i < framesAfterTheMainScreenIsGone; i++)
            Frame();
        StopServer();
        Tap("confirmButton");
        Tap("retryConnectHost");
    }

    [Theory]
    [InlineData("search")]
    [InlineData("invite the clan")]
    [InlineData("accept")]
    public void Whoever_waits_for_others_can_leave_also_when_the_server_goes(string way)
    {
        _ = Stage.Scenes.LoadAsync("game/");
        WaitFor(SceneProcessor.OutGameScene);
        ReadNews();
        var services = Stage.Contexts.Get("outgame");
        services.Resolve<IUserClanModel>()!.RequestCreate("Patience", 1, (int)EClanJoinMethod.Everybody, 0, "", "").FireAndForget();
        foreach (var moment in Moments)
        {
            var scenes = services.Resolve<SceneProcessor>()!;
            var game = services.Resolve<HRGame>()!;
            Wait("an answer", () => !HttpManager.Instance.IsBusy);
            Wait("the lobby", () => game.WaitForLobbyClientLogin(default).IsCompleted);
            var waiting = way switch
            {
                "search" => scenes.MatchAndChangeScene(game, GameMode.pvp_random),
                "accept" => scenes.JoinRoomAndChangeScene(game, GameMode.pvp_clan, 1),
                _ => services.CreateNow<BattleInviter>().Send(GameMode.pvp_clan, 0, "", ""),
            };
            for (var i = 0; i < moment; i++)
                Frame();
            StopServer();
            Wait($"the way out after {moment} frames", () => waiting.IsCompleted || Press());
            StartServer();
            Wait("the main screen", () => CanTap("playPvPButton") || Press());
        }

        // also where the game says that the server is gone, or somebody was found first
        bool Press()
        {
            _ =
                TryTap("cancelButton")
                || TryTap("yesButton")
                || TryTap("confirmButton")
                || TryTap("surrenderButton")
                || TryTap("closeButton")
                || TryTap("close");
            return false;
        }
    }
}
