namespace Vorn.Tiel.Host.GameData;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Buffs that a board earns by collecting scores, and those that lie on the floor of its cells.</summary>
public sealed partial class BoardData
{
    private readonly List<BoardLogicBuffGenerator> logicBuffGenerators = [];

    public IReadOnlyList<BoardLogicBuffGenerator> GetGenerators() => logicBuffGenerators;

    /// <summary>Creates the generator of a card, or changes its values; its score stays.</summary>
    public void CreateLogicBuffGenerator(
        BoardLogicBuffGeneratorType generatorType,
        int idCard,
        bool targetIsSameToIdCard,
        int buffValue,
        int maxScore,
        int maxBuffValue,
        int scoreUnit
    ) => throw new NotImplementedException();

    public void AddLogicBuffScore(BoardLogicBuffGeneratorType generatorType, int idCard, bool targetIsSameToIdCard, int score) =>
        throw new NotImplementedException();

    public void SetLogicBuffScore(BoardLogicBuffGeneratorType generatorType, int idCard, bool targetIsSameToIdCard, int score) =>
        throw new NotImplementedException();

    /// <summary>The buff for units of a card: its own and the board's, scaled by a rate and held at a maximum where not 0.</summary>
    public int GetLogicBuffValue(BuffType buffType, int targetIdCard, int rate, int max) =>
        logicBuffGenerators.Count == 0 ? 0 : throw new NotImplementedException();

    /// <summary>Values floor buffs anew by the cells that carry them, once any cell asks for it.</summary>
    public void ProcessFloorBuffLogic(int currentTick)
    {
        foreach (var unit in cells.Values)
        {
            if (unit.FloorBuffStateLogicDirty)
                throw new NotImplementedException();
        }
    }

    private void DoLogicBuffSummary()
    {
        if (logicBuffGenerators.Count > 0)
            throw new NotImplementedException();
    }

    private void SyncLogicBuffScores()
    {
        if (data.LogicBuffScores.Count > 0)
            throw new NotImplementedException();
    }

    private void SaveLogicBuffScores(BoardSyncData syncData)
    {
        if (logicBuffGenerators.Count > 0)
            throw new NotImplementedException();
    }
}
