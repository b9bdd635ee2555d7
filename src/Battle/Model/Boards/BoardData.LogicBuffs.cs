namespace Vorn.Tiel.Host.GameData;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Buffs that a board earns: cards collect scores, which turn into buffs for their own units or for all.</summary>
public sealed partial class BoardData
{
    private readonly List<BoardLogicBuffGenerator> logicBuffGenerators = [];

    /// <summary>By the card whose units they serve; 0 for all.</summary>
    private readonly Dictionary<(BuffType BuffType, int TargetIdCard), BoardBuff> logicBuffs = [];
    private bool logicBuffDirty;

    public IReadOnlyList<BoardLogicBuffGenerator> GetGenerators() => logicBuffGenerators;

    public BoardLogicBuffGenerator? GetLogicBuffGenerator(BoardLogicBuffGeneratorType generatorType, int idCard, bool targetIsSameToIdCard)
    {
        foreach (var generator in logicBuffGenerators)
        {
            if (
                generator.GeneratorType == generatorType
                && generator.IdCard == idCard
                && generator.TargetIsSameToIdCard == targetIsSameToIdCard
            )
                return generator;
        }

        return null;
    }

    /// <summary>Creates the generator of a card, or changes its values; its score stays.</summary>
    public void CreateLogicBuffGenerator(
        BoardLogicBuffGeneratorType generatorType,
        int idCard,
        bool targetIsSameToIdCard,
        int buffValue,
        int maxScore,
        int maxBuffValue,
        int scoreUnit
    )
    {
        var generator =
            GetLogicBuffGenerator(generatorType, idCard, targetIsSameToIdCard)
            ?? GetLogicBuffGenerator(generatorType, idCard, !targetIsSameToIdCard)
            ?? AddGenerator(generatorType, idCard, targetIsSameToIdCard);
        generator.BuffUnitValue = buffValue;
        generator.MaxScore = maxScore;
        generator.MaxBuffValue = maxBuffValue;
        generator.ScoreUnit = scoreUnit;
        logicBuffDirty = true;
    }

    public void AddLogicBuffScore(BoardLogicBuffGeneratorType generatorType, int idCard, bool targetIsSameToIdCard, int score)
    {
        GetScoredGenerator(generatorType, idCard, targetIsSameToIdCard).AddScore(score);
        logicBuffDirty = true;
    }

    public void SetLogicBuffScore(BoardLogicBuffGeneratorType generatorType, int idCard, bool targetIsSameToIdCard, int score)
    {
        GetScoredGenerator(generatorType, idCard, targetIsSameToIdCard).SetScore(score);
        logicBuffDirty = true;
    }

    /// <summary>The buff for units of a card: its own and the board's, scaled by a rate and held at a maximum where not 0.</summary>
    public int GetLogicBuffValue(BuffType buffType, int targetIdCard, int rate, int max)
    {
        if (logicBuffs.Count == 0)
            return 0;

        var value = GetLogicBuff(buffType, 0) + (targetIdCard >= 1 ? GetLogicBuff(buffType, targetIdCard) : 0);
        if (rate != 0)
            value = (int)((long)rate * value / 10000);
        return max != 0 ? Math.Min(max, value) : value;
    }

    /// <summary>A score may come before the rules have given its generator values. Until then it is worth nothing.</summary>
    private BoardLogicBuffGenerator GetScoredGenerator(BoardLogicBuffGeneratorType generatorType, int idCard, bool targetIsSameToIdCard) =>
        GetLogicBuffGenerator(generatorType, idCard, targetIsSameToIdCard) ?? AddGenerator(generatorType, idCard, targetIsSameToIdCard);

    private BoardLogicBuffGenerator AddGenerator(BoardLogicBuffGeneratorType generatorType, int idCard, bool targetIsSameToIdCard)
    {
        var buffType = ToBuffType(generatorType);
        var generator = new BoardLogicBuffGenerator(generatorType, idCard, targetIsSameToIdCard, buffType, 0, 0, 0, 0);
        logicBuffGenerators.Add(generator);
        return generator;
    }

    private static BuffType ToBuffType(BoardLogicBuffGeneratorType generatorType) =>
        generatorType switch
        {
            BoardLogicBuffGeneratorType.None => BuffType.None,
            BoardLogicBuffGeneratorType.CriticalDmgRateUp => BuffType.BuffCriticalDmgRateUp,
            BoardLogicBuffGeneratorType.CriticalRateUp => BuffType.BuffCriticalRateUp,
            BoardLogicBuffGeneratorType.DmgUp => BuffType.BuffDmgUp,
            BoardLogicBuffGeneratorType.CriticalDmgRateUpAossi => BuffType.BuffCriticalDmgRateUpAossi,
            BoardLogicBuffGeneratorType.SpeedUpEx => BuffType.BuffSpeedUpEx,
            BoardLogicBuffGeneratorType.SpeedUp => BuffType.BuffSpeedUp,
            _ => throw new HostException("Not Implemented Yet", -75030),
        };

    private int GetLogicBuff(BuffType buffType, int targetIdCard) =>
        logicBuffs.TryGetValue((buffType, targetIdCard), out var buff) ? buff.Value : 0;

    private void DoLogicBuffSummary()
    {
        if (!logicBuffDirty)
            return;

        logicBuffDirty = false;
        foreach (var buff in logicBuffs.Values)
            buff.Clear();
        foreach (var generator in logicBuffGenerators)
        {
            if (generator.GetBuffValue() is not 0 and var value)
            {
                var key = (generator.BuffType, generator.TargetIsSameToIdCard ? generator.IdCard : 0);
                if (!logicBuffs.TryGetValue(key, out var buff))
                    logicBuffs.Add(key, buff = new BoardBuff());
                buff.Add(generator.IdCard, value);
            }
        }

        foreach (var buff in logicBuffs.Values)
            buff.DoSummary();
    }

    private void LoadLogicBuffScores()
    {
        foreach (var (key, score) in data.LogicBuffScores)
        {
            var generatorType = (BoardLogicBuffGeneratorType)(byte)(key >> 32);
            var idCard = (int)(key & 0xFFFF);
            var targetIsSameToIdCard = key >> 48 == 1;
            SetLogicBuffScore(generatorType, idCard, targetIsSameToIdCard, score);
        }
    }

    private void SaveLogicBuffScores(BoardSyncData syncData)
    {
        foreach (var generator in logicBuffGenerators)
        {
            var target = generator.TargetIsSameToIdCard ? 1L << 48 : 0;
            syncData.LogicBuffScores[target + ((long)generator.GeneratorType << 32) + generator.IdCard] = generator.Score;
        }
    }
}
