namespace Vorn.Tiel.Host.ConstTable;

using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;

/// <summary>Skills that the player fires from a card's slot in the deck.</summary>
internal static class CardSkillKeywords
{
    public static readonly Dictionary<string, CardKeyword> All = new()
    {
        ["card_skill_cost"] = (card, a) =>
        {
            card.CardSkill.ManaBase = a.Value;
            card.CardSkill.ManaIncreaseRate = a.X1;
        },
        ["card_skill_cooltime"] = (card, a) => card.CardSkill.CoolTime = a.Value,
        ["card_skill_gegute_champ"] = (card, _) => card.CardSkill.CardSkillType = CardSkillType.GeguteChampToJoker,
        ["card_skill_davi_champ"] = (card, _) => card.CardSkill.CardSkillType = CardSkillType.StartCardEnhancement,

        ["card_skill_mona_champ"] = (card, a) =>
        {
            var skill = Choose(card, a, CardSkillType.BuffUnitOnBoard);
            skill.BoardAreaType = BoardAreaType.Near3x3IncSelf;
            skill.BuffType01 = BuffType.ShieldOnce;
            skill.BuffType02 = BuffType.BuffSpeedUpEx;
            skill.BuffValue02 = a.Value;
            skill.BuffDuration02 = a.X1;
        },
        ["card_skill_speed_up"] = (card, a) =>
        {
            var skill = Choose(card, a, CardSkillType.BuffRandomUnit);
            skill.TargetCount = a.X5;
            skill.Projectile.IdProj = a.X1;
            skill.Projectile.ProjectileSpeed = a.SpeedOf(a.X1);
            skill.Projectile.TargetType = TargetType.Cell;
            skill.Projectile.DamageType = DamageType.Buff;
            skill.Projectile.DamageAreaType = DamageAreaType.UnitSingle;
            skill.Projectile.BuffType = BuffType.BuffSpeedUpEx;
            skill.Projectile.BuffValue = a.Value;
            skill.Projectile.BuffTick = a.X4;
        },

        ["card_skill_mafdet"] = (card, a) =>
        {
            card.CardSkill.CardSkillType = CardSkillType.StartCardEnhancement;
            card.CardSkill.CoolTime = 1000;

            var enhancement = card.ConstCardEnhancement;
            enhancement.Type = CardEnhancementType.Awaken;
            enhancement.InitLevel = 0;
            enhancement.MaxLevel = a.X3 - 1;
            enhancement.TimeLevelUp = a.X2;
            enhancement.DamageUp = a.Value;
            enhancement.DamageUpBpPerLevel = a.X4;
            enhancement.PerSecManaCost = a.X1;
            enhancement.PerSecManaCostIncBpPerLevel = a.X5;
        },
    };

    internal static CardSkillMeta Choose(ConstCard card, CardAttribute a, CardSkillType type)
    {
        card.CardSkill.CardSkillType = type;
        card.CardSkill.SkillDuration = a.X2;
        card.CardSkill.ShootTick = CardAttribute.Share(a.X2, a.X3);
        return card.CardSkill;
    }
}
