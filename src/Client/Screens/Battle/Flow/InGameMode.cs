namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Threading;
using global::System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>
/// Leads a battle's scene from the moment in which it opens until it is left: starts the battle or takes over one that was joined, plays
/// the clips of its turning points, and shows its result.
/// </summary>
public sealed partial class InGameMode : Component
{
    /// <summary>What belongs to the battle that runs.</summary>
    private readonly CompositeDisposable disposable = [];
    private readonly CompositeDisposable disposableOnDestroy = [];
    private readonly CancellationTokenSource resultCancellationTokenSource = new();
    private int randomSeed;

    /// <summary>A battle that is half loaded can't be left: it would go on loading into the next.</summary>
    private Task loading = Task.CompletedTask;

    /// <summary>The round and wave in which the battle was when it was joined. Up to them no clips are played.</summary>
    private int initRound;
    private int initWave;

    /// <summary>Whether the first wave had come by then: whoever is back has no time for introductions.</summary>
    private bool isBack;

    /// <summary>0 for a battle on this device.</summary>
    private int battleId;

    [Inject]
    private HRGame game = null!;

    [Inject]
    private HRMain main = null!;

    [Inject]
    private TableFacade tableFacade = null!;

    [Inject]
    private InGameSceneParameter inGameSceneParameter = null!;

    [Inject]
    private InGameModel model = null!;

    [Inject]
    private RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private SceneProcessor sceneProcessor = null!;

    [Inject]
    private SceneParameterHolderModel sceneParameterHolderModel = null!;

    [Inject]
    private ICurrentCardDeck currentCardDeck = null!;

    [Inject]
    private ICurrentMastery? currentMastery; // none where nobody is logged in

    [Inject]
    private IUserInfo userInfo = null!;

    [Inject]
    private ISeasonModel? seasonModel; // none where nobody is logged in

    [Inject]
    private IDorozPassModel? dorozPassModel; // none where nobody is logged in

    [Inject]
    private IUserClanModel? userClanModel; // none where nobody is logged in

    [Inject]
    private IShutDownHandler shutDownHandler = null!;

    [Inject]
    private INotiMessage notiMessage = null!;

    /// <summary>What the server has told of the player; none where nobody is logged in.</summary>
    [Inject]
    private ServerResponseMap? responseMap;

    /// <summary>Of a battle on this device.</summary>
    public GameMode GameMode { get; init; } = GameMode.pvp_random;

    /// <summary>Who plays at this device, where nobody is logged in.</summary>
    public NpcPlayer Player { get; init; } = new();

    public BattleField Field { get; init; } = null!;

    public HUDInGamePresenter HudInGamePresenter { get; init; } = null!;

    /// <summary>Set by tutorials, which tell of bosses themselves.</summary>
    public bool SkipBossClip { get; set; }

    private ICurrentCardDeck Deck => inGameSceneParameter.TrainingDeck ?? (Player.UseTestData ? Player : currentCardDeck);

    public async Task StartGame(int idWaveSet)
    {
        try
        {
            if (!game.CanStartGame)
            {
                HrLogger.w("이미 시작된 게임이 존재함");
                return;
            }

            if (!await OnStartGame(idWaveSet))
                throw new InvalidOperationException("The session has refused the battle.");

            game.SetLogSetting(inGameSceneParameter.sendPacketLog, inGameSceneParameter.receivePacketLog, true);
            if (game.DataInit)
                await (loading = InitData());
            else
                game.OnDataInit.Take(1).Subscribe(_ => (loading = InitData()).FireAndForget()).AddTo(disposable);
        }
        catch (Exception e)
        {
            await Fail(e);
        }
    }

    /// <summary>Ends the battle for good.</summary>
    public void StopGame() => OnStopGame(true);

    /// <param name="finish">Whether the battle is over for good; otherwise it can be joined again.</param>
    public void OnStopGame(bool finish)
    {
        HudInGamePresenter.Hide();
        main.Disconnect();
        disposable.Clear();
        SlowEffect.Stop();
        game.StopGame(finish);
        Player.Reset();
    }

    protected override void OnWake()
    {
        randomSeed = inGameSceneParameter.randomSeed;
        FollowConnection();
        HudInGamePresenter.Hide();
        OfferTriggers(Stage.Contexts.Get("ingame"));
    }

    protected override void OnStart()
    {
        game.Initialize(tableFacade);
        if (inGameSceneParameter.autoStart)
            StartGame(inGameSceneParameter.waveSet).FireAndForget();
        else if (inGameSceneParameter.battleType == BattleType.Replay)
            StartReplayGame(inGameSceneParameter.replayFilePath);
        model.OnExit.Subscribe(_ => resultCancellationTokenSource.Cancel()).AddTo(disposableOnDestroy);
    }

    protected override void OnDestroy()
    {
        disposable.Dispose();
        disposableOnDestroy.Dispose();
        SlowEffect.Dispose();
        reconnectHandler?.Cancel();
        resultCancellationTokenSource.Cancel();
        resultCancellationTokenSource.Dispose();
    }

    /// <returns>Whether a battle runs afterwards.</returns>
    private async Task<bool> OnStartGame(int idWaveSet)
    {
        FollowBattle();
        main.HostState.Where(static state => state == GameState.End)
            .Take(1)
            .Subscribe(_ => OnGameEnd(resultCancellationTokenSource.Token).FireAndForget())
            .AddTo(disposable);
        if (game.IsClientRunning)
            return true;

        var bot = inGameSceneParameter.bot ??= new NpcBot();
        var crown = seasonModel?.Crown.CurrentValue ?? (userInfo as NpcPlayerData)?.Crown ?? 0;
        if (!bot.UseTestData)
            await bot.Generate(game.GameData?.GameMode ?? GameMode.pvp_random, crown);

        var mode = inGameSceneParameter.gameMode is not GameMode.invalid and var chosen ? chosen : GameMode;
        var isStarted = game.StartGame(mode, randomSeed, false, idWaveSet, DescribePlayer(crown), DescribeBot(bot));
        if (isStarted && mode != GameMode.test_single)
            main.GetPlayer(FactionType.Enemy)!.RunAI = true;
        return isStarted;
    }

    private HRGame.PlayerInfo DescribePlayer(int crown)
    {
        var isTest = Player.UseTestData;
        return new HRGame.PlayerInfo(isTest ? Player : userInfo, Deck)
        {
            Masteries = inGameSceneParameter.TrainingDeck?.Masteries ?? (isTest ? Player.Masteries : currentMastery?.GetMasteries() ?? []),
            Runes = inGameSceneParameter.Runes,
            Crown = crown,
            SeasonPass = !isTest && seasonModel is { Pass.CurrentValue: true } ? seasonModel.SeasonId.CurrentValue : 0,
            ClanId = isTest ? NpcPlayerData.ClanId : userClanModel?.ClanId.CurrentValue ?? 0,
            ClanName = isTest ? Player.clanName : userClanModel?.ClanName.CurrentValue ?? "",
            ClanMarkId = isTest ? Player.clanMarkId : userClanModel?.ClanMark.CurrentValue ?? 0,
        };
    }

    private static HRGame.PlayerInfo DescribeBot(NpcBot bot) =>
        new(bot, bot)
        {
            Masteries = bot.Masteries,
            Crown = bot.Crown,
            ClanId = NpcPlayerData.ClanId,
            ClanName = bot.clanName,
            ClanMarkId = bot.clanMarkId,
        };

    /// <summary>The battle's first state is there: the field is laid out as its mode wants it, then the views follow.</summary>
    private async Task InitData()
    {
        try
        {
            var data = game.GameData!;
            (randomSeed, battleId) = (data.RandomSeed, data.IdBattle);
            Field.Lay(new BattleGround(game.GameRule!, data.RoadDistance), game.RuleType);
            await main.OnDataInit();
            var wavePerRound = GameRuleHelper.GetWavePerRound(game.GameMode);
            isBack = data.Wave > 0;
            initWave = GameRuleHelper.GetRefinedWave(game.RuleType, data.Wave, wavePerRound);
            initRound = initWave == 0 ? 0 : GameRuleHelper.CountRounds(game.RuleType, initWave, wavePerRound).Round;
            HrLogger.d($"init round : {initRound}");

            // To set it up and draw it for the first time takes longer than a frame of the battle has: nobody sees it behind the loading screen.
            HudInGamePresenter.Show();
            await Stage.NextFrame();
            await Stage.NextFrame();
            if (!main.GameReady.CurrentValue)
                HudInGamePresenter.Hide();
            await Prepare<ClipPvpBattleStartPresenter>();
            game.SetReady();
        }
        catch (Exception e)
        {
            await Fail(e);
        }
    }

    /// <summary>A battle that can't begin lets the loading screen go, and the player back to where there is something to do.</summary>
    private async Task Fail(Exception e)
    {
        HrLogger.e($"-76079|exception on StartGame - {e}");
        disposable.Clear(); // nobody is greeted
        game.StopGame(true);
        main.GiveUp();
        await shutDownHandler.DoShutDownWithDefaultMessage();
    }
}
