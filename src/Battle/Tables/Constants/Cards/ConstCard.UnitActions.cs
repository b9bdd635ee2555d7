namespace Vorn.Tiel.Host.ConstTable;

using Vorn.Tiel.Host.Enum;

public sealed partial class ConstCard
{
    /// <summary>How an awakened unit attacks.</summary>
    public sealed class AwakenActionMeta
    {
        public AwakenAttackType AttackType { get; set; }
        public ProjAttackNum ProjAttackNum { get; set; }
        public int ProjCount { get; set; }
    }

    /// <summary>What happens when a unit stands ready on its cell.</summary>
    public sealed class ActivateActionMeta
    {
        public ActivateActionType ActivateActionType { get; set; }
    }

    /// <summary>What happens when the shield that a unit came with breaks.</summary>
    public sealed class ShieldOnceBrokenExMeta
    {
        public int AwakeDelay { get; set; }
        public bool RestoreShieldOnceBuff { get; set; }
    }

    /// <summary>The shot that answers an attack on the unit.</summary>
    public sealed class ReflectAttackMeta
    {
        public int ReflectionDelay { get; set; }
        public int ReflectionIdProj { get; set; }
        public int ReflectionProjSpeed { get; set; }
    }

    /// <summary>What happens when a unit reaches its last star.</summary>
    public sealed class FullStarActionMeta
    {
        public FullStarActionType ActionType { get; set; }
        public int ExpireTick { get; set; }
        public int ShotTick { get; set; }
        public int IdProj { get; set; }
        public int ProjDelay { get; set; }
    }
}
