namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// Some cards collect a score for their board, by merges or critical hits. It turns into a buff for all their units, or for everybody's. What
/// merges bring is planned by the host; scores change on host and clients alike.
/// </summary>
public sealed class BoardScores
{
    internal static readonly Dictionary<string, CardKeyword> Keywords = new()
    {
        ["combine_kubaba"] = (card, a) =>
        {
            card.Drag = new CombineKubaba();
            card.SrcCombineActionType = SrcCombineActionType.AddBoardBuffKubaba;
            card.CombineActionType = CombineActionType.AddBoardBuffKubaba;
            card.OnMerged = static (rule, _, _, unit) => CombineAction_AddBoardBuffScoreKubaba(rule, unit);
            Collect(card.BoardLogicBuffParam, BoardLogicBuffGeneratorType.DmgUp, a.ValueOf(a.X1), 10000).MaxScore = a.X2;
            Collect(card.BoardLogicBuffParam02, BoardLogicBuffGeneratorType.CriticalRateUp, a.ValueOf(a.X3), 10000).MaxScore = a.X4;
        },
        ["combine_lupin"] = (card, a) =>
        {
            card.CombineActionType = CombineActionType.AddBoardBuffRgb;
            card.OnMerged = static (rule, _, source, unit) => CombineAction_AddBoardBuffScoreRgb(rule, source, unit);
            Collect(card.BoardLogicBuffParam, BoardLogicBuffGeneratorType.DmgUp, a.ValueOf(a.X1), a.Value).MaxScore = a.X2;
            Collect(card.BoardLogicBuffParam02, BoardLogicBuffGeneratorType.SpeedUpEx, a.ValueOf(a.X3), a.Value).MaxScore = a.X4;
        },
        ["combine_aurora"] = (card, a) =>
        {
            card.CombineActionType = CombineActionType.AddBoardBuffScore;
            card.OnMerged = static (rule, _, _, unit) => PushBoardScore(rule, unit, unit.ConstCard!.BoardLogicBuffParam, 1);
            Collect(card.BoardLogicBuffParam, BoardLogicBuffGeneratorType.DmgUp, 10000, a.Value).MaxBuffValue = a.X1;
        },
        ["unique_aossi"] = (card, a) =>
        {
            var buff = card.BoardLogicBuffParam;
            card.CriticalActionType = CriticalActionType.AddBoardBuffScore;
            buff.BuffGeneratorType = BoardLogicBuffGeneratorType.CriticalDmgRateUpAossi;
            buff.BuffScore = 1;
            buff.BuffScoreUnit = a.X1;
            buff.BuffValue = a.Value;
            buff.MaxGeneratorBuffValue = a.X2;
            card.LogicReferenceType = LogicReferenceType.BuffCriticalDmgRateUpAossiReference;
            card.LogicReferenceParam = a.X3;
        },
        ["unique_davi_champ_board"] = (card, a) =>
        {
            var buff = card.BoardLogicBuffParam;
            buff.BuffGeneratorType = BoardLogicBuffGeneratorType.SpeedUp;
            buff.BuffScore = 1;
            buff.BuffScoreUnit = a.ValueOf(a.X1);
            buff.BuffValue = a.Value;
            buff.MaxScore = a.X2;
        },
    };

    private readonly List<BoardLogicBuffGenerator> logicBuffGenerators = [];

    /// <summary>By the card whose units they serve; 0 for all.</summary>
    private readonly Dictionary<(BuffType BuffType, int TargetIdCard), BoardBuff> logicBuffs = [];
    private bool logicBuffDirty;

    internal BoardScores(BoardSyncData data)
    {
        foreach (var (key, score) in data.LogicBuffScores)
            SetLogicBuffScore((BoardLogicBuffGeneratorType)(byte)(key >> 32), (int)(key & 0xFFFF), key >> 48 == 1, score);
    }

    private static int RgbComboBase => Math.Max(1, ConstCommon.rgb_combine_combo_base);

    /// <summary>At the start of a battle, for every player: says what the scores of a deck's cards are worth.</summary>
    internal static void PrepareBoardLogicBuff(PlayerData player)
    {
        for (var i = DeckData.SlotIndexMin; i <= DeckData.SlotIndexMax; i++)
        {
            if (
                player.Deck.GetSlotByIndex(i) is not { } slot
                || ConstLookup.Card(player.Upper.SharedData.RuleType, slot.IdCard, slot.Lv) is not { } card
            )
                continue;

            var scores = player.World.Board.Scores;
            scores.CreateLogicBuffGenerator(card.IdCard, card.BoardLogicBuffParam);
            scores.CreateLogicBuffGenerator(card.IdCard, card.BoardLogicBuffParam02);
            scores.CreateLogicBuffGenerator(card.IdCard, card.BoardLogicBuffParam03);
        }
    }

    /// <summary>The way that the unit faces says which of two scores changes, and whether it rises.</summary>
    internal static void CombineAction_AddBoardBuffScoreKubaba(BaseGameRule rule, UnitData unit)
    {
        var direction = (Direction)unit.UniqueProperty;
        if (direction <= 0)
        {
            HostLogger.Log(
                LogLevel.Warning,
                $"add board buff score kubaba - 누적할 수 없는 Unique property. unique_property:{unit.UniqueProperty}"
            );
            return;
        }

        var card = unit.ConstCard!;
        var param = direction is Direction.Left or Direction.Right ? card.BoardLogicBuffParam : card.BoardLogicBuffParam02;
        PushBoardScore(rule, unit, param, direction is Direction.Right or Direction.Down ? -unit.Star : unit.Star);
    }

    /// <summary>A presenter is on its way; its stars count already.</summary>
    internal static void ScorePresenter(BaseGameRule rule, UnitData unit, int star, int tick) =>
        rule.SetSchedule(
            tick,
            unit.Upper.Usn,
            ScheduleType.Board,
            new ScheduleAddBoardLogicBuffScore
            {
                GenerateType = (int)unit.ConstCard!.BoardLogicBuffParam.BuffGeneratorType,
                IdCard = unit.IdCard,
                BoardLogicBuffScore = star,
                ExtraData = unit.CellIndex,
            }
        );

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
    public void CreateLogicBuffGenerator(int idCard, BoardLogicBuffParam param)
    {
        var (type, isForOwn) = (param.BuffGeneratorType, param.BuffTargetIsSameToIdCard);
        if (type == BoardLogicBuffGeneratorType.None)
            return;

        var generator =
            GetLogicBuffGenerator(type, idCard, isForOwn)
            ?? GetLogicBuffGenerator(type, idCard, !isForOwn)
            ?? GetScoredGenerator(type, idCard, isForOwn);
        generator.BuffUnitValue = param.BuffValue;
        generator.MaxScore = param.MaxScore;
        generator.MaxBuffValue = param.MaxGeneratorBuffValue;
        generator.ScoreUnit = param.BuffScoreUnit;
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

    /// <summary>What a unit of this card takes of a buff, in its own share and up to its own limit.</summary>
    internal int GetBuff(ConstCard card, BoardLogicBuffGeneratorType type)
    {
        if (logicBuffs.Count == 0)
            return 0;

        var param =
            card.BoardLogicBuffParam03.BuffGeneratorType == type ? card.BoardLogicBuffParam03
            : card.BoardLogicBuffParam02.BuffGeneratorType == type ? card.BoardLogicBuffParam02
            : card.BoardLogicBuffParam.BuffGeneratorType == type ? card.BoardLogicBuffParam
            : null;
        return Math.Max(0, GetLogicBuffValue(ToBuffType(type), card.IdCard, param?.BuffRate ?? 0, param?.MaxBuffValue ?? 0));
    }

    /// <summary>Critical damage that some cards lend everybody.</summary>
    /// <param name="card">Of the unit that hits.</param>
    /// <param name="rate">How much of it those that stand on the board lend.</param>
    internal int GetLentCriticalDamage(ConstCard card, int rate) =>
        rate > 0
            ? GetLogicBuffValue(
                BuffType.BuffCriticalDmgRateUpAossi,
                card.IdCard,
                Math.Min(rate, ConstCommon.critical_buff_rate_up_aossi_max),
                0
            )
            : 0;

    /// <summary>A critical hit of a card that counts them.</summary>
    internal void AddCriticalHit(ConstCard card)
    {
        var param = card.BoardLogicBuffParam;
        AddLogicBuffScore(param.BuffGeneratorType, card.IdCard, param.BuffTargetIsSameToIdCard, param.BuffScore);
    }

    /// <summary>What was planned happens.</summary>
    internal void Change(ScheduleAddBoardLogicBuffScore score) =>
        AddLogicBuffScore(
            (BoardLogicBuffGeneratorType)score.GenerateType,
            score.IdCard,
            score.TargetIsSameToIdCard == 1,
            score.BoardLogicBuffScore
        );

    /// <inheritdoc cref="Change(ScheduleAddBoardLogicBuffScore)"/>
    internal void Change(ScheduleBoardLogicBuff score)
    {
        var type = (BoardLogicBuffGeneratorType)score.BoardLogicBuffGeneratorType;
        if (score.SetScore == 0)
            AddLogicBuffScore(type, score.IdCard, score.TargetIsSameToIdCard == 1, score.BoardLogicBuffScore);
        else
            SetLogicBuffScore(type, score.IdCard, score.TargetIsSameToIdCard == 1, score.BoardLogicBuffScore);
    }

    /// <summary>Once a step, before the units.</summary>
    internal void DoLogicBuffSummary()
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

    internal void Save(BoardSyncData data)
    {
        foreach (var generator in logicBuffGenerators)
        {
            var target = generator.TargetIsSameToIdCard ? 1L << 48 : 0;
            data.LogicBuffScores[target + ((long)generator.GeneratorType << 32) + generator.IdCard] = generator.Score;
        }
    }

    /// <summary>A score may come before the rules have said what it is worth. Until then it is worth nothing.</summary>
    private BoardLogicBuffGenerator GetScoredGenerator(BoardLogicBuffGeneratorType generatorType, int idCard, bool targetIsSameToIdCard)
    {
        if (GetLogicBuffGenerator(generatorType, idCard, targetIsSameToIdCard) is { } known)
            return known;

        var generator = new BoardLogicBuffGenerator(generatorType, idCard, targetIsSameToIdCard, ToBuffType(generatorType), 0, 0, 0, 0);
        logicBuffGenerators.Add(generator);
        return generator;
    }

    private int GetLogicBuff(BuffType buffType, int targetIdCard) =>
        logicBuffs.TryGetValue((buffType, targetIdCard), out var buff) ? buff.Value : 0;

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

    private static BoardLogicBuffParam Collect(BoardLogicBuffParam buff, BoardLogicBuffGeneratorType type, int value, int rate)
    {
        buff.BuffGeneratorType = type;
        buff.BuffTargetIsSameToIdCard = true;
        buff.BuffScore = 1;
        buff.BuffScoreUnit = 1;
        buff.BuffValue = value;
        buff.BuffRate = rate;
        return buff;
    }

    /// <summary>A match is a merge of two units whose own colours are that of the moment. Many in a row make a combo.</summary>
    private static void CombineAction_AddBoardBuffScoreRgb(BaseGameRule rule, UnitData? source, UnitData unit)
    {
        var combo = unit.ConstCard!.BoardLogicBuffParam02;
        if (source == null || !IsRgbMatch(rule, source, unit))
        {
            DecreaseRgbCombineCombo(rule, unit, combo);
            return;
        }

        PushBoardScore(rule, unit, unit.ConstCard.BoardLogicBuffParam, source.Star + unit.Star);
        PushComboScore(rule, unit, combo, IncreaseRgbCombineCombo(unit.Upper), GetScoreTick(rule, unit));
    }

    private static bool IsRgbMatch(BaseGameRule rule, UnitData source, UnitData unit)
    {
        if (source.IdCard != unit.IdCard)
            return false;

        var (tick, rotation) = (rule.CurrentTick, ConstCommon.inner_rgb_rotation_tick);
        var colour = GameRuleHelper.GetGlobalRgb(tick, rotation, rule.GameData.RandomSeed);
        return GameRuleHelper.GetInnerRgb(source.CreateTick, tick, rotation) == colour
            && GameRuleHelper.GetInnerRgb(unit.CreateTick, tick, rotation) == colour;
    }

    private static int IncreaseRgbCombineCombo(BoardData board)
    {
        var record = board.GetSyncData();
        return record.RgbCombineCombo = Math.Min(record.RgbCombineCombo + 1, ConstCommon.rgb_combine_combo_max);
    }

    /// <summary>A miss costs what the combo has beyond its last whole multiple, or a whole one.</summary>
    private static void DecreaseRgbCombineCombo(BaseGameRule rule, UnitData unit, BoardLogicBuffParam param)
    {
        var record = unit.Upper.GetSyncData();
        var combo = record.RgbCombineCombo;
        var rest = combo % RgbComboBase;
        record.RgbCombineCombo = Math.Max(0, combo - (rest == 0 ? RgbComboBase : rest));
        if (record.RgbCombineCombo != combo)
            PushComboScore(rule, unit, param, record.RgbCombineCombo, rule.CurrentTick + BaseGameRule.LeaveDelay);
    }

    /// <summary>The whole combo counts, not each match in it.</summary>
    private static void PushComboScore(BaseGameRule rule, UnitData unit, BoardLogicBuffParam param, int combo, int tick) =>
        PushBoardScore(rule, unit, param, combo / RgbComboBase, tick, true);

    private static int GetScoreTick(BaseGameRule rule, UnitData unit) =>
        Math.Max(BaseGameRule.GetCombineTick(unit), rule.CurrentTick + GameData.StepTick);

    private static void PushBoardScore(BaseGameRule rule, UnitData unit, BoardLogicBuffParam param, int times) =>
        PushBoardScore(rule, unit, param, times, GetScoreTick(rule, unit), false);

    /// <param name="rule">Plans it.</param>
    /// <param name="unit">Whose card collects.</param>
    /// <param name="param">Which of its scores changes.</param>
    /// <param name="times">How often <see cref="BoardLogicBuffParam.BuffScore"/> comes.</param>
    /// <param name="tick">When.</param>
    /// <param name="replace">Whether it is the whole score from then on.</param>
    private static void PushBoardScore(BaseGameRule rule, UnitData unit, BoardLogicBuffParam param, int times, int tick, bool replace) =>
        rule.SetSchedule(
            tick,
            unit.Upper.Usn,
            ScheduleType.Board,
            new ScheduleBoardLogicBuff
            {
                BoardLogicBuffGeneratorType = (int)param.BuffGeneratorType,
                IdCard = unit.IdCard,
                TargetIsSameToIdCard = param.BuffTargetIsSameToIdCard ? 1 : 0,
                BoardLogicBuffScore = times * param.BuffScore,
                SetScore = replace ? 1 : 0,
            }
        );
}
