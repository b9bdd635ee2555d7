namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>What units do when they come, leave or lose a shield or a buff.</summary>
public abstract partial class BaseGameRule
{
    /// <summary>A buff that comes to a unit later. No shield stops it.</summary>
    public void SetUnitBuff(UnitData unit, int tick, int srcIdCard, BuffType buffType, int buffValue, int buffDuration) =>
        GameData.PushSchedule(
            tick,
            unit.Usn,
            ScheduleType.Unit,
            new ScheduleSetUnitBuff
            {
                SrcIdCard = srcIdCard,
                CellIndex = unit.CellIndex,
                BuffType = (int)buffType,
                BuffValue = buffValue,
                BuffDuration = buffDuration,
                IgnoreShield = 1,
            }
        );

    /// <summary>A shield that broke while its unit changes stars comes back with the unit.</summary>
    private void OnShieldOnceExBroken(int idUser, UnitData unit)
    {
        if (
            unit.ConstCard!.ShieldOnceBrokenEx.RestoreShieldOnceBuff
            && unit.HasNext()
            && unit.NextIdCard == unit.IdCard
            && unit.StateReason.IsStarChange()
        )
            SetUnitBuff(
                unit,
                Math.Max(unit.NextActiveTick + GameData.StepTick, CurrentTick + LeaveDelay),
                unit.IdCard,
                BuffType.ShieldOnceEx,
                0,
                0
            );
    }

    /// <summary>A unit that burnt to the end loses a star.</summary>
    private void OnUnitBuffExpired(int idUser, UnitData unit, StateLocalData state)
    {
        if (state.BuffType == BuffType.DebuffFireStarDown)
            PushSchedule(
                CurrentTick + 1,
                new ScheduleDebuffFireStarDown
                {
                    IdUser = idUser,
                    CellIndex = unit.CellIndex,
                    ExpireDelay = state.BuffValue,
                }
            );
    }

    /// <summary>Some units lay an obstacle over the stretch of road that they reach.</summary>
    private void OnUnitActivateAction(int idUser, UnitData unit, ActivateActionType activateActionType)
    {
        if (activateActionType != ActivateActionType.CreatePassiveObstacle)
            return;

        var card = unit.ConstCard!;
        var (beginPos, endPos) = GetAttackRange(idUser, unit.CellIndex, card.PassiveObstacleAttackRange);
        if (beginPos == 0 && endPos == 0)
            return;

        var player = GetPlayer(idUser) ?? throw new HostException("플레이어를 찾을 수 없음", -75413);
        var half = (endPos - beginPos) / 2;
        CreateObstacle(
            CurrentTick,
            idUser,
            beginPos + half,
            half,
            card.PassiveObstacleDamage,
            card.PassiveObstacle,
            player.Team,
            0,
            unit.Usn,
            idUser
        );
    }

    private void OnUnitDeactivateAction(int idUser, UnitData unit, DeactivateActionType deactivateActionType)
    {
        if (deactivateActionType == DeactivateActionType.RemovePassiveObstacle)
            RemoveObstacle(idUser, unit.Usn);
    }
}
