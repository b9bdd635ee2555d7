namespace Vorn.Tiel.HostRender.Entity;

using global::System.Collections.Generic;
using global::System.Threading.Tasks;
using R3;
using Vorn.Tiel.Host.AI;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>
/// Shows one side of a battle, and lets a bot play it if nobody else does. Its id is the user. The frame loop steps it; all
/// that belongs to the side is stepped from here.
/// </summary>
public sealed partial class PlayerEntity : HRDataEntityBehaviour<PlayerData>, IPlayerData
{
    /// <summary>Ticks that a bot leaves the player after the first boss was shown.</summary>
    private const int AIStartDelay = 2000;

    /// <summary>The side, as the scene says.</summary>
    public FactionType serializedFaction;

    private readonly Subject<int> onMasteryAddMana = new();
    private readonly List<IPreLoader> preLoaders = [];
    private Bot? bot;
    private WorldEntity? worldEntity;
    private DeckEntity? deckEntity;
    private bool preLoadComplete;
    private bool ready;
    private int aiStartTick;
    private int aiPowerUpLimit = 5;
    private bool aiEnableTowerSkill = true;

    /// <summary>The tick of the last step.</summary>
    private int tick;

    [Inject]
    private HRGame game = null!;

    [Inject]
    private IPlayerCommand command = null!;

    [Inject]
    private InGameSceneParameter sceneParameter = null!;

    [Inject]
    private BackgroundViewData background = null!;

    [Inject]
    private IGameQuery gameQuery = null!;

    [Inject]
    private InGameModel inGameModel = null!;

    [Inject]
    private IInGamePlayerScoreModel playerScoreModel = null!;

    public PlayerData? PlayerData => Data;

    /// <summary>Missing only in scenes that show nothing.</summary>
    public WorldEntity WorldEntity => worldEntity!;

    /// <inheritdoc cref="WorldEntity"/>
    public DeckEntity DeckEntity => deckEntity!;

    public string Nick => Data?.Nick ?? "";

    public bool Pass => Data?.Pass > 0;

    public int Crown => Data?.Trophy ?? 0;

    public string ClanName => Data is { IdClan: not 0 } data ? data.ClanName : "";

    public int ClanMarkId => Data is { IdClan: not 0 } data ? data.ClanMark : 0;

    public int Level => Data?.Level ?? 0;

    public int UserId => Data?.IdUser ?? 0;

    public Observable<int> OnMasteryAddMana => onMasteryAddMana;

    /// <summary>Whether the computer plays this side, whoever it belongs to. Set it before the data is connected.</summary>
    public bool RunAI { get; set; }

    /// <summary>Whether the bot may act.</summary>
    public bool UpdateAI { get; set; } = true;

    /// <param name="preload">Whether the deck's objects are made before the battle begins.</param>
    public void Setup(bool preload)
    {
        Setup(serializedFaction, 0);
        worldEntity = Object.GetComponentInChildren<WorldEntity>(true);
        worldEntity?.Setup(Faction);
        deckEntity = Object.GetComponentInChildren<DeckEntity>(true);
        deckEntity?.Setup(Faction, preload ? preLoaders : null);
        aiStartTick = ConstCommon.boss_select_delay + AIStartDelay;
        Begin();
    }

    /// <summary>Makes what the connected data needs to be shown.</summary>
    public async Task OnConnectionComplete()
    {
        HrLogger.d($"Player Entity({Faction}) - OnConnectionComplete Begin");
        await background.ChangeSkin(Faction, Data!.IdBattleSkin);
        HrLogger.d($"Player Entity({Faction}) - OnConnectionComplete Complete");
        if (worldEntity != null)
            await worldEntity.OnConnectionComplete();
    }

    public async Task PreLoad()
    {
        if (preLoadComplete)
            return;

        await Stage.NextFrame();
        foreach (var loader in preLoaders)
            await loader.PreLoad();
        await Stage.NextFrame();
        preLoadComplete = true;
    }

    /// <summary>Whether all is loaded. The first yes goes to the host, unless another client speaks for the player.</summary>
    public bool Ready()
    {
        if (ready || !preLoadComplete)
            return ready;

        HrLogger.d($"Preload Complete - player Id:{Id}");
        if (UserId < 0 || Faction == FactionType.Ally)
        {
            HrLogger.d($"Report Client - player Id:{Id}");
            command.ReportClientReady(UserId);
        }

        return ready = true;
    }

    /// <summary>The highest power to which the bot raises a card.</summary>
    public void SetAIPowerUpLimit(int limit)
    {
        aiPowerUpLimit = limit;
        bot?.GetAi().SetPowerUpLimit(limit);
    }

    public void SetAIEnableTowerSkill(bool enable)
    {
        aiEnableTowerSkill = enable;
        bot?.GetAi().SetEnableTowerSkill(enable);
    }

    public int GetMasteryValue(MasteryBuffKey key) => Data?.GetMasteryPoint(key) ?? 0;

    protected override void OnConnected(PlayerData data)
    {
        base.OnConnected(data);
        if (RunAI || data.IdUser < 0)
        {
            bot = sceneParameter.bot is { } npc
                ? game.CreateBot(data.IdUser, npc.AIName, npc.AITick, npc.AIActionTick)
                : game.CreateBot(data.IdUser);
            SetAIPowerUpLimit(aiPowerUpLimit);
            SetAIEnableTowerSkill(aiEnableTowerSkill);
        }

        Id = data.IdUser;
        worldEntity?.Connect(data.World);
        deckEntity?.Connect(data.Deck);
        if (Faction == FactionType.Ally)
        {
            inGameModel.OnRequestSummon.Subscribe(_ => RequestSummon()).DisposeOnDisconnect(this);
            inGameModel.OnRequestSurrender.Subscribe(_ => command.RequestSurrender()).DisposeOnDisconnect(this);
        }

        data.OnJob += OnJob;
    }

    protected override void OnDisconnected(PlayerData data)
    {
        base.OnDisconnected(data);
        worldEntity?.Disconnect();
        deckEntity?.Disconnect();
        (tick, preLoadComplete, ready, bot) = (0, false, false, null);
        data.OnJob -= OnJob;
    }

    protected override void OnTick(int tick)
    {
        if (UpdateAI && tick >= aiStartTick)
            bot?.Update();
        if (!IsConnected)
            return;

        worldEntity?.Tick(tick);
        deckEntity?.Tick(tick);
        this.tick = tick;
        playerScoreModel.SetScore(Faction, Data!.Score);
    }

    /// <summary>The player summons another unit. Until the host has answered, it looks as if it had agreed.</summary>
    private void RequestSummon()
    {
        HrLogger.d($"Request Summon Mana:{WorldEntity.Mana.Value}, SummonCost:{WorldEntity.SummonCost.Value}");
        var board = WorldEntity.BoardEntity;
        board.ForecastSpawn(gameQuery.GetNextSummonIndex(board.AwaitedUnits));
        WorldEntity.ForecastSummon(tick);
        command.RequestSummonCard();
    }

    private void OnJob(PlayerData data)
    {
        var mana = data.GetManaOnPlayerJob();
        if (mana > 0)
            onMasteryAddMana.OnNext(mana);
    }
}
