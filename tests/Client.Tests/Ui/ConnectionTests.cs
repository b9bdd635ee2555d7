namespace Vorn.Tiel.UI;

using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;

public sealed class ConnectionTests : UiTest, IReconnectCommand
{
    private ReconnectState state = ReconnectState.Reconnecting;

    ReconnectState IReconnectCommand.ReconnectState => state;

    void IReconnectCommand.ReconnectToHost(bool reconnect) => Say(reconnect ? "again" : "stop");

    [Fact]
    public void Who_waits_long_for_the_way_back_into_a_battle_is_asked_what_to_do()
    {
        var clip = Now(Stage.Assets.LoadAsync<Template>("Clip_Disconnected"))!.Instantiate<ClipDisconnectedPresenter>(Canvas.Transform);
        clip.Show(this);
        var dialog = clip.Object.GetComponentInChildren<ClipReconnectHostFailedPresenter>(true)!;
        Step(5, 6, 1);
        Assert.False(dialog.IsShow); // an attempt still runs

        state = ReconnectState.ReconnectFailed;
        Step(0.1);
        Assert.Equal((true, "stop"), (dialog.IsShow, string.Join(' ', Calls)));

        Stage.Canvases.Layout();
        var retry = dialog.Object.GetComponentsInChildren<Button>(true)[^1];
        retry.Click();
        Assert.Equal((false, "stop again"), (dialog.IsShow, string.Join(' ', Calls)));

        state = ReconnectState.ReconnectSuccess;
        Step(11, 1);
        Assert.False(dialog.IsShow);
    }
}
