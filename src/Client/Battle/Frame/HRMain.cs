namespace Vorn.Tiel.HostRender.System;

using global::System.Collections.Generic;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <summary>
/// Drives what is shown of one battle, frame by frame: steps the session, lets the views follow, and turns what the battle's
/// model tells into events for them.
/// </summary>
public sealed partial class HRMain : Component, IFrameStep, ISceneReadyObservable
{
    /// <summary>Seconds from one look at the delay to the next.</summary>
    private const double PacketDelayCheckPeriod = 1;

    /// <summary>The two sides of the scene.</summary>
    public readonly List<PlayerEntity> players = [];

    private readonly CompositeDisposable disposable = [];
    private readonly SerialDisposable waitingClip = new();
    private readonly ReactiveProperty<bool> gameReady = new();
    private readonly ReactiveProperty<GameState> hostState = new(GameState.Waiting);
    private readonly ReactiveProperty<bool> isPacketDelay = new();
    private readonly ReactiveProperty<float> remainedSecToBossAppear = new();
    private readonly ReactiveProperty<int> tickValue = new();
    private CustomFrameRateSetter? frameRateSetter;
    private double lastPacketDelayCheckTime;

    /// <summary>The battle's data is connected to its views.</summary>
    private bool dataInit;

    /// <summary>All that the views need is loaded.</summary>
    private bool ready;

    /// <summary>The views have seen the battle played.</summary>
    private bool hasPlayed;

    /// <summary>When the views hear that units were counted anew; 0 when they have heard.</summary>
    private int refreshUnitTick;
    private int tick;

    [Inject]
    private HRGame game = null!;

    [Inject]
    private PreloadAssetContainer? preloadAssetContainer; // none where nobody is logged in

    [Inject]
    private PerformanceSetting performanceSetting = null!;

    [Inject]
    private MobSystem mobSystem = null!;

    [Inject]
    private ProjectileSystem projectileSystem = null!;

    [Inject]
    private CardActionSystem? cardActionSystem; // none in scenes without boards

    [Inject]
    private ObstacleSystem obstacleSystem = null!;

    [Inject]
    private IBattleClips clips = null!;

    public ReadOnlyReactiveProperty<bool> GameReady => gameReady;

    public ReadOnlyReactiveProperty<bool> Ready => gameReady;

    /// <summary>Prepares the views of both sides. The scene calls it before anything else wakes.</summary>
    /// <param name="preload">Whether the decks' objects are made before the battle begins.</param>
    public void Setup(bool preload)
    {
        foreach (var player in players)
            player.Setup(preload);
    }

    /// <summary>The battle doesn't come, or not yet. Whoever waits for it goes on.</summary>
    public void GiveUp() => gameReady.Value = true;

    void IFrameStep.OnFrame()
    {
        if (!dataInit || !game.IsClientRunning || !game.DataInit)
            return;

        if (!ready)
        {
            Prepare();
            return;
        }

        if (!gameReady.Value)
            BeginShowing();

        tick = game.ExtGameData!.GetCurrentTick();
        var running = game.Update(tick);
        if (running)
        {
            Step();
            remainedSecToBossAppear.Value = float.Max(-1, HrUtility.GetSecondsFromTick(bossAppearTick - tick));
        }
        else
        {
            isPacketDelay.Value = false;
        }

        // not before they are shown: a battle that waits for whoever comes back has units already
        if (refreshUnitTick > 0 && tick >= refreshUnitTick && hostState.Value != GameState.Waiting)
        {
            refreshUnitTick = 0;
            HREventSystem.Instance?.RaiseEvent(new HREventRefreshUnit(tick));
        }

        if (Stage.Time.Now - lastPacketDelayCheckTime > PacketDelayCheckPeriod)
        {
            lastPacketDelayCheckTime = Stage.Time.Now;
            isPacketDelay.Value =
                running
                && wave.Value > 1
                && hostState.Value == GameState.Playing
                && game.GetDelayTick() >= ConstCommon.packet_delay_marking_tick
                && inGameModel.CanControl; // a recorded battle comes over no line
        }

        tickValue.Value = tick;
    }

    protected override void OnWake()
    {
        game.OnClientError.Subscribe(HandleError).AddTo(disposable);
        isPacketDelay.Skip(1).Subscribe(isLate => clips.ShowPacketDelay(isLate)).AddTo(disposable);
        waitingClip.AddTo(disposable);

        // Loading goes as fast as it can.
        frameRateSetter = new CustomFrameRateSetter(-1, performanceSetting);
        gameReady.Where(static isReady => isReady).Take(1).Subscribe(_ => EndLoading()).AddTo(disposable);
    }

    protected override void OnDestroy()
    {
        disposable.Dispose();
        game?.StopGame(true);
        EndLoading();
        ReportLatency();
    }

    /// <summary>Takes in what comes until everything is loaded and every side is ready. The battle's clock doesn't run yet.</summary>
    private void Prepare()
    {
        game.Update(0);
        if (preloadAssetContainer is { IsLoading: true, IsLoaded: false })
            return;

        foreach (var player in players)
            if ((game.RuleType != RuleType.Single || player.Faction == FactionType.Ally) && !player.Ready())
                return;

        ready = true;
        refreshUnitTick = tick + HrUtility.GetTickFromSeconds(1);
    }

    private void BeginShowing()
    {
        HrLogger.d("HRMain - Game Ready");

        // Loading leaves much garbage, and now nobody sees that a frame takes longer.
        ProcessMemory.Clean();
        gameReady.Value = true;
        waitingClip.Disposable = hostState
            .Where(static state => state == GameState.Waiting)
            .Subscribe(_ => ShowWaitingClip().FireAndForget());
    }

    /// <summary>
    /// What moves: everything while the battle is played, and after its end the projectiles that still fly. Whoever comes back only then has
    /// seen nothing of it, and the result asks the views how all stands.
    /// </summary>
    private void Step()
    {
        if (hostState.Value == GameState.Playing)
            hasPlayed = true;
        if (hostState.Value == GameState.Playing || (hostState.Value == GameState.End && !hasPlayed))
        {
            foreach (var player in players)
                player.Tick(tick);
            mobSystem.OnTick(tick);
            projectileSystem.OnTick(tick);
            cardActionSystem?.OnTick(tick);
            obstacleSystem.OnTick(tick);
            UpdateWave();
            UpdateLatency();
            averageDeltaTimeData.UpdateFrame(Stage.Time.Delta);
        }
        else if (hostState.Value == GameState.End)
        {
            projectileSystem.OnTick(tick);
        }
    }

    private void EndLoading()
    {
        frameRateSetter?.Dispose();
        frameRateSetter = null;
    }
}
