namespace Vorn.Tiel.Host.ConstTable;

using Vorn.Tiel.Host.Enum;

/// <summary>Skills that the player fires: a tower's and a card's, and the masks of the tower that hands them out.</summary>
public sealed partial class ConstCard
{
    public TowerSkillType TowerSkillType { get; set; }
    public required TowerSkillMeta TowerSkill { get; init; }

    public required CardSkillMeta CardSkill { get; init; }
    public required ConstCardEnhancement ConstCardEnhancement { get; init; }

    /// <summary>The tower hands out masks; a mask's level multiplies the buffs and debuffs of the unit that wears it.</summary>
    public bool UseKeikaMaskSpecialLogic { get; set; }
    public int KeikaMaskMaxLevel { get; set; }
    public int KeikaMaskMaxCount { get; set; }
    public BuffType KeikaBuffType01 { get; set; }
    public int KeikaBuffValue01 { get; set; }
    public BuffType KeikaBuffType02 { get; set; }
    public int KeikaBuffValue02 { get; set; }
    public BuffType KeikaDebuffType01 { get; set; }
    public int KeikaDebuffValue01 { get; set; }
    public int KeikaDebuffMax01 { get; set; }
    public BuffType KeikaDebuffType02 { get; set; }
    public int KeikaDebuffValue02 { get; set; }
    public int KeikaDebuffMax02 { get; set; }
}
