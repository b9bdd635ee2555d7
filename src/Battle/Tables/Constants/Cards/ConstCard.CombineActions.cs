namespace Vorn.Tiel.Host.ConstTable;

using Vorn.Tiel.Host.Enum;

public sealed partial class ConstCard
{
    /// <summary>What a merge sets off when the card was its target.</summary>
    public sealed class CombineActionMeta : ConstBaseAction
    {
        /// <summary>A number that has no name of its own. Abilities with a class keep theirs there.</summary>
        public int CombineActionArg1 { get; set; }

        /// <summary>Ticks from the merge to the action.</summary>
        public int ActionDelay { get; set; }

        /// <summary>The mobs it creates, and their hit points and size in basis points.</summary>
        public int IdMob { get; set; }
        public int HpModifyBp { get; set; }
        public int ScaleBp { get; set; }

        /// <summary>Chance that a star more becomes two.</summary>
        public int StarIncX2Bp { get; set; }

        /// <summary>The units it summons.</summary>
        public int SummonUnitStar { get; set; }
        public int SummonUnitStarBp { get; set; }
        public int SummonUnitDelay { get; set; }
        public int SummonExtraUnitBp { get; set; }
        public int SummonSelfBp { get; set; }

        /// <summary>Chance that they come with a buff.</summary>
        public int SummonUnitBuffBp { get; set; }
        public BuffType SummonUnitBuffType { get; set; }
        public int SummonUnitBuffValue { get; set; }
        public int SummonUnitBuffDuration { get; set; }

        /// <summary>Given when the shield that the action lends breaks.</summary>
        public BuffType ShieldOnceBrokenBuffType { get; set; }
        public int ShieldOnceBrokenBuffValue { get; set; }
        public int ShieldOnceBrokenBuffDuration { get; set; }

        public BuffType TokenSpreadBuffType { get; set; }
        public int TokenSpreadBuffValue { get; set; }
        public int TokenSpreadBuffDuration { get; set; }

        public required ConstProjectile Projectile02 { get; init; }
        public int ProjShotDelay { get; set; }

        /// <summary>Flight times in ticks: of both projectiles, to the own board, to the opponent's.</summary>
        public int ProjFixedDuration { get; set; }
        public int ProjDuration { get; set; }
        public int ProjOpDuration { get; set; }

        /// <summary>Passes over units that have the projectile's buff already.</summary>
        public bool ExcludeTargetHasProjBuffType { get; set; }
    }

    /// <summary>What a merge sets off when the card was dragged into it.</summary>
    public sealed class SrcCombineActionMeta : ConstBaseAction
    {
        public int SrcCombineActionArg1 { get; set; }
        public int SrcCombineActionArg2 { get; set; }
        public int SrcCombineActionArg3 { get; set; }

        public required ConstProjectile Projectile02 { get; init; }
        public int ProjectileDurationTick01 { get; set; }
        public int ProjectileDurationTick02 { get; set; }
    }
}
