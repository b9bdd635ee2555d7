namespace Vorn.Tiel.Host.AI;

using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.Utils;

/// <summary>Where stars fall over time, a merge in time saves them: what comes of it begins anew.</summary>
public abstract partial class AbstractAi
{
    /// <summary>So long before its star falls, a unit looks for its like.</summary>
    private const int StarFallNotice = 10000;

    private HostPacket? GetStarSavingRequest()
    {
        if (GameData.SharedData.StarDownOverTime == 0)
            return null;

        var units = World.Board.GetUnitEnumerable();
        foreach (var unit in units)
        {
            if (!IsStarFalling(unit))
                continue;

            foreach (var other in units)
            {
                if (
                    other != unit
                    && other.IdCard == unit.IdCard
                    && other.Star == unit.Star
                    && GameRuleHelper.CanCombine(unit, other, CurrentTick)
                )
                    return GetCardActionPacket(new CellPair(unit.CellIndex, other.CellIndex));
            }
        }

        return null;
    }

    private bool IsStarFalling(UnitData unit) =>
        unit is { ConstCard: not null, StarDownOverTimeTick: > 0 }
        && CurrentTick - unit.StarDownOverTimeTick > unit.StarDownOverTime - StarFallNotice;
}
