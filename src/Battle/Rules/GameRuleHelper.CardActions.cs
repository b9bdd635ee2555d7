namespace Vorn.Tiel.Host.Utils;

using System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>Whether a card action, a combination or a boss may touch a unit now.</summary>
public static partial class GameRuleHelper
{
    public static bool CanCombine(UnitData src, UnitData tgt, int tick) => throw new NotImplementedException();

    public static bool CanCombineKubaba(UnitData src, UnitData tgt, int tick) => throw new NotImplementedException();

    public static bool CanPurpleHeartKingCombine(UnitData unit, int tick) => throw new NotImplementedException();

    public static bool CanCombineMean(UnitData unit, int tick) => throw new NotImplementedException();

    public static bool CanCombineTamamo(UnitData unit, int tick) => throw new NotImplementedException();

    public static bool CanCombineStrigoy(UnitData unit, int tick) => throw new NotImplementedException();

    public static bool CanCombineSetBuff(UnitData unit, int tick) => throw new NotImplementedException();

    public static bool CanCombineChangeStarTeddy(UnitData unit, int tick) => throw new NotImplementedException();

    public static bool CanChangeGeguteChampToJoker(UnitData unit, int tick) => throw new NotImplementedException();

    public static bool CanTransform(UnitData unit, int tick, UnitStateReasonTransformArg transformType, long transformArg2) =>
        throw new NotImplementedException();

    public static bool CanAddOrRemoveStar(UnitData unit, int tick) => throw new NotImplementedException();

    public static bool CanKillUnit(UnitData unit, int tick) => throw new NotImplementedException();

    public static bool CanKillUnitBelial(UnitData unit, int tick) => throw new NotImplementedException();

    public static bool CanSwitch(UnitData unit, int tick) => throw new NotImplementedException();

    public static bool CanCopy(UnitData unit, int tick) => throw new NotImplementedException();
}
