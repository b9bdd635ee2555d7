namespace Vorn.Tiel.Host.ConstTable;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;

/// <summary>What a card and its actions have in common: whose they are, whom they aim at and what they shoot.</summary>
public abstract class ConstBaseAction
{
    public int IdCard { get; set; }
    public int Lv { get; set; }
    public int Star { get; set; }
    public int Power { get; set; }

    /// <summary>Whether a power-up raises any of its numbers.</summary>
    public bool GrowsWithPower { get; set; }
    public RuleType RuleType { get; set; }

    public TargetSelectType TargetSelectType { get; set; }

    /// <summary>The buff key whose bearers are passed over.</summary>
    public int TargetSelectArg { get; set; }

    /// <summary>Looks among the opponent's mobs.</summary>
    public bool TargetOpMob { get; set; }
    public TargetType TargetType { get; set; }
    public AttackRangeType AttackRangeType { get; set; }
    public int TargetRandomCnt { get; set; }

    public required ConstProjectile Projectile { get; init; }

    /// <summary>The unit's role, by which some skills weigh whom they pick.</summary>
    public int CardRole { get; set; }
}
