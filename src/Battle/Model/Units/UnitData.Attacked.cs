namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Utils;

/// <summary>What a projectile does to the unit that it hits.</summary>
public sealed partial class UnitData
{
    /// <param name="constProj">The projectile.</param>
    /// <param name="damage">Only passed on to the views.</param>
    /// <param name="fromOpponent">Whether the other player threw it.</param>
    /// <param name="param">The stars that it gives or takes.</param>
    public UnitAttackResult Attacked(ConstProjectile constProj, int damage, bool fromOpponent, int param)
    {
        // Only a floor buff serves an empty cell.
        var result =
            constProj.DamageType == DamageType.FloorBuff ? ToResult(Floor.AddFloorBuffState(constProj))
            : IdCard == 0 ? UnitAttackResult.Failed
            : ApplyHit(constProj, fromOpponent, param);
        OnAttacked?.Invoke(this, constProj, damage, (result & UnitAttackResult.Success) != 0);
        return result;
    }

    private static UnitAttackResult ToResult(bool success) => success ? UnitAttackResult.Success : UnitAttackResult.Failed;

    private UnitAttackResult ApplyHit(ConstProjectile constProj, bool fromOpponent, int param)
    {
        switch (constProj.DamageType)
        {
            case DamageType.Buff:
            case DamageType.Debuff:
                return ToResult(AddBuffStateProj(constProj, constProj.BuffTick));
            case DamageType.BuffGradeExtend:
                return ToResult(AddBuffStateProj(constProj, constProj.BuffTick * Math.Max(1, Upper.CardStats.GradeKinds)));
            case DamageType.BuffGradeShorten:
                return ToResult(AddBuffStateProj(constProj, constProj.BuffTick / Math.Max(1, Upper.CardStats.GradeKinds)));
            case DamageType.AddUnitStar:
                Upper.ReportAddStar(this, constProj.AddStarX2Bp, param, UnitStateReason.None, 0);
                return UnitAttackResult.Success;
            case DamageType.RemoveUnitStar:
                if (!CheckShieldForRemoveStar(constProj.Lv, constProj.RemoveStarFailBp, param))
                    return UnitAttackResult.Failed | UnitAttackResult.Shield;
                if (!CanAction())
                    return UnitAttackResult.Failed;

                Upper.ReportRemoveStar(this, constProj.Lv, constProj.RemoveStarFailBp, param);
                return UnitAttackResult.Success;
            case DamageType.Transform:
                if (!CheckShieldForTransform(0, 0))
                    return UnitAttackResult.Failed | UnitAttackResult.Shield;
                if (!CanAction())
                    return UnitAttackResult.Failed;

                Upper.ReportTransformUnit(this, constProj.TransformDuration, 0, UnitStateReasonTransformArg.UnitAttack, 0, 0, 0);
                return UnitAttackResult.Success;
            case DamageType.Dispell:
                if (HasDebuff())
                    Upper.ReportDispelledUnit(this, constProj, fromOpponent);
                ClearDebuffState();
                return UnitAttackResult.Success;
            case DamageType.DaviCombineAction:
                return UnitAttackResult.Failed;
            default:
                HostLogger.Log(LogLevel.Error, $"미구현 {constProj.DamageType}");
                return UnitAttackResult.Failed;
        }
    }
}
