namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.Enum;

/// <summary>Buffs that units give their whole road or board, counted anew in every refresh.</summary>
public abstract partial class BaseGameRule
{
    protected virtual void OnRefreshRoadBuff(int idUser)
    {
        foreach (var unit in GetPlayer(idUser)!.World.Board.GetUnitEnumerable())
        {
            if (unit.ConstCard is { RoadBuffActionType: not RoadBuffActionType.None })
                throw new NotImplementedException();
        }
    }

    protected virtual void OnRefreshBoardBuff(int idUser)
    {
        foreach (var unit in GetPlayer(idUser)!.World.Board.GetUnitEnumerable())
        {
            if (unit.ConstCard is { BoardBuffActionType: not BoardBuffActionType.None })
                throw new NotImplementedException();
        }
    }
}
