namespace Vorn.Tiel.Host.ConstTable;

using Vorn.Tiel.Host.Enum;

/// <summary>The skill of a card, fired for mana from its slot in the deck.</summary>
public sealed class CardSkillMeta
{
    public CardSkillType CardSkillType { get; set; }

    /// <summary>Price of the first use, and by how many basis points each use raises it.</summary>
    public int ManaBase { get; set; }
    public int ManaIncreaseRate { get; set; }
    public int CoolTime { get; set; }
    public int SkillDuration { get; set; }
    public int ShootTick { get; set; }

    public required ConstProjectile Projectile { get; init; }
    public required ConstProjectile Projectile02 { get; init; }
    public bool TargetOpponent { get; set; }
    public int TargetCount { get; set; }
    public BoardAreaType BoardAreaType { get; set; }

    public BuffType BuffType01 { get; set; }
    public int BuffValue01 { get; set; }
    public int BuffDuration01 { get; set; }
    public BuffType BuffType02 { get; set; }
    public int BuffValue02 { get; set; }
    public int BuffDuration02 { get; set; }
}
