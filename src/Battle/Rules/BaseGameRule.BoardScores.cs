namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Combinations that collect a score, from which the whole board gets buffs.</summary>
public abstract partial class BaseGameRule
{
    /// <summary>The next value of a running combo of matches.</summary>
    protected static int IncreaseRgbCombineCombo(BoardData board)
    {
        var record = board.GetSyncData();
        return record.RgbCombineCombo = Math.Min(record.RgbCombineCombo + 1, ConstCommon.rgb_combine_combo_max);
    }

    /// <summary>The way that the unit faces says which of two scores changes, and whether it rises.</summary>
    private void CombineAction_AddBoardBuffScoreKubaba(PlayerData player, UnitData unit)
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
        var sign = direction is Direction.Right or Direction.Down ? -1 : 1;
        PushBoardScore(player, unit, param, unit.Star * sign * param.BuffScore);
    }

    /// <summary>A match is a merge of two units whose own colours are that of the moment. Many in a row make a combo.</summary>
    private void CombineAction_AddBoardBuffScoreRgb(PlayerData player, UnitData? srcUnit, UnitData tgtUnit)
    {
        var card = tgtUnit.ConstCard!;
        var board = player.World.Board;
        if (srcUnit == null || !IsRgbMatch(srcUnit, tgtUnit))
        {
            DecreaseRgbCombineCombo(board, card.IdCard, card.BoardLogicBuffParam02);
            return;
        }

        PushBoardScore(player, tgtUnit, card.BoardLogicBuffParam, (srcUnit.Star + tgtUnit.Star) * card.BoardLogicBuffParam.BuffScore);
        var combo = IncreaseRgbCombineCombo(board);
        PushComboScore(board, card.IdCard, card.BoardLogicBuffParam02, combo, GetScoreTick(tgtUnit));
    }

    private bool IsRgbMatch(UnitData srcUnit, UnitData tgtUnit)
    {
        if (srcUnit.IdCard != tgtUnit.IdCard)
            return false;

        var rotation = ConstCommon.inner_rgb_rotation_tick;
        var colour = GameRuleHelper.GetGlobalRgb(CurrentTick, rotation, GameData.RandomSeed);
        return GameRuleHelper.GetInnerRgb(srcUnit.CreateTick, CurrentTick, rotation) == colour
            && GameRuleHelper.GetInnerRgb(tgtUnit.CreateTick, CurrentTick, rotation) == colour;
    }

    /// <summary>A miss costs what the combo has beyond its last whole multiple, or a whole one.</summary>
    private void DecreaseRgbCombineCombo(BoardData board, int idCard, BoardLogicBuffParam param)
    {
        var record = board.GetSyncData();
        var combo = record.RgbCombineCombo;
        var rest = combo % RgbComboBase;
        record.RgbCombineCombo = Math.Max(0, combo - (rest == 0 ? RgbComboBase : rest));
        if (record.RgbCombineCombo != combo)
            PushComboScore(board, idCard, param, record.RgbCombineCombo, CurrentTick + LeaveDelay);
    }

    private static int RgbComboBase => Math.Max(1, ConstCommon.rgb_combine_combo_base);

    private int GetScoreTick(UnitData unit) => Math.Max(GetCombineTick(unit), CurrentTick + GameData.StepTick);

    /// <summary>The whole combo counts, not each match in it.</summary>
    private void PushComboScore(BoardData board, int idCard, BoardLogicBuffParam param, int combo, int tick) =>
        PushBoardScore(board, idCard, param, combo / RgbComboBase * param.BuffScore, tick, true);

    private void PushBoardScore(PlayerData player, UnitData unit, BoardLogicBuffParam param, int score) =>
        PushBoardScore(player.World.Board, unit.IdCard, param, score, GetScoreTick(unit), false);

    private void PushBoardScore(BoardData board, int idCard, BoardLogicBuffParam param, int score, int tick, bool replace) =>
        GameData.PushSchedule(
            tick,
            board.Usn,
            ScheduleType.Board,
            new ScheduleBoardLogicBuff
            {
                BoardLogicBuffGeneratorType = (int)param.BuffGeneratorType,
                IdCard = idCard,
                TargetIsSameToIdCard = param.BuffTargetIsSameToIdCard ? 1 : 0,
                BoardLogicBuffScore = score,
                SetScore = replace ? 1 : 0,
            }
        );
}
