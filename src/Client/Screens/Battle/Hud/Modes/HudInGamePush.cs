namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.Controller;
using Vorn.Tiel.HostRender.Entity;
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

    /// <summary>How fast the boss goes that the player's units push.</summary>
    [Part]
    private readonly Label? allyBossSpeed;

    /// <inheritdoc cref="allyBossSpeed"/>
    [Part]
    private readonly Label? enemyBossSpeed;

    private int shownAllySpeed = -1;
    private int shownEnemySpeed = -1;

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
        var (ally, enemy) = (worldObserver.GetBoss(FactionType.Ally), worldObserver.GetBoss(FactionType.Enemy));
        pushBar.Rate = 0.5f + ((enemy?.Position ?? 0) - (ally?.Position ?? 0)) / length / 2;
        ShowSpeed(allyBossSpeed, ally, ref shownAllySpeed);
        ShowSpeed(enemyBossSpeed, enemy, ref shownEnemySpeed);
    }

    private static void ShowSpeed(Label? text, MobEntity? boss, ref int shown)
    {
        var speed = boss?.GetController<BossPushController>()?.BossSpeed.CurrentValue ?? 0;
        if (text is null || speed == shown)
            return;

        shown = speed;
        text.Text = $"{speed}";
    }
}
