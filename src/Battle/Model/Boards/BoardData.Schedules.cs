namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Events planned for the board, carried out alike on host and clients.</summary>
public sealed partial class BoardData
{
    /// <summary>A state that is about to end does not move with its unit.</summary>
    private const int MinMovedDuration = 100;

    /// <summary>Lets the rules turn a unit into another card, unless a shield or its state forbids it. No shield stops Rita.</summary>
    public void DoTransform(
        UnitData unitData,
        int srcIdCard,
        int durationTick,
        UnitStateReasonTransformArg transformType,
        long transformArg2,
        long transformArg3,
        int source
    )
    {
        if (
            unitData.IdCard > 0
            && (transformType == UnitStateReasonTransformArg.RitaTransform || unitData.CheckShieldForTransform(srcIdCard, source))
            && unitData.CheckUnitStateForTransform()
        )
            OnTransform?.Invoke(unitData, durationTick, srcIdCard, transformType, transformArg2, transformArg3, source);
    }

    void IScheduleHandler.HandleSchedule(ScheduleLocalData schedule)
    {
        switch (schedule.EventObj)
        {
            case ScheduleAddBoardLogicBuffScore score:
                Scores.Change(score);
                break;
            case ScheduleBoardLogicBuff score:
                Scores.Change(score);
                break;
            case ScheduleBoardTransform transform:
                TransformUnits(transform);
                break;
            case ScheduleUnitTransform transform:
                if (GetCells(transform.CellIndex) is { } transformed)
                    DoTransform(
                        transformed,
                        transform.IdCard,
                        transform.TransformDuration,
                        (UnitStateReasonTransformArg)transform.TransformArg,
                        transform.TransformArg2,
                        transform.TransformArg3,
                        transform.Source
                    );
                break;
            case ScheduleBuffUnitOnBoard buff:
                BuffArea(buff);
                break;
            case ScheduleSetUnitBuff buff:
                BuffUnits(buff);
                break;
            case ScheduleSetUnitBuffOnBoard buff:
                BuffLines(buff);
                break;
            case ScheduleCardSkill skill:
                foreach (var unit in cells.Values)
                {
                    if (unit.IdCard == skill.IdCard && (unit.InactiveTick == 0 || shared.Tick < unit.InactiveTick))
                        unit.CardSkillBegin();
                }

                break;
            case ScheduleDecisiveDebuff debuff:
                DecisiveDebuff = debuff.Value;
                shared.DirtyUnit = true;
                break;
            case ScheduleDispell:
                foreach (var unit in cells.Values)
                    unit.ClearDebuffState();
                break;
            case ScheduleKeikaMaskChangeIndex move:
                if (!Masks.HandleKeikaMaskChangeIndex(this, shared.Tick, move))
                    OnKeikaMaskChangeIndexFailed?.Invoke(move.KeikaMaskId, move.NextCellIndex);
                break;
            case ScheduleModifyMana mana:
                OnManaModifyEvent?.Invoke(mana.IdUser, mana.Mana);
                break;
            case SchedulePurpleHeartKingCombine combine:
                if (GetCells(combine.CellIndex) is { } target)
                    OnPurpleHeartKingCombine?.Invoke(target, combine.SrcIdCard, combine.SrcStar, combine.RetryBan == 0);
                break;
            case ScheduleReflectionAttack attack:
                ReflectOntoUnit(attack);
                break;
            case ScheduleSpreadToken spread:
                Tokens.SpreadToken(this, shared.Tick, spread);
                break;
            case ScheduleSummonPresenter:
                OnHandleSchedule?.Invoke(this, schedule.EventType, schedule.EventObj);
                break;
            case ScheduleSwitchBuffState switched:
                if (GetCells(switched.CellIndex1) is { } first && GetCells(switched.CellIndex2) is { } second)
                    SwitchBuffStates(first, second);
                break;
        }
    }

    /// <summary>Whether a cell lies in some columns or rows, or on the board at all.</summary>
    private static bool IsInLines(int cellIndex, ScheduleTransformType lines, int min, int max)
    {
        var (x, y) = CellIndexToXyIndex(cellIndex);
        return lines switch
        {
            ScheduleTransformType.All => true,
            ScheduleTransformType.Column => min <= x && x <= max,
            ScheduleTransformType.Row => min <= y && y <= max,
            _ => false,
        };
    }

    private void TransformUnits(ScheduleBoardTransform transform)
    {
        foreach (var unit in cells.Values)
        {
            if (IsInLines(unit.CellIndex, (ScheduleTransformType)transform.TransformType, transform.Min, transform.Max))
                DoTransform(
                    unit,
                    transform.IdCard,
                    transform.TransformDuration,
                    (UnitStateReasonTransformArg)transform.TransformArg,
                    0,
                    0,
                    transform.Source
                );
        }
    }

    private void BuffArea(ScheduleBuffUnitOnBoard buff)
    {
        foreach (var cellIndex in GameRuleHelper.GetAreaCells(buff.SrcCellIndex, (BoardAreaType)buff.BoardAreaType))
        {
            if (buff.ExcludeSrcCellIndex == 0 || cellIndex != buff.SrcCellIndex)
                Buff(cells[cellIndex], buff.BuffType, buff.BuffValue, buff.SrcIdCard, buff.BuffDurationTick);
        }
    }

    /// <summary>One cell, the units of one card, or all.</summary>
    private void BuffUnits(ScheduleSetUnitBuff buff)
    {
        foreach (var unit in cells.Values)
        {
            if (buff.CellIndex >= 0 ? unit.CellIndex == buff.CellIndex : buff.TgtIdCard == 0 || unit.IdCard == buff.TgtIdCard)
                Buff(unit, buff.BuffType, buff.BuffValue, buff.SrcIdCard, buff.BuffDuration);
        }
    }

    private void BuffLines(ScheduleSetUnitBuffOnBoard buff)
    {
        foreach (var unit in cells.Values)
        {
            if (IsInLines(unit.CellIndex, (ScheduleTransformType)buff.TargetType, buff.Min, buff.Max))
                Buff(unit, buff.BuffType, buff.BuffValue, 0, buff.BuffDuration);
        }
    }

    private void Buff(UnitData unit, int buffType, int buffValue, int idCard, int duration)
    {
        if (unit.IdCard > 0)
            unit.AddBuffState((BuffType)buffType, buffValue, idCard, shared.Tick, duration, false);
    }

    private void ReflectOntoUnit(ScheduleReflectionAttack attack)
    {
        if (GetUnitWithUsn(attack.TgtUnitUsn) is not { } unit)
            return;

        var type = (ReflectionType)attack.ReflectionType;
        if (type == ReflectionType.DeBuff && unit.IsActive())
            unit.AddReflectionBuff((BuffType)(byte)attack.Param1, attack.Param2, attack.Param3);
        OnUnitReflectionAttacked?.Invoke(unit, type, attack.Param1, attack.Param2, attack.Param3);
    }

    /// <summary>Two units changed places; what lasts on them follows, and so do their masks.</summary>
    private void SwitchBuffStates(UnitData first, UnitData second)
    {
        var firstStates = first.GetStateEnumerable();
        var secondStates = second.GetStateEnumerable();
        var (firstKey, secondKey) = (first.ShieldOnceBrokenCardKey, second.ShieldOnceBrokenCardKey);
        TakeOverStates(first, secondStates, secondKey);
        TakeOverStates(second, firstStates, firstKey);
        (first.KeikaMaskId, second.KeikaMaskId) = (second.KeikaMaskId, first.KeikaMaskId);
    }

    private void TakeOverStates(UnitData unit, ReadOnlySpan<StateLocalData> states, long shieldOnceBrokenCardKey)
    {
        unit.ClearBuffState();
        // One of them may not arrive. What is summoned onto its cell meanwhile starts anew.
        var arrives = unit.HasNext() && unit.StateReason.IsSwitch();
        if (unit.IdCard < 1 && !arrives)
            return;

        foreach (var state in states)
        {
            if (state.ExpireTick - shared.Tick is > MinMovedDuration and var duration)
                unit.AddBuffState(state.BuffType, state.BuffValue, state.IdCard, shared.Tick, duration, true);
        }

        unit.ShieldOnceBrokenCardKey = shieldOnceBrokenCardKey;
    }
}
