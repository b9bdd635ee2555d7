namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Turns units into other cards of the deck: first the whole board, then two columns and one row by turns.</summary>
public sealed class BossMadClown(MobData mob, int tick) : TimedBoss<ConstMob.MadClownBossParam>(mob, tick)
{
    protected override void DoSkill(int currentTick)
    {
        var (type, min, max) = SelectArea();
        ScheduleBoard(
            NextSkillTick + Times.SkillDelay,
            new ScheduleBoardTransform
            {
                Source = Mob.SnMob,
                TransformType = (int)type,
                Min = min,
                Max = max,
                TransformDuration = ConstBoss.TransformUnitDelay,
                TransformArg = (int)UnitStateReasonTransformArg.BossMadCrown,
            }
        );
    }

    private (ScheduleTransformType Type, int Min, int Max) SelectArea()
    {
        if (ActionCnt == 0)
            return (ScheduleTransformType.All, 0, 0);

        var board = Player!.World.Board;
        if (ActionCnt % 2 == 0)
        {
            var row = GameRuleHelper.GetRandomRow(board, Rule!.GetHostRandom());
            return (ScheduleTransformType.Row, row, row);
        }

        var column = Math.Min(GameRuleHelper.GetRandomColumn(board, Rule!.GetHostRandom()), BoardData.MaxXCount - 2);
        return (ScheduleTransformType.Column, column, column + 1);
    }
}
