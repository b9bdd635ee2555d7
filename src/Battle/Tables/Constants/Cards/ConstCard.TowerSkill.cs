namespace Vorn.Tiel.Host.ConstTable;

using Vorn.Tiel.Host.Enum;

public sealed partial class ConstCard
{
    /// <summary>The skill of a tower, fired for mana.</summary>
    public sealed class TowerSkillMeta : ConstBaseAction
    {
        public TowerSkillType TowerSkillType { get; set; }

        /// <summary>Ticks before the first use, and between two.</summary>
        public int InitCoolTime { get; set; }
        public int CoolTime { get; set; }

        /// <summary>Ticks from the use to the effect.</summary>
        public int ActionDelay { get; set; }

        /// <summary>How the price rises with each use.</summary>
        public TowerSkillCostIncType TowerSkillIncType { get; set; }
        public int TowerSkillIncParam { get; set; }
        public int DiscountSkillCost { get; set; }
        public bool FreeManaCost { get; set; }
        public TowerGaugeType TowerGaugeType { get; set; }

        /// <summary>Raises the price of the opponent's skill.</summary>
        public int IncreaseSkillCostBp { get; set; }

        /// <summary>The mobs it creates. The hit points are a share: of theirs, or of what other skills heal and take.</summary>
        public int IdMob { get; set; }
        public int MobCnt { get; set; }
        public int HpModifyBp { get; set; }
        public int GenerateDurationTick { get; set; }

        /// <summary>Units it summons or cells it changes, and the chance of more.</summary>
        public int UnitCnt { get; set; }
        public int ExtraUnitBp { get; set; }
        public int ExtraUnitCnt { get; set; }

        /// <summary>Chance that the tower wards off an attack on a unit.</summary>
        public int PassiveShieldBp { get; set; }

        /// <summary>Cells that are reinforced from the start, with two buffs each.</summary>
        public int ReinforceCellCount { get; set; }
        public BuffType ReinforceCellBuffType1 { get; set; }
        public int ReinforceCellBuffValue1 { get; set; }
        public BuffType ReinforceCellBuffType2 { get; set; }
        public int ReinforceCellBuffValue2 { get; set; }

        /// <summary>For so long the opponent's tower stays silent.</summary>
        public int SilenceDurationTick { get; set; }
        public int ProjShootTick { get; set; }

        /// <summary>Acts only on units of the card that the board holds most of.</summary>
        public bool FindTargetBuff { get; set; }

        /// <summary>The unit that only this tower can summon, and what the tower's level gives it.</summary>
        public int SummoneeCardId { get; set; }
        public int SummoneeDmgUp { get; set; }
        public int SummoneeSpdUp { get; set; }
        public int SummoneeBuffLvMax { get; set; }

        public required ConstProjectile Projectile02 { get; init; }

        /// <summary>Which floor buff of the card lands on the own board, and which on the opponent's.</summary>
        public int FloorBuffIndex { get; set; }
        public int FloorBuffOpIndex { get; set; }

        public required BelialSkillMeta BelialSkill { get; init; }
    }

    /// <summary>A skill that kills a unit and rolls its stars for one of three buffs, which grow with their level.</summary>
    public sealed class BelialSkillMeta
    {
        public int BonusBp { get; set; }
        public BuffType BuffType00 { get; set; }
        public BuffType BuffType01 { get; set; }
        public BuffType BuffType02 { get; set; }
        public int BuffValue00 { get; set; }
        public int BuffValue01 { get; set; }
        public int BuffValue02 { get; set; }
        public int BuffValue00Inc { get; set; }
        public int BuffValue01Inc { get; set; }
        public int BuffValue02Inc { get; set; }
    }
}
