namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.Tiel.Host.Enum;

/// <summary>Events planned for the board, carried out alike on host and clients.</summary>
public sealed partial class BoardData
{
    /// <summary>Lets the rules turn a unit into another card, unless a shield or its state forbids it.</summary>
    public void DoTransform(
        UnitData unitData,
        int srcIdCard,
        int durationTick,
        UnitStateReasonTransformArg transformType,
        long transformArg2,
        long transformArg3,
        int source
    ) => throw new NotImplementedException();

    private void HandleSchedule(ScheduleLocalData schedule) => throw new NotImplementedException();
}
