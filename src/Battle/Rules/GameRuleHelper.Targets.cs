namespace Vorn.Tiel.Host.Utils;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;

/// <summary>Who is hit: the mob that a unit aims at, and the units that skills, buffs and bosses pick.</summary>
public static partial class GameRuleHelper
{
    /// <summary>The mob, or position, that a unit aims at; 0 for none.</summary>
    public static int GetTarget(UnitData unit, MobSelector mobSelector, int minPos, int maxPos) =>
        unit.ConstCard switch
        {
            { TargetSelectType: TargetSelectType.FirstMob } => mobSelector.FindFirstMob(minPos, maxPos),
            {
                TargetSelectType: >= TargetSelectType.FirstMobNotPoisoned and <= TargetSelectType.FirstMobNotBrittle,
                TargetSelectArg: var buffKey
            } => mobSelector.FindFirstMobExcludeBuff(buffKey, minPos, maxPos),
            { TargetSelectType: TargetSelectType.MaxHpMob } => mobSelector.FindMaxHpMob(minPos, maxPos),
            { TargetSelectType: TargetSelectType.MinHpMob } => mobSelector.FindMinHpMob(minPos, maxPos),
            { TargetSelectType: TargetSelectType.RandomMob } => mobSelector.FindRandomMob(),
            { TargetSelectType: TargetSelectType.RandomPos } => mobSelector.FindRandomPos(minPos, maxPos),
            _ => 0,
        };

    /// <summary>Fills in cells of a player's board. The caller owns the list.</summary>
    /// <returns>How many there are.</returns>
    public static int GetTargetUnit(
        PlayerData player,
        TargetSelectType targetSelectType,
        int count,
        ManagedRandom random,
        List<int> cells,
        Func<UnitData, bool>? condition = null
    ) => throw new NotImplementedException();

    /// <summary>Fills in cells of both boards.</summary>
    /// <returns>How many there are on both together.</returns>
    public static int GetTargetUnit(
        PlayerData player,
        PlayerData? opPlayer,
        TargetSelectType targetSelectType,
        int count,
        ManagedRandom random,
        List<int> cells,
        List<int> opCells,
        Func<UnitData, bool>? condition = null,
        Func<UnitData, bool>? opCondition = null
    ) => throw new NotImplementedException();

    public static int GetRandomUnit(
        BoardData board,
        int count,
        ManagedRandom random,
        List<int> cells,
        Func<UnitData, bool>? condition = null
    ) => throw new NotImplementedException();

    /// <summary>Weights go by the role of the card.</summary>
    public static int GetRoleWeightedRandomUnit(
        BoardData board,
        int count,
        ManagedRandom random,
        List<int> cells,
        Func<UnitData, bool>? condition,
        IReadOnlyList<int> weight
    ) => throw new NotImplementedException();

    /// <summary>Empty cells count too.</summary>
    public static int GetRandomFloor(
        BoardData board,
        int count,
        ManagedRandom random,
        List<int> cells,
        Func<UnitData, bool>? condition = null
    ) => throw new NotImplementedException();

    public static int GetMaxStarUnit(
        BoardData board,
        int count,
        ManagedRandom random,
        List<int> cells,
        Func<UnitData, bool>? condition = null
    ) => throw new NotImplementedException();

    /// <summary>Rows with more units are likelier.</summary>
    public static int GetRandomRow(BoardData board, ManagedRandom random) => throw new NotImplementedException();

    public static int GetRandomColumn(BoardData board, ManagedRandom random) => throw new NotImplementedException();

    /// <summary>The direction of a unit that was combined from another cell.</summary>
    public static int GetUniquePropertyOnKubabaCombine(ConstCard constCard, UnitData srcUnit, UnitData tgtUnit, ManagedRandom random) =>
        throw new NotImplementedException();

    public static int GetLironNextStar(int curStar, ManagedRandom random) => throw new NotImplementedException();

    public static int GetDaronNextStar(int curStar, ManagedRandom random) => throw new NotImplementedException();

    /// <summary>The colour of a unit that changes with time: 1 to 3.</summary>
    public static int GetInnerRgb(int createTick, int currentTick, int rgbRotationTick) => throw new NotImplementedException();

    /// <summary>The colour that holds for everybody at a time.</summary>
    public static int GetGlobalRgb(int currentTick, int rgbRotationTick, int randomSeed) => throw new NotImplementedException();
}
