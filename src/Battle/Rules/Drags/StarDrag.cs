namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>The source is spent on the target's stars.</summary>
public abstract class StarDrag : Drag
{
    protected const string CannotIncreaseStar = "양분 카드를 사용 할 수 없는 상태";

    protected static bool CanIncreaseStar(UnitData unit) =>
        !unit.IsMasked && (unit.Star < UnitData.MaxStar || unit.ConstCard!.IncreaseAnyStar) && unit.CanAction();

    protected static void ChangeStar(
        UnitData source,
        UnitData target,
        int star,
        int leaveTick,
        UnitStateReason sourceReason,
        UnitStateReason targetReason,
        UnitStateReasonArg2 detail,
        UnitTraits traits = UnitTraits.Same
    )
    {
        Spend(source, target, leaveTick, sourceReason);
        target.BeginChange();
        target.Leave(leaveTick);
        target.SetNext(target.IdCard, Math.Min(UnitData.MaxStar, star), leaveTick + UnitData.NextActiveDelay);
        target.Carry(target, traits);
        StrigoyStars.Join(source, target);
        target.SetReason(targetReason, source.CellIndex, detail);
        target.OnChangeSyncData();
    }
}
