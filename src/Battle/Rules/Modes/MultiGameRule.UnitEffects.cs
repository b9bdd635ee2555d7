namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>What units do to the opponent's units: card skills, reflections, transformations and frost.</summary>
public abstract partial class MultiGameRule
{
    protected override void OnUnitCardSkillBegin(int idUser, UnitData unit)
    {
        if (unit.ConstCard is { CardSkill.CardSkillType: not CardSkillType.None })
            throw new NotImplementedException();
    }

    protected override void ProcessSummonExtraAction(int idUser, UnitData unit)
    {
        if (unit.ConstCard is { SummonExtraActionType: not SummonExtraActionType.None })
            throw new NotImplementedException();
    }

    protected override void OnUnitReflectionAttack(
        int idUser,
        UnitData unit,
        ReflectionType reflectionType,
        int srcIdCard,
        int param1,
        int param2,
        int param3
    ) => throw new NotImplementedException();

    protected override void OnUnitReflectionAttacked(
        int idUser,
        UnitData unit,
        ReflectionType reflectionType,
        int param1,
        int param2,
        int param3
    ) => throw new NotImplementedException();

    /// <summary>A failure here must not end the battle: the boss comes again.</summary>
    protected override void OnPurpleHeartKingCombine(int idUser, UnitData unit, int srcIdCard, int srcStar, bool retry)
    {
        var before = (unit.IdCard, unit.Star, IsActive: unit.IsActive());
        try
        {
            base.OnPurpleHeartKingCombine(idUser, unit, srcIdCard, srcStar, retry);
        }
        catch (Exception e)
        {
            HostLogger.Log(
                LogLevel.Error,
                $"[{CurrentTick}] OnPurpleHearKingCombineError - battleId : {GameData.IdBattle}\n"
                    + $"player Info:({idUser}, {GetOpPlayer(idUser)?.IdUser})\n"
                    + $"card Change Info : {before} => ({unit.IdCard}, {unit.Star}), Retry : {retry}\n{e}"
            );
        }
    }

    /// <summary>A rune freezes units of the opponent for as long as an attack takes.</summary>
    protected void FreezeOpBoardWispOnAttackAim(PlayerData player, UnitData unit, AttackTimeInfo attackTimeInfo)
    {
        if (unit.ConstCard!.RequireCheckRuneFreezeWisp && unit.GetRuneValue(RuneBuffKey.rune_sp_freeze_wisp) > 0)
            throw new NotImplementedException();
    }
}
