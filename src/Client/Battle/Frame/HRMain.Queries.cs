namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Collections.Generic;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;

/// <summary>Answers the views' and windows' questions about the battle.</summary>
public sealed partial class HRMain : IWorldObserver, IManaObserver, IPowerUpObserver, IGameDataObserver
{
    /// <summary>Cells that a search has visited.</summary>
    private readonly List<int> cellTraverseList = [];
    private readonly Dictionary<(FactionType Faction, int CardId), CardCoolTimeProperty> cardCoolTimeProperties = [];

    [Inject]
    private IPlayerCommand command = null!;

    [Inject]
    private IRaidModel? raidModel; // none where nobody is logged in

    [Inject]
    private IGameTicketModel? gameTicketModel; // none where nobody is logged in

    [Inject]
    private InGameSceneParameter? sceneParameter; // none where only a field is shown

    [Inject]
    private UnitEntityFactory unitEntityFactory = null!;

    [Inject]
    private ProjectileFactory projectileFactory = null!;

    public GameMode GameMode => game.GameMode;

    public RuleType RuleType => game.RuleType;

    public ReadOnlyReactiveProperty<GameState> HostState => hostState;

    public ReadOnlyReactiveProperty<int> Wave => wave;

    public ReadOnlyReactiveProperty<int> Round => round;

    public IReadOnlyList<int> ClearBossIds => [.. game.GameData?.GetClearBossIds() ?? []];

    public ReadOnlyReactiveProperty<bool> BossWaveCleared => bossWaveCleared;

    public bool IsBoss => isBoss;

    public bool IsSuddenDeath => isSuddenDeath;

    public bool IsBossSpawnInWave => bossSpawnInWave;

    public ReadOnlyReactiveProperty<int> BossId => bossId;

    public ReadOnlyReactiveProperty<bool> Disconnected => disconnected;

    public ReadOnlyReactiveProperty<int> TickValue => tickValue;

    public ReadOnlyReactiveProperty<float> RemainedSecToBossAppear => remainedSecToBossAppear;

    public ReadOnlyReactiveProperty<bool> FastMode => fastMode;

    public int WaveSetId => game.GameData?.IdWaveSet ?? 0;

    public int RandomSeed => game.GameData?.RandomSeed ?? 0;

    public UnitEntityFactory UnitEntityFactory => unitEntityFactory;

    public ProjectileFactory ProjectileFactory => projectileFactory;

    public CardActionSystem CardActionSystem => cardActionSystem!;

    public ProjectileSystem ProjectileSystem => projectileSystem;

    public PlayerEntity? GetPlayer(FactionType faction)
    {
        foreach (var player in players)
            if (player.Faction == faction)
                return player;

        return null;
    }

    public PlayerEntity? GetPlayer(int userId)
    {
        foreach (var player in players)
            if (player.UserId == userId)
                return player;

        return null;
    }

    public UnitEntity? FindUnit(int cellId, FactionType faction) => FindCell(cellId, faction)?.UnitEntity;

    public CellEntity? FindCell(int cellId, FactionType faction) =>
        cellId == BoardData.NoCell ? null : GetPlayer(faction)?.WorldEntity.BoardEntity.FindCell(cellId);

    public CellEntity? FindCellByUsn(int usn)
    {
        foreach (var player in players)
            if (player.WorldEntity.BoardEntity.FindCellByUsn(usn) is { } cell)
                return cell;

        return null;
    }

    public CellEntity? FindCellByUnitInstanceId(long unitInstanceId)
    {
        foreach (var player in players)
            if (player.WorldEntity.BoardEntity.FindCellByUnitInstanceId(unitInstanceId) is { } cell)
                return cell;

        return null;
    }

    public ConstCard? GetConstCard(int cellId, FactionType faction) =>
        GetPlayerEntity(faction)?.WorldEntity.BoardEntity.BoardData?.GetUnit(cellId)?.ConstCard;

    public TowerEntity? GetTower(FactionType faction) => GetPlayer(faction)?.WorldEntity.TowerEntity;

    public TowerEntity? GetTowerByUsn(int usn)
    {
        foreach (var player in players)
            if (player.WorldEntity.TowerEntity is { } tower && tower.Usn == usn)
                return tower;

        return null;
    }

    public RoadViewData? GetRoadViewData(FactionType faction) => GetPlayerEntity(faction)?.WorldEntity.RoadEntity.RoadViewData;

    public MobEntity? FindMob(int mobSn) => mobSystem.Find(mobSn);

    public MobEntity? FindMob(MobType mobType) => mobSystem.Find(mobType);

    /// <inheritdoc cref="MobSystem.HasBossOf"/>
    public bool HasBossOf(int tick) => mobSystem.HasBossOf(tick);

    public MobEntity? GetBoss(FactionType faction) => mobSystem.GetBossMobEntity(faction);

    public int GetUserId(FactionType faction) => GetPlayer(faction)!.Id;

    public bool IsLocalPlayer(FactionType faction) => command.IsLocalPlayer(GetUserId(faction));

    public int GetPowerUp(int cardId, FactionType faction) =>
        GetPlayer(faction)!.DeckEntity.GetCardSlotByCardId(cardId)?.Power.CurrentValue ?? 0;

    public int GetStarCount(int cardId, FactionType faction, bool includeCombineGroup) =>
        GetBoard(faction).GetStarCount(cardId, includeCombineGroup ? GetCardStats(faction) : null);

    public int GetUnitCount(int cardId, FactionType faction) => GetBoard(faction).GetUnitCount(cardId, GetCardStats(faction));

    public int GetUnitCountExcMaxStar(int cardId, FactionType faction) =>
        GetBoard(faction).GetUnitCountExcMaxStar(cardId, GetCardStats(faction));

    public CardStats? GetCardStats(FactionType faction) => GetPlayer(faction)!.DeckEntity.CardStats;

    public int GetConnectedCardCount(CellEntity cellEntity, int cardId, bool searchEntireBoard)
    {
        var count = GetConnectedCardCount(cellEntity, cardId, searchEntireBoard ? cellTraverseList : null);
        cellTraverseList.Clear();
        return count;
    }

    public IDeck GetDeck(FactionType faction) => GetPlayer(faction)!.DeckEntity;

    public int GetMasteryValue(MasteryBuffKey key, FactionType faction) => GetPlayer(faction)?.GetMasteryValue(key) ?? 0;

    public BoardEntity GetBoard(FactionType faction) => GetWorld(faction).BoardEntity;

    public WorldEntity GetWorld(FactionType factionType) => GetPlayer(factionType)!.WorldEntity;

    public RoadEntity GetRoad(FactionType faction) => GetWorld(faction).RoadEntity;

    public bool IsPaid =>
        sceneParameter is { battleType: BattleType.Replay }
        || gameTicketModel?.CanPay(tableFacade.GetGameModeGroup(game.GameMode)) != false;

    public int GetInfVictoryBoxRound()
    {
        var key = game.GameMode switch
        {
            >= GameMode.inf_random and <= GameMode.inf_clan => "inf_victory_bag_wave",
            >= GameMode.inf_hard_random and <= GameMode.inf_hard_clan => "inf_hard_victory_bag_wave",
            _ => null,
        };
        if (key == null)
            return 0;

        var boxWave = tableFacade.GetIntValueOrDefault(key, 0);
        return GameRuleHelper.CountRounds(game.RuleType, boxWave, GameRuleHelper.GetWavePerRound(game.GameMode)).Round;
    }

    public int GetInfRaidCoin(int round) =>
        game.GameMode is >= GameMode.inf_random and <= GameMode.inf_hard_clan
            ? GetTotalInfRaidCoin(round) - GetTotalInfRaidCoin(round - 1)
            : 0;

    public int GetTotalInfRaidCoin(int rounds)
    {
        var leftOfWeek = tableFacade.GetIntValueOrDefault("raid_token_obtain_max", 0) - (raidModel?.WeeklyToken.CurrentValue ?? 0);
        return Math.Min(HrUtility.GetTotalObtainRaidCoin(tableFacade, rounds), Math.Max(0, leftOfWeek));
    }

    public CardCoolTimeProperty CreateOrGetCoolTimeProperties(FactionType factionType, int cardId)
    {
        if (!cardCoolTimeProperties.TryGetValue((factionType, cardId), out var property))
            cardCoolTimeProperties.Add((factionType, cardId), property = new CardCoolTimeProperty());
        return property;
    }

    public IUsable? GetUsable(int index, FactionType faction) => GetWorld(faction).GetUsable(index);

    public bool HasEmptyUsableSlot(FactionType faction) => GetWorld(faction).HasEmptyUsableSlot();

    public bool CanAction(FactionType faction) => GetTower(faction) is { Hp.CurrentValue: > 0 };

    public FactionType GetFaction(TeamType teamType)
    {
        foreach (var player in players)
            if (player.PlayerData?.Team == teamType)
                return player.Faction;

        return FactionType.Invalid;
    }

    public int GetConnectedGroupRepresentCellIndex(FactionType factionType, int groupId) =>
        GetBoard(factionType).GetConnectedGroupRepresentCellIndex(groupId);

    public int GetConnectedGroupStarCnt(FactionType factionType, int groupId) => GetBoard(factionType).GetConnectedGroupStarCnt(groupId);

    public int GetCardGradeCountOnDeck(FactionType faction, ECardGrade cardGrade) =>
        GetPlayer(faction)!.DeckEntity.GetCardGradeCount(cardGrade);

    public ReadOnlyReactiveProperty<int>? GetRgbCombineCombo(FactionType faction) =>
        GetPlayer(faction)?.WorldEntity.BoardEntity.RGBCombineCombo;

    public SpecialLogicType GetSpecialLogicType(FactionType faction) =>
        GetPlayer(faction)?.WorldEntity.BoardEntity.BoardData?.SpecialLogicType ?? SpecialLogicType.None;

    public bool IsRunning(FactionType factionType, int cardId) =>
        GetBoard(factionType).BoardData?.GetCardEnhancements(cardId)?.IsRunning(tickValue.Value) == true;

    public SyncValue<int> GetMana(FactionType faction) => GetWorld(faction).Mana;

    public void AddMana(int mana, FactionType faction) => GetMana(faction).SetClientValue(GetMana(faction).Value + mana, tick);

    public Observable<PowerUpEvent>? GetPowerUpObserver(FactionType faction) => GetPlayerEntity(faction)?.DeckEntity.OnPowerUp;

    private static int GetConnectedCardCount(CellEntity cell, int cardId, List<int>? traverse)
    {
        if (traverse != null)
        {
            if (traverse.Contains(cell.Id))
                return 0;

            traverse.Add(cell.Id);
        }

        var count = 0;
        foreach (var neighbour in cell.Siblings)
            if (neighbour.CardId == cardId)
                count += 1 + (traverse == null ? 0 : GetConnectedCardCount(neighbour, cardId, traverse));

        return count;
    }

    private PlayerEntity? GetPlayerEntity(FactionType faction)
    {
        var player = GetPlayer(faction);
        if (player == null)
            HrLogger.e($"-76078|Player Entity 검색 실패. faction : {faction}");
        return player;
    }
}
