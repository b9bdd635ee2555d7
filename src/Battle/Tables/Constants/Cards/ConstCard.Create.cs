namespace Vorn.Tiel.Host.ConstTable;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;

public sealed partial class ConstCard
{
    /// <summary>Builds a record without keeping it.</summary>
    public static ConstCard CreateData(RuleType ruleType, int idCard, int lv, int star, int power)
    {
        var card = CreateDefault(idCard, lv, star, power, ruleType);
        RefineAttr(card);
        return card;
    }

    /// <summary>A record as it is before the card's attributes are applied. Reads no table.</summary>
    public static ConstCard CreateDefault(int idCard, int lv, int star, int power, RuleType ruleType)
    {
        return new ConstCard
        {
            IdCard = idCard,
            Lv = lv,
            Star = star,
            Power = power,
            RuleType = ruleType,
            Projectile = NewProjectile(ProjAttackNum.Attack1),
            Projectile02 = NewProjectile(ProjAttackNum.Attack2),
            CombineAction = new CombineActionMeta
            {
                IdCard = idCard,
                Lv = lv,
                Star = star,
                Power = power,
                Projectile = NewProjectile(ProjAttackNum.CombineAction),
                Projectile02 = NewProjectile(ProjAttackNum.CombineAction2),
            },
            SrcCombineAction = new SrcCombineActionMeta
            {
                Projectile = NewProjectile(ProjAttackNum.SrcCombineAction),
                Projectile02 = NewProjectile(ProjAttackNum.SrcCombineAction2),
            },
            TowerSkill = new TowerSkillMeta
            {
                IdCard = idCard,
                Lv = lv,
                Star = star,
                Power = power,
                TowerSkillIncType = TowerSkillCostIncType.Rate,
                TowerSkillIncParam = ConstCommon.mana_skill_increase_rate,
                Projectile = NewProjectile(ProjAttackNum.TowerSkill),
                Projectile02 = NewProjectile(ProjAttackNum.TowerSkill2),
                BelialSkill = new BelialSkillMeta(),
            },
            CardSkill = new CardSkillMeta
            {
                Projectile = NewProjectile(ProjAttackNum.CardSkill),
                Projectile02 = NewProjectile(ProjAttackNum.CardSkill),
            },
            PassiveObstacle = NewObstacle(ProjAttackNum.PassiveObstacle),
            AwakenAction = new AwakenActionMeta(),
            ActivateAction = new ActivateActionMeta(),
            ShieldOnceBrokenEx = new ShieldOnceBrokenExMeta(),
            ReflectAttack = new ReflectAttackMeta(),
            FullStarAction = new FullStarActionMeta(),
            BoardPassiveBuff = new BoardPassiveBuff { IdCard = idCard },
            BoardLogicBuffParam = new BoardLogicBuffParam(),
            BoardLogicBuffParam02 = new BoardLogicBuffParam(),
            BoardLogicBuffParam03 = new BoardLogicBuffParam(),
            FloorLogicBuffParam01 = new FloorLogicBuffParam(),
            FloorLogicBuffParam02 = new FloorLogicBuffParam(),
            ConstCardEnhancement = new ConstCardEnhancement(idCard),
        };

        ConstProjectile NewProjectile(ProjAttackNum attackNum) =>
            new()
            {
                IdCard = idCard,
                Lv = lv,
                Star = star,
                Power = power,
                RuleType = ruleType,
                AttackNum = attackNum,
                ConstObstacle = attackNum == ProjAttackNum.CardSkill ? null : NewObstacle(attackNum),
            };

        ConstObstacle NewObstacle(ProjAttackNum attackNum) =>
            new()
            {
                IdCard = idCard,
                Lv = lv,
                Star = star,
                Power = power,
                RuleType = ruleType,
                AttackNum = attackNum,
            };
    }
}
