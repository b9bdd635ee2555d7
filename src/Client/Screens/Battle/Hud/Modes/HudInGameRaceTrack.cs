namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>A race: points, time, hearts, and the items that were picked up on the way.</summary>
public sealed class HudInGameRaceTrack : Component, IHudInGame
{
    private readonly CompositeDisposable disposable = [];

    [Inject]
    private readonly IInGamePlayerScoreModel playerScoreModel = null!;

    [Inject]
    private readonly IWorldObserver worldObserver = null!;

    [Inject]
    private readonly IInGameModel inGameModel = null!;

    [Part]
    private readonly Label? score;

    [Part]
    private readonly TextSetterForTime? remainedTime;

    [Part]
    private readonly Label? heart;

    /// <summary>Shows while nothing can hurt the tower.</summary>
    [Part]
    private readonly SceneObject? heartImmune;

    [Part]
    private readonly SlotInGameUsablePresenter[]? usableAlly;

    [Part]
    private readonly SlotInGameUsablePresenter[]? usableEnemy;

    /// <summary>Shows while there is no room for another item.</summary>
    [Part]
    private readonly Area? usableFullFx;

    [Part]
    private readonly ClipRaceTrackBossAppearPresenter? bossAppearPresenter;

    /// <summary>Ticks before its end at which the look of immunity ends.</summary>
    public int HeartImmuneOffDuration { get; set; } = 1000;

    public void OnShow(GameMode gameMode)
    {
        disposable.Clear();
        playerScoreModel.Score.Subscribe(ShowScore).AddTo(disposable);
        worldObserver
            .TickValue.Where(_ => worldObserver.HostState.CurrentValue == GameState.Playing)
            .Subscribe(tick =>
                remainedTime?.SetText((int)HrUtility.GetSecondsFromTick(Math.Max(0, ConstCommon.racetrack_time_total - tick)))
            )
            .AddTo(disposable);
        if (worldObserver.GetTower(FactionType.Ally) is { } tower)
            Follow(tower);
        Show(usableAlly, FactionType.Ally);
        Show(usableEnemy, FactionType.Enemy);
        worldObserver
            .TickValue.Select(_ => !worldObserver.HasEmptyUsableSlot(FactionType.Ally))
            .DistinctUntilChanged()
            .Subscribe(ShowItemsAreFull)
            .AddTo(disposable);
        bossAppearPresenter?.Show(gameMode, worldObserver.WaveSetId, worldObserver.Wave);
    }

    public void OnHide()
    {
        disposable.Clear();
        bossAppearPresenter?.Hide();
        foreach (var slot in usableAlly ?? [])
            slot.Hide();
        foreach (var slot in usableEnemy ?? [])
            slot.Hide();
    }

    protected override void OnDestroy() => disposable.Dispose();

    private void ShowScore(int points)
    {
        if (score is null)
            return;

        score.Text = Numerals.Write(points);
        score.Area.Play(Movement.Release);
    }

    private void ShowItemsAreFull(bool areFull)
    {
        usableFullFx?.Object.SetActive(areFull);
        if (areFull)
            usableFullFx?.Play(Movement.Enter);
    }

    private void Follow(TowerEntity tower)
    {
        tower.Hp.Subscribe(hp => heart.SetTextIfNotNull($"{Math.Max(hp, 0)}")).AddTo(disposable);
        tower.OnDamaged.AsUnitObservable().Merge(tower.OnHeartRecovery).Subscribe(_ => heart?.Area.Play(Movement.Jump)).AddTo(disposable);
        tower
            .ImmuneTick.CombineLatest(worldObserver.TickValue, (until, tick) => until >= tick + HeartImmuneOffDuration)
            .DistinctUntilChanged()
            .Subscribe(isImmune => heartImmune.SetActiveIfNotNull(isImmune))
            .AddTo(disposable);
        tower.OnObtainManaOrb.Subscribe(inGameModel.ShowManaObtainTxt).AddTo(disposable);
    }

    private void Show(SlotInGameUsablePresenter[]? slots, FactionType faction)
    {
        for (var i = 0; i < slots?.Length; i++)
            if (worldObserver.GetUsable(i, faction) is { } usable)
                slots[i].Show(usable);
    }
}
