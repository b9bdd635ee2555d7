namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A tug of war: who has pushed further, and the time that is left.</summary>
public sealed class HudInGamePush : Component, IHudInGame
{
    private readonly SerialDisposable disposable = new();

    [Inject]
    private readonly IWorldObserver worldObserver = null!;

    [Part]
    private readonly TextSetterForTime remainedTime = null!;

    /// <summary>Full when the player has pushed the other side's boss all the way.</summary>
    [Part]
    private readonly BarImageScaler pushBar = null!;

    public void OnShow(GameMode gameMode) =>
        disposable.Disposable = worldObserver
            .TickValue.Where(_ => worldObserver.HostState.CurrentValue == GameState.Playing)
            .Subscribe(Refresh);

    public void OnHide() => disposable.Disposable = null;

    protected override void OnDestroy() => disposable.Dispose();

    private void Refresh(int tick)
    {
        remainedTime.SetText((int)HrUtility.GetSecondsFromTick(Math.Max(0, ConstCommon.push_time_total - tick)));
        float length = Math.Max(1, ConstCommon.road_distance_push_mode);
        pushBar.Rate = 0.5f + (GetPosition(FactionType.Enemy) - GetPosition(FactionType.Ally)) / length / 2;
    }

    private int GetPosition(FactionType faction) => worldObserver.GetBoss(faction)?.Position ?? 0;
}
