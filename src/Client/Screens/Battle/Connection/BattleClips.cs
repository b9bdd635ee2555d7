namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using Google.Protobuf;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;

/// <summary>Says over a battle who or what it waits for.</summary>
public sealed class BattleClips : IBattleClips, IHREventListener, IDisposable
{
    private readonly RootCanvasPresenterFactory factory;
    private readonly IWorldObserver worldObserver;
    private readonly HUDInGamePresenter hud;
    private readonly IDisposable hearing;

    /// <summary>Whether news come late, as of the last report; a clip that is made meanwhile may come too late.</summary>
    private bool isLate;

    public BattleClips(RootCanvasPresenterFactory factory, IWorldObserver worldObserver, HREventSystem events, HUDInGamePresenter hud)
    {
        (this.factory, this.worldObserver, this.hud) = (factory, worldObserver, hud);
        hearing = Disposable.Combine(events.Register<EventUserConnect>(this), events.Register<EventUserDisConnect>(this));
    }

    public void ShowPacketDelay(bool show)
    {
        isLate = show;
        Open<ClipInGamePacketDelayPresenter>(clip =>
            {
                if (isLate)
                    clip.Show();
                else
                    clip.Hide();
            })
            .FireAndForget();
    }

    public void ShowWaitingStart(ReadOnlyReactiveProperty<GameState> hostState) => ShowAfterGreeting(hostState).FireAndForget();

    public void OnEvent(IHREvent hrEvent) { }

    /// <summary>The other player's line is cut, or there again.</summary>
    public void OnMessageEvent(IMessage message)
    {
        var (userId, disconnected) = message switch
        {
            EventUserConnect connect => (connect.IdUser, false),
            EventUserDisConnect disconnect => (disconnect.IdUser, true),
            _ => default,
        };
        if (worldObserver.HostState.CurrentValue == GameState.Playing && userId != worldObserver.GetUserId(FactionType.Ally))
            Open<ClipDisconnectMessagePresenter>(clip => clip.Show(disconnected)).FireAndForget();
    }

    public void Dispose() => hearing.Dispose();

    /// <summary>First the player sees against whom it goes.</summary>
    private async Task ShowAfterGreeting(ReadOnlyReactiveProperty<GameState> hostState)
    {
        while (hud.IsAlive() && !hud.IsShow)
            await Stage.Current.NextFrame();
        if (hud.IsAlive() && hostState.CurrentValue == GameState.Waiting)
            await Open<ClipInGameWaitingStartPresenter>(clip => clip.Show(hostState));
    }

    private async Task Open<T>(Action<T> show)
        where T : PresenterBase
    {
        if (await factory.Create<T>() is { } clip)
            show(clip);
    }
}
