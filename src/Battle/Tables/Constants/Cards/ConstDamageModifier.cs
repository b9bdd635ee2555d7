namespace Vorn.Tiel.Host.ConstTable;

using Vorn.Table;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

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

    /// <summary>For the kinds of mobs that the row switches on.</summary>
    public static ConstDamageModifier CreateInstanceDeath(int basePoint, tc_card_attr attr) =>
        new(DamageModifierType.InstantDeath, basePoint, ConstCard.CreateMobTarget(attr));

    /// <inheritdoc cref="CreateInstanceDeath"/>
    public static ConstDamageModifier CreateMobType(int basePoint, tc_card_attr attr) =>
        new(DamageModifierType.MobType, basePoint, ConstCard.CreateMobTarget(attr));

    public static ConstDamageModifier CreateBuffType(BuffType buffType, int basePoint) =>
        new(DamageModifierType.BuffType, basePoint, (int)buffType);

    public static ConstDamageModifier CreateHPLessType(int hpBp, int basePoint) => new(DamageModifierType.HPLess, basePoint, hpBp);

    public bool IsMobTarget(MobType mobType) =>
        Type is DamageModifierType.InstantDeath or DamageModifierType.MobType && MobData.HasMobType(mobType, argument);

    public bool IsHpLess(int mobHpBp) => Type == DamageModifierType.HPLess && argument >= mobHpBp;
}
