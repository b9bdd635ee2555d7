namespace Vorn.Tiel.Host.ConstTable;

using Vorn.Tiel.Host.Enum;

/// <summary>A state that a card skill switches on: it rises by levels and costs mana every second.</summary>
public sealed class ConstCardEnhancement(int idCard)
{
    public int IdCard { get; } = idCard;
    public CardEnhancementType Type { get; set; }

    public int InitLevel { get; set; }

    /// <summary>No limit below 1.</summary>
    public int MaxLevel { get; set; }

    /// <summary>Ticks per level; the level stays when 0.</summary>
    public int TimeLevelUp { get; set; }

    /// <summary>At level 0; each level adds its basis points of that.</summary>
    public int DamageUp { get; set; }
    public int DamageUpBpPerLevel { get; set; }
    public int PerSecManaCost { get; set; }
    public int PerSecManaCostIncBpPerLevel { get; set; }
}
