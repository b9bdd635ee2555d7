namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.Utils;

/// <summary>The damage of a shot. Each bonus multiplies what the ones before it left, truncated each time.</summary>
public sealed partial class UnitData
{
    /// <summary>At least 1, whatever weakens the unit, unless the attack itself does no damage.</summary>
    public int GetCurrentAttackDamage(int tick, ConstProjectile constProj)
    {
        if (buffStateDirty || Floor.IsDirty)
            ApplyBuffState(tick);

        var card = ConstCard!;
        long damage;
        int own;
        switch (constProj.AttackNum)
        {
            case ProjAttackNum.Attack1:
                damage = AttackDamage;
                own = UnitConstCard!.AttackDamage;
                break;
            case ProjAttackNum.Attack2:
                damage = AttackDamage2;
                if (ConstProj2!.DamageType == DamageType.PercentDamage)
                    return (int)damage;
                own = UnitConstCard!.AttackDamage2;
                break;
            default:
                throw new LogicException($"잘못된 proj attack num : {constProj.AttackNum}", -75409);
        }

        if (ConstProj!.DamageType != DamageType.PercentDamage)
        {
            if (card.AttackUpMana >= 1)
                damage += (long)Math.Max(0, Upper.Upper.GetSyncMana(tick)) * card.AttackUpMana / 10000;
            if (card.AttackType == AttackType.Inferno)
                damage = Math.Max(infernoBaseAttackDmg, Math.Min(AttackDamage, InfernoAttackDamage));
            damage = Raise(damage, Upper.GetValue(Star, BuffType.BuffDmgUp));
            damage = Raise(damage, Upper.GetValue(Star, BuffType.BuffDmgUpTower));
            damage = Raise(damage, Upper.GetValue(Star, BuffType.BuffDmgUpStack));
            damage -= damage * Upper.GetValue(Star, BuffType.DebuffDmgDown) / 10000;
        }

        damage = Raise(damage, Upper.Scores.GetBuff(card, BoardLogicBuffGeneratorType.DmgUp));
        damage = Raise(damage, GetAttackCountRate(card));
        if (card.Summonee)
            damage = Raise(damage, Summonees.GetSummoneeBonus(this, tick, static skill => skill.SummoneeDmgUp));
        if (Upper.GetCardEnhancements(IdCard) is { } enhancement && enhancement.IsRunning(tick))
            damage = Raise(damage, enhancement.GetDamageUpBp(tick));
        return (int)Math.Clamp(damage, own > 0 ? 1 : 0, int.MaxValue);
    }

    public int GetCriticalDamage(int nextDamage, ConstProjectile constProj, int baseDamage)
    {
        if (constProj.DamageType == DamageType.PercentDamage)
            return nextDamage;

        var card = ConstCard!;
        var rate =
            10000L
            + CriticalDmgBp
            + Upper.Scores.GetBuff(card, BoardLogicBuffGeneratorType.CriticalDmgRateUp)
            + Upper.Scores.GetLentCriticalDamage(card, Upper.BuffCriticalDmgRateUpAossiRate);
        var damage = constProj.DamageType == DamageType.RandomDamage ? Math.Max(nextDamage, baseDamage) : nextDamage;
        var result = (int)Math.Min(damage * rate / 10000, int.MaxValue);
        if (result <= 0)
            HostLogger.LogError(
                LogLevel.Error,
                -75071,
                $"크리티컬 데미지가 0이하가 됨, id_card:{constProj.IdCard}, base_damage:{baseDamage}, next_damage:{nextDamage}, "
                    + $"damage_type:{constProj.DamageType}, id_battle:{shared.Root?.IdBattle}"
            );
        return result;
    }

    private static long Raise(long value, int bp) => value + value * bp / 10000;

    private int GetAttackCountRate(ConstCard card) =>
        card.SnAttackCount03 >= 1 && SnAttack >= card.SnAttackCount03 ? card.SnAttackDmgRate03
        : card.SnAttackCount02 >= 1 && SnAttack >= card.SnAttackCount02 ? card.SnAttackDmgRate02
        : card.SnAttackCount01 >= 1 && SnAttack >= card.SnAttackCount01 ? card.SnAttackDmgRate01
        : 0;
}
