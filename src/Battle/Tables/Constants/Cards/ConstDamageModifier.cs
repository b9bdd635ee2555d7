namespace Vorn.Tiel.Host.ConstTable;

using Vorn.Tiel.Host.Enum;

/// <summary>A change of a hit's damage or effect that depends on the mob it meets.</summary>
public sealed class ConstDamageModifier
{
    /// <summary>By type: a set of mob types, a buff, or the share of hit points that the mob may have at most.</summary>
    private readonly int argument;

    private ConstDamageModifier(DamageModifierType type, int damageModBp, int argument)
    {
        Type = type;
        DamageModBp = damageModBp;
        this.argument = argument;
    }

    public DamageModifierType Type { get; }
    public int DamageModBp { get; }

    public static ConstDamageModifier Create(DamageModifierType type, int basePoint) => new(type, basePoint, 0);

    public static ConstDamageModifier CreateBuffType(BuffType buffType, int basePoint) =>
        new(DamageModifierType.BuffType, basePoint, (int)buffType);

    public static ConstDamageModifier CreateHPLessType(int hpBp, int basePoint) => new(DamageModifierType.HPLess, basePoint, hpBp);

    public bool IsMobTarget(MobType mobType) =>
        Type is DamageModifierType.InstantDeath or DamageModifierType.MobType && (argument & (1 << (int)mobType)) != 0;

    public bool IsHpLess(int mobHpBp) => Type == DamageModifierType.HPLess && argument >= mobHpBp;
}
