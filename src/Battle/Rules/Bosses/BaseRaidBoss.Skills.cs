namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using System;
using System.Collections.Generic;
using Google.Protobuf;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>Whom a raid boss strikes: one unit of the two boards, a column through both, or a row of one.</summary>
public abstract partial class BaseRaidBoss<T>
{
    private readonly List<int> selectedUnitList = [];
    private readonly List<int> selectedOpUnitList = [];

    /// <summary>Plans an event for the board of a unit drawn from both boards.</summary>
    /// <param name="tick">When it happens.</param>
    /// <param name="condition">Units that are worth the skill; without any, all are.</param>
    /// <param name="create">The event, by cell and board.</param>
    protected void StrikeUnit(int tick, Func<UnitData, bool> condition, Func<int, PlayerData, IMessage> create)
    {
        if (!SelectUnit(condition) && !SelectUnit(null))
            return;

        if (selectedUnitList.Count > 0)
            Schedule(tick, Player!, create(selectedUnitList[0], Player!));
        else
            Schedule(tick, OpPlayer!, create(selectedOpUnitList[0], OpPlayer!));
    }

    /// <summary>Plans an event for a column of both boards.</summary>
    protected void StrikeColumn(int tick, Func<ScheduleTransformType, int, IMessage> create)
    {
        var message = create(ScheduleTransformType.Column, Rule!.GetHostRandom().Next(0, BoardData.MaxXCount));
        Schedule(tick, Player!, message);
        if (OpPlayer != null)
            Schedule(tick, OpPlayer, message);
    }

    /// <summary>Plans an event for one of all rows; on the board of a missing partner it is lost.</summary>
    protected void StrikeRow(int tick, Func<ScheduleTransformType, int, IMessage> create)
    {
        var row = Rule!.GetHostRandom().Next(0, 2 * BoardData.MaxYCount);
        if ((row < BoardData.MaxYCount ? Player : OpPlayer) is { } player)
            Schedule(tick, player, create(ScheduleTransformType.Row, row % BoardData.MaxYCount));
    }

    private void Schedule(int tick, PlayerData player, IMessage message) =>
        Rule!.SetSchedule(tick, player.World.Board.Usn, ScheduleType.Board, message);

    private bool SelectUnit(Func<UnitData, bool>? condition)
    {
        var random = Rule!.GetHostRandom();
        return OpPlayer == null
            ? GameRuleHelper.GetTargetUnit(Player!, TargetSelectType.RandomUnit, 1, random, selectedUnitList, condition) > 0
            : GameRuleHelper.GetTargetUnit(
                Player!,
                OpPlayer,
                TargetSelectType.RandomAllUnit,
                1,
                random,
                selectedUnitList,
                selectedOpUnitList,
                condition,
                condition
            ) > 0;
    }
}
