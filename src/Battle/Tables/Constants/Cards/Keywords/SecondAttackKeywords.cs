namespace Vorn.Tiel.Host.ConstTable;

using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>Units with a second attack: on odd stars, when awakened, with full time blocks or through a rune.</summary>
internal static class SecondAttackKeywords
{
    public static readonly Dictionary<string, CardKeyword> All = new()
    {
        ["unique_pietas"] = (card, a) =>
        {
            AttackOnOdd(card, a, UnitBuffType.Attack2OnStarSumOnBoardIsOdd);
            card.ApplyUnitBuff = static (unit, board) => ChooseAttack(unit, board.GetStarSumOnBoard(unit.IdCard));
        },
        ["unique_pietas_re"] = (card, a) =>
        {
            AttackOnOdd(card, a, UnitBuffType.Attack2OnStarIsOdd);
            var (damage, twin) = AddDamageByKin(card, a, UnitBuffType.SameIdSameStarCountDmgBuff);
            card.ApplyUnitBuff = (unit, board) =>
            {
                ChooseAttack(unit, unit.Star);
                var kin = board.GetUnitCountOnBoard(unit.IdCard, unit.Star) + board.GetUnitCountOnBoard(twin) - 1;
                unit.AddSelfEnchant(BuffType.BuffDmgUp, damage * kin);
            };
        },
        ["unique_pietas_re_joker"] = (card, a) =>
        {
            AttackOnOdd(card, a, UnitBuffType.Attack2OnStarIsOdd);
            var (damage, twin) = AddDamageByKin(card, a, UnitBuffType.SameIdDmgBuff);
            card.ApplyUnitBuff = (unit, board) =>
            {
                ChooseAttack(unit, unit.Star);
                var kin = board.GetUnitCountOnBoard(unit.IdCard) + board.GetUnitCountOnBoard(twin) - 1;
                unit.AddSelfEnchant(BuffType.BuffDmgUp, damage * kin);
            };
        },

        ["unique_athena"] = (card, a) =>
        {
            var second = card.Projectile02;
            a.Apply(second, a.X5);
            second.Damage = CardAttribute.Share(second.Damage, a.Value);
            HitMobsAround(second, a.X1);
            card.AwakenAction.ProjAttackNum = ProjAttackNum.Attack2;
            card.copyBuffProj1ToProj2 = true;

            card.OnArrived = static unit => unit.AddBuffState(BuffType.ShieldOnceEx, 0, 0);
            card.ShieldOnceBrokenEx.AwakeDelay = a.X3;
            card.ShieldOnceBrokenEx.RestoreShieldOnceBuff = true;
            Reflect(card, a.X2, a.X4);
        },
        ["rune_sp_reflect_shield"] = (card, a) => Reflect(card, a.X1, a.X2),

        ["unique_mafdet"] = (card, a) =>
        {
            a.Apply(card.Projectile02, a.X2);
            card.Projectile02.Damage = CardAttribute.Share(a.ValueOf(a.X1), card.Projectile02.Damage);
            card.Projectile02.SpeedRateBpByDistance = 1000;
            AwakenToMany(card, a, a.Value);
        },
        ["unique_amor"] = (card, a) =>
        {
            card.Projectile02.Damage = a.ValueOf(a.X5);
            card.AttackCountAwaken = a.X1;
            AwakenToMany(card, a, a.X2);
        },

        ["unique_jacheongbi"] = (card, a) =>
        {
            card.TimeBlockUseType = TimeBlockUseType.DamageUp | TimeBlockUseType.SecondAttackAtMax | TimeBlockUseType.DamageUpAtMax;
            card.TimeBlockMax = a.Value / 100;
            card.TimeBlockDamageUp = a.ValueOf(a.X1);
            card.TimeBlockDamageUpAtMax = a.ValueOf(a.X4);
            card.Projectile02.IdProj = a.X2;
            card.Projectile02.DamageType = DamageType.Single;
            HitMobsAround(card.Projectile02, a.X3);
            card.copyDamageProj1ToProj2 = true;
        },

        ["rune_sp_atk_critical_rate_up"] = (card, a) =>
        {
            a.Apply(card.Projectile02, a.X1);
            a.Apply(card.Projectile02, a.X2);
            a.Apply(card.Projectile02, a.X3);
            a.Apply(card.Projectile02, a.X4);
            a.Apply(card.Projectile02, a.X5);
            card.RequireCheckRuneOnGetNextAttack = true;
        },
        ["rune_sp_freeze_wisp"] = (card, _) =>
        {
            var second = card.Projectile02;
            second.IdProj = 0;
            second.TargetType = TargetType.Cell;
            second.DamageAreaType = DamageAreaType.UnitSingle;
            second.DamageType = DamageType.Debuff;
            second.BuffType = BuffType.Freeze;
            second.BuffTick = ConstCommon.rune_sp_freeze_wisp_duration;
            second.BuffIgnoreShield = true;
            card.copyDamageProj1ToProj2 = false;
            card.RequireCheckRuneFreezeWisp = true;
        },
    };

    /// <summary>Needs the attack time, so the card's list names that first.</summary>
    private static void AttackOnOdd(ConstCard card, CardAttribute a, UnitBuffType unitBuff)
    {
        card.UnitBuffType = unitBuff;
        card.AttackType = AttackType.Normal;
        a.Current.DamageType = DamageType.Single;
        a.Apply(card.Projectile, a.X4);
        a.Apply(card.Projectile, a.X5);
        a.Apply(card.Projectile02, a.X1);
        card.AttackTimeChangeRate = (int)(a.ValueOf(a.X2) * 10000L / card.AttackTotalTime);
        card.Projectile02.TargetType = TargetType.Mob;
        card.Projectile02.DamageAreaType = DamageAreaType.MobArea;
        a.Apply(card.Projectile02, a.X3);
    }

    private static void ChooseAttack(UnitData unit, int stars) =>
        unit.ForcedNextAttackNum = stars % 2 != 0 ? ProjAttackNum.Attack2 : ProjAttackNum.None;

    /// <summary>Views tell how much stronger each other unit of the card and of its twin makes it.</summary>
    private static (int Damage, int Twin) AddDamageByKin(ConstCard card, CardAttribute a, UnitBuffType unitBuff)
    {
        card.UnitBuffExtraType = unitBuff;
        return (card.UnitBuffExtraArg1, card.UnitBuffExtraArg2) = (a.Value, a.X6);
    }

    private static void AwakenToMany(ConstCard card, CardAttribute a, int count)
    {
        card.Projectile02.IdProj = a.X3;
        card.Projectile02.ProjectileSpeed = a.SpeedOf(a.X3);
        HitMobsAround(card.Projectile02, a.X4);
        card.AwakenAction.AttackType = AwakenAttackType.AwakenMultipleAttack;
        card.AwakenAction.ProjAttackNum = ProjAttackNum.Attack2;
        card.AwakenAction.ProjCount = count;
    }

    private static void HitMobsAround(ConstProjectile projectile, int area)
    {
        projectile.TargetType = TargetType.Mob;
        projectile.DamageAreaType = DamageAreaType.MobArea;
        projectile.DamageArea = area;
    }

    private static void Reflect(ConstCard card, int delay, int idProj)
    {
        card.ReflectAttack.ReflectionDelay = delay;
        card.ReflectAttack.ReflectionIdProj = idProj;
    }
}
