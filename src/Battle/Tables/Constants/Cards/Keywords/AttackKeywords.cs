namespace Vorn.Tiel.Host.ConstTable;

using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;

/// <summary>How a card attacks: damage, timing, reach, and what its shots leave on those they hit.</summary>
internal static class AttackKeywords
{
    public static readonly Dictionary<string, CardKeyword> All = new()
    {
        ["atk_proj"] = (card, a) => Shoot(card, a, DamageType.Single, a.X1),
        ["atk_rnd_proj"] = (card, a) =>
        {
            Shoot(card, a, DamageType.RandomDamage, a.X2);
            a.Current.RandomMinDmgBp = a.X1;
        },
        ["atk_dmg_up"] = (card, a) =>
        {
            Shoot(card, a, DamageType.Single, a.X4);
            card.AttackType = AttackType.Inferno;
            card.InfernoStartDmg = a.X1;
            card.InfernoAttackDelay = a.X2;
            card.InfernoDmgUpAmt = a.ValueOf(a.X3);
        },
        ["atk_mana"] = (card, a) => card.AttackUpMana = a.Value,
        ["spd_atk"] = (card, a) =>
        {
            card.AttackTotalTime = a.Value;
            card.AttackCastingTime = a.Value * a.X1 / 10000;
        },

        ["splash"] = (_, a) => a.Current.DamageArea = a.Obstacle.DamageArea = a.Value,
        ["atk_chain"] = (_, a) => a.Current.ChainCount = a.Value,
        ["atk_chain_link"] = (_, a) =>
        {
            a.Current.ChainLink = true;
            a.Current.ChainLinkBp = a.Value;
            a.Current.ChainDamageReduceBp = a.X1;
        },
        ["atk_multi_target"] = ReachBehind,
        ["unique_rusalka"] = ReachBehind,

        ["dmg_up_time"] = (card, a) =>
        {
            card.DamageUpByTimeType = DamageUpByTimeType.CreateTime;
            card.DamageUpTimeArg = a.Value;
            card.DamageUpTimeInterval = a.X1;
        },
        ["unique_werewolf"] = (card, a) =>
        {
            (card.SnAttackCount01, card.SnAttackDmgRate01) = (a.X1, a.Value * a.X2);
            (card.SnAttackCount02, card.SnAttackDmgRate02) = (a.X3, a.Value * a.X4);
            (card.SnAttackCount03, card.SnAttackDmgRate03) = (a.X5, a.Value * a.X6);
        },
        ["unique_lisa_champ"] = (_, a) =>
        {
            a.Current.DamageUpSlow = ConstDamageModifier.CreateBuffType(BuffType.DebuffSlow, a.Value);
            a.Current.DamageUpSlowBp = a.X1;
            a.Current.DamageUpSlowMax = a.X2;
        },
        ["mana_gain_by_atk"] = (card, a) => card.Projectile.GainManaOnHit = a.Value / 10000,
        ["rune_sp_boss_dmg_up"] = (card, _) => card.RequireCheckRuneBossDmgUp = true,
        ["rune_sp_dmg_up_mob_hp_over_50"] = (card, _) => card.RequireCheckRuneDmgUpMobHpOver50 = true,

        ["debuff_slow"] = (card, a) => Carry(card, a, DamageType.Debuff, BuffType.DebuffSlow),
        ["debuff_poison"] = (card, a) => Carry(card, a, DamageType.DOT, BuffType.DebuffPoison),
        ["debuff_weak"] = (card, a) => Carry(card, a, DamageType.Debuff, BuffType.DebuffWeak),
        ["debuff_fire"] = (card, a) => Carry(card, a, DamageType.Debuff, BuffType.DebuffFire),
        ["debuff_brittle"] = (card, a) => Carry(card, a, DamageType.Debuff, BuffType.DebuffBrittle),
        ["debuff_dmg_down"] = (card, a) => Carry(card, a, DamageType.Debuff, BuffType.DebuffDmgDown),
        ["buff_strong"] = (card, a) => Carry(card, a, DamageType.Buff, BuffType.BuffStrong),
        ["debuff_mob_heal"] = (card, a) =>
        {
            Carry(card, a, DamageType.Debuff, BuffType.DebuffMobHeal);
            card.AttackType = AttackType.Debuff;
        },
        ["debuff_bomb"] = (card, a) =>
        {
            Carry(card, a, DamageType.Debuff, BuffType.DebuffBomb);
            a.Current.BuffExtraData = a.ValueOf(a.X2);
            a.Current.BuffValueIsDamageMultiplier = true;
            a.Current.NoDamageOnAttackTypeBuff = a.X1 > 0;
        },
        ["buff_fire_star_down"] = (card, a) =>
        {
            card.AttackType = AttackType.Normal;
            a.Current.DamageType = DamageType.Debuff;
            a.Current.BuffType = BuffType.DebuffFireStarDown;
            a.Current.BuffTick = a.Value;
        },

        ["atk_instant_death"] = (_, a) => a.Current.InstantDeath = ConstDamageModifier.CreateInstanceDeath(a.Value, a.Row),
        ["unique_ymir"] = (card, a) =>
        {
            card.Projectile.FreezeOnSlowBp_Normal = a.X1;
            card.Projectile.FreezeOnSlowBp_Big = a.X2;
            card.Projectile.FreezeOnSlowBp_Boss = a.X3;
        },
        ["unique_aten"] = (_, a) =>
            a.Current.ProjExtraActionOnHitMob = new ProjExtraActionOnHitMob
            {
                ProjExtraActionType = ProjExtraActionType.Hit,
                ProjExtraActionBehaveType = ProjExtraActionBehaveType.SplashAttack,
                BuffType = BuffType.DebuffPoison,
                ActionBp = a.Value,
                SplashArea = a.ValueOf(a.X1),
                DamageBp = a.X2,
            },
    };

    private static void Shoot(ConstCard card, CardAttribute a, DamageType damageType, int idProj)
    {
        card.AttackType = AttackType.Normal;
        a.Current.DamageType = damageType;
        a.Current.IdProj = idProj;
        a.Current.Damage = a.Value;
    }

    private static void Carry(ConstCard card, CardAttribute a, DamageType damageType, BuffType buff)
    {
        card.AttackType = AttackType.Normal;
        a.Current.DamageType = damageType;
        a.Current.BuffType = buff;
        a.Current.BuffValue = a.Value;
    }

    private static void ReachBehind(ConstCard card, CardAttribute a)
    {
        card.AttackBehindMobs = true;
        card.AttackBehindMobsCount = a.Value / 10000;
    }
}
