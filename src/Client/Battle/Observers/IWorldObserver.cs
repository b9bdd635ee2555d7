namespace Vorn.Tiel.HostRender;

using global::System.Collections.Generic;
using global::System.Numerics;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Table;

/// <summary>
/// What views and windows ask about the battle that is shown, and the few things that they pass on to each other. Questions
/// about a side expect one of the two.
/// </summary>
public interface IWorldObserver
{
    GameMode GameMode { get; }
    RuleType RuleType { get; }
    ReadOnlyReactiveProperty<GameState> HostState { get; }
    ReadOnlyReactiveProperty<int> Wave { get; }
    ReadOnlyReactiveProperty<int> Round { get; }

    /// <summary>Bosses of the rounds before.</summary>
    IReadOnlyList<int> ClearBossIds { get; }

    /// <summary>Whether no mob is left of a boss wave.</summary>
    ReadOnlyReactiveProperty<bool> BossWaveCleared { get; }

    bool IsBoss { get; }
    bool IsSuddenDeath { get; }

    /// <summary>Whether the last wave of each round is a boss wave.</summary>
    bool IsBossSpawnInWave { get; }

    /// <summary>0 when the round has none.</summary>
    ReadOnlyReactiveProperty<int> BossId { get; }

    /// <summary>Whether the connection to the host is lost.</summary>
    ReadOnlyReactiveProperty<bool> Disconnected { get; }

    ReadOnlyReactiveProperty<bool> GameReady { get; }

    /// <summary>The battle's tick, at the end of every frame.</summary>
    ReadOnlyReactiveProperty<int> TickValue { get; }

    int WaveSetId { get; }
    UnitEntityFactory UnitEntityFactory { get; }
    ProjectileFactory ProjectileFactory { get; }
    CardActionSystem CardActionSystem { get; }
    ProjectileSystem ProjectileSystem { get; }
    int RandomSeed { get; }

    UnitEntity? FindUnit(int cellId, FactionType faction);

    CellEntity? FindCell(int cellId, FactionType faction);

    CellEntity? FindCellByUsn(int usn);

    CellEntity? FindCellByUnitInstanceId(long unitInstanceId);

    TowerEntity? GetTower(FactionType faction);

    TowerEntity? GetTowerByUsn(int usn);

    RoadViewData? GetRoadViewData(FactionType faction);

    MobEntity? FindMob(int mobSn);

    MobEntity? FindMob(MobType mobType);

    MobEntity? GetBoss(FactionType faction);

    /// <summary>A place on the road on which the battle runs; that may be the other side's.</summary>
    bool GetPositionFromRoad(int distance, float horizontalOffset, FactionType faction, out Vector3 worldPosition);

    void BossConsumeEvent(MobEntity mobEntity, FactionType faction);

    void RedStarSpawnMob(MobEntity redStar, int index, int shotTick, int spawnActiveTick, FactionType faction);

    void BossSkillEnd(FactionType faction);

    void OnBossDied(MobEntity mobEntity);

    /// <summary>Shows what a tower's skill throws onto a road, where a mob comes out of it.</summary>
    /// <param name="faction">Whose road.</param>
    void TowerSkillSpawnMob(TowerEntity tower, int shotTick, int hitTick, FactionType faction);

    /// <summary>Shows what a unit's skill throws at a place on a road.</summary>
    void UnitSkill(UnitEntity unit, int projId, int shotTick, int hitTick, TargetType targetType, int target, FactionType faction);

    int GetUserId(FactionType faction);

    PlayerEntity? GetPlayer(FactionType faction);

    bool IsLocalPlayer(FactionType faction);

    /// <summary>The power of a card, as shown.</summary>
    int GetPowerUp(int cardId, FactionType faction);

    /// <param name="includeCombineGroup">Whether cards that came from this one count as well.</param>
    int GetStarCount(int cardId, FactionType faction, bool includeCombineGroup);

    int GetUnitCount(int cardId, FactionType faction);

    int GetUnitCountExcMaxStar(int cardId, FactionType faction);

    CardStats? GetCardStats(FactionType faction);

    /// <summary>Neighbours of a cell that hold a card; or all such neighbours in its whole group, each pair twice.</summary>
    int GetConnectedCardCount(CellEntity cellEntity, int cardId, bool searchEntireBoard);

    IDeck GetDeck(FactionType faction);

    int GetMasteryValue(MasteryBuffKey key, FactionType faction);

    BoardEntity GetBoard(FactionType faction);

    WorldEntity GetWorld(FactionType factionType);

    /// <summary>Whether the battle brings the player anything: some modes take a ticket for it.</summary>
    bool IsPaid { get; }

    /// <summary>The round in which the endless modes give their box, 0 in others.</summary>
    int GetInfVictoryBoxRound();

    /// <summary>Tokens for raids that a round of the endless modes brings the player: the week has only so many.</summary>
    int GetInfRaidCoin(int round);

    /// <summary>The same of so many rounds together.</summary>
    int GetTotalInfRaidCoin(int rounds);

    RoadEntity GetRoad(FactionType faction);

    CardCoolTimeProperty CreateOrGetCoolTimeProperties(FactionType factionType, int cardId);

    IUsable? GetUsable(int index, FactionType faction);

    bool HasEmptyUsableSlot(FactionType faction);

    /// <summary>Whether the side's tower stands.</summary>
    bool CanAction(FactionType faction);

    FactionType GetFaction(TeamType teamType);

    int GetConnectedGroupRepresentCellIndex(FactionType factionType, int groupId);

    int GetConnectedGroupStarCnt(FactionType factionType, int groupId);

    int GetCardGradeCountOnDeck(FactionType faction, ECardGrade cardGrade);

    ReadOnlyReactiveProperty<int>? GetRgbCombineCombo(FactionType faction);

    SpecialLogicType GetSpecialLogicType(FactionType faction);

    /// <summary>Whether a card's enhancement is at work.</summary>
    bool IsRunning(FactionType factionType, int cardId);
}
