namespace Vorn.Tiel.Host.ConstTable;

using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameRule;

/// <summary>The skills of towers, their price and what towers do without being asked.</summary>
internal static class TowerSkillKeywords
{
    public static readonly Dictionary<string, CardKeyword> All = new()
    {
        ["skill_cooltime"] = (card, a) =>
        {
            card.TowerSkill.CoolTime = a.Value;
            card.TowerSkill.InitCoolTime = a.X1;
        },
        ["skill_tower_cost_increase"] = (card, a) => card.TowerSkill.IncreaseSkillCostBp = a.Value,
        ["rune_sp_charge_skill_cost"] = (card, _) => card.TowerSkill.TowerGaugeType = TowerGaugeType.FreeSkillWithRune,
        ["passive_shield"] = (card, a) => card.TowerSkill.PassiveShieldBp = a.Value,
        ["passive_buff_cell"] = (card, a) =>
        {
            card.TowerSkill.ReinforceCellCount = a.Value / 10000;
            card.TowerSkill.ReinforceCellBuffType1 = BuffType.BuffDmgUp;
            card.TowerSkill.ReinforceCellBuffValue1 = a.ValueOf(a.X1);
            card.TowerSkill.ReinforceCellBuffType2 = BuffType.BuffCriticalRateUp;
            card.TowerSkill.ReinforceCellBuffValue2 = a.ValueOf(a.X2);
        },

        ["skill_ally_dmg_up"] = (card, a) =>
        {
            var skill = Choose(card, TowerSkillType.BoardBuff, a.X3);
            skill.Projectile.DamageType = DamageType.Buff;
            skill.Projectile.BuffType = BuffType.BuffDmgUp;
            skill.Projectile.BuffValue = a.Value;
            a.Aim(skill, a.X1);
            a.Aim(skill, a.X2);
        },
        ["skill_buff_dmg_up_grade"] = (card, a) =>
            BuffByGrade(card, a, TowerSkillType.BoardBuff, DamageType.BuffGradeExtend, BuffType.BuffDmgUpTower),
        ["skill_debuff_dmg_down_grade"] = (card, a) =>
            BuffByGrade(card, a, TowerSkillType.OpBoardBuff, DamageType.BuffGradeShorten, BuffType.DebuffDmgDown),
        ["skill_ally_dmg_up_cell"] = (card, a) => BuffReinforcedCells(card, a, BuffType.BuffDmgUp),
        ["skill_ally_spd_atk_up_cell"] = (card, a) => BuffReinforcedCells(card, a, BuffType.BuffSpeedUpEx),

        ["skill_tervo"] = (card, a) =>
        {
            var skill = Choose(card, TowerSkillType.CreateMob, a.X4);
            skill.HpModifyBp = a.Value;
            skill.IdMob = a.X1;
            skill.MobCnt = a.X2;
            skill.GenerateDurationTick = a.X3;
            skill.Projectile.IdProj = a.X5;
        },
        ["skill_modify_hp_increase"] = (card, a) => Choose(card, TowerSkillType.HealEnemyMob, a.X1).HpModifyBp = a.Value,
        ["skill_modify_hp_decrease"] = (card, a) => Choose(card, TowerSkillType.DamageAllyMob, a.X1).HpModifyBp = a.Value,

        ["skill_summon_unit"] = (card, a) =>
        {
            var skill = Choose(card, TowerSkillType.SummonUnit, a.X1);
            skill.UnitCnt = a.X2;
            skill.ExtraUnitBp = a.Value;
            skill.ExtraUnitCnt = a.X3;
        },
        ["unique_laura"] = (card, a) =>
        {
            var skill = Choose(card, TowerSkillType.SummonTowerSummoneeIncTowerSummoneeBuffLevel);
            skill.TowerSkillIncType = TowerSkillCostIncType.Add;
            skill.TowerSkillIncParam = a.Value;
            skill.SummoneeCardId = ConstCommon.laura_summonee_card_id;
            skill.SummoneeDmgUp = a.ValueOf(a.X1);
            skill.SummoneeSpdUp = a.ValueOf(a.X2);
            skill.SummoneeBuffLvMax = a.X3;
        },
        ["skill_transform"] = (card, a) =>
        {
            var skill = Choose(card, TowerSkillType.TransformUnit, a.X1);
            skill.DiscountSkillCost = a.Value;
            skill.FreeManaCost = a.X2 == 1;
        },
        ["skill_keika"] = (card, a) =>
        {
            var skill = Choose(card, TowerSkillType.KillUnit, a.X3);
            skill.FreeManaCost = true;
            skill.Projectile.IdProj = a.X2;
            skill.Projectile.TargetType = TargetType.Cell;
            skill.Projectile.DamageType = DamageType.AddUnitStar;
        },
        ["skill_belial"] = (card, a) =>
        {
            var skill = Choose(card, TowerSkillType.KillUnitBelial, 300);
            var belial = skill.BelialSkill;
            skill.FreeManaCost = true;
            belial.BonusBp = a.Value;
            (belial.BuffType00, belial.BuffValue00) = a.BuffOf(a.X1);
            (belial.BuffType01, belial.BuffValue01) = a.BuffOf(a.X3);
            (belial.BuffType02, belial.BuffValue02) = a.BuffOf(a.X5);
            belial.BuffValue00Inc = a.X2;
            belial.BuffValue01Inc = a.X4;
            belial.BuffValue02Inc = a.X6;
        },

        ["skill_dispell"] = Dispell,
        ["skill_dispell_target"] = (card, a) =>
        {
            Dispell(card, a);
            card.TowerSkill.FindTargetBuff = true;
        },
        ["skill_silence"] = (card, a) =>
        {
            var skill = Choose(card, TowerSkillType.Silence, a.X1);
            skill.SilenceDurationTick = a.Value;
            skill.Projectile.IdProj = a.X2;
            skill.ProjShootTick = a.X3;
        },
    };

    private static ConstCard.TowerSkillMeta Choose(ConstCard card, TowerSkillType type)
    {
        card.TowerSkillType = type;
        card.TowerSkill.TowerSkillType = type;
        return card.TowerSkill;
    }

    internal static ConstCard.TowerSkillMeta Choose(ConstCard card, TowerSkillType type, int actionDelay)
    {
        card.TowerSkill.ActionDelay = actionDelay;
        return Choose(card, type);
    }

    private static void BuffByGrade(ConstCard card, CardAttribute a, TowerSkillType type, DamageType damageType, BuffType buff)
    {
        var skill = Choose(card, type, a.X1);
        skill.Projectile.DamageType = damageType;
        skill.Projectile.BuffType = buff;
        skill.Projectile.BuffValue = a.Value;
        AimAtCells(skill, TargetSelectType.AllAllyUnit);
        a.Aim(skill, a.X2);
    }

    private static void BuffReinforcedCells(ConstCard card, CardAttribute a, BuffType buff)
    {
        var skill = Choose(card, TowerSkillType.BuffReinforceCellUnit, a.X2);
        Floor.Lay(skill.Projectile, buff, a.Value);
        a.Aim(skill, a.X1);
        AimAtCells(skill, TargetSelectType.AllAllyReinforceCellUnit);
    }

    private static void AimAtCells(ConstCard.TowerSkillMeta skill, TargetSelectType select)
    {
        skill.TargetSelectType = select;
        skill.TargetType = TargetType.Cell;
        skill.Projectile.TargetType = TargetType.Cell;
    }

    private static void Dispell(ConstCard card, CardAttribute a)
    {
        var skill = Choose(card, TowerSkillType.Dispell, a.X1);
        skill.Projectile.BuffType = BuffType.ShieldImmune;
        skill.Projectile.BuffTick = a.ValueOf(a.X2);
    }
}
