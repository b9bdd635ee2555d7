namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Leads a battle's scene from its start to its end.</summary>
public partial class InGameMode : Component
{
    /// <summary>What belongs to the battle that runs.</summary>
    private readonly CompositeDisposable disposable = [];

    [Inject]
    private HRGame game = null!;

    [Inject]
    private HRMain main = null!;

    [Inject]
    private TableFacade tableFacade = null!;

    [Inject]
    private InGameSceneParameter inGameSceneParameter = null!;

    /// <summary>Of a battle on this device.</summary>
    public GameMode GameMode { get; init; } = GameMode.pvp_random;

    /// <summary>Who plays at this device, where nobody is logged in.</summary>
    public NpcPlayerData Player { get; init; } = null!;

    public BattleField Field { get; init; } = null!;

    public async Task StartGame(int idWaveSet)
    {
        try
        {
            if (!game.CanStartGame)
            {
                HrLogger.w("이미 시작된 게임이 존재함");
                return;
            }

            if (!OnStartGame(idWaveSet))
                return;

            game.SetLogSetting(inGameSceneParameter.sendPacketLog, inGameSceneParameter.receivePacketLog, true);
            if (game.DataInit)
                await InitData();
            else
                game.OnDataInit.Take(1).Subscribe(_ => InitData().FireAndForget()).AddTo(disposable);
        }
        catch (Exception e)
        {
            HrLogger.e($"-76079|exception on StartGame - {e}");
        }
    }

    /// <param name="finish">Whether the battle is over for good; otherwise it can be joined again.</param>
    public void OnStopGame(bool finish)
    {
        main.Disconnect();
        disposable.Clear();
        game.StopGame(finish);
        Player.Reset();
    }

    protected override void OnStart()
    {
        game.Initialize(tableFacade);
        if (inGameSceneParameter.autoStart)
            StartGame(inGameSceneParameter.waveSet).FireAndForget();
    }

    protected override void OnDestroy() => disposable.Dispose();

    private bool OnStartGame(int idWaveSet)
    {
        if (game.IsClientRunning)
            return true;

        var bot = inGameSceneParameter.bot ?? throw new InvalidOperationException("A battle on this device needs an opponent.");
        return game.StartGame(
            GameMode,
            inGameSceneParameter.randomSeed,
            false,
            idWaveSet,
            new HRGame.PlayerInfo(Player, Player) { Masteries = Player.Masteries, ClanName = Player.clanName },
            new HRGame.PlayerInfo(bot, bot)
            {
                Masteries = bot.Masteries,
                Crown = bot.Crown,
                ClanName = bot.clanName,
            }
        );
    }

    /// <summary>The battle's first state is there: the field is laid out as its mode wants it, then the views follow.</summary>
    private async Task InitData()
    {
        Field.Lay(new BattleGround(game.GameRule!, game.GameData!.RoadDistance), game.RuleType);
        await main.OnDataInit();
        game.SetReady();
    }
}
