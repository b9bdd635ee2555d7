namespace Vorn.Tiel.UI;

using Google.Protobuf;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>A raid: its boss, and when fallen towers stand again.</summary>
public sealed class HudInGameRaid : Component, IHudInGame, IHREventListener
{
    private readonly CompositeDisposable disposable = [];

    [Inject]
    private readonly HREventSystem events = null!;

    [Inject]
    private readonly IWorldObserver worldObserver = null!;

    [Inject]
    private readonly IInGameBossRaidModel bossRaidModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly RaidBossHPBar raidBossHPBar = null!;

    [Part]
    private readonly RaidBossPortraitPresenter? portrait;

    [Part]
    private readonly TowerResurrectionPresenter? allyTowerResurrectionPresenter;

    [Part]
    private readonly TowerResurrectionPresenter? enemyTowerResurrectionPresenter;

    public void OnShow(GameMode gameMode)
    {
        disposable.Clear();
        events.Register<HREventRaidBossPhaseChanged>(this).AddTo(disposable);
        portrait?.Show(gameMode);
        raidBossHPBar.Show(bossRaidModel);
        Follow(FactionType.Ally, allyTowerResurrectionPresenter);
        Follow(FactionType.Enemy, enemyTowerResurrectionPresenter);
    }

    public void OnHide()
    {
        raidBossHPBar.Hide();
        disposable.Clear();
    }

    public void OnEvent(IHREvent hrEvent)
    {
        if (hrEvent is HREventRaidBossPhaseChanged changed)
            rootCanvasPresenterFactory
                .Open<ClipRaidBossPhaseTransitionPresenter>(clip =>
                    clip.Show(worldObserver.GameMode.GetAttr_Int(GameModeAttr.id_raid), changed.Phase)
                )
                .FireAndForget();
    }

    public void OnMessageEvent(IMessage message) { }

    protected override void OnDestroy() => disposable.Dispose();

    private void Follow(FactionType faction, TowerResurrectionPresenter? countdown)
    {
        if (countdown is null || worldObserver.GetTower(faction) is not { } tower)
            return;

        tower
            .Hp.CombineLatest(tower.RemainedResurrectionSec, static (hp, left) => hp < 1 && left > 0)
            .DistinctUntilChanged()
            .Subscribe(willReturn =>
            {
                if (willReturn)
                    countdown.Show(tower.RemainedResurrectionSec);
                else
                    countdown.Hide();
            })
            .AddTo(disposable);
    }
}
