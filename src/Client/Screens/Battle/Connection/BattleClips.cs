namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using Google.Protobuf;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.System;

/// <summary>Says over a battle who or what it waits for.</summary>
public sealed class BattleClips : IBattleClips, IHREventListener, IDisposable
{
    private readonly RootCanvasPresenterFactory factory;
    private readonly IWorldObserver worldObserver;
    private readonly IDisposable hearing;

    /// <summary>Whether news come late, as of the last report; a clip that is made meanwhile may come too late.</summary>
    private bool isLate;

    public BattleClips(RootCanvasPresenterFactory factory, IWorldObserver worldObserver, HREventSystem events)
    {
        (this.factory, this.worldObserver) = (factory, worldObserver);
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

    public void ShowWaitingStart(ReadOnlyReactiveProperty<GameState> hostState) =>
        Open<ClipInGameWaitingStartPresenter>(clip => clip.Show(hostState)).FireAndForget();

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

    private async Task Open<T>(Action<T> show)
        where T : PresenterBase
    {
        if (await factory.Create<T>() is { } clip)
            show(clip);
    }
}
